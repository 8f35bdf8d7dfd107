import type { Vector3 } from 'three';

/**
 * Tells a way from a jump. Who is put elsewhere goes many times as far in one step as in the one before, and has not been
 * anywhere in between.
 */
export class Stride {
  private usual = 0;

  isJump(way: Vector3): boolean {
    const length = way.length();
    const isJump = length > this.usual * FAR;
    this.usual = length;
    return isJump;
  }
}

const FAR = 16;
