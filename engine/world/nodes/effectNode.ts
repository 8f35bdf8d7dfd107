import { animations } from '../../frame';
import { Node3D } from '../node3d';
import type { Effect, Effects } from '../render/effects';

/** A node that plays by itself and is drawn by its scene's `Effects`, while it is live. */
export abstract class EffectNode extends Node3D implements Effect {
  private effects?: Effects;

  abstract tick(elapsed: number): void;
  abstract draw(effects: Effects): void;
  /** Starts from the beginning. Called each time the node wakes. */
  protected abstract restart(): void;

  protected override wake(): void {
    if (!this.live) {
      this.restart();
      this.effects = this.scene?.renderer.effects;
      this.effects?.show(this);
      animations.add(this);
    }
    super.wake();
  }

  protected override sleep(): void {
    if (this.live) {
      this.effects?.hide(this);
      this.effects = undefined; // it would keep the whole scene alive while this node waits in a pool
      animations.remove(this);
    }
    super.sleep();
  }
}
