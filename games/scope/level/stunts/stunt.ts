import { type Animator, clock, eases, MathUtils, type Node3D, tweens, type Vector3 } from '#engine';
import { childrenOf, MathTools, placeOf } from '../../core/mathTools';
import { SceneWorld } from '../../core/sceneWorld';
import { burstBalloons } from './balloons';
import type { Motion, Plan, Spot } from './plans';
import { createProp, type Prop } from './props';

/** How a prop goes with a person. Heights are those of his feet above the ground, and of the prop above his feet. */
interface Manner {
  feet?: number;
  prop?: number;
  clip?: string;
  /** It stays where it stands. */
  isFixed?: boolean;
  turn?: number;
  /** It rolls along: its radius. */
  rolls?: number;
  /** Limbs that would stick out of it. */
  hides?: string[];
  /** Where it goes when he is hit, and how far, in metres. */
  leaves?: [aside: number, up: number];
  /** Whoever shoots at it hits him. */
  isTarget?: boolean;
  /** It hangs on his right hand. */
  isHeld?: boolean;
}

const ARMS = ['lUpperArm', 'rUpperArm'];

const MANNERS: Partial<Record<Prop, Manner>> = {
  skateboard: { feet: 0.21, clip: 'balance', leaves: [5, 0.4] },
  sledge: { feet: 0.33, clip: 'balance', turn: 90, leaves: [5, 0.3] },
  circus_ball: { feet: 1.24, clip: 'balance', rolls: 0.62, leaves: [6, 0] },
  trampoline: { feet: 0.46, isFixed: true, leaves: [2.6, 1.2] },
  balloons: { clip: 'dangle', leaves: [0.8, 9], isTarget: true, isHeld: true },
  broom: { feet: 0.7, prop: 0.42, clip: 'sit', leaves: [5, 6] },
  gondola: { feet: 0.05, leaves: [0, 7] },
  carton: { prop: 0.34, hides: ARMS, leaves: [2.4, 3], isTarget: true },
  walking_bush: { leaves: [2.4, 3], isTarget: true },
  tub: { isFixed: true, hides: [...ARMS, 'lUpperLeg', 'rUpperLeg'], leaves: [2.2, 2.6] },
  swim_ring: { feet: -0.85, prop: 0.95, leaves: [1.6, 1.2] },
};

/** Metres a second, and how fast he turns to where he runs, as a part of the rest in a second. */
const [RUN, TURN] = [3.4, 9];
/** How deep he ducks into what he hides in, and the parts of the time that he is hidden and that he needs to come up. */
const HIDING = { depth: 1.25, hidden: 0.34, rising: 0.07 };
/** From the wrist up to what a hand holds, and how near a shot hits it and not him, in metres. */
const [GRIP, NEAR] = [0.12, 1.2];
/** How long after a shot somebody vanishes: the scope has closed by then. In ms. */
const BLINK = 950;
/** How long a prop flies off, and how long he falls from where it has left him, in ms. */
const [PARTING, FALL] = [900, 420];
const WALKING = /^(walk|stroll|strut|sneak)$/;
const ARRIVED = 0.06;
const TUCKED_IN = 0.01;

/** Moves a person who has something better to do than to walk his road. */
export class Stunt {
  private readonly home: { x: number; y: number; z: number };
  private readonly turn: number;
  private readonly prop: Node3D | null;
  private readonly hand: Node3D | null;
  private readonly manner: Manner;
  private readonly motion?: Motion;
  private seconds = 0;
  /** Where he runs to, and since when he has been there, in seconds. */
  private place = 0;
  private rested = 0;
  private isRunning = false;

  constructor(
    private readonly person: Node3D,
    plan: Plan,
    private readonly animator: Animator | null,
    /** What he does while he stands. */
    private readonly idle: string,
  ) {
    const { x, y, z } = person.position;
    this.home = { x, y, z };
    this.turn = person.angles.y;
    this.manner = (plan.prop && MANNERS[plan.prop]) || {};
    this.prop = plan.prop ? createProp(plan.prop) : null;
    this.hand = this.manner.isHeld ? MathTools.getNodeByName(person, 'rHand') : null;
    this.motion = plan.prop && !this.prop ? undefined : plan.motion; // nobody floats on nothing
    if (this.prop) this.placeProp(this.prop);
    if (this.prop) this.sizeHidden(TUCKED_IN);
    const clip = this.clip;
    if (clip) animator?.play(clip, 0.1);
  }

  /** He goes his own way, so the scene's road doesn't count. */
  get replacesWalk(): boolean {
    return this.motion !== undefined;
  }

  /** How he holds on to what he rides, or stands where the scene would have him walk. */
  private get clip(): string | undefined {
    const { motion, manner } = this;
    if (motion?.how === 'glide') return motion.clip ?? manner.clip ?? 'balance';
    const staysPut = motion?.how === 'run' || motion?.how === 'blink';
    return staysPut && WALKING.test(this.idle) ? 'look' : manner.clip;
  }

  update(seconds: number): void {
    this.seconds += seconds;
    switch (this.motion?.how) {
      case 'glide':
        this.glide(this.motion.way, this.seconds / this.motion.seconds);
        break;
      case 'hop':
        this.hop(this.motion, this.seconds / this.motion.seconds);
        break;
      case 'pop':
        this.pop((this.seconds / this.motion.seconds + HIDING.hidden + HIDING.rising) % 1); // he is seen first
        break;
      case 'run':
        this.run(this.motion, seconds);
        break;
    }
    if (this.prop && !this.manner.isFixed) this.follow(this.prop);
  }

  /** He runs, or holds on to something. */
  get hasOwnClip(): boolean {
    return this.motion?.how === 'run' || this.clip !== undefined;
  }

  /** What counts as a part of him for a shot. */
  get target(): Node3D | null {
    return this.manner.isTarget ? this.prop : null;
  }

  /** A shot may make him change places. */
  flee(): void {
    const { motion } = this;
    if (motion?.how === 'run' && !this.isRunning) this.setOut(motion.places.length);
    else if (motion?.how === 'blink') clock.once(BLINK, this.person, () => this.blink(motion.places));
  }

  /**
   * He has been hit, or blown off his feet: his prop goes without him, and he comes down to the ground. Balloons that have been
   * shot burst, and hold him for as many ms as this answers.
   */
  end(shot?: Vector3): number {
    const { position } = this.person;
    const ground = this.home.y;
    clock.stopAll(this.person);
    this.sizeHidden(1);
    const isBurst = this.prop && this.hand && shot && shot.distanceTo(placeOf(this.hand)) > NEAR;
    const delay = isBurst ? burstBalloons(this.prop as Node3D) : 0;
    if (this.motion && position.y !== ground) tweens.to(position, { y: ground }, FALL, { ease: eases.quadIn, delay });
    if (this.prop && this.manner.leaves && !isBurst) this.part(this.prop, this.manner.leaves);
    return delay;
  }

  private placeProp(prop: Node3D): void {
    this.person.scene?.add(prop);
    prop.angles.y = this.manner.turn ?? 0;
    prop.position.copy(this.person.worldPosition);
    this.person.position.y += this.manner.feet ?? 0;
  }

  private sizeHidden(size: number): void {
    for (const name of this.manner.hides ?? []) MathTools.getNodeByName(this.person, name)?.scale.set(size, size, size);
  }

  private follow(prop: Node3D): void {
    if (this.hand) {
      const { x, y, z } = placeOf(this.hand);
      prop.position.set(x, y + GRIP, z);
      return;
    }
    const { x, y, z } = placeOf(this.person);
    const { feet = 0, prop: above, rolls } = this.manner;
    if (rolls) prop.angles.z -= ((x - prop.position.x) / rolls) * MathUtils.RAD2DEG;
    prop.position.set(x, y + (above ?? -feet), z);
  }

  private moveTo(x: number, y: number, z: number): void {
    const { feet = 0 } = this.manner;
    this.person.position.set(this.home.x + x, this.home.y + feet + y, this.home.z + z);
  }

  private glide([x, y, z]: readonly number[], time: number): void {
    const part = (1 - Math.cos(time * 2 * Math.PI)) / 2;
    this.moveTo(x * part, y * part, z * part);
  }

  private hop({ height, way = [0, 0, 0] }: { height: number; way?: readonly number[] }, time: number): void {
    const flight = time % 1;
    const part = (1 - Math.cos((time / HOPS) * 2 * Math.PI)) / 2;
    this.moveTo(way[0] * part, height * 4 * flight * (1 - flight), way[2] * part);
  }

  private pop(time: number): void {
    const { depth, hidden, rising } = HIDING;
    const up = Math.min(1, Math.max(0, (time - hidden) / rising), (1 - time) / rising);
    this.moveTo(0, -depth * (1 - up), 0);
  }

  private run({ places, rest }: { places: Spot[]; rest?: number }, seconds: number): void {
    this.rested += seconds;
    if (!this.isRunning) {
      this.face(this.turn, seconds);
      if (rest !== undefined && this.rested >= rest) this.setOut(places.length);
      return;
    }
    const { position } = this.person;
    const [x, z] = places[this.place];
    const way = { x: this.home.x + x - position.x, z: this.home.z + z - position.z };
    const length = Math.hypot(way.x, way.z);
    const part = Math.min(1, (RUN * seconds) / Math.max(length, ARRIVED));
    position.x += way.x * part;
    position.z += way.z * part;
    if (length > ARRIVED) this.face(Math.atan2(way.x, way.z) * MathUtils.RAD2DEG, seconds);
    else this.arrive();
  }

  private blink(places: Spot[]): void {
    if (this.person.destroyed) return;
    this.puff();
    this.place = (this.place + 1) % places.length;
    const [x, z] = places[this.place];
    this.moveTo(x, 0, z);
    this.puff();
  }

  private puff(): void {
    const { x, y, z } = placeOf(this.person);
    SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('vanish', null, { x, y: y + 1, z }));
  }

  private setOut(places: number): void {
    this.place = (this.place + 1) % places;
    this.isRunning = true;
    this.animator?.crossFade('flee', 0.1);
  }

  private arrive(): void {
    this.isRunning = false;
    this.rested = 0;
    this.animator?.crossFade(this.clip ?? this.idle, 0.1);
  }

  private face(angle: number, seconds: number): void {
    const { angles } = this.person;
    const rest = ((((angle - angles.y) % 360) + 540) % 360) - 180;
    angles.y += rest * Math.min(1, TURN * seconds);
  }

  private part(prop: Node3D, [aside, up]: [number, number]): void {
    for (const child of childrenOf(prop)) if (child.name === 'ground') child.active = false;
    const { x, y } = prop.position;
    const side = x < 0 ? -1 : 1;
    tweens.to(prop.position, { x: x + side * aside }, PARTING);
    tweens.to(prop.position, { y: y + up }, PARTING, { ease: eases.quadOut });
    tweens.to(prop.angles, { z: prop.angles.z - side * SPIN }, PARTING);
    clock.once(PARTING, prop, () => tweens.to(prop.scale, { x: 0, y: 0, z: 0 }, 250, { done: () => prop.destroy() }));
  }
}

/** After so many hops he is at the start of his way again. */
const HOPS = 6;
/** How far a prop turns while it flies off, in degrees. */
const SPIN = 300;
