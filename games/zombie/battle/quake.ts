import { clock } from '#engine';
import { GameData } from '../framework/gameData';

/** In frames. */
const LENGTH = 26;
/** In degrees: how far the camera rolls at a strength of 1, and how fast it sways, in radians a frame. */
const [ROLL, PACE] = [1.6, 1.25];

/** The camera sways for a moment. It only rolls, so that the crosshair stays where the gun points. */
export class Quake {
  private frame = LENGTH;
  private strength = 0;

  play(strength: number): void {
    if (this.frame < LENGTH && this.strength > strength) return;
    this.strength = strength;
    this.frame = 0;
    clock.everyFrames(1, this, this.update);
  }

  stop(): void {
    clock.stopAll(this);
    this.frame = LENGTH;
    GameData.camera.angles.z = GameData.cameraRotate.z;
  }

  private update = (): void => {
    this.frame += 1;
    const left = 1 - this.frame / LENGTH;
    if (left <= 0) this.stop();
    else GameData.camera.angles.z = GameData.cameraRotate.z + this.strength * ROLL * left * Math.sin(PACE * this.frame);
  };
}
