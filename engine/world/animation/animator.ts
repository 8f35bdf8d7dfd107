import { animations } from '../../frame';
import { eases } from '../../time/eases';
import { Script } from '../../tree/script';
import type { Node3D } from '../node3d';
import { POSITION, QUATERNION, SCALE, type Transform } from '../transform';
import { type Clip, sample, type Track } from './clip';

/**
 * Plays the clips of a node and its descendants, one at a time. It starts with the first state.
 *
 *     zombie.getScript(Animator)?.crossFade('Run', 0.1);
 *
 * A step only advances the time. The pose is sampled when the world matrix of an animated node is needed: for drawing,
 * a ray, or something attached to a bone. So what is out of sight costs next to nothing and is still correct.
 */
export class Animator extends Script<Node3D> {
  states: Record<string, State> = {};
  speed = 1;
  /** The name of the state that plays. */
  state = '';
  /** The normalized time of the state. It counts on past 1 when the clip loops; otherwise it ends at 1. */
  time = 0;

  private playing?: State;
  private channels: Channel[] = [];
  /** The topmost animated transforms; invalidating them invalidates the rest. */
  private roots: Transform[] = [];
  private readonly bindings = new Map<Clip, Binding>();
  /** The nodes' distances from their parents in the rest pose. */
  private readonly restLengths = new Map<Node3D, number>();
  private isDirty = false;
  /** Seconds since a cross-fade began, and how many it takes. */
  private fadeTime = 0;
  private fadeDuration = 0;

  /** Starts a state, even the one that is playing, at a normalized time. Returns whether there is such a state. */
  play(state: string, from = 0): boolean {
    return this.start(state, 0, from);
  }

  /** Blends from the current pose into another state. `length` is a fraction of that state's clip. */
  crossFade(state: string, length: number, from = 0): boolean {
    return this.start(state, length, from);
  }

  onEnable(): void {
    animations.add(this);
    if (!this.playing || (!loops(this.playing) && this.time === 1)) this.play(Object.keys(this.states)[0]);
  }

  onDisable(): void {
    animations.remove(this);
  }

  tick(elapsed: number): void {
    if (!this.playing) return;
    const { clip, speed = 1, next, fade = 0 } = this.playing;
    const before = this.time;
    const seconds = (elapsed / 1000) * this.speed;
    this.time += (seconds * speed) / clip.length;
    if (this.time >= 1 && !loops(this.playing)) {
      this.time = 1;
      if (next) this.crossFade(next, fade);
    }
    const isFading = this.fadeTime < this.fadeDuration;
    this.fadeTime += seconds;
    if (isFading || (this.time !== before && !clip.isStatic)) this.invalidatePose();
  }

  /** Writes the pose of this moment into the transforms, unless they have it. */
  pose(): void {
    if (!this.isDirty || !this.playing) return;
    this.isDirty = false;
    const { clip } = this.playing;
    sampleTime[0] = (loops(this.playing) ? this.time % 1 : this.time) * clip.length;
    const weight = this.fadeTime < this.fadeDuration ? eases.sineInOut(this.fadeTime / this.fadeDuration) : 1;
    for (let i = 0; i < this.channels.length; i += 1) {
      const channel = this.channels[i];
      channel.key = sample(channel.track, sampleTime, channel.key, sampled);
      if (weight < 1) blend(channel, weight);
      applySample(channel);
    }
  }

  private start(name: string, fade: number, from: number): boolean {
    const state = this.states[name];
    if (!state) return warn(this, name);
    this.pose();
    this.playing = state;
    this.state = name;
    this.time = from;
    ({ channels: this.channels, roots: this.roots } = this.bindings.get(state.clip) ?? this.bind(state.clip));
    this.fadeTime = 0;
    this.fadeDuration = fade * state.clip.length;
    if (fade) for (const channel of this.channels) storeFadeStart(channel);
    this.invalidatePose();
    return true;
  }

  /** Finds the nodes that a clip moves. */
  private bind(clip: Clip): Binding {
    const channels: Channel[] = [];
    const nodes = new Set<Node3D>();
    const named = this.owner?.descendantsByName();
    for (const track of clip.tracks) {
      const node = track.node ? named?.get(track.node) : this.owner;
      if (!node) continue;
      const { transform } = node;
      transform.animator = this;
      nodes.add(node);
      channels.push({
        track,
        transform,
        offset: VALUE_OFFSETS[track.property],
        scale: this.scale(track, node),
        key: 0,
        fadeFrom: [],
      });
    }
    const roots = [...nodes].filter(({ parent }) => !nodes.has(parent as Node3D)).map(({ transform }) => transform);
    const binding = { channels, roots };
    this.bindings.set(clip, binding);
    return binding;
  }

  /** The factor for a position track that was made for a skeleton of other proportions (retargeting). */
  private scale({ property, restLength }: Track, node: Node3D): number {
    if (property !== 'position' || !restLength) return 1;
    const { x, y, z } = node.position;
    const rest = this.restLengths.get(node) ?? Math.hypot(x, y, z);
    this.restLengths.set(node, rest);
    return rest / restLength || 1;
  }

  private invalidatePose(): void {
    this.isDirty = true;
    for (let i = 0; i < this.roots.length; i += 1) this.roots[i].invalidate();
  }
}

export interface State {
  clip: Clip;
  speed?: number;
  /** Whether the clip repeats; without it, as the clip says. */
  loops?: boolean;
  /** The state that follows when the clip has ended. */
  next?: string;
  /** The length of the cross-fade to `next`. */
  fade?: number;
}

interface Binding {
  channels: Channel[];
  roots: Transform[];
}

interface Channel {
  track: Track;
  transform: Transform;
  /** The index in the transform's `values` to which the track writes. */
  offset: number;
  scale: number;
  key: number;
  /** The value at the start of a cross-fade. */
  fadeFrom: number[];
}

const VALUE_OFFSETS = { position: POSITION, angles: QUATERNION, scale: SCALE };

function loops({ clip, loops = clip.loops }: State): boolean {
  return loops;
}

/** The time to sample, in seconds. */
const sampleTime = new Float64Array(1);
/** The value sampled from one track. */
const sampled = new Float32Array(4);

function storeFadeStart({ transform, offset, scale, fadeFrom: start }: Channel): void {
  const values = transform.syncQuaternion();
  for (let i = 0; i < 4; i += 1) start[i] = values[offset + i] / scale;
}

/** Blends `sampled` with the value at the start of the cross-fade. */
function blend({ offset, fadeFrom: start }: Channel, weight: number): void {
  const dot = start[0] * sampled[0] + start[1] * sampled[1] + start[2] * sampled[2] + start[3] * sampled[3];
  const sign = offset === QUATERNION && dot < 0 ? -1 : 1; // the short way round
  for (let i = 0; i < 4; i += 1) sampled[i] = start[i] + (sampled[i] * sign - start[i]) * weight;
}

function applySample({ transform, offset, scale }: Channel): void {
  if (offset === QUATERNION) transform.setQuaternion(sampled);
  else {
    for (let i = 0; i < 3; i += 1) transform.values[offset + i] = sampled[i] * scale;
    transform.invalidate();
  }
}

const warned = new Set<string>();

function warn({ owner, states }: Animator, state: string): false {
  const message = `${owner?.name} has no state "${state}", only ${Object.keys(states).join(', ')}.`;
  if (!warned.has(message)) console.warn(message);
  warned.add(message);
  return false;
}
