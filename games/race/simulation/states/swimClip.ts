import { Resdefine } from '../../framework/resdefine';

/** The clip of a racer who slides at that angle. */
export function swimClipAt(degree: number): string {
  if (Math.abs(degree) < 5) return Resdefine.anim_move;
  return degree > 0 ? Resdefine.anim_move_left : Resdefine.anim_move_right;
}
