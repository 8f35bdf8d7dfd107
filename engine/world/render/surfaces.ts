/*
 * Makes three.js materials on first request and keeps them for reuse. `get` picks the map for
 * skinned or stiff models and, on a miss, has `surface` or `shadow` build the material. The
 * uniform objects of bones and lighting are shared by reference, so one change of a value there
 * reaches every material built on it.
 */
import { AdditiveBlending, DoubleSide, FrontSide, GLSL3, NormalBlending, RawShaderMaterial } from 'three';
import type { RenderState } from '../assets/material';
import type { BoneTexture } from './bones';
import type { Lighting } from './lighting';
import { shadowProgram, surfaceProgram } from './shaders';

/**
 * The materials of three.js for the looks in one scene. Colour, opacity and gloss come with each model instead, so that
 * few programs and few switches between them draw everything.
 */
export class Surfaces {
  private readonly stiff = new Map<RenderState | typeof SHADOW, RawShaderMaterial>();
  private readonly skinned = new Map<RenderState | typeof SHADOW, RawShaderMaterial>();

  constructor(
    private readonly bones: BoneTexture,
    private readonly lighting: Lighting,
  ) {}

  /**
   * Looks are keyed by identity: two equal but separate objects get two materials, and changing a
   * look after its first use has no effect here.
   */
  get(look: RenderState | typeof SHADOW, skinned: boolean): RawShaderMaterial {
    const made = skinned ? this.skinned : this.stiff;
    const material = made.get(look) ?? (look === SHADOW ? this.shadow(skinned) : this.surface(look, skinned));
    made.set(look, material);
    return material;
  }

  /**
   * Textures stay, since disposing a material doesn't free them.
   */
  dispose(): void {
    for (const material of [...this.stiff.values(), ...this.skinned.values()]) material.dispose();
  }

  private surface(
    { texture, unlit, transparent: blended, additive: added, doubleSided: bothSides, fog }: RenderState,
    SKINNED: boolean,
  ): RawShaderMaterial {
    // three.js omits defines that are false, so an unlit look with a texture gets PICTURE without
    // LIT. Fog and solidity are uniforms and need no further program. Without `forceSinglePass`,
    // three.js would draw transparent double-sided models twice.
    return new RawShaderMaterial({
      ...surfaceProgram,
      glslVersion: GLSL3,
      defines: { SKINNED, PICTURE: !!texture, LIT: !unlit },
      uniforms: {
        ...this.lighting.uniforms,
        bones: this.bones.uniform,
        picture: { value: texture },
        foggy: { value: Number(fog) },
        solid: { value: Number(!blended) },
      },
      transparent: blended,
      depthWrite: !blended,
      blending: added ? AdditiveBlending : NormalBlending,
      side: bothSides ? DoubleSide : FrontSide,
      forceSinglePass: true,
    });
  }

  /**
   * Only depth is written, so no picture or lighting is needed.
   */
  private shadow(SKINNED: boolean): RawShaderMaterial {
    const uniforms = { bones: this.bones.uniform };
    return new RawShaderMaterial({
      ...shadowProgram,
      glslVersion: GLSL3,
      defines: { SKINNED },
      uniforms,
      colorWrite: false,
    });
  }
}

/** In place of a look: the model as the sun sees it. */
export const SHADOW = 'shadow';
