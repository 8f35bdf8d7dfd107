import type { Texture as Picture } from 'pixi.js';
import { MathUtils, Color as Tint, Vector3 } from 'three';
import { animations } from '../../frame';
import { FRAME } from '../../time/pace';
import { type Color, screenTint } from '../assets/material';
import { Node3D } from '../node3d';
import type { Effects } from '../render/effects';
import type { Quad } from '../render/quads';
import { view } from '../render/view';

/** How particles come, fly and go. Lengths are the node's own, times are seconds. */
export interface ParticleData {
  /** The path of a picture; without it, a soft dot. */
  picture?: string;
  /** How many come at once, each time the node comes to life. */
  burst?: number;
  /** How many come in a second after that, and for how long; without `seconds`, until `stop`. */
  rate?: number;
  seconds?: number;
  life: Range;
  /** They begin anywhere in a ball of this radius. */
  radius?: number;
  speed?: Range;
  /** How many degrees their ways stray from the node's -z; 180 is all around. */
  spread?: number;
  /** How much faster they fall with every second. */
  gravity?: number;
  /** The part of their speed that is lost in a second. */
  drag?: number;
  size: Range;
  /** Degrees, and how many more in a second. */
  turn?: Range;
  spin?: Range;
  /** One is picked for each; it turns into `fadesTo`. */
  colors?: Color[];
  fadesTo?: Color;
  /** Parts of the size and of the opacity over the life, evenly spread. */
  grow?: number[];
  fade?: number[];
  /** They add their light to what is behind. */
  additive?: boolean;
  /** They move with the node; else they stay where they were born. */
  follow?: boolean;
  /** They are drawn out over their way of so many seconds. */
  stretch?: number;
}

/** A fixed number, or any between two. */
export type Range = number | [number, number];

/** Throws out small pictures that face the camera. It starts anew each time it comes to life. */
export class Particles extends Node3D {
  data: ParticleData = { life: 1, size: 1 };
  picture: Picture | null = null;

  /** Those that fly come first; the others wait to be thrown again. */
  private readonly all: Particle[] = [];
  private flying = 0;
  private left = 0;
  private owed = 0;
  private colors: Tint[] = [];
  private end = new Tint();
  private effects?: Effects;
  /** Where the node was, and how far it has carried its particles in the last step. */
  private readonly was = new Vector3();
  private readonly carried = new Vector3();

  /** The colour of those that come from now on. */
  set color(color: Color) {
    this.colors = [screenTint(color)];
  }

  /** Starts anew. What flies flies on. */
  play(): void {
    this.left = this.data.seconds ?? Number.POSITIVE_INFINITY;
    this.owed = this.data.burst ?? 0;
    this.was.setFromMatrixPosition(this.worldMatrix);
    this.throw();
  }

  /** Lets no more come. What flies flies on. */
  stop(): void {
    this.left = 0;
  }

  tick(elapsed: number): void {
    const seconds = elapsed / 1000;
    const { worldMatrix: world } = this;
    this.carried.setFromMatrixPosition(world).sub(this.was);
    this.was.setFromMatrixPosition(world);
    for (let i = this.flying - 1; i >= 0; i -= 1) this.move(i, seconds);
    if (this.left <= 0) return;
    this.left -= seconds;
    this.owed += (this.data.rate ?? 0) * seconds;
    this.throw();
  }

  draw(effects: Effects): void {
    if (!this.flying) return;
    const { grow = FULL, fade = FULL, stretch = 0, additive: added, follow, fadesTo } = this.data;
    const quads = effects.quads(this.picture);
    const late = 1 - view.between; // in steps: fast screens draw what was a moment ago
    for (let i = 0; i < this.flying; i += 1) {
      const { place, speed, color, age, life, size, turn } = this.all[i];
      quad.place.copy(place).addScaledVector(speed, (-late * FRAME) / 1000);
      if (follow) quad.place.addScaledVector(this.carried, -late);
      quad.way.copy(speed).multiplyScalar(stretch);
      quad.tint.copy(color);
      if (fadesTo !== undefined) quad.tint.lerp(this.end, age / life);
      quad.size = size * along(grow, age / life);
      quad.opacity = along(fade, age / life) * (added ? -1 : 1);
      quad.turn = turn;
      quads.put(quad);
    }
  }

  protected override copyFrom({ data, picture }: this): void {
    this.data = data;
    this.picture = picture;
  }

  protected override wake(): void {
    if (!this.live) {
      const { colors = [0xffffff], fadesTo = 0 } = this.data;
      this.colors = colors.map(screenTint);
      this.end = screenTint(fadesTo);
      this.effects = this.scene?.renderer.effects;
      this.effects?.show(this);
      animations.add(this);
      this.flying = 0;
      this.play();
    }
    super.wake();
  }

  protected override sleep(): void {
    if (this.live) {
      this.effects?.hide(this);
      animations.remove(this);
    }
    super.sleep();
  }

  private throw(): void {
    for (; this.owed >= 1; this.owed -= 1) {
      this.all[this.flying] ??= new Particle();
      this.start(this.all[this.flying]);
      this.flying += 1;
    }
  }

  private start(particle: Particle): void {
    const { life, radius = 0, speed = 0, spread = 180, size, turn = 0, spin = 0 } = this.data;
    const { worldMatrix: world } = this;
    const scale = world.getMaxScaleOnAxis();
    way.randomDirection().multiplyScalar(radius * scale * Math.cbrt(Math.random()));
    particle.place.setFromMatrixPosition(world).add(way);
    astray(particle.speed, spread)
      .transformDirection(world)
      .multiplyScalar(any(speed) * scale);
    particle.color = this.colors[Math.floor(Math.random() * this.colors.length)];
    particle.size = any(size) * scale;
    particle.turn = MathUtils.degToRad(any(turn));
    particle.spin = MathUtils.degToRad(any(spin));
    particle.life = any(life);
    particle.age = 0;
  }

  private move(number: number, seconds: number): void {
    const particle = this.all[number];
    const { gravity = 0, drag = 0, follow } = this.data;
    particle.age += seconds;
    particle.turn += particle.spin * seconds;
    particle.speed.multiplyScalar(Math.max(0, 1 - drag * seconds));
    particle.speed.y -= gravity * seconds;
    particle.place.addScaledVector(particle.speed, seconds);
    if (follow) particle.place.add(this.carried);
    if (particle.age < particle.life) return;
    this.flying -= 1;
    this.all[number] = this.all[this.flying];
    this.all[this.flying] = particle;
  }
}

class Particle {
  readonly place = new Vector3();
  readonly speed = new Vector3();
  color!: Tint;
  age = 0;
  life = 0;
  size = 0;
  turn = 0;
  spin = 0;
}

const FULL = [1];
const way = new Vector3();
const quad: Quad = { place: new Vector3(), size: 0, tint: new Tint(), opacity: 0, way: new Vector3(), turn: 0 };

function any(range: Range): number {
  return typeof range === 'number' ? range : range[0] + Math.random() * (range[1] - range[0]);
}

/** A direction that strays so many degrees from -z at most. */
function astray(direction: Vector3, degrees: number): Vector3 {
  const ahead = 1 - Math.random() * (1 - Math.cos(MathUtils.degToRad(degrees)));
  const around = Math.random() * Math.PI * 2;
  const aside = Math.sqrt(1 - ahead * ahead);
  return direction.set(Math.cos(around) * aside, Math.sin(around) * aside, -ahead);
}

/** Reads evenly spread values at a part of the way. */
function along(values: number[], part: number): number {
  const at = part * (values.length - 1);
  const before = Math.floor(at);
  return MathUtils.lerp(values[before], values[before + 1] ?? values[before], at - before);
}
