import { clock, type Node3D, type Point3D } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import { GameEvent } from '../../events';
import { ResurgenceType } from '../../gameEnum';
import { RUN_UP_METRES, SKIPPED_METRES } from '../../rules';
import { gateColorOf, isGate, STAIR_ROAD } from '../../world/partNames';
import { State } from './state';

/** A defeat. The revive offer follows a second later. */
export class Defeated extends State {
  static ins: Defeated;

  isDefeated = false;

  override reset(): void {
    super.reset();
    this.role.lastBlow.end();
    this.isDefeated = false;
  }

  action([reason]: [ResurgenceType?]): void {
    if (this.isDefeated) return;
    this.isDefeated = true;
    clock.once(OFFER_DELAY_MS, this, () => VynEvent.notify(GameEvent.Resurgence, [reason]));
  }
}

const OFFER_DELAY_MS = 1000;

/** A revive: the run continues without energy, but with a grace time. */
export class Resurgence extends State {
  static ins: Resurgence;

  isResurgence = false;
  private readonly resurgenceCaller = {};

  override reset(): void {
    super.reset();
    clock.stopAll(this.resurgenceCaller);
    this.isResurgence = false;
  }

  action([reason]: [ResurgenceType?], continueCb: () => void): void {
    this.role.lastBlow.end();
    this.all.Bubble.rainbowEnergyNum = 0;
    if (reason === ResurgenceType.drop) this.backOnRoad();
    continueCb();
    this.isResurgence = true;
    VynEvent.notify(GameEvent.revived);
    clock.once(GRACE_MS, this.resurgenceCaller, () => {
      this.isResurgence = false;
      this.all.Defeated.isDefeated = false;
    });
  }

  /** Puts the girl and the camera rig behind the hole, but not on the finish stair, which she would never enter. */
  private backOnRoad(): void {
    const { rolePos, cameraPointPos } = this.all.Drop;
    const stair = this.role.segments.find(({ name }) => name === STAIR_ROAD)?.position.z ?? Number.POSITIVE_INFINITY;
    const distance = Math.min(SKIPPED_METRES, stair - RUN_UP_METRES - rolePos.z);
    put(this.girl, rolePos, distance);
    put(this.rig, cameraPointPos, distance);
    this.takeColor(rolePos.z, distance);
  }

  /** Gives her the colour of the last gate on the skipped stretch. */
  private takeColor(from: number, distance: number): void {
    const gates = this.role.segments
      .flatMap(({ children }) => children as Node3D[])
      .filter((part) => part.active && isGate(part));
    const last = gates.filter(({ worldPosition: { z } }) => z > from && z < from + distance).pop();
    if (!last) return;
    this.all.Door.colorIndex = gateColorOf(last.name);
    this.all.Door.changeColor();
  }
}

const GRACE_MS = 3000;

function put({ worldPosition }: Node3D, { x, y, z }: Point3D, distance: number): void {
  worldPosition.set(x, y, z + distance);
}
