import { contacts } from '../../frame';
import { Script } from '../../tree/script';
import { UpdateList } from '../../tree/updateList';
import type { Node3D } from '../node3d';
import type { Scene3D } from '../scene3d';
import { Body, type ColliderShape } from './body';
import { meet, meetingTime, touches } from './collision';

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
  touched: Collider[] = [];

  private asked = 0;
  private isHeard = false;

  /** Whether a script of its node wants to hear of touches; looked up again when their number changes. */
  get feels(): boolean {
    const scripts = this.owner?.scripts;
    if (scripts && scripts.length !== this.asked) {
      this.asked = scripts.length;
      this.isHeard = scripts.some(listens);
    }
    return this.isHeard;
  }

  onEnable(): void {
    const { owner } = this;
    if (!owner) return;
    this.scene = owner.scene;
    this.bodies = this.shapes.map((solid) => new Body(owner.transform, solid));
    colliders.add(this);
  }

  onDisable(): void {
    colliders.remove(this);
    this.touched = [];
  }
}

/** All that are live. */
export const colliders = new UpdateList<Collider>();

contacts.add({
  tick(): void {
    colliders.each(follow);
    colliders.each(feel);
  },
});

function follow({ bodies }: Collider): void {
  for (let i = 0; i < bodies.length; i += 1) bodies[i].follow();
}

/** Lets a collider that has somebody to tell look for others. */
function feel(collider: Collider): void {
  if (!collider.feels) return;
  feeler = collider;
  colliders.each(compare);
  if (met.length) for (const { other } of met.splice(0).sort(byTime)) enter(collider, other);
  for (let i = collider.touched.length - 1; i >= 0; i -= 1) leave(collider, collider.touched[i]);
}

let feeler: Collider;
const met: { other: Collider; time: number }[] = [];

function compare(other: Collider): void {
  if (other.owner === feeler.owner || other.scene !== feeler.scene) return;
  let time = Number.POSITIVE_INFINITY;
  for (let i = 0; i < feeler.bodies.length; i += 1) {
    for (let k = 0; k < other.bodies.length; k += 1) {
      if (meet(feeler.bodies[i], other.bodies[k])) time = Math.min(time, meetingTime());
    }
  }
  if (time <= 1 && !feeler.touched.includes(other)) met.push({ other, time });
}

/** What was met earlier in the step may have taken either of the two away. */
function enter(collider: Collider, other: Collider): void {
  const { owner } = collider;
  if (!collider.live || !other.live || !owner || !other.owner) return;
  collider.touched.push(other);
  for (const script of [...owner.scripts]) if (script.live && other.owner) script.onTriggerEnter?.(other.owner);
}

function leave(collider: Collider, other: Collider): void {
  if (other.live && areTouching(collider, other)) return;
  collider.touched.splice(collider.touched.indexOf(other), 1);
  if (!other.owner || !other.live) return;
  for (const script of [...(collider.owner?.scripts ?? [])]) script.onTriggerExit?.(other.owner);
}

function areTouching(a: Collider, b: Collider): boolean {
  for (const own of a.bodies) for (const other of b.bodies) if (touches(own, other)) return true;
  return false;
}

function listens({ onTriggerEnter, onTriggerExit }: Script): boolean {
  return onTriggerEnter !== undefined || onTriggerExit !== undefined;
}

function byTime(a: { time: number }, b: { time: number }): number {
  return a.time - b.time;
}
