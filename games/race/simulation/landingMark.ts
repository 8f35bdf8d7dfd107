import { Node3D, type Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { modelFile, Resdefine } from '../framework/resdefine';
import { Vector3Ex } from '../framework/vector3Ex';
import { copyOfLoaded } from './loadedObject';
import type { PlayerCmp } from './playerCmp';

/** The target on the slide, at which the player will come down. It throbs while he still has to turn to get there. */
export class LandingMark {
  private readonly node: Node3D | null = copyOfLoaded(modelFile(Resdefine.landingMark));
  private readonly arrow = this.node?.find('arrow', Node3D);

  constructor(private readonly racer: PlayerCmp) {
    if (!this.node) return;
    this.node.active = false;
    GlobalUnit.s3d.add(this.node);
  }

  update(time: number): void {
    const { node, racer } = this;
    const position = racer.wayBack?.position;
    if (!node) return;
    if (position) this.moveTo(position, node);
    node.active = position !== undefined;
    node.angles.y = racer.flyDegree;
    const distance = Vector3Ex.Distance(node.worldPosition, racer.owner.worldPosition);
    const throb = racer.isOnCourse
      ? 1
      : THROB_FACTOR + THROB_CHANGE_FRACTION * Math.sin(THROB_RADIANS_PER_SECOND * time);
    const size = MathEx.Clamp(distance / FULL_SIZE_METRES, 0.9, 4) * throb;
    node.scale.set(size, size, size);
    const arrow = racer.isOnCourse ? MathEx.Clamp01((distance - ARROW_GONE_METRES) / ARROW_FADE_METRES) : 0;
    this.arrow?.scale.set(arrow, arrow, arrow);
  }

  remove(): void {
    this.node?.destroy();
  }

  /** Moves the target: it glides over a short distance, and jumps over a long one. */
  private moveTo(position: Vector3, { active, worldPosition }: Node3D): void {
    const isNear = active && Vector3Ex.Distance(worldPosition, position) < GLIDE_METRES;
    worldPosition.copy(isNear ? Vector3Ex.Lerp(worldPosition, position, 0.3) : position);
  }
}

/** The distance at which the target has its own size. It grows with the distance, so that it is seen at the same size. */
const FULL_SIZE_METRES = 16;
const THROB_FACTOR = 1.25;
const THROB_CHANGE_FRACTION = 0.25;
const THROB_RADIANS_PER_SECOND = 12;
/** The distance from the target at which the arrow has gone, since it would hide the flyer. */
const ARROW_GONE_METRES = 10;
/** The distance before `ARROW_GONE_METRES` over which the arrow shrinks. */
const ARROW_FADE_METRES = 5;
const GLIDE_METRES = 20;
