import { clock, MathUtils } from '#engine';
import { GameData } from '../framework/gameData';
import { stage } from '../framework/stage';
import type { ZombieScript } from './zombieScript';

/** In frames: the way there, the end of the slow part, and the end, when the zombie has fallen. */
const [IN, HOLD, OUT] = [6, 30, 64];
/** How much slower time gets. */
const SLOWER = 0.7;
/** How much narrower the view gets for a zombie at arm's length, and for one at the gates. */
const CLOSER = { near: 0.2, far: 0.5, from: 5, to: 20 };

/** The last kill of a battle: for a moment time slows down, and the camera turns to the zombie and looks closer. */
export class LastKill {
  private frame = 0;
  private fov = 0;
  /** The zombie that was hit last. */
  private victim: ZombieScript | undefined;
  private closer = 0;
  /** By how many degrees the camera turns in all, and how far it has. */
  private turn = 0;
  private turned = 0;

  constructor() {
    for (const hit of ['hitBody', 'hitHead'] as const) stage.on(hit, this, this.remember);
    stage.on('zombieCountUpdate', this, () => GameData.zombieCount === 0 && this.play());
  }

  play(): void {
    this.stop();
    if (!this.victim) return;
    const { distance, owner } = this.victim;
    const { position, angles, fov } = GameData.camera;
    const [x, z] = [owner.position.x - position.x, owner.position.z - position.z];
    this.turn = MathUtils.radToDeg(Math.atan2(-x, -z)) - angles.y;
    this.closer = MathUtils.clamp(
      MathUtils.mapLinear(distance, CLOSER.from, CLOSER.to, CLOSER.near, CLOSER.far),
      CLOSER.near,
      CLOSER.far,
    );
    this.fov = fov;
    clock.everyFrames(1, this, this.update);
  }

  stop(): void {
    if (!this.fov) return;
    clock.stopAll(this);
    clock.scale = 1;
    GameData.camera.fov = this.fov;
    this.turnBy(0);
    this.frame = this.fov = 0;
  }

  private remember(_hurt: number, _x: number, _y: number, zombie: ZombieScript): void {
    this.victim = zombie;
  }

  private update = (): void => {
    this.frame += 1;
    const { frame } = this;
    if (frame >= OUT) {
      this.stop();
      return;
    }
    const part = Math.min(frame / IN, 1, (OUT - frame) / (OUT - HOLD));
    const soft = part * (2 - part);
    clock.scale = 1 - SLOWER * part;
    GameData.camera.fov = this.fov * (1 - this.closer * soft);
    this.turnBy(this.turn * soft);
  };

  /** The finger may turn the camera at the same time. */
  private turnBy(degrees: number): void {
    GameData.camera.angles.y += degrees - this.turned;
    this.turned = degrees;
  }
}
