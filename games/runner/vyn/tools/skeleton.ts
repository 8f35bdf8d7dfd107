import type { Puppet } from '#engine';

/** Plays a clip without end, from its 15th frame on. */
export function sk_indexControl(skeleton: Puppet, name: string): void {
  skeleton.play(name);
  skeleton.time = (15 * 1000) / 60;
}
