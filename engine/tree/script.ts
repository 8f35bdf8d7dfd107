import type { Node } from './node';

/**
 * A component that gives a node behaviour. Scripts are attached in a layout, in a prefab or by `node.addScript`, and live
 * with their node:
 *
 * - `onAwake` once, when the node first becomes live on the stage (its whole subtree exists by then)
 * - `onEnable` each time it becomes live, `onDisable` each time it stops
 * - `onStart` once, in the next frame, before the first update
 * - `onUpdate` in every frame, `onLateUpdate` after all updates of the frame
 * - `onDestroy` at the end
 *
 * Fields that a layout fills are declared with `declare`, so that the class does not wipe them.
 */
export class Script<Owner extends Node = Node> {
  /** The node; null once it is destroyed. */
  owner: Owner | null = null;
  /** Whether it is between `onEnable` and `onDisable`. */
  live = false;

  awoken = false;
  started = false;

  destroy(): void {
    this.owner?.removeScript(this);
  }
}

export interface Script {
  onAwake?(): void;
  onEnable?(): void;
  onStart?(): void;
  onUpdate?(): void;
  onLateUpdate?(): void;
  onDisable?(): void;
  onDestroy?(): void;
}
