/** An animation clip. Its tracks refer to nodes by name, so it fits every model that has nodes of those names. */
export interface Clip {
  name: string;
  /** The clip's duration in seconds. */
  length: number;
  loops: boolean;
  /** Whether all tracks are constant, so that it is a single pose. */
  isStatic: boolean;
  tracks: Track[];
}

/** The keyframes of one property of one node. */
export interface Track {
  /** The name of the node; "" is the animated model itself. */
  node: string;
  property: 'position' | 'angles' | 'scale';
  /** The times of the keys in seconds, ascending. */
  times: Float32Array;
  /** Three numbers for each time; four for angles, which are quaternions. */
  values: Float32Array;
  /** The node's distance from its parent in the model that the clip was made for. */
  restLength: number;
}

/**
 * Samples a track into `out`. The search starts at the keyframe `key`, and the one found is returned. The time comes in
 * a typed array, since a float argument would be boxed at every call.
 */
export function sample(
  { times, values, property }: Track,
  seconds: Float64Array,
  key: number,
  out: Float32Array,
): number {
  const time = seconds[0];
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

/** Flips quaternions into the hemisphere of their predecessor, so that linear interpolation takes the short way. */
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
