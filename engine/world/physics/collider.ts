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
 * Gives a 3D node shapes for rays, sweeps and contacts. A node whose scripts have `onTriggerEnter` or `onTriggerExit`
 * hears of contacts with the other colliders of its scene. They are found along the motion of the last step, and
 * reported in the order of impact.
 *
 *     coin.addScript(Collider, { shapes: [{ shape: 'sphere', radius: 0.4 }], group: 'item' });
 */
export class Collider extends Script<Node3D> {
  /** Read when the collider is enabled. */
  shapes: ColliderShape[] = [];
  /** The name by which rays and sweeps select colliders; it can be changed at any time. */
  group = '';

  /** The engine's own: the shapes in world space, the scene, and the colliders in contact. */
  bodies: Body[] = [];
  scene: Scene3D | null = null;
  touching: Collider[] = [];

  private checkedScripts = 0;
  private isListenedTo = false;

  /** Whether a script of its node has a trigger hook; checked again when the number of scripts changes. */
  get hasListeners(): boolean {
    const scripts = this.owner?.scripts;
    if (scripts && scripts.length !== this.checkedScripts) {
      this.checkedScripts = scripts.length;
      this.isListenedTo = scripts.some(isListener);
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

/** The live colliders of all scenes. */
export const colliders = new UpdateList<Collider>();

contacts.add({
  tick(): void {
    colliders.each(updateBodies);
    colliders.each(detectContacts);
  },
});

function updateBodies({ bodies }: Collider): void {
  for (let i = 0; i < bodies.length; i += 1) bodies[i].endStep();
}

/** Finds the contacts of a collider that has listeners. */
function detectContacts(collider: Collider): void {
  if (!collider.hasListeners) return;
  current = collider;
  colliders.each(testAgainstCurrent);
  if (entered.length) for (const { other } of entered.splice(0).sort(byTime)) enter(collider, other);
  for (let i = collider.touching.length - 1; i >= 0; i -= 1) {
    const other = collider.touching[i]; // none when a hook has switched the collider off meanwhile
    if (other) leave(collider, other);
  }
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

/** Reports a contact, unless an earlier one of this step has removed either of the two. */
function enter(collider: Collider, other: Collider): void {
  const { owner } = collider;
  if (!collider.live || !other.live || !owner || !other.owner) return;
  collider.touching.push(other);
  for (const script of [...owner.scripts]) if (script.live && other.owner) script.onTriggerEnter?.(other.owner);
}

function leave(collider: Collider, other: Collider): void {
  if (other.live && areTouching(collider, other)) return;
  collider.touching.splice(collider.touching.indexOf(other), 1);
  if (!collider.owner || !other.live) return;
  for (const script of [...collider.owner.scripts]) if (script.live && other.owner) script.onTriggerExit?.(other.owner);
}

function areTouching(a: Collider, b: Collider): boolean {
  for (const own of a.bodies) for (const other of b.bodies) if (overlaps(own, other)) return true;
  return false;
}

function isListener({ onTriggerEnter, onTriggerExit }: Script): boolean {
  return onTriggerEnter !== undefined || onTriggerExit !== undefined;
}

function byTime(a: { time: number }, b: { time: number }): number {
  return a.time - b.time;
}
