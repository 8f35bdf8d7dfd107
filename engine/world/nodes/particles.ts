import type { Texture as Picture } from 'pixi.js';
import { MathUtils, Color as ThreeColor, Vector3 } from 'three';
import { pace } from '../../start';
import { type Color, displayColor } from '../assets/material';
import type { Effects } from '../render/effects';
import type { Quad } from '../render/quads';
import { view } from '../render/view';
import { EffectNode } from './effectNode';

/** A prefab's `particles`. Lengths are in the node's local units, times in seconds. */
export interface ParticleData {
  /** The path of a picture; without it, a soft dot. */
  picture?: string;
  /** The number emitted at once, each time the node wakes or plays. */
  burst?: number;
  /** The number emitted per second after that. */
  rate?: number;
  /** The time for which particles are emitted; without it, until `stop`. */
  seconds?: number;
  life: Range;
  /** The radius of the sphere in which the particles start. */
  radius?: number;
  speed?: Range;
  /** The half angle, in degrees, of the cone around the node's -z into which they fly; 180 is all around. */
  spread?: number;
  /** The downward acceleration. */
  gravity?: number;
  /** The fraction of their speed that is lost in a second. */
  drag?: number;
  size: Range;
  /** The start rotation, in degrees. */
  turn?: Range;
  /** The angular speed, in degrees a second. */
  spin?: Range;
  /** Each particle gets one of `colors`, and blends to `fadesTo` over its life. */
  colors?: Color[];
  fadesTo?: Color;
  /** Curves of size and opacity over the life: factors at even intervals. */
  grow?: number[];
  fade?: number[];
  /** Whether particles add their light to what is behind. */
  additive?: boolean;
  /** Whether particles move with the node instead of staying in world space. */
  follow?: boolean;
  /** Stretches particles along their velocity, by the distance flown in so many seconds. */
  stretch?: number;
}

/** A constant, or a random number between two. */
export type Range = number | [number, number];

/**
 * A particle emitter of billboards. It restarts each time it wakes.
 *
 *     scene.add(new Particles().set({ data: { burst: 20, life: [0.4, 0.8], speed: 8, size: 0.5 } }));
 */
export class Particles extends EffectNode {
  data: ParticleData = { life: 1, size: 1 };
  picture: Picture | null = null;

  /** The first `aliveCount` are alive; the others wait to be reused. */
  private readonly particles: Particle[] = [];
  private aliveCount = 0;
  private emitSeconds = 0;
  private pendingCount = 0;
  private colors: ThreeColor[] = [];
  private endColor = new ThreeColor();
  /** The emitter's last world position, and its motion in the last step. */
  private readonly lastPosition = new Vector3();
  private readonly motion = new Vector3();

  /** The colour of the particles emitted from now on. */
  set color(color: Color) {
    this.colors = [displayColor(color)];
  }

  /** Restarts the emission. Living particles go on. */
  play(): void {
    this.emitSeconds = this.data.seconds ?? Number.POSITIVE_INFINITY;
    this.pendingCount = this.data.burst ?? 0;
    this.lastPosition.setFromMatrixPosition(this.worldMatrix);
    this.emitPending();
  }

  /** Ends the emission. Living particles go on. */
  stop(): void {
    this.emitSeconds = 0;
  }

  tick(elapsed: number): void {
    const seconds = elapsed / 1000;
    const { worldMatrix: world } = this;
    this.motion.setFromMatrixPosition(world).sub(this.lastPosition);
    this.lastPosition.setFromMatrixPosition(world);
    for (let i = this.aliveCount - 1; i >= 0; i -= 1) this.simulate(i, seconds);
    if (this.emitSeconds <= 0) return;
    this.emitSeconds -= seconds;
    this.pendingCount += (this.data.rate ?? 0) * seconds;
    this.emitPending();
  }

  draw(effects: Effects): void {
    if (!this.aliveCount) return;
    const { grow = CONSTANT_CURVE, fade = CONSTANT_CURVE, stretch = 0, additive, follow, fadesTo } = this.data;
    const quads = effects.quads(this.picture);
    const lag = 1 - view.between; // in steps: unless a screen has 60 Hz, it draws a moment before the latest step
    for (let i = 0; i < this.aliveCount; i += 1) {
      const { position, velocity, color, age, life, size, rotation } = this.particles[i];
      quad.position.copy(position).addScaledVector(velocity, (-lag * pace.length) / 1000);
      if (follow) quad.position.addScaledVector(this.motion, -lag);
      quad.stretch.copy(velocity).multiplyScalar(stretch);
      quad.color.copy(color);
      if (fadesTo !== undefined) quad.color.lerp(this.endColor, age / life);
      quad.size = size * sampleCurve(grow, age / life);
      quad.opacity = sampleCurve(fade, age / life) * (additive ? -1 : 1);
      quad.rotation = rotation;
      quads.append(quad);
    }
  }

  protected override copyFrom({ data, picture }: this): void {
    this.data = data;
    this.picture = picture;
  }

  protected restart(): void {
    const { colors = [0xffffff], fadesTo = 0 } = this.data;
    this.colors = colors.map(displayColor);
    this.endColor = displayColor(fadesTo);
    this.aliveCount = 0;
    this.play();
  }

  private emitPending(): void {
    for (; this.pendingCount >= 1; this.pendingCount -= 1) {
      this.particles[this.aliveCount] ??= new Particle();
      this.spawn(this.particles[this.aliveCount]);
      this.aliveCount += 1;
    }
  }

  private spawn(particle: Particle): void {
    const { life, radius = 0, speed = 0, spread = 180, size, turn = 0, spin = 0 } = this.data;
    const { worldMatrix: world } = this;
    const scale = world.getMaxScaleOnAxis();
    offset.randomDirection().multiplyScalar(radius * scale * Math.cbrt(Math.random()));
    particle.position.setFromMatrixPosition(world).add(offset);
    randomInCone(particle.velocity, spread)
      .transformDirection(world)
      .multiplyScalar(randomIn(speed) * scale);
    particle.color = this.colors[Math.floor(Math.random() * this.colors.length)];
    particle.size = randomIn(size) * scale;
    particle.rotation = MathUtils.degToRad(randomIn(turn));
    particle.spin = MathUtils.degToRad(randomIn(spin));
    particle.life = randomIn(life);
    particle.age = 0;
  }

  private simulate(index: number, seconds: number): void {
    const particle = this.particles[index];
    const { gravity = 0, drag = 0, follow } = this.data;
    particle.age += seconds;
    particle.rotation += particle.spin * seconds;
    particle.velocity.multiplyScalar(Math.max(0, 1 - drag * seconds));
    particle.velocity.y -= gravity * seconds;
    particle.position.addScaledVector(particle.velocity, seconds);
    if (follow) particle.position.add(this.motion);
    if (particle.age < particle.life) return;
    this.aliveCount -= 1;
    this.particles[index] = this.particles[this.aliveCount];
    this.particles[this.aliveCount] = particle;
  }
}

class Particle {
  readonly position = new Vector3();
  readonly velocity = new Vector3();
  color!: ThreeColor;
  age = 0;
  life = 0;
  size = 0;
  rotation = 0;
  spin = 0;
}

const CONSTANT_CURVE = [1];
const offset = new Vector3();
const quad: Quad = {
  position: new Vector3(),
  size: 0,
  color: new ThreeColor(),
  opacity: 0,
  stretch: new Vector3(),
  rotation: 0,
};

function randomIn(range: Range): number {
  return typeof range === 'number' ? range : range[0] + Math.random() * (range[1] - range[0]);
}

/** A random direction within so many degrees of -z. */
function randomInCone(direction: Vector3, degrees: number): Vector3 {
  const cosine = 1 - Math.random() * (1 - Math.cos(MathUtils.degToRad(degrees)));
  const azimuth = Math.random() * Math.PI * 2;
  const sine = Math.sqrt(1 - cosine * cosine);
  return direction.set(Math.cos(azimuth) * sine, Math.sin(azimuth) * sine, -cosine);
}

/** Samples a curve of evenly spaced values at a fraction from 0 to 1. */
function sampleCurve(values: number[], fraction: number): number {
  const at = fraction * (values.length - 1);
  const before = Math.floor(at);
  return MathUtils.lerp(values[before], values[before + 1] ?? values[before], at - before);
}
