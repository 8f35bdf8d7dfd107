/*
 * Ties a script to its node: waking registers the script on the node and runs the one-time setup,
 * and each enabling runs the event and enable hooks, but binds the buttons only the first time.
 */
import { type Box, onStageResize, type Point } from '#engine';
import * as VynNode from '../node';
import { findNodeBelongToScene } from './layers';
import { ScriptBase } from './scriptBase';

/** The script of a node in a screen. */
export abstract class ObjectBase extends ScriptBase {
  private hasButtons = false;

  get _owner(): Box {
    return this.owner;
  }

  /**
   * A new object each time, so writing to it doesn't move the node.
   */
  get presentPoint(): Point {
    return { x: this.owner.x, y: this.owner.y };
  }

  /**
   * Null while the node hangs under none of the three layers.
   */
  get ownerScene(): Box | null {
    return findNodeBelongToScene(this.owner);
  }

  onAwake(): void {
    const { owner } = this;
    VynNode.addProperty(owner);
    Reflect.set(owner, owner.name, this);
    this.ownerSceneName = owner.name;
    this.vynOnAwake();
    onStageResize(owner, () => this.vynAdaptive());
  }

  override onEnable(): void {
    super.onEnable();
    if (!this.hasButtons) this.vynButton(); // they stay bound while the node sleeps
    this.hasButtons = true;
    this.vynEvent();
    this.vynOnEnable();
  }

  clearAndDestroy(): void {
    this.vynClearOwner();
    this.owner.destroy();
  }
}
