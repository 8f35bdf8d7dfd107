import { eases, MathUtils, type Node3D, Script, tweens, Vector3 } from '#engine';
import { frame, TICKS_PER_SECOND } from '../../core/frame';
import { SoundPlayer } from '../../core/soundPlayer';
import { raiseDust } from '../dust';
import { createProp, type Prop } from './props';

/** Something that comes down on a person who has been hit. It is only for fun, and changes nothing in the level. */
export abstract class Mishap extends Script<Node3D> {
  declare owner: Node3D;
  what!: Prop;
  /** The model of the person, which is pressed flat. */
  figure!: Node3D;

  /** The time since the hit, in ticks. */
  protected time = 0;
  /** The `time` at which the thing comes into sight. */
  protected abstract readonly start: number;
  private thing: Node3D | null = null;

  onUpdate(): void {
    this.time += frame.ticks;
    if (this.time < this.start) return;
    this.thing ??= createProp(this.what);
    if (!this.thing) {
      this.destroy();
      return;
    }
    if (!this.thing.parent) this.owner.scene?.add(this.thing);
    this.move(this.thing);
  }

  protected abstract move(thing: Node3D): void;

  protected partOf(name: string): Vector3 {
    return (this.owner.search(name) ?? this.owner).worldPosition.toVector3();
  }

  protected press(fraction: number): void {
    tweens.stopAll(this.figure.scale);
    this.figure.scale.y *= fraction;
  }
}

/** A thing that falls from the sky until it hits the person. */
abstract class Falling extends Mishap {
  protected readonly start: number = HEAD_HIT_TICKS - FALL_TICKS;
  private hasArrived = false;

  protected move(thing: Node3D): void {
    if (this.hasArrived) {
      this.afterwards(thing);
      return;
    }
    const left = Math.max(0, 1 - (this.time - this.start) / FALL_TICKS);
    thing.position.copy(this.aim);
    thing.position.y += FALL_METRES * (1 - (1 - left) ** 2);
    if (left) return;
    this.hasArrived = true;
    SoundPlayer.playSound('thud');
    this.arrive(thing);
  }

  /** The point at which the thing hits the person. */
  protected get aim(): Vector3 {
    return this.partOf('headCheck');
  }

  protected abstract arrive(thing: Node3D): void;

  protected afterwards(_thing: Node3D): void {}
}

/** A thing that falls on a person who lies on the ground, and flattens him. */
export class Crush extends Falling {
  protected override readonly start = LIES_TICKS - FALL_TICKS;

  protected override get aim(): Vector3 {
    return this.partOf('hips').setY(this.owner.worldPosition.y + LYING_HIPS_METRES);
  }

  protected arrive(thing: Node3D): void {
    raiseDust(thing.worldPosition.toVector3(), DUST_FACTOR);
    this.press(CRUSHED_FRACTION);
    const { y } = thing.position;
    const settle = () => tweens.to(thing.position, { y: y + CRUSHED_BODY_METRES }, HOP_DOWN_MS, { ease: eases.quadIn });
    tweens.to(thing.position, { y: y + HOP_METRES }, HOP_UP_MS, { ease: eases.quadOut, done: settle });
    tweens.to(thing.angles, { z: TILT_DEGREES, y: thing.angles.y + TURN_DEGREES }, HOP_UP_MS + HOP_DOWN_MS);
  }
}

/** A thing that falls on the head of a person and stays there. */
export class Wear extends Falling {
  protected arrive(thing: Node3D): void {
    const head = this.owner.search('headCheck');
    if (!head?.parent3D) return;
    head.parent3D.add(thing);
    thing.position.copy(head.position);
    thing.rotation = head.rotation;
    const { x, y, z } = thing.scale;
    thing.scale.set(x * SQUEEZE.x, y * SQUEEZE.y, z * SQUEEZE.z);
    tweens.to(thing.scale, { x, y, z }, SQUEEZE_MS, { ease: eases.elasticOut });
  }
}

/** A thing that bounces off the head of a person, and then over the ground until it lies there. */
export class Bounce extends Falling {
  /** The speed of the thing, in metres a second. */
  private readonly speed = new Vector3();

  protected override get aim(): Vector3 {
    const head = this.partOf('headCheck');
    return head.setY(head.y + HEAD_TOP_METRES);
  }

  protected arrive(thing: Node3D): void {
    this.speed.copy(FIRST_BOUNCE_METRES_PER_SECOND);
    if (thing.position.x < 0) this.speed.x *= -1;
  }

  protected override afterwards(thing: Node3D): void {
    const { speed } = this;
    const seconds = frame.ticks / TICKS_PER_SECOND;
    speed.y -= GRAVITY_METRES_PER_SECOND_SQUARED * seconds;
    thing.position.copy(thing.worldPosition.toVector3().addScaledVector(speed, seconds));
    thing.angles.z -= speed.x * SPIN_DEGREES_PER_METRE * seconds;
    const ground = this.owner.worldPosition.y;
    if (thing.position.y > ground) return;
    thing.position.y = ground;
    if (speed.y > LAST_BOUNCE_METRES_PER_SECOND) this.destroy();
    else speed.set(speed.x * KEPT_SPEED_FRACTION, -speed.y * BOUNCE_FRACTION, speed.z * KEPT_SPEED_FRACTION);
  }
}

/** A thing that rolls over a person who lies on the ground. */
export class Roll extends Mishap {
  protected readonly start = ROLL_START_TICKS;
  private hasPassed = false;

  protected move(thing: Node3D): void {
    const distance = ROLL_METRES_PER_TICK * (this.time - LIES_TICKS);
    const { x, y, z } = this.owner.worldPosition;
    thing.position.set(x + distance, y, z);
    thing.angles.z = -(distance / ROLL_RADIUS_METRES) * MathUtils.RAD2DEG;
    if (distance >= 0 && !this.hasPassed) {
      this.hasPassed = true;
      SoundPlayer.playSound('thud');
      const { y: stature } = this.figure.scale;
      this.press(ROLLED_FRACTION);
      tweens.to(this.figure.scale, { y: stature }, ROLLED_RISE_MS, { ease: eases.elasticOut, delay: ROLLED_REST_MS });
    }
    if (distance < ROLL_END_METRES) return;
    thing.destroy();
    this.destroy();
  }
}

/** The time after a hit at which a falling thing reaches the head of the person, who still stands then. */
const HEAD_HIT_TICKS = 20;
/** The time after a hit at which the person lies on the ground. */
const LIES_TICKS = 46;
const FALL_TICKS = 20;
const FALL_METRES = 6;
/** The height of the hips of a lying person. */
const LYING_HIPS_METRES = 0.1;
/** The fraction of his height that a crushed person keeps. */
const CRUSHED_FRACTION = 0.3;
const CRUSHED_BODY_METRES = 0.12;
/** The height to which a thing hops once it has crushed a person. It comes to rest on him, askew. */
const HOP_METRES = 0.5;
const HOP_UP_MS = 120;
const HOP_DOWN_MS = 140;
const TILT_DEGREES = 9;
const TURN_DEGREES = 14;
const DUST_FACTOR = 2;
/** The factors on the size of a thing at the moment when it hits the head that is going to wear it. */
const SQUEEZE = { x: 1.25, y: 0.7, z: 1.25 };
const SQUEEZE_MS = 380;
/** The height of the top of a head above its middle. */
const HEAD_TOP_METRES = 0.3;
/** The speed at which a thing bounces off a head on the right of the scene. On the left, x is reversed. */
const FIRST_BOUNCE_METRES_PER_SECOND = new Vector3(1.7, 4, 0.9);
const GRAVITY_METRES_PER_SECOND_SQUARED = 14;
const SPIN_DEGREES_PER_METRE = 220;
/** The fraction of the speed along the ground that a bounce leaves. */
const KEPT_SPEED_FRACTION = 0.7;
/** The fraction of the speed up and down that a bounce leaves. */
const BOUNCE_FRACTION = 0.45;
/** A thing that hits the ground at this speed, or a lower one, stays there. */
const LAST_BOUNCE_METRES_PER_SECOND = -1.2;
const ROLL_START_TICKS = 2;
const ROLL_METRES_PER_TICK = 0.1;
/** The fraction of his height that a person keeps who is rolled over. */
const ROLLED_FRACTION = 0.15;
/** The time for which a person stays flat after he has been rolled over. */
const ROLLED_REST_MS = 150;
const ROLLED_RISE_MS = 600;
const ROLL_RADIUS_METRES = 0.72;
const ROLL_END_METRES = 13;
