import { clock, Vector3 } from '#engine';
import { GameData } from '../framework/gameData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { playEffect } from './effects';

/** Fireworks over the roofs, when a battle is won and after each fifth level. */
export class Fireworks {
  private left = 0;

  constructor() {
    stage.on('GameOver', this, (success: boolean) => success && this.start());
  }

  start(): void {
    this.left = ROCKET_COUNT;
    clock.every(ROCKET_GAP_MS, this, this.next);
  }

  stop(): void {
    clock.stopAll(this);
  }

  private next = (): void => {
    const [x, y] = [
      (PlimsyTools.random(...SKY_PERCENT.x) * stage.width) / 100,
      (PlimsyTools.random(...SKY_PERCENT.y) * stage.height) / 100,
    ];
    const place = GameData.camera.rayFromStage(x, y).at(CAMERA_DISTANCE_METRES, new Vector3());
    playEffect('Firework', GameData.docker, place);
    PlimsyTools.playSound('firework');
    this.left -= 1;
    if (!this.left) this.stop();
  };
}

const ROCKET_COUNT = 10;
const ROCKET_GAP_MS = 200;
/** Where rockets burst on the stage, in percent of its width and height. */
const SKY_PERCENT = { x: [8, 93], y: [14, 32] } as const;
const CAMERA_DISTANCE_METRES = 16;
