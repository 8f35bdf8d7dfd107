import { GameData } from '../framework/gameData';

/** Turns the camera back to where it looks at rest. */
export function resetCamera(): void {
  const { x, y, z } = GameData.cameraRotate;
  GameData.camera.angles.set(x, y, z);
}

/** Lets the camera follow a turn of the gun, by less. */
export function followGun(degrees: number): void {
  GameData.camera.angles.y += CAMERA_SHARE * degrees;
}

const CAMERA_SHARE = 0.3;
