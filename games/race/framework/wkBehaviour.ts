import { type Node3D, Script } from '#engine';

/** The base of the scripts on 3D objects: racers, items, the camera rig. */
export class WKBehaviour<Owner extends Node3D = Node3D> extends Script<Owner> {
  private isDestroyed = false;

  /** The node that is moved; null without an owner. */
  get transform(): Owner | null {
    return this.owner;
  }

  get gameobject(): Owner | null {
    return this.owner;
  }

  /** Destroys the owner with all that is in it, once. */
  DestorySelf(): void {
    if (this.isDestroyed) return;
    this.isDestroyed = true;
    if (this.owner && !this.owner.destroyed) this.owner.destroy();
  }
}
