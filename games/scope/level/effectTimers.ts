import type { Node3D } from '#engine';
import { frame } from '../core/frame';

/** An effect that is destroyed after a while. */
export interface EffectTimer {
  tx: Node3D;
  /** Its age, and the age at which it goes, in frame units. */
  time: number;
  maxTime: number;
}

/** Ages all effects by a frame, destroys those whose time is up, and returns the others. */
export function ageEffects(effects: EffectTimer[]): EffectTimer[] {
  for (const effect of effects) effect.time += frame.units;
  return effects.filter(({ tx, time, maxTime }) => {
    if (time >= maxTime) tx.destroy();
    return time < maxTime;
  });
}
