import type { Camera } from '#engine';

/** Widens the field of view on screens with a high pixel ratio. */
export function widen(camera: Camera): void {
  if (devicePixelRatio >= 16 / 9) camera.fov += 5;
}
