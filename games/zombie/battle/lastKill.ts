import { clock, MathUtils } from '#engine';
import { GameData } from '../framework/gameData';
import { stage } from '../framework/stage';
import type { ZombieScript } from './zombieScript';

/** The last kill of a battle: for a moment the camera turns to the zombie and looks closer. */
export class LastKill {
  private frame = 0;
  private fov = 0;
  private closer = 0;
  /** By how many degrees the camera turns in all, and how far it has. */
  private turn = 0;
  private turned = 0;

  constructor() {
    stage.on('kill', this, (zombie: ZombieScript) => GameData.zombieCount === 0 && this.play(zombie));
  }

  stop(): void {
    if (!this.fov) return;
    clock.stopAll(this);
    GameData.camera.fov = this.fov;
    this.turnBy(0);
    this.frame = this.fov = 0;
  }

  private play({ distance, owner }: ZombieScript): void {
    this.stop();
    const { position, angles, fov } = GameData.camera;
    const [x, z] = [owner.position.x - position.x, owner.position.z - position.z];
    this.turn = MathUtils.radToDeg(Math.atan2(-x, -z)) - angles.y;
    const { near, far } = ZOOM;
    const zoom = MathUtils.mapLinear(distance, near.distance, far.distance, near.part, far.part);
    this.closer = MathUtils.clamp(zoom, near.part, far.part);
    this.fov = fov;
    clock.everyFrames(1, this, this.update);
  }

  private update = (): void => {
    this.frame += 1;
    const { frame } = this;
    if (frame >= END_FRAME) {
      this.stop();
      return;
    }
    const part = Math.min(frame / THERE_FRAME, 1, (END_FRAME - frame) / (END_FRAME - BACK_FRAME));
    const soft = part * (2 - part);
    GameData.camera.fov = this.fov * (1 - this.closer * soft);
    this.turnBy(this.turn * soft);
  };

  /** The finger may turn the camera at the same time. */
  private turnBy(degrees: number): void {
    GameData.camera.angles.y += degrees - this.turned;
    this.turned = degrees;
  }
}

/** When the camera has turned, when it begins to turn back, and when it is back: as the corpse is removed. */
const THERE_FRAME = 8;
const BACK_FRAME = 40;
const END_FRAME = 69;
/** How much narrower the view gets for a zombie at arm's length, and for one at the gates. */
const ZOOM = { near: { distance: 5, part: 0.2 }, far: { distance: 20, part: 0.5 } };
