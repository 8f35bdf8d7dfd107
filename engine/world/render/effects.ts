import type { Texture as Picture } from 'pixi.js';
import { Group, Vector2 } from 'three';
import { UpdateList } from '../../tree/updateList';
import type { Fog } from '../scene3d';
import { Quads } from './quads';
import { Ribbons } from './ribbons';

/** What is neither solid nor lit: particles, trails, soft spots. All of a kind are drawn together. */
export class Effects extends Group {
  readonly ribbons: Ribbons;
  private readonly shown = new UpdateList<Effect>();
  private readonly kinds: Quads[] = [];
  private readonly fogSpan = { value: new Vector2() };

  constructor() {
    super();
    this.ribbons = new Ribbons(this.fogSpan);
    this.add(this.ribbons);
  }

  set fog({ start, range }: Fog) {
    this.fogSpan.value.set(start, start + range);
  }

  show(effect: Effect): void {
    this.shown.add(effect);
  }

  hide(effect: Effect): void {
    this.shown.remove(effect);
  }

  /** The quads that show a picture. */
  quads(picture: Picture | null): Quads {
    for (const known of this.kinds) if (known.picture === picture) return known;
    const quads = new Quads(picture, this.fogSpan);
    this.kinds.push(quads);
    this.add(quads);
    return quads;
  }

  fill(): void {
    this.ribbons.begin();
    for (let i = 0; i < this.kinds.length; i += 1) this.kinds[i].begin();
    now = this;
    this.shown.each(draw);
    this.ribbons.finish();
  }

  dispose(): void {
    this.ribbons.dispose();
    for (const quads of this.kinds) quads.dispose();
  }
}

export interface Effect {
  draw(effects: Effects): void;
}

let now: Effects;

function draw(effect: Effect): void {
  effect.draw(now);
}
