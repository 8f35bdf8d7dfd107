import { Animator, clock, MathUtils, type Node3D, Script } from '#engine';
import { BubbleAni } from '../gameEnum';

/**
 * Lifts her body over the dome of a bubble that doesn't burst, which she would wade through otherwise. Her position and
 * her collider stay on the road.
 */
export class Footing extends Script<Node3D> {
  /** The node of her collider. */
  box!: Node3D;
  private dome?: Node3D;
  private height = 0;

  over(dome: Node3D): void {
    this.dome = dome;
  }

  onUpdate(): void {
    const { owner, height, dome } = this;
    if (!owner || (!dome && !height)) return;
    const goal = this.heightOfDome();
    this.height = goal || height > 0.05 ? MathUtils.damp(height, goal, RISE_PER_SECOND, clock.delta / 1000) : 0;
    owner.position.y = this.height;
    this.box.position.y += (height - this.height) / owner.scale.y;
  }

  /** The height of the dented dome above her feet; 0 beside it, and when it has sunk. */
  private heightOfDome(): number {
    const { dome, owner } = this;
    if (!dome || !owner) return 0;
    const isDented = dome.live && dome.getScript(Animator)?.state === BubbleAni.ball;
    const { x, z } = owner.worldPosition;
    const size = dome.scale.x;
    const fraction = isDented
      ? Math.hypot(dome.worldPosition.x - x, dome.worldPosition.z - z) / (DENTED_DOME_RADIUS_METRES * size)
      : 1;
    if (fraction >= 1) this.dome = undefined;
    const feet = owner.parent3D?.position.y ?? 0; // she may be coming down from a jump
    return Math.max(DENTED_DOME_HEIGHT_METRES * size * (1 - fraction ** 2) - feet, 0);
  }
}

const DENTED_DOME_HEIGHT_METRES = 2.6;
const DENTED_DOME_RADIUS_METRES = 4.4;
/** The rate at which she reaches the height of the dome: nearly all of it within a tenth of a second. */
const RISE_PER_SECOND = 55;
