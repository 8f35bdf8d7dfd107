import { eases, Node3D, Script, tweens } from '#engine';
import { SoundPlayer } from '../core/soundPlayer';
import { raiseDust } from './dust';

/**
 * The falling load of a crane. It flattens the person below, and its planks stay on the ground, while the empty node falls
 * on.
 */
export class CraneLoad extends Script<Node3D> {
  declare owner: Node3D;
  /** The person below the load. */
  victim: Node3D | null = null;
  /** The height of the ground below the load. */
  ground = 0;
  /** The time that the person lies under the planks before he pushes them off, in ms. */
  underMs = UNDER_LOAD_MS;

  private stature = 1;
  private planks: Node3D | null = null;

  onEnable(): void {
    if (this.planks) return;
    this.planks = this.owner.getChild('panels', Node3D);
    this.stature = this.victim?.scale.y ?? 1;
    const ropes = this.owner.getChild('ropes', Node3D);
    if (this.owner.scene) ropes.reparent(this.owner.scene);
    tweens.to(ropes.scale, EMPTY_ROPES_FACTORS, ROPES_MS, { ease: eases.elasticOut });
  }

  onUpdate(): void {
    const height = this.owner.worldPosition.y - this.ground;
    const fraction = Math.min(1, Math.max(FLATTEST_FRACTION, height / PERSON_METRES));
    if (this.victim) this.victim.scale.y = this.stature * fraction;
    if (height <= 0) this.land();
  }

  private land(): void {
    const { planks, victim, stature } = this;
    if (!planks || !this.owner.scene) return;
    planks.reparent(this.owner.scene);
    planks.worldPosition.y = this.ground;
    tweens.to(planks.position, { y: this.ground + HOP_METRES }, HOP_UP_MS, {
      ease: eases.quadOut,
      done: () => tweens.to(planks.position, { y: this.ground }, HOP_DOWN_MS, { ease: eases.quadIn }),
    });
    tweens.to(planks.angles, { y: planks.angles.y + HOP_DEGREES }, HOP_UP_MS + HOP_DOWN_MS);
    if (victim) tweens.to(planks.position, { z: planks.position.z - PUSH_METRES }, PUSH_MS, { delay: this.underMs });
    if (victim) tweens.to(victim.scale, { y: stature }, RISE_MS, { ease: eases.backOut, delay: this.underMs });
    raiseDust(planks.worldPosition.toVector3().setY(this.ground + DUST_HEIGHT_METRES), DUST_FACTOR);
    SoundPlayer.playSound('thud');
    this.destroy();
  }
}

const PERSON_METRES = 2.1;
/** The least fraction of his height that a person keeps under the load. */
const FLATTEST_FRACTION = 0.12;
/** The height to which the planks hop when they land. */
const HOP_METRES = 0.35;
const HOP_DEGREES = 5;
const HOP_UP_MS = 110;
const HOP_DOWN_MS = 150;
const UNDER_LOAD_MS = 850;
const PUSH_METRES = 1.5;
const PUSH_MS = 300;
const RISE_MS = 500;
/** The dust starts inside the lowest plank, so that it comes out all around. */
const DUST_HEIGHT_METRES = 0.08;
const DUST_FACTOR = 2;
const ROPES_MS = 500;
/** The scale of the ropes without their load. */
const EMPTY_ROPES_FACTORS = { x: 0.12, y: 1.15, z: 0.12 };
