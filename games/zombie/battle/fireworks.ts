import { clock, Vector3 } from '#engine';
import { GameData } from '../framework/gameData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { playEffect } from './effects';

/** Fireworks over the roofs, when a battle is won and after each fifth level. */
export class Fireworks {
  private rocketsLeft = 0;

  constructor() {
    stage.on('GameOver', this, (success: boolean) => success && this.start());
  }

  start(): void {
    this.rocketsLeft = ROCKET_COUNT;
    clock.every(ROCKET_GAP_MS, this, this.next);
  }

  stop(): void {
    clock.stopAll(this);
  }

  private next = (): void => {
    const x = (PlimsyTools.random(...SKY_PERCENT.x) * stage.width) / 100;
    const y = (PlimsyTools.random(...SKY_PERCENT.y) * stage.height) / 100;
    const position = GameData.camera.rayFromStage(x, y).at(CAMERA_DISTANCE_METRES, new Vector3());
    playEffect('Firework', GameData.docker, position);
    PlimsyTools.playSound('firework');
    this.rocketsLeft -= 1;
    if (!this.rocketsLeft) this.stop();
  };
}

const ROCKET_COUNT = 10;
const ROCKET_GAP_MS = 200;
/** The part of the stage in which rockets burst, in percent of its width and height. */
const SKY_PERCENT = { x: [8, 93], y: [14, 32] } as const;
const CAMERA_DISTANCE_METRES = 16;
