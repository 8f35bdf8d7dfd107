import type { Camera } from '#engine';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';

/** What the camera shows of the player's racer. */
export type Scene = 'race' | 'finish' | 'fall';

/**
 * The lens of the follow camera. A boost is felt by a wider view, in flight the picture moves up, so that the landing place is
 * seen, and who has arrived or fallen is seen from close by.
 */
export class FollowLens {
  constructor(private readonly camera: Camera) {}

  reset(): void {
    this.camera.set({ shift: ROAD_SHIFT, fov: NORMAL_FOV, near: NEAR });
  }

  update(racer: PlayerCmp, scene: Scene, dt: number): void {
    const { camera } = this;
    const part = 1 - Math.exp(-dt * (scene === 'finish' ? 1.6 : 6));
    const fov = { race: raceFov(racer), finish: FINISH_FOV, fall: FALL_FOV };
    camera.fov = MathEx.Lerp(camera.fov, fov[scene], part);
    camera.shift = MathEx.Lerp(camera.shift, scene === 'race' ? raceShift(racer) : CLOSE_SHIFT, part);
    if (scene === 'fall') camera.near = NEAR_IN_CLOSE_UP;
    else if (scene === 'finish') camera.near = isDown(racer) ? NEAR_IN_POOL : NEAR;
    else if (racer.isInRoad) camera.near = NEAR;
    else camera.near = this.nearInFlight(racer, part);
  }

  private nearInFlight({ owner, currentState, headingBack, isOnCourse }: PlayerCmp, part: number): number {
    const isFalling = currentState?.id === EPlayerState.Fly && headingBack === null && !isOnCourse;
    const near = MathEx.Lerp(this.camera.near, isFalling ? NEAR_IN_FALL : NEAR_IN_FLIGHT, part);
    const height = owner.worldPosition.y - GlobalUnit.roadManager.groundHeight;
    return Math.max(NEAR, Math.min(near, 0.55 * (height + CAMERA_HEIGHT))); // the ground stays whole
  }
}

/** Lower than the end of the slide, which the camera still has before it. */
function isDown({ owner }: PlayerCmp): boolean {
  return owner.worldPosition.y < GlobalUnit.roadManager.groundHeight + 2.5;
}

function raceFov({ isInRoad, isSpeedUp, isFinished }: PlayerCmp): number {
  return isInRoad && isSpeedUp && !isFinished ? BOOST_FOV : NORMAL_FOV;
}

function raceShift({ isInRoad }: PlayerCmp): number {
  return isInRoad ? ROAD_SHIFT : FLY_SHIFT;
}

/** What is nearer to the camera isn't drawn. In the air that cuts away scenery, in a fall all that is in front of the racer. */
const NEAR = 0.5;
const NEAR_IN_FLIGHT = 3;
const NEAR_IN_FALL = 5.6;
const NEAR_IN_POOL = 5;
const NEAR_IN_CLOSE_UP = 1.5;
/** Above a flyer, about. */
const CAMERA_HEIGHT = 2.6;

const NORMAL_FOV = 64;
const BOOST_FOV = 76;
const FINISH_FOV = 28;
const FALL_FOV = 46;
/** Lens shifts: on the slide the racer is below the middle of the picture. */
const ROAD_SHIFT = 0.11;
const FLY_SHIFT = -0.08;
const CLOSE_SHIFT = 0.04;
