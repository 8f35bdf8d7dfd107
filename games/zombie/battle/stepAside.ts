import { MathUtils, type Node3D } from '#engine';

/** How much room a zombie wants at its sides. */
const SHOULDERS = 1.15;
/** How far it steps in a frame. */
const STEP = 0.012;
/** In radians: beyond this it would leave the picture. */
const WIDEST = 0.24;

/** The zombies on their way. */
const walkers = new Set<Node3D>();

/**
 * Keeps zombies from walking into each other. They step around the player, who stands at the origin: the way to him stays
 * as long as it is.
 */
export const stepAside = {
  join: (zombie: Node3D) => walkers.add(zombie),
  leave: (zombie: Node3D) => walkers.delete(zombie),

  from(zombie: Node3D): void {
    const { position } = zombie;
    let [side, isOlder] = [0, true];
    for (const other of walkers) {
      if (other === zombie) isOlder = false;
      const [x, z] = [position.x - other.position.x, position.z - other.position.z];
      if (other === zombie || x * x + z * z > SHOULDERS * SHOULDERS) continue;
      side += Math.sign(angleOf(zombie) - angleOf(other)) || (isOlder ? 1 : -1); // two may stand on one point
    }
    if (side) turn(zombie, Math.sign(side) * STEP);
  },
};

/** Where it stands, seen by the player: 0 is straight ahead, and to the right is more. */
function angleOf({ position }: Node3D): number {
  return Math.atan2(position.x, -position.z);
}

function turn(zombie: Node3D, step: number): void {
  const { position } = zombie;
  const distance = Math.hypot(position.x, position.z);
  const before = angleOf(zombie);
  const angle = MathUtils.clamp(before + step / distance, -WIDEST, WIDEST);
  position.set(Math.sin(angle) * distance, position.y, -Math.cos(angle) * distance);
  zombie.angles.y -= MathUtils.radToDeg(angle - before);
}
