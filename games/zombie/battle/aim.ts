import type { Point, Point3D } from '#engine';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';

/** Degrees that the gun turns for each of the phone's pixels, and how far it can turn. */
export const AIM = { pitch: 0.08, yaw: 0.12, maxPitch: 25, maxYaw: 44 };
/** Which part of the gun's yaw the camera follows. */
export const CAMERA_SHARE = 0.3;

/** For the search of a drag: its rounds, and a step that shows how far the crosshair follows the finger. */
const [ROUNDS, PROBE] = [4, 20];

/**
 * How far a finger has to go, in stage units, to bring the crosshair to a point of the world. That is another way than the
 * crosshair's: the gun has its own sensitivity in each direction, and the camera turns with it.
 */
export function dragTo(target: Point3D): Point {
  const drag = { x: 0, y: 0 };
  const start = gapAfter(drag, target);
  const [right, down] = [gapAfter({ x: PROBE, y: 0 }, target), gapAfter({ x: 0, y: PROBE }, target)];
  const gain = { x: (right.x - start.x) / PROBE, y: (down.y - start.y) / PROBE };
  for (let round = 0; round < ROUNDS; round += 1) {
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
  gun.x -= AIM.pitch * y;
  gun.y -= AIM.yaw * x;
  view.y -= CAMERA_SHARE * AIM.yaw * x;
  const crosshair = plugins.game.getcrossHairPos();
  const place = PlimsyTools.worldToScreenPoint(GameData.camera, target);
  gun.x = pitch;
  gun.y = yaw;
  view.y = viewYaw;
  return { x: crosshair.x - place.x, y: crosshair.y - place.y };
}
