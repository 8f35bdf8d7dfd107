import {
  AdditiveBlending,
  DoubleSide,
  FrontSide,
  GLSL3,
  NormalBlending,
  RawShaderMaterial,
  type ShaderMaterialParameters,
} from 'three';
import type { RenderState } from '../assets/material';
import type { BoneTexture } from './bones';
import type { Lighting } from './lighting';
import { disposeMaterial, release, retain } from './resources';
import { outlineShader, shadowShader, surfaceShader } from './shaders';

/**
 * The three.js materials of one scene, one for each render state. Colours and numbers are instance attributes, so that
 * few materials draw everything.
 */
export class MaterialCache {
  private readonly rigid = new Map<Key, RawShaderMaterial>();
  private readonly skinned = new Map<Key, RawShaderMaterial>();

  constructor(
    private readonly bones: BoneTexture,
    private readonly lighting: Lighting,
  ) {}

  surface(state: RenderState, skinned: boolean): RawShaderMaterial {
    const { texture, unlit, transparent, additive, doubleSided, fog, xray } = state;
    return this.get(state, skinned, {
      ...surfaceShader,
      defines: { TEXTURED: !!texture, LIT: !unlit, XRAY: xray },
      uniforms: {
        ...this.lighting.uniforms,
        map: { value: texture },
        fogAmount: { value: Number(fog) },
        minAlpha: { value: Number(!transparent) },
      },
      transparent,
      depthTest: !xray,
      depthWrite: !transparent,
      blending: additive ? AdditiveBlending : NormalBlending,
      side: doubleSided && !xray ? DoubleSide : FrontSide,
      forceSinglePass: true,
    });
  }

  shadow(skinned: boolean): RawShaderMaterial {
    return this.get('shadow', skinned, { ...shadowShader, colorWrite: false });
  }

  outline(skinned: boolean): RawShaderMaterial {
    return this.get('outline', skinned, { ...outlineShader, uniforms: this.lighting.uniforms, side: DoubleSide });
  }

  /** Frees the materials of a render state that no batch of the scene has any more. */
  remove(key: Key): void {
    for (const cache of [this.rigid, this.skinned]) {
      const material = cache.get(key);
      if (!material) continue;
      cache.delete(key);
      disposeMaterial(material);
      const texture = textureOf(key);
      if (texture && release(texture)) texture.dispose();
    }
  }

  dispose(): void {
    for (const key of [...this.rigid.keys(), ...this.skinned.keys()]) this.remove(key);
  }

  private get(key: Key, skinned: boolean, parameters: ShaderMaterialParameters): RawShaderMaterial {
    const cache = skinned ? this.skinned : this.rigid;
    const cached = cache.get(key);
    if (cached) return cached;
    const material = new RawShaderMaterial({
      ...parameters,
      glslVersion: GLSL3,
      defines: { ...parameters.defines, SKINNED: skinned },
      uniforms: { ...parameters.uniforms, bones: this.bones.uniform },
    });
    const texture = textureOf(key);
    if (texture) retain(texture);
    cache.set(key, material);
    return material;
  }
}

type Key = RenderState | 'shadow' | 'outline';

function textureOf(key: Key): RenderState['texture'] {
  return typeof key === 'string' ? null : key.texture;
}
