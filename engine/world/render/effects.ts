/*
 * Gathers what the shown effects draw into shared batches, anew on each update. An update first
 * begins the ribbons and the existing quad batches, then lets the active effects write into them,
 * and finishes the ribbons last. Quad batches are made on first request and kept until disposal.
 */
import type { Texture as Picture } from 'pixi.js';
import { Group, Vector2 } from 'three';
import { UpdateList } from '../../tree/updateList';
import type { Fog } from '../scene3d';
import { Quads } from './quads';
import { Ribbons } from './ribbons';

/** The particles and trails of a scene: one draw call for all trails, and one for each particle picture. */
export class Effects extends Group {
  readonly ribbons: Ribbons;
  private readonly active = new UpdateList<Effect>();
  private readonly quadBatches: Quads[] = [];
  private readonly fogRange = { value: new Vector2() };

  constructor() {
    super();
    this.ribbons = new Ribbons(this.fogRange);
    this.add(this.ribbons);
  }

  set fog({ start, range }: Fog) {
    // Changed in place, since the ribbons and quad batches were handed this same object. A start
    // of 10 and a range of 40 give (10, 50).
    this.fogRange.value.set(start, start + range);
  }

  show(effect: Effect): void {
    this.active.add(effect);
  }

  hide(effect: Effect): void {
    this.active.remove(effect);
  }

  /** The batch of the particles that show a picture. */
  quads(picture: Picture | null): Quads {
    for (const batch of this.quadBatches) if (batch.picture === picture) return batch;
    const quads = new Quads(picture, this.fogRange);
    this.quadBatches.push(quads);
    this.add(quads);
    return quads;
  }

  update(): void {
    this.ribbons.begin();
    for (let i = 0; i < this.quadBatches.length; i += 1) this.quadBatches[i].begin();
    // Handed over through a module variable, so that `draw` needs no new closure in each frame.
    current = this;
    this.active.each(draw);
    this.ribbons.finish();
  }

  dispose(): void {
    this.ribbons.dispose();
    for (const quads of this.quadBatches) quads.dispose();
  }
}

export interface Effect {
  draw(effects: Effects): void;
}

let current: Effects;

function draw(effect: Effect): void {
  effect.draw(current);
}
