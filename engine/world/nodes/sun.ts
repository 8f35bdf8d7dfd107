import type { Color } from '../assets/material';
import { Node3D } from '../node3d';

/** The directional light, shining along the node's -z; a scene has one. See also the scene's `ambient`. */
export class Sun extends Node3D {
  color: Color = 0xfff1dd;
  intensity = 2.3;
  /** The shadow distance from the camera; 0 for no shadows. */
  shadows = 0;
  /** The size of the shadow map. */
  shadowPixels = 1024;
  /** The blur radius of shadows, in texels of the shadow map. */
  shadowBlur = 3;
  /** The fraction of its light that a shadow takes away. */
  shadowStrength = 1;

  protected override copyFrom(other: this): void {
    const { color, intensity, shadows, shadowPixels, shadowBlur, shadowStrength } = other;
    Object.assign(this, { color, intensity, shadows, shadowPixels, shadowBlur, shadowStrength });
  }

  protected override wake(): void {
    const { scene } = this;
    if (scene) scene.sun = this;
    super.wake();
  }
}

/** Phones with few cores have weak graphics, too: there, `BlobShadow`s stand in for the shadows of suns. */
export const shadows = { useShadowMaps: navigator.hardwareConcurrency > 4 };
