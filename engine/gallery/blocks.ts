/*
 * Builds simple props for the exhibits in code, without files.
 */
import { BoxGeometry } from 'three';
import type { Material } from '../world/assets/material';
import { Mesh3D } from '../world/assets/mesh3d';
import { PaintTexture } from '../world/assets/paintTexture';
import { Model } from '../world/nodes/model';

/** A cuboid with a mesh of its own. */
export function block(width: number, height: number, depth: number, material: Material): Model {
  return new Model().set({ mesh: new Mesh3D(new BoxGeometry(width, height, depth)), material });
}

/** Wavy stripes in two blues. */
export function stripes(size = 64): PaintTexture {
  const texture = new PaintTexture(size, size);
  for (let y = 0; y < size; y += 1) {
    for (let x = 0; x < size; x += 1) {
      // Both sines run through whole periods over `size` pixels, so the texture tiles without a
      // seam; the inner one shifts the stripes by up to an eighth of the height.
      const wave = Math.sin((y / size + Math.sin((x / size) * Math.PI * 2) / 8) * Math.PI * 2);
      // Four bytes a pixel: red stays within 40 to 100, green within 165 to 205.
      texture.pixels.set([70 + wave * 30, 185 + wave * 20, 245, 255], (y * size + x) * 4);
    }
  }
  return texture;
}
