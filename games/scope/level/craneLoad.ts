import { eases, Node3D, Script, tweens } from '#engine';
import { placeOf } from '../core/mathTools';
import { SoundPlayer } from '../core/soundPlayer';
import { raiseDust } from './dust';

/** How high a person stands, and how flat the load may press him, as a part of that. */
const PERSON = { height: 2.1, flattest: 0.12 };
/** The planks hop once when they land: how high, in metres, how far they turn, in degrees, and how long that takes, in ms. */
const HOP = { height: 0.35, turn: 5, up: 110, down: 150 };
/** He pushes the planks off, behind him: how far, in metres, and how long that takes, in ms. */
const PUSH = { far: 1.5, time: 300 };
/** When the pressed man peeps out, after his fall, in ms. */
const UNDER_THE_LOAD = 850;
const IN_LOWEST_PLANK = 0.08;
/** The empty ropes close up, and swing out. */
const EMPTY_ROPES = { x: 0.12, y: 1.15, z: 0.12 };

/**
 * The load of a crane that has been let go. It presses down whoever stands below, and its planks stay where they hit the
 * ground; only the empty node falls on.
 */
export class CraneLoad extends Script<Node3D> {
  declare owner: Node3D;
  /** Who stands below, and the height of the ground there. */
  victim: Node3D | null = null;
  ground = 0;

  private stature = 1;
  private planks: Node3D | null = null;

  onEnable(): void {
    if (this.planks) return;
    this.planks = this.owner.getChild('panels', Node3D);
    this.stature = this.victim?.scale.y ?? 1;
    const ropes = this.owner.getChild('ropes', Node3D);
    if (this.owner.scene) ropes.reparent(this.owner.scene);
    tweens.to(ropes.scale, EMPTY_ROPES, 500, { ease: eases.elasticOut });
  }

  onUpdate(): void {
    const height = this.owner.worldPosition.y - this.ground;
    const part = Math.min(1, Math.max(PERSON.flattest, height / PERSON.height));
    if (this.victim) this.victim.scale.y = this.stature * part;
    if (height <= 0) this.land();
  }

  private land(): void {
    const { planks, victim, stature } = this;
    if (!planks || !this.owner.scene) return;
    planks.reparent(this.owner.scene);
    planks.worldPosition.y = this.ground;
    tweens.to(planks.position, { y: this.ground + HOP.height }, HOP.up, {
      ease: eases.quadOut,
      done: () => tweens.to(planks.position, { y: this.ground }, HOP.down, { ease: eases.quadIn }),
    });
    tweens.to(planks.angles, { y: planks.angles.y + HOP.turn }, HOP.up + HOP.down);
    if (victim) tweens.to(planks.position, { z: planks.position.z - PUSH.far }, PUSH.time, { delay: UNDER_THE_LOAD });
    if (victim) tweens.to(victim.scale, { y: stature }, 500, { ease: eases.backOut, delay: UNDER_THE_LOAD });
    raiseDust(placeOf(planks).setY(this.ground + IN_LOWEST_PLANK), 2);
    SoundPlayer.playSound('thud');
    this.destroy();
  }
}
