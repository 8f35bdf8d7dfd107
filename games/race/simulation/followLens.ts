import type { Camera } from '#engine';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';

/** The part of the player's race that the camera shows. */
export type Scene = 'race' | 'finish';

/**
 * The lens of the follow camera. A boost widens the view, in flight the picture moves up, so that the landing point is seen,
 * and a racer who has arrived is seen from close by.
 */
export class FollowLens {
  constructor(private readonly camera: Camera) {}

  reset(): void {
    this.camera.set({ shift: ROAD_SHIFT, fov: NORMAL_FOV_DEGREES, near: NEAR_METRES });
  }

  update(racer: PlayerCmp, scene: Scene, dt: number): void {
    const { camera } = this;
    const fraction = 1 - Math.exp(-dt * (scene === 'finish' ? 1.6 : 6));
    const fov = { race: raceFov(racer), finish: FINISH_FOV_DEGREES };
    const shift = { race: raceShift(racer), finish: FINISH_SHIFT };
    camera.fov = MathEx.Lerp(camera.fov, fov[scene], fraction);
    camera.shift = MathEx.Lerp(camera.shift, shift[scene], fraction);
  }
}

function raceFov({ isInRoad, isSpeedUp, isFinished }: PlayerCmp): number {
  return isInRoad && isSpeedUp && !isFinished ? BOOST_FOV_DEGREES : NORMAL_FOV_DEGREES;
}

function raceShift({ isInRoad }: PlayerCmp): number {
  return isInRoad ? ROAD_SHIFT : FLY_SHIFT;
}

/** The distance from the camera below which nothing is drawn. */
const NEAR_METRES = 0.5;

const NORMAL_FOV_DEGREES = 64;
const BOOST_FOV_DEGREES = 76;
const FINISH_FOV_DEGREES = 28;
/** The lens shift on the slide, where the racer is seen below the middle of the picture. */
const ROAD_SHIFT = 0.11;
const FLY_SHIFT = -0.08;
const FINISH_SHIFT = 0.04;
