import type { Node3D } from '#engine';
import { Object3D } from '../../../vyn/scripts3D';
import { RoleState } from '../gameEnum';
import type { Role } from './role';

/** Turns contacts of the girl's collider into states. Each object counts once. */
export class RoleScript extends Object3D {
  role!: Role;

  override onLateUpdate(): void {
    if (this.role.hasMoved) this.role.updateLevelDisplay();
  }

  onTriggerEnter(other: Node3D): void {
    const state = STATES.find(([start]) => other.name.startsWith(start))?.[1];
    if (!state || touched.has(other) || !this.role.dispatcher.allows(state)) return;
    touched.add(other);
    this.role.setState(state, [other]);
  }
}

const touched = new WeakSet<Node3D>();

/** The state for each name prefix of a touched object; the first match counts. */
const STATES: [start: string, state: RoleState][] = [
  ['paopao', RoleState.Bubble],
  ['ZhangaiBian', RoleState.Door],
  ['destination', RoleState.Destination],
  ['zhangai_xiepo', RoleState.Slope],
  ['zhangai0', RoleState.Wall],
  ['KeyFood', RoleState.KeyFood],
  ['drop', RoleState.Drop],
];
