import { clock } from '#engine';
import { GameData } from '../framework/gameData';

/** The camera sways for a moment. It only rolls, so that the crosshair stays where the gun points. */
export class Quake {
  private frame = LENGTH_FRAMES;
  private strength = 0;

  play(strength: number): void {
    if (this.frame < LENGTH_FRAMES && this.strength > strength) return;
    this.strength = strength;
    this.frame = 0;
    clock.everyFrames(1, this, this.update);
  }

  stop(): void {
    clock.stopAll(this);
    this.frame = LENGTH_FRAMES;
    GameData.camera.angles.z = GameData.cameraRotate.z;
  }

  private update = (): void => {
    this.frame += 1;
    const left = 1 - this.frame / LENGTH_FRAMES;
    if (left <= 0) this.stop();
    else
      GameData.camera.angles.z =
        GameData.cameraRotate.z + this.strength * ROLL_DEGREES * left * Math.sin(SWAY_RADIANS_PER_FRAME * this.frame);
  };
}

const LENGTH_FRAMES = 26;
/** How far the camera rolls at a strength of 1. */
const ROLL_DEGREES = 1.6;
const SWAY_RADIANS_PER_FRAME = 1.25;
