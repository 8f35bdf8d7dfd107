import { animations } from '../../frame';
import { eases } from '../../time/eases';
import { Script } from '../../tree/script';
import type { Node3D } from '../node3d';
import { POSITION, SCALE, type Transform, TURN } from '../transform';
import { type Clip, sample, type Track } from './clip';

/**
 * Plays the clips of a model and of all that hangs below it, one at a time. Without another choice it starts with the
 * first state.
 *
 * An animator only keeps time. The pose is worked out when somebody looks at one of the nodes that it moves: the picture,
 * a ray, something that rides on a bone. So what is out of sight costs next to nothing and is right all the same.
 */
export class Animator extends Script<Node3D> {
  states: Record<string, State> = {};
  speed = 1;
  /** The name of the state that plays. */
  state = '';
  /** How much of the clip has been played. Of a clip that repeats, it counts on past 1; else it ends at 1. */
  time = 0;

  private playing?: State;
  private moved: Moved[] = [];
  /** Those of the moved nodes that hang below no other: they tell the rest. */
  private uppermost: Transform[] = [];
  private readonly known = new Map<Clip, Binding>();
  /** How far nodes were from their parents before a clip moved them. */
  private readonly rests = new Map<Node3D, number>();
  private stale = false;
  /** Seconds since a cross-fade began, and how many it takes. */
  private faded = 0;
  private fading = 0;

  /** Starts a state, even one that plays already, at a part of its clip. An unknown one changes nothing: false. */
  play(state: string, from = 0): boolean {
    return this.start(state, 0, from);
  }

  /** Leads from the pose of this moment over to another state, in a time that is given as a part of its clip. */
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
    const fades = this.faded < this.fading;
    this.faded += seconds;
    if (fades || (this.time !== before && !clip.still)) this.stir();
  }

  /** Puts the nodes where they are at this moment, unless they are there. */
  pose(): void {
    if (!this.stale || !this.playing) return;
    this.stale = false;
    const { clip } = this.playing;
    moment[0] = (loops(this.playing) ? this.time % 1 : this.time) * clip.length;
    const part = this.faded < this.fading ? eases.sineInOut(this.faded / this.fading) : 1;
    for (let i = 0; i < this.moved.length; i += 1) {
      const moved = this.moved[i];
      moved.key = sample(moved.track, moment, moved.key, now);
      if (part < 1) lead(moved, part);
      place(moved);
    }
  }

  private start(name: string, fade: number, from: number): boolean {
    const state = this.states[name];
    if (!state) return warn(this, name);
    this.pose();
    this.playing = state;
    this.state = name;
    this.time = from;
    ({ moved: this.moved, uppermost: this.uppermost } = this.known.get(state.clip) ?? this.bind(state.clip));
    this.faded = 0;
    this.fading = fade * state.clip.length;
    if (fade) for (const moved of this.moved) remember(moved);
    this.stir();
    return true;
  }

  /** Finds the nodes that a clip moves. */
  private bind(clip: Clip): Binding {
    const bound: Moved[] = [];
    const nodes = new Set<Node3D>();
    const named = this.owner?.byNames();
    for (const track of clip.tracks) {
      const node = track.node ? named?.get(track.node) : this.owner;
      if (!node) continue;
      const { transform: placing } = node;
      placing.mover = this;
      nodes.add(node);
      bound.push({ track, placing, at: STARTS[track.moves], stretch: this.stretch(track, node), key: 0, start: [] });
    }
    const uppermost = [...nodes]
      .filter(({ parent }) => !nodes.has(parent as Node3D))
      .map(({ transform: placing }) => placing);
    const binding = { moved: bound, uppermost };
    this.known.set(clip, binding);
    return binding;
  }

  /** A clip fits bodies of other builds: its ways grow with the body. */
  private stretch({ moves, reach }: Track, node: Node3D): number {
    if (moves !== 'position' || !reach) return 1;
    const { x, y, z } = node.position;
    const rest = this.rests.get(node) ?? Math.hypot(x, y, z);
    this.rests.set(node, rest);
    return rest / reach || 1;
  }

  private stir(): void {
    this.stale = true;
    for (let i = 0; i < this.uppermost.length; i += 1) this.uppermost[i].moved();
  }
}

export interface State {
  clip: Clip;
  speed?: number;
  /** Without it, as the clip says. */
  loops?: boolean;
  /** What comes when the clip has ended, and the length of the cross-fade to it. */
  next?: string;
  fade?: number;
}

interface Binding {
  moved: Moved[];
  uppermost: Transform[];
}

interface Moved {
  track: Track;
  placing: Transform;
  /** Where among its numbers the track writes. */
  at: number;
  stretch: number;
  key: number;
  /** Where a cross-fade began. */
  start: number[];
}

const STARTS = { position: POSITION, angles: TURN, scale: SCALE };

function loops({ clip, loops = clip.loops }: State): boolean {
  return loops;
}

/** Where the clip is, in seconds. */
const moment = new Float64Array(1);
/** What it says of one node there. */
const now = new Float32Array(4);

function remember({ placing, at, stretch, start }: Moved): void {
  const numbers = placing.withTurn();
  for (let i = 0; i < 4; i += 1) start[i] = numbers[at + i] / stretch;
}

/** Leads from where a cross-fade began to where the clip is. */
function lead({ at, start }: Moved, part: number): void {
  const alike = start[0] * now[0] + start[1] * now[1] + start[2] * now[2] + start[3] * now[3];
  const side = at === TURN && alike < 0 ? -1 : 1; // of two ways to turn, the short one
  for (let i = 0; i < 4; i += 1) now[i] = start[i] + (now[i] * side - start[i]) * part;
}

function place({ placing, at, stretch }: Moved): void {
  if (at === TURN) placing.turn(now);
  else {
    for (let i = 0; i < 3; i += 1) placing.numbers[at + i] = now[i] * stretch;
    placing.moved();
  }
}

const missed = new Set<string>();

function warn({ owner, states }: Animator, state: string): false {
  const fault = `${owner?.name} has no state "${state}", only ${Object.keys(states).join(', ')}.`;
  if (!missed.has(fault)) console.warn(fault);
  missed.add(fault);
  return false;
}
