import type { Point, Point3D } from '#engine';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { followGun } from './camera';

/** The point that the crosshair marks: on the line from `back` to `muzzle`, a little further on. */
export function pointAhead(back: Point3D, muzzle: Point3D): Point3D {
  const [x, y, z] = [muzzle.x - back.x, muzzle.y - back.y, muzzle.z - back.z];
  const stretch = CROSSHAIR_AHEAD_METRES / Math.hypot(x, y, z);
  return { x: muzzle.x + x * stretch, y: muzzle.y + y * stretch, z: muzzle.z + z * stretch };
}

/**
 * How far a finger has to go, in stage units, to bring the crosshair to a point of the world. The crosshair itself goes
 * another way: the gun has its own sensitivity in each direction, and the camera turns with it.
 */
export function dragTo(target: Point3D): Point {
  const drag = { x: 0, y: 0 };
  const start = gapAfter(drag, target);
  const [right, down] = [gapAfter({ x: PROBE_PIXELS, y: 0 }, target), gapAfter({ x: 0, y: PROBE_PIXELS }, target)];
  const gain = { x: (right.x - start.x) / PROBE_PIXELS, y: (down.y - start.y) / PROBE_PIXELS };
  for (let i = 0; i < SEARCH_COUNT; i += 1) {
    const gap = gapAfter(drag, target);
    drag.x -= gap.x / gain.x;
    drag.y -= gap.y / gain.y;
  }
  return { x: drag.x / stage.clientScale, y: drag.y / stage.clientScale };
}

/** How far the crosshair would be from a point of the world after a drag in the phone's pixels. */
function gapAfter({ x, y }: Point, target: Point3D): Point {
  const [gun, view] = [plugins.game.gunObject?.angles, GameData.camera.angles];
  if (!gun) return { x: 0, y: 0 };
  const [pitch, yaw, viewYaw] = [gun.x, gun.y, view.y];
  gun.x -= AIM_DEGREES.pitch * y;
  gun.y -= AIM_DEGREES.yaw * x;
  followGun(-AIM_DEGREES.yaw * x);
  const crosshair = plugins.game.getcrossHairPos();
  const place = PlimsyTools.worldToScreenPoint(GameData.camera, target);
  gun.x = pitch;
  gun.y = yaw;
  view.y = viewYaw;
  return { x: crosshair.x - place.x, y: crosshair.y - place.y };
}

/** How far the gun turns for each of the phone's pixels that the finger moves, and at most. */
export const AIM_DEGREES = { pitch: 0.08, yaw: 0.12, maxPitch: 25, maxYaw: 44 };
const CROSSHAIR_AHEAD_METRES = 2;
const SEARCH_COUNT = 4;
/** The length of a trial drag, which shows how far the crosshair follows the finger. */
const PROBE_PIXELS = 20;
