import { contacts } from '../../frame';
import { Script } from '../../tree/script';
import { UpdateList } from '../../tree/updateList';
import type { Node3D } from '../node3d';
import type { Scene3D } from '../scene3d';
import { Body, type ColliderShape } from './body';
import { overlaps, sweptOverlap, timeOfImpact } from './collision';

declare module '../../tree/script' {
  interface Script {
    /** The collider of this script's 3D node begins to touch that of another. */
    onTriggerEnter?(other: Node3D): void;
    onTriggerExit?(other: Node3D): void;
  }
}

/**
 * Makes a 3D node touchable. A node whose scripts have `onTriggerEnter` or `onTriggerExit` feels the others in its scene: whatever lies
 * on the way that both have gone since the last step, in the order along that way.
 */
export class Collider extends Script<Node3D> {
  shapes: ColliderShape[] = [];

  bodies: Body[] = [];
  scene: Scene3D | null = null;
  touching: Collider[] = [];

  private checkedScripts = 0;
  private isListenedTo = false;

  /** Whether a script of its node wants to hear of touches; looked up again when their number changes. */
  get hasListeners(): boolean {
    const scripts = this.owner?.scripts;
    if (scripts && scripts.length !== this.checkedScripts) {
      this.checkedScripts = scripts.length;
      this.isListenedTo = scripts.some(listens);
    }
    return this.isListenedTo;
  }

  onEnable(): void {
    const { owner } = this;
    if (!owner) return;
    this.scene = owner.scene;
    this.bodies = this.shapes.map((shape) => new Body(owner.transform, shape));
    colliders.add(this);
  }

  onDisable(): void {
    colliders.remove(this);
    this.touching = [];
  }
}

/** All that are live. */
export const colliders = new UpdateList<Collider>();

contacts.add({
  tick(): void {
    colliders.each(updateBodies);
    colliders.each(detectContacts);
  },
});

function updateBodies({ bodies }: Collider): void {
  for (let i = 0; i < bodies.length; i += 1) bodies[i].update();
}

/** Lets a collider that has somebody to tell look for others. */
function detectContacts(collider: Collider): void {
  if (!collider.hasListeners) return;
  current = collider;
  colliders.each(testAgainstCurrent);
  if (entered.length) for (const { other } of entered.splice(0).sort(byTime)) enter(collider, other);
  for (let i = collider.touching.length - 1; i >= 0; i -= 1) leave(collider, collider.touching[i]);
}

let current: Collider;
const entered: { other: Collider; time: number }[] = [];

function testAgainstCurrent(other: Collider): void {
  if (other.owner === current.owner || other.scene !== current.scene) return;
  let time = Number.POSITIVE_INFINITY;
  for (let i = 0; i < current.bodies.length; i += 1) {
    for (let k = 0; k < other.bodies.length; k += 1) {
      if (sweptOverlap(current.bodies[i], other.bodies[k])) time = Math.min(time, timeOfImpact());
    }
  }
  if (time <= 1 && !current.touching.includes(other)) entered.push({ other, time });
}

/** What was met earlier in the step may have taken either of the two away. */
function enter(collider: Collider, other: Collider): void {
  const { owner } = collider;
  if (!collider.live || !other.live || !owner || !other.owner) return;
  collider.touching.push(other);
  for (const script of [...owner.scripts]) if (script.live && other.owner) script.onTriggerEnter?.(other.owner);
}

function leave(collider: Collider, other: Collider): void {
  if (other.live && areTouching(collider, other)) return;
  collider.touching.splice(collider.touching.indexOf(other), 1);
  if (!other.owner || !other.live) return;
  for (const script of [...(collider.owner?.scripts ?? [])]) script.onTriggerExit?.(other.owner);
}

function areTouching(a: Collider, b: Collider): boolean {
  for (const own of a.bodies) for (const other of b.bodies) if (overlaps(own, other)) return true;
  return false;
}

function listens({ onTriggerEnter, onTriggerExit }: Script): boolean {
  return onTriggerEnter !== undefined || onTriggerExit !== undefined;
}

function byTime(a: { time: number }, b: { time: number }): number {
  return a.time - b.time;
}
