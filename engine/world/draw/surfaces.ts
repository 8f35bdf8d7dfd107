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
import { type Bones, skinning } from './bones';

/**
 * The materials of three.js for the looks in one scene. Colour, opacity and gloss come with each model instead, so that
 * few programs and few switches between them draw everything.
 *
 * No two scenes share them: three.js would fit them anew to each scene's light, in every frame. For the same reason
 * skinned models have their own.
 */
export class Surfaces {
  private readonly stiff = new Map<Look, Material>();
  private readonly skinned = new Map<Look, Material>();
  private readonly shadow = new MeshDepthMaterial();
  private readonly skinnedShadow = new MeshDepthMaterial();

  constructor(private readonly bones: Bones) {
    this.skinnedShadow.onBeforeCompile = (shader) => this.skin(shader);
  }

  get(look: Look, skinned: boolean): Material {
    const made = skinned ? this.skinned : this.stiff;
    let material = made.get(look);
    if (!material) {
      material = surface(look);
      if (skinned) {
        material.onBeforeCompile = (shader) => {
          this.skin(shader);
          finish(shader);
        };
      }
      made.set(look, material);
    }
    return material;
  }

  shadowOf(skinned: boolean): Material {
    return skinned ? this.skinnedShadow : this.shadow;
  }

  dispose(): void {
    for (const material of [...this.stiff.values(), ...this.skinned.values()]) material.dispose();
    this.shadow.dispose();
    this.skinnedShadow.dispose();
  }

  private skin(shader: WebGLProgramParametersWithUniforms): void {
    shader.uniforms.bones = this.bones.uniform;
    for (const [part, skinned] of Object.entries(skinning)) {
      shader.vertexShader = shader.vertexShader.replace(part, skinned);
    }
  }
}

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

/** three.js turns the samples of a shadow's edge from pixel to pixel, which leaves a grain on big soft shapes. */
ShaderChunk.shadowmap_pars_fragment = ShaderChunk.shadowmap_pars_fragment.replaceAll(
  'interleavedGradientNoise( gl_FragCoord.xy )',
  '0.',
);
