import type { State } from '../animation/animator';
import type { Clip } from '../animation/clip';
import type { AnimatorData } from './nodeData';

/** The states of an animator: the wanted ones first, then one for each other clip. */
export function statesOf(clips: Clip[], wanted: AnimatorData['states'] = {}): Record<string, State> {
  const states: Record<string, State> = {};
  for (const [name, state] of Object.entries(wanted)) {
    const clip = clips.find((clip) => clip.name === (state.clip ?? name));
    if (clip) states[name] = { ...state, clip };
    else console.warn(`There is no clip for the state "${name}".`);
  }
  for (const clip of clips) states[clip.name] ??= { clip };
  return states;
}
