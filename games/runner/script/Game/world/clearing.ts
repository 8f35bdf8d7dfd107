import { Animator, Node3D, type Point3D, type Scene3D } from '#engine';
import { BubbleAni } from '../enums';

/** Lets the bubbles around a point of the road sink, so that they don't stick through an avatar lying there. */
export function clearBubbles(scene: Scene3D, { x, z }: Point3D): void {
  for (const segment of scene.getChild('roadParent', Node3D).children) {
    for (const piece of segment.children as Node3D[]) {
      const { worldPosition: at, name } = piece;
      if (name.startsWith('paopao') && Math.hypot(at.x - x, at.z - z) < REACH) sink(piece);
    }
  }
}

function sink(bubble: Node3D): void {
  const animator = bubble.getScript(Animator);
  if (animator?.state !== BubbleAni.retract) animator?.play(BubbleAni.retract);
}

/** The distance at which a bubble touches the avatar. */
const REACH = 6.5;
