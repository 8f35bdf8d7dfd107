import type { Color } from '../assets/material';
import { Node3D } from '../node3d';

/**
 * The light that comes from one side, along the node's -z; a scene has one. The light from all around is the scene's
 * `ambient`.
 */
export class Sun extends Node3D {
  color: Color = 0xfff1dd;
  intensity = 2.3;
  /** How far from the camera soft shadows are seen; 0 for none. */
  shadows = 0;
  /** Width and height of the shadow map, and how far the edges of shadows blur on it, in its pixels. */
  shadowPixels = 1024;
  shadowBlur = 3;

  protected override copyFrom({ color, intensity, shadows, shadowPixels, shadowBlur }: this): void {
    Object.assign(this, { color, intensity, shadows, shadowPixels, shadowBlur });
  }

  protected override wake(): void {
    const { scene } = this;
    if (scene) scene.sun = this;
    super.wake();
  }
}

/** Phones with few cores have weak graphics, too: there, `BlobShadow`s stand in for the shadows of suns. */
export const shadows = { useShadowMaps: navigator.hardwareConcurrency > 4 };
