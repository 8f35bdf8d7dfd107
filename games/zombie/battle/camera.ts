import { GameData } from '../framework/gameData';

export function resetCamera(): void {
  const { x, y, z } = GameData.cameraRotate;
  GameData.camera.angles.set(x, y, z);
}

/** Turns the camera with the gun, but less far. */
export function followGun(degrees: number): void {
  GameData.camera.angles.y += CAMERA_TURN_FRACTION * degrees;
}

const CAMERA_TURN_FRACTION = 0.3;
