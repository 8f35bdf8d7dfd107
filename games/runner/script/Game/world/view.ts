import type { Camera } from '#engine';

/** Phones with fine screens see a little more. */
export function widen(camera: Camera): void {
  if (devicePixelRatio >= 16 / 9) camera.fov += 5;
}
