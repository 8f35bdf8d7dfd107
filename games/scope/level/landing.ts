import { eases, type Hit, type Node3D, Script, tweens } from '#engine';
import { frame } from '../core/frame';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { raiseDust } from './dust';
import { surfaceBelow } from './surface';

/** Shows the landing of a falling person: with dust on the ground, or with a splash in water, where he then floats. */
export class Landing extends Script<Node3D> {
  declare owner: Node3D;
  /** The model of the person, which is squashed when it lands; null if something else does that. */
  figure: Node3D | null = null;

  private hips: Node3D | null = null;
  private height = 0;
  private topSpeed = 0;
  private hasLanded = false;
  /** The time since the person fell into water, in ticks; -1 if he hasn't. */
  private afloat = -1;

  onEnable(): void {
    this.hips = this.owner.search('hips');
    this.height = this.hips?.worldPosition.y ?? 0;
  }

  onUpdate(): void {
    if (this.afloat >= 0) this.float();
    const { ticks } = frame;
    if (this.hasLanded || !this.hips || !ticks) return;
    const { y } = this.hips.worldPosition;
    const speed = (this.height - y) / ticks;
    this.height = y;
    this.topSpeed = Math.max(this.topSpeed, speed);
    if (this.topSpeed < FALL_METRES_PER_TICK || speed > this.topSpeed * STOPPED_FRACTION) return;
    const position = this.hips.worldPosition.toVector3();
    const surface = surfaceBelow(this.owner.scene, position);
    if (surface && position.y - surface.point.y < LOWEST_FLIGHT_METRES) this.land(surface);
  }

  private land({ node, point }: Hit): void {
    this.hasLanded = true;
    if (node.name === 'water') {
      SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('splash', null, point));
      SoundPlayer.playSound('waterPoint');
      this.afloat = 0;
      return;
    }
    raiseDust(point, DUST_FACTOR + DUST_FACTOR_PER_SPEED * this.topSpeed);
    SoundPlayer.playSound('thud');
    if (!this.figure) return;
    const { y } = this.figure.scale;
    this.figure.scale.y = y * SQUASHED_FRACTION;
    tweens.to(this.figure.scale, { y }, SQUASH_MS, { ease: eases.backOut });
  }

  private float(): void {
    this.afloat += frame.ticks;
    if (!this.figure || this.figure === this.owner) return;
    const sunk = Math.min(1, this.afloat / SINKING_TICKS);
    this.figure.position.y = -FLOATING_DEPTH_METRES * sunk + BOB_METRES * Math.sin(this.afloat * BOB_RADIANS_PER_TICK);
  }
}

/** A body that moves down faster than this is falling. */
const FALL_METRES_PER_TICK = 0.02;
/** A body has been stopped when its speed is at most this fraction of the top speed of its fall. */
const STOPPED_FRACTION = 0.35;
/** A body whose hips are higher than this above the ground is still in the air, however slow: it may be tumbling. */
const LOWEST_FLIGHT_METRES = 0.75;
/** The size of the dust that the softest fall raises. */
const DUST_FACTOR = 0.6;
/** The growth of the dust with each metre per tick of a fall. */
const DUST_FACTOR_PER_SPEED = 6;
const SQUASHED_FRACTION = 0.62;
const SQUASH_MS = 320;
const SINKING_TICKS = 12;
const FLOATING_DEPTH_METRES = 0.3;
const BOB_METRES = 0.05;
const BOB_RADIANS_PER_TICK = 0.035;
