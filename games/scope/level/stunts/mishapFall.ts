import { eases, MathUtils, type Node3D, Script, tweens, Vector3 } from '#engine';
import { MathTools, placeOf } from '../../core/mathTools';
import { SceneWorld } from '../../core/sceneWorld';
import { SoundPlayer } from '../../core/soundPlayer';
import { UserDataStore } from '../../core/userDataStore';
import { shakeCamera } from '../cameraShake';
import { raiseDust } from '../debris';
import type { Mishap } from './plans';
import { createProp } from './props';

/** When things come down, in frame units after the hit: on the head of somebody who still stands, or on who lies there. */
const ARRIVAL: Record<Mishap['how'], number> = { wear: 20, bounce: 20, cover: 22, crush: 58, roll: 46 };
/** How long they are seen falling, in the same units, and from which height, in metres. */
const [TIME, HEIGHT] = [20, 6];
/** How flat somebody is under something heavy or rolling. */
const FLAT = { crush: 0.3, roll: 0.15 };
const ROLL = { from: -4.5, radius: 0.72, units: 44 };
const ABOVE_HEAD = 0.3;
const SLOWEST_BOUNCE = -1.2;
const UNITS_PER_SECOND = 80;

/** Lets something come down on somebody who has been hit. It counts for nothing, and is the punch line. */
export class MishapFall extends Script<Node3D> {
  declare owner: Node3D;
  mishap!: Mishap;
  /** Whom to press flat: the person without his place. */
  figure: Node3D | null = null;

  private time = 0;
  private thing: Node3D | null = null;
  private head: Node3D | null = null;
  private hips: Node3D | null = null;
  private hasArrived = false;
  /** Of something that bounces off. */
  private readonly speed = new Vector3();
  private stature = 1;

  onEnable(): void {
    this.stature = this.figure?.scale.y ?? 1;
    this.head = MathTools.getNodeByName(this.owner, 'headCheck');
    this.hips = MathTools.getNodeByName(this.owner, 'hips');
  }

  onUpdate(): void {
    this.time += UserDataStore.frameOffsetValue;
    const left = ARRIVAL[this.mishap.how] - this.time;
    if (left > TIME && this.mishap.how !== 'roll') return;
    this.thing ??= this.create();
    if (!this.thing) {
      this.destroy();
      return;
    }
    if (this.mishap.how === 'roll') this.roll(this.thing, left);
    else if (!this.hasArrived) this.fall(this.thing, Math.max(0, left / TIME));
    else if (this.mishap.how === 'bounce') this.fly(this.thing);
  }

  private create(): Node3D | null {
    const thing = createProp(this.mishap.what);
    if (!thing) return null;
    return this.owner.scene?.add(thing) ?? null;
  }

  /** The height of what he falls on, once he is there. */
  private get ground(): number {
    return this.owner.worldPosition.y;
  }

  /** Where it is going to hit him. */
  private get aim(): Vector3 {
    const { how } = this.mishap;
    if (how === 'crush') return placeOf(this.hips ?? this.owner).setY(this.ground + 0.1);
    if (how === 'cover') return placeOf(this.owner);
    const head = placeOf(this.head ?? this.owner);
    return how === 'bounce' ? head.setY(head.y + ABOVE_HEAD) : head;
  }

  private fall(thing: Node3D, part: number): void {
    const { x, y, z } = this.aim;
    thing.position.set(x, y + HEIGHT * (1 - (1 - part) ** 2), z);
    if (part === 0) this.arrive(thing);
  }

  private arrive(thing: Node3D): void {
    this.hasArrived = true;
    const { how } = this.mishap;
    SoundPlayer.playSound('thud');
    if (how === 'crush') this.crush(thing);
    else if (how === 'wear') this.putOn(thing);
    else if (how === 'cover') this.cover(thing);
    else this.speed.set(thing.position.x < 0 ? -1.7 : 1.7, 4, 0.9);
  }

  private crush(thing: Node3D): void {
    raiseDust(placeOf(thing).setY(thing.position.y + 0.1), 2);
    shakeCamera(SceneWorld.mainCamera);
    if (this.figure) this.press(this.figure, FLAT.crush);
    const { y } = thing.position;
    const settle = () => tweens.to(thing.position, { y: y + 0.12 }, 140, { ease: eases.quadIn });
    tweens.to(thing.position, { y: y + 0.5 }, 120, { ease: eases.quadOut, done: settle });
    tweens.to(thing.angles, { z: 9, y: thing.angles.y + 14 }, 260);
  }

  /** It goes wherever his head goes. */
  private putOn(thing: Node3D): void {
    const skull = this.head?.parent3D;
    if (!this.head || !skull) return;
    skull.add(thing);
    thing.position.copy(this.head.position);
    thing.rotation = this.head.rotation;
    const { x, y, z } = thing.scale;
    thing.scale.set(x * 1.25, y * 0.7, z * 1.25);
    tweens.to(thing.scale, { x, y, z }, 380, { ease: eases.elasticOut });
  }

  /** He is caught below it; only the stars are seen. */
  private cover(thing: Node3D): void {
    raiseDust(placeOf(thing).setY(thing.position.y + 0.1), 1.6);
    shakeCamera(SceneWorld.mainCamera);
    if (this.figure) {
      tweens.stopAll(this.figure.scale);
      this.figure.scale.set(0.02, 0.02, 0.02);
    }
    const rock = (angle: number) => {
      if (Math.abs(angle) < 0.5) return;
      tweens.to(thing.angles, { z: angle }, 130, { ease: eases.sineInOut, done: () => rock(-angle * 0.75) });
    };
    rock(14);
  }

  private press(figure: Node3D, flat: number): void {
    const { stature: y } = this;
    tweens.stopAll(figure.scale);
    figure.scale.y = y * flat;
    if (this.mishap.how === 'roll') tweens.to(figure.scale, { y }, 600, { ease: eases.elasticOut, delay: 150 });
  }

  /** From one side to the other, right over him. */
  private roll(thing: Node3D, left: number): void {
    const { x, z } = this.aim;
    const way = (ROLL.from * left) / ROLL.units;
    thing.position.set(x + way, this.ground, z);
    thing.angles.z = -(way / ROLL.radius) * MathUtils.RAD2DEG;
    if (left <= 0 && !this.hasArrived) {
      this.hasArrived = true;
      SoundPlayer.playSound('thud');
      if (this.figure) this.press(this.figure, FLAT.roll);
    }
    if (left > -3 * ROLL.units) return;
    thing.destroy();
    this.destroy();
  }

  /** Off his head, and over the ground until it lies there. */
  private fly(thing: Node3D): void {
    const seconds = UserDataStore.frameOffsetValue / UNITS_PER_SECOND;
    this.speed.y -= 14 * seconds;
    thing.position.set(
      thing.position.x + this.speed.x * seconds,
      Math.max(this.ground, thing.position.y + this.speed.y * seconds),
      thing.position.z + this.speed.z * seconds,
    );
    thing.angles.z -= this.speed.x * 220 * seconds;
    if (thing.position.y > this.ground) return;
    if (this.speed.y > SLOWEST_BOUNCE) this.destroy();
    else this.speed.set(this.speed.x * 0.7, -this.speed.y * 0.45, this.speed.z * 0.7);
  }
}
