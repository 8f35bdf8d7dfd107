import type { Node3D } from '#engine';
import { Object3D } from '../../../vyn/scripts3D';
import { RoleState } from '../gameEnum';
import { isBoard, isBubble, isGate, isHole, isKey, isWall } from '../world/partNames';
import type { Role } from './role';

/** Turns contacts of the girl's collider into states. Each object counts once. */
export class RoleScript extends Object3D {
  role!: Role;

  override onLateUpdate(): void {
    if (this.role.hasMoved) this.role.updateLevelDisplay();
  }

  onTriggerEnter(other: Node3D): void {
    const state = STATES.find(([isMet]) => isMet(other))?.[1];
    if (!state || touched.has(other) || !this.role.dispatcher.allows(state)) return;
    touched.add(other);
    this.role.setState(state, [other]);
  }
}

const touched = new WeakSet<Node3D>();

/** The state for each kind of object that she can meet. */
const STATES: [isMet: (other: Node3D) => boolean, state: RoleState][] = [
  [isBubble, RoleState.Bubble],
  [isGate, RoleState.Door],
  [({ name }) => name.startsWith('destination'), RoleState.Destination],
  [isBoard, RoleState.Slope],
  [isWall, RoleState.Wall],
  [isKey, RoleState.KeyFood],
  [isHole, RoleState.Drop],
];
