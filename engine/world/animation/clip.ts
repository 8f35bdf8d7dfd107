/** An animation: how nodes, known by name, stand and turn over time. It fits every model that has nodes of those names. */
export interface Clip {
  name: string;
  /** In seconds. */
  length: number;
  loops: boolean;
  /** Nothing moves: a pose. */
  still: boolean;
  tracks: Track[];
}

/** One of a node's three vectors over time. */
export interface Track {
  /** The name of the node; "" is the animated model itself. */
  node: string;
  moves: 'position' | 'angles' | 'scale';
  /** Seconds, rising. */
  times: Float32Array;
  /** Three numbers for each time; four for angles, which are quaternions. */
  values: Float32Array;
  /** How far the node was from its parent in the model that the clip was made for. */
  reach: number;
}

/**
 * Reads a track at a moment into a list. `key` is the last key that was used; answers the one used now. The moment comes in
 * a list, too: a number with a fraction would be made anew for every call.
 */
export function sample({ times, values, moves }: Track, moment: Float64Array, key: number, into: Float32Array): number {
  const time = moment[0];
  const size = moves === 'angles' ? 4 : 3;
  const last = times.length - 1;
  let at = times[key] <= time ? key : 0;
  while (at < last && times[at + 1] <= time) at += 1;
  const next = Math.min(at + 1, last);
  const gap = times[next] - times[at];
  const part = gap > 0 ? Math.min(Math.max((time - times[at]) / gap, 0), 1) : 0;
  for (let i = 0; i < size; i += 1) {
    const value = values[at * size + i];
    into[i] = value + (values[next * size + i] - value) * part;
  }
  return at;
}

export function clipOf(name: string, loops: boolean, tracks: Track[]): Clip {
  for (const { moves, values } of tracks) if (moves === 'angles') straighten(values);
  const length = Math.max(0.001, ...tracks.map(({ times }) => times[times.length - 1]));
  return { name, loops, tracks, length, still: tracks.every(isStill) };
}

/** Lets neighbouring quaternions lie on the same side, so that going straight from one to the next is the short way. */
function straighten(turns: Float32Array): void {
  for (let i = 4; i < turns.length; i += 4) {
    let alike = 0;
    for (let k = i; k < i + 4; k += 1) alike += turns[k] * turns[k - 4];
    if (alike < 0) for (let k = i; k < i + 4; k += 1) turns[k] = -turns[k];
  }
}

function isStill({ times, values }: Track): boolean {
  const size = values.length / times.length;
  return values.every((value, i) => Math.abs(value - values[i % size]) < 1e-6);
}
