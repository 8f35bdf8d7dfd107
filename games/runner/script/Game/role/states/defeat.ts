import { clock, type Node3D, type Point3D } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import { ResurgenceType } from '../../enums';
import { GameEvent } from '../../events';
import { State } from './state';

/** A defeat. The revive offer follows a second later. */
export class Defeated extends State {
  isDefeated = false;

  override reset(): void {
    super.reset();
    this.role.lastBlow.end();
    this.isDefeated = false;
  }

  action(reason?: ResurgenceType): void {
    if (this.isDefeated) return;
    this.isDefeated = true;
    this.all.MoveCrosswise.reset();
    clock.once(1000, this, () => VynEvent.notify(GameEvent.Resurgence, [reason]));
  }
}

/** A revive: the run continues without energy, but with a grace time. */
export class Resurgence extends State {
  isResurgence = false;
  private readonly resurgenceCaller = {};

  override reset(): void {
    super.reset();
    clock.stopAll(this.resurgenceCaller);
    this.isResurgence = false;
  }

  action(reason: ResurgenceType | undefined, continueCb: () => void): void {
    this.role.lastBlow.end();
    this.all.Bubble.rainbowEnergyNum = 0;
    if (reason === ResurgenceType.drop) this.backOnRoad();
    continueCb();
    this.isResurgence = true;
    VynEvent.notify(GameEvent.revived);
    clock.once(3000, this.resurgenceCaller, () => {
      this.isResurgence = false;
      this.all.Defeated.isDefeated = false;
    });
  }

  /** Puts the avatar and the camera rig behind the hole. */
  private backOnRoad(): void {
    const { rolePos, cameraPointPos } = this.all.Drop;
    put(this.girl, rolePos);
    put(this.rig, cameraPointPos);
    this.role.skin.position.z = 0;
    this.role.tiltCamera();
  }
}

function put({ worldPosition }: Node3D, { x, y, z }: Point3D): void {
  worldPosition.set(x, y, z + 50);
}
