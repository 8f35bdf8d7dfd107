import {
  AdditiveBlending,
  DoubleSide,
  FrontSide,
  type Material,
  MeshBasicMaterial,
  MeshDepthMaterial,
  MeshPhongMaterial,
  NormalBlending,
  ShaderChunk,
  type WebGLProgramParametersWithUniforms,
} from 'three';
import type { Look } from '../material';

/**
 * The materials of three.js for the looks in one scene. Colour, opacity and gloss come with each model instead, so that
 * few programs and few switches between them draw everything.
 *
 * No two scenes share them: three.js would fit them anew to each scene's light, in every frame.
 */
export class Surfaces {
  private readonly still = new Map<Look, Material>();
  private readonly skinned = new Map<Look, Material>();

  get(look: Look, skinned: boolean): Material {
    const made = skinned ? this.skinned : this.still;
    const known = made.get(look) ?? surface(look);
    made.set(look, known);
    return known;
  }

  dispose(): void {
    for (const made of [this.still, this.skinned]) for (const material of made.values()) material.dispose();
  }
}

/** One for each kind of model, for the same reason. */
export const shadowOf = { still: new MeshDepthMaterial(), skinned: new MeshDepthMaterial() };

function surface({ texture, unlit, blended, added, bothSides, fog }: Look): Material {
  const options = {
    map: texture,
    vertexColors: true,
    transparent: blended,
    depthWrite: !blended,
    blending: added ? AdditiveBlending : NormalBlending,
    side: bothSides ? DoubleSide : FrontSide,
    forceSinglePass: true,
    fog,
  };
  const material = unlit ? new MeshBasicMaterial(options) : new MeshPhongMaterial({ ...options, specular: 0xffffff });
  material.onBeforeCompile = finish;
  return material;
}

/** Reads the colour, opacity and gloss that `Tinted` has packed for each model. */
function finish(shader: WebGLProgramParametersWithUniforms): void {
  shader.vertexShader = shader.vertexShader
    .replace('#include <common>', '#include <common>\nattribute vec4 tint; varying float vGloss;')
    .replace('#include <color_vertex>', `#include <color_vertex>\n${UNPACK}`);
  shader.fragmentShader = shader.fragmentShader
    .replace('#include <common>', '#include <common>\nvarying float vGloss;')
    .replace('#include <lights_phong_fragment>', `#include <lights_phong_fragment>\n${HIGHLIGHT}`);
}

const UNPACK = `
  float gloss = floor(tint.a * .5);
  vGloss = gloss * .01;
  vColor *= vec4(tint.rgb, tint.a - 2. * gloss);`;

/** Between a wide faint sheen and the small bright spot of a polished toy. */
const HIGHLIGHT = `
  material.specularShininess = exp2(2. + 7. * vGloss);
  material.specularColor = vec3(.04);
  material.specularStrength = vGloss;`;

/** Fog grows evenly with the distance; three.js would let it begin and end softly. */
ShaderChunk.fog_fragment = `
  #ifdef USE_FOG
    gl_FragColor.rgb = mix(gl_FragColor.rgb, fogColor, clamp((vFogDepth - fogNear) / (fogFar - fogNear), 0., 1.));
  #endif`;
