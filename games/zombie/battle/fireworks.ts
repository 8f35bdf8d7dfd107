import { clock, Vector3 } from '#engine';
import { GameData } from '../framework/gameData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { playEffect } from './effects';

const COUNT = 10;
/** In ms, from one to the next. */
const GAP = 200;
/** The part of the stage that they light up, in percent of its width and height. */
const SKY = { x: [8, 93], y: [14, 32] } as const;
const DISTANCE = 16;

/** Fireworks over the roofs, when a battle is won. */
export class Fireworks {
  private left = 0;

  constructor() {
    stage.on('GameOver', this, (success: boolean) => success && this.start());
  }

  start(): void {
    this.left = COUNT;
    clock.every(GAP, this, this.next);
  }

  stop(): void {
    clock.stopAll(this);
  }

  private next = (): void => {
    const [x, y] = [
      (PlimsyTools.random(...SKY.x) * stage.width) / 100,
      (PlimsyTools.random(...SKY.y) * stage.height) / 100,
    ];
    playEffect('Firework', GameData.docker, GameData.camera.rayFromStage(x, y).at(DISTANCE, new Vector3()));
    PlimsyTools.playSound('firework');
    this.left -= 1;
    if (!this.left) this.stop();
  };
}
