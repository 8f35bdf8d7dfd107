import type { Camera } from '#engine';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';

/** The lens of the follow camera. A boost widens the view, and in flight the picture moves up, so that the landing point is seen. */
export class FollowLens {
  constructor(private readonly camera: Camera) {}

  reset(): void {
    this.camera.set({ shift: ROAD_SHIFT, fov: NORMAL_FOV_DEGREES, near: NEAR_METRES });
  }

  update(racer: PlayerCmp, dt: number): void {
    const { camera } = this;
    const fraction = 1 - Math.exp(-dt * 6);
    camera.fov = MathEx.Lerp(camera.fov, fovFor(racer), fraction);
    camera.shift = MathEx.Lerp(camera.shift, shiftFor(racer), fraction);
  }
}

function fovFor({ isInRoad, isSpeedUp, isFinished }: PlayerCmp): number {
  return isInRoad && isSpeedUp && !isFinished ? BOOST_FOV_DEGREES : NORMAL_FOV_DEGREES;
}

function shiftFor({ isInRoad, isFinished }: PlayerCmp): number {
  return isInRoad || isFinished ? ROAD_SHIFT : FLY_SHIFT;
}

/** The distance from the camera below which nothing is drawn. */
const NEAR_METRES = 0.5;

const NORMAL_FOV_DEGREES = 64;
const BOOST_FOV_DEGREES = 76;
/** The lens shift on the slide, where the racer is seen below the middle of the picture. */
const ROAD_SHIFT = 0.11;
const FLY_SHIFT = -0.08;
