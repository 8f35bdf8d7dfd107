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
 * The drag, in stage units, by which a finger brings the crosshair to a point of the world. It isn't the distance between
 * the two: the gun has its own sensitivity in each direction, and the camera turns with it.
 */
export function dragTo(target: Point3D): Point {
  const drag = { x: 0, y: 0 };
  const start = gapAfter(drag, target);
  const right = gapAfter({ x: PROBE_PX, y: 0 }, target);
  const down = gapAfter({ x: 0, y: PROBE_PX }, target);
  const gain = { x: (right.x - start.x) / PROBE_PX, y: (down.y - start.y) / PROBE_PX };
  for (let i = 0; i < SEARCH_COUNT; i += 1) {
    const gap = gapAfter(drag, target);
    drag.x -= gap.x / gain.x;
    drag.y -= gap.y / gain.y;
  }
  return { x: drag.x / stage.clientScale, y: drag.y / stage.clientScale };
}

/** The offset from a point of the world to the crosshair after a drag in the phone's pixels. */
function gapAfter({ x, y }: Point, target: Point3D): Point {
  const gun = plugins.game.gunObject?.angles;
  const view = GameData.camera.angles;
  if (!gun) return { x: 0, y: 0 };
  const { x: pitch, y: yaw } = gun;
  const viewYaw = view.y;
  gun.x -= AIM_DEGREES.pitch * y;
  gun.y -= AIM_DEGREES.yaw * x;
  followGun(-AIM_DEGREES.yaw * x);
  const crosshair = plugins.game.getcrossHairPos();
  const mark = PlimsyTools.worldToScreenPoint(GameData.camera, target);
  gun.x = pitch;
  gun.y = yaw;
  view.y = viewYaw;
  return { x: crosshair.x - mark.x, y: crosshair.y - mark.y };
}

/** The gun's turn for each of the phone's pixels that the finger moves, and its limits. */
export const AIM_DEGREES = { pitch: 0.08, yaw: 0.12, maxPitch: 25, maxYaw: 44 };
const CROSSHAIR_AHEAD_METRES = 2;
const SEARCH_COUNT = 4;
/** The length of a trial drag, which measures the crosshair's response to the finger. */
const PROBE_PX = 20;
