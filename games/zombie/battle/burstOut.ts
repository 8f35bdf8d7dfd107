import { eases, type Node3D, tweens } from '#engine';
import { playEffect } from './effects';

/** Which part of its height it has when it comes up, and for how many ms it rises. */
const [LOW, LENGTH] = [0.15, 420];

/** A zombie comes out of a hole in the ground, in a spray of earth. */
export function burstOut(zombie: Node3D): void {
  playEffect('Burst', zombie.parent3D as Node3D, zombie.position);
  const { y } = zombie.scale;
  zombie.scale.y = LOW * y;
  tweens.to(zombie.scale, { y }, LENGTH, { ease: eases.backOut });
}
