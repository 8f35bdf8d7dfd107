import type { Vector3 } from 'three';

/**
 * Distinguishes motion from teleporting: a node that moves many times as far in one step as in the step before has not been
 * anywhere in between.
 */
export class TeleportDetector {
  private lastDistance = 0;

  isTeleport(motion: Vector3): boolean {
    const distance = motion.length();
    const isTeleport = distance > this.lastDistance * TELEPORT_RATIO;
    this.lastDistance = distance;
    return isTeleport;
  }
}

const TELEPORT_RATIO = 16;
