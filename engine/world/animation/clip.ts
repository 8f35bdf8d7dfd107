/** An animation: how nodes, known by name, stand and turn over time. It fits every model that has nodes of those names. */
export interface Clip {
  name: string;
  /** In seconds. */
  length: number;
  loops: boolean;
  /** Nothing moves: a pose. */
  isStatic: boolean;
  tracks: Track[];
}

/** One of a node's three vectors over time. */
export interface Track {
  /** The name of the node; "" is the animated model itself. */
  node: string;
  property: 'position' | 'angles' | 'scale';
  /** Seconds, rising. */
  times: Float32Array;
  /** Three numbers for each time; four for angles, which are quaternions. */
  values: Float32Array;
  /** How far the node was from its parent in the model that the clip was made for. */
  restLength: number;
}

/**
 * Reads a track at a moment into a list. `key` is the last key that was used; answers the one used now. The moment comes in
 * a list, too: a number with a fraction would be made anew for every call.
 */
export function sample(
  { times, values, property }: Track,
  clock: Float64Array,
  key: number,
  out: Float32Array,
): number {
  const time = clock[0];
  const size = property === 'angles' ? 4 : 3;
  const last = times.length - 1;
  let index = times[key] <= time ? key : 0;
  while (index < last && times[index + 1] <= time) index += 1;
  const next = Math.min(index + 1, last);
  const interval = times[next] - times[index];
  const fraction = interval > 0 ? Math.min(Math.max((time - times[index]) / interval, 0), 1) : 0;
  for (let i = 0; i < size; i += 1) {
    const value = values[index * size + i];
    out[i] = value + (values[next * size + i] - value) * fraction;
  }
  return index;
}

export function clipOf(name: string, loops: boolean, tracks: Track[]): Clip {
  for (const { property, values } of tracks) if (property === 'angles') alignQuaternions(values);
  const length = Math.max(0.001, ...tracks.map(({ times }) => times[times.length - 1]));
  return { name, loops, tracks, length, isStatic: tracks.every(isConstant) };
}

/** Lets neighbouring quaternions lie on the same side, so that going straight from one to the next is the short way. */
function alignQuaternions(quaternions: Float32Array): void {
  for (let i = 4; i < quaternions.length; i += 4) {
    let dot = 0;
    for (let k = i; k < i + 4; k += 1) dot += quaternions[k] * quaternions[k - 4];
    if (dot < 0) for (let k = i; k < i + 4; k += 1) quaternions[k] = -quaternions[k];
  }
}

function isConstant({ times, values }: Track): boolean {
  const size = values.length / times.length;
  return values.every((value, i) => Math.abs(value - values[i % size]) < 1e-6);
}
