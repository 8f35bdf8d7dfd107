import { Node3D, Script } from '#engine';

/**
 * A bubble or a key in the air, for whoever jumps. As soon as the avatar has run past the spring board before it, it
 * vanishes: the camera behind her would run into it.
 */
export class Aloft extends Script<Node3D> {
  private girl?: Node3D;
  private board?: Node3D;

  onStart(): void {
    const { owner } = this;
    this.girl = owner?.scene?.find('Role', Node3D) ?? undefined;
    const siblings = (owner?.parent3D?.children ?? []) as Node3D[];
    this.board = siblings.find(({ name }) => name.startsWith('zhangai_xiepo'));
  }

  onUpdate(): void {
    const { owner, girl, board } = this;
    if (!owner || !girl || !board) return;
    const isMissed = girl.position.y < RUNNING_HEIGHT && girl.position.z > board.worldPosition.z + TAKE_OFF_LENGTH;
    if (!isMissed) return;
    const size = owner.scale.x - SHRINKING_PER_FRAME;
    owner.scale.set(size, size, size);
    if (size < SHRINKING_PER_FRAME) owner.active = false;
  }
}

/** From this height on she is above everything that lies there. */
export const AIR_HEIGHT = 8;
const RUNNING_HEIGHT = 3;
/** Who is on foot so far behind the board's edge doesn't fly. */
const TAKE_OFF_LENGTH = 5;
const SHRINKING_PER_FRAME = 0.2;
