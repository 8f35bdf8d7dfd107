import { type Node3D, Script } from '#engine';
import * as VynEvent from '../../../vyn/event';
import { GameEvent } from '../events';
import { Effect3D } from '../world/effect3D';
import { isWall } from '../world/partNames';
import type { Role } from './role';

/** Detects a wall that she has only just missed, and shows a gust between them. */
export class CloseShave extends Script<Node3D> {
  role!: Role;

  onTriggerExit(other: Node3D): void {
    const { role: girl, states, dispatcher } = this.role;
    const { y, z } = girl.worldPosition;
    const isPassed = isWall(other) && z > other.worldPosition.z && Math.abs(y) < 1;
    if (!isPassed || states.isSafe || dispatcher.isDown) return;
    Effect3D.ins.playGust(girl.worldPosition, girl);
    VynEvent.notify(GameEvent.closeShave);
  }
}
