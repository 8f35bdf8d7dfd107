import type { Node3D } from '#engine';
import { frame } from '../core/frame';

/** An effect that is destroyed after a while. */
export interface EffectTimer {
  tx: Node3D;
  /** The age of the effect, in ticks. */
  time: number;
  /** The age at which the effect is destroyed, in ticks. */
  maxTime: number;
}

/** Ages all effects by a frame, and destroys those whose time is up. Returns the others. */
export function ageEffects(effects: EffectTimer[]): EffectTimer[] {
  for (const effect of effects) effect.time += frame.ticks;
  return effects.filter(({ tx, time, maxTime }) => {
    if (time >= maxTime) tx.destroy();
    return time < maxTime;
  });
}
