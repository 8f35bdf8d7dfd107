import type { Point3D } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import type { PlayerCmp } from './playerCmp';

/** Whether a flyer could still come down on the slide or in the pool if he headed straight there. */
export function canReachSlide({ owner, flySpeed }: PlayerCmp): boolean {
  const { x, y, z } = owner.worldPosition;
  const { roadData, endPoint } = GlobalUnit.roadManager;
  const isInReach = (target: Point3D, size: number): boolean => {
    const way = Math.hypot(target.x - x, target.z - z) - size;
    const height = y - target.y + CHANNEL;
    return height > 0 && way <= flySpeed.z * fallTime(height, flySpeed.y);
  };
  if (!endPoint || isInReach(endPoint.worldPosition, POOL)) return true;
  for (let look = 0; look <= LOOKS; look += 1) {
    const [, center] = roadData.GetPos(look / LOOKS, 0);
    if (isInReach(center, SECTION)) return true;
  }
  return false;
}

/** In seconds, for so many metres down, from a vertical speed on. */
function fallTime(height: number, speed: number): number {
  const { downAddSpeed: gravity, minFlyDownSpeed } = GameConst;
  const timeToTopSpeed = Math.max(0, speed - minFlyDownSpeed) / gravity;
  const wayToTopSpeed = (gravity / 2) * timeToTopSpeed ** 2 - speed * timeToTopSpeed;
  if (height > wayToTopSpeed) return timeToTopSpeed + (height - wayToTopSpeed) / -minFlyDownSpeed;
  return (speed + Math.sqrt(Math.max(0, speed ** 2 + 2 * gravity * height))) / gravity;
}

/** The slide is looked at in so many places, one for every five metres or so. */
const LOOKS = 240;
const SECTION = 6;
/** From the centre line to the floor, and a little more. */
const CHANNEL = 2.5;
/** Half the pool's length and width, about. */
const POOL = 13;
