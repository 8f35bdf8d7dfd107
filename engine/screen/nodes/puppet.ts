import { files, jsonOf } from '../../files/files';
import { animations } from '../../frame';
import { Box } from '../box';
import { createLayout, memberOf } from '../layout/builder';
import type { LayoutData } from '../layout/layoutData';
import { loadLayout } from '../layout/loader';
import { createTracks, type Key, type Track } from '../layout/timeline';
import { LateFile } from './lateFile';

/** A puppet's file: its bones are nodes of a layout, most of them pictures that turn about their pivots. */
export interface PuppetData {
  bones: LayoutData[];
  clips: Record<string, ClipData>;
}

export interface ClipData {
  /** The length in ms; up to the last key if not given. */
  length?: number;
  /** "bone/field" → keys: ms, value and the easing towards it. */
  tracks: Record<string, Key[]>;
}

export interface PuppetEvents {
  /** A clip that isn't looped has ended. */
  stopped: [];
}

/**
 * A 2D skeletal animation that plays the clips of its file: `puppet.play('wave')`. It runs on engine time while it is
 * on the stage.
 */
export class Puppet extends Box<PuppetEvents> {
  /** 1 plays as the file says, 2 twice as fast. */
  speed = 1;
  isPlaying = false;

  private skeleton = new Box();
  private source: string | PuppetData | null = null;
  private lateFile?: LateFile<PuppetData>;
  private readonly clips = new Map<string, Clip>();
  private requestedPlay?: Parameters<Puppet['play']>;
  private clip?: Clip;
  private currentTime = 0;
  private from = 0;
  private to = 0;
  private loops = false;

  /** The puppet's file, or what is in it. */
  get puppet(): string | PuppetData | null {
    return this.source;
  }
  set puppet(puppet: string | PuppetData | null) {
    if (puppet === this.source) return;
    this.source = puppet;
    this.lateFile?.cancel();
    if (typeof puppet !== 'string') this.build(puppet);
    else if (files.get(puppet)) this.build(files.get<PuppetData>(puppet));
    else
      this.lateFile = new LateFile(
        this,
        () => loadPuppet(puppet),
        (data) => this.build(data),
      );
  }

  /** The clip that plays, or will play as soon as the file is loaded. Set in a layout, it plays in a loop. */
  get playing(): string {
    return this.clip?.name ?? this.requestedPlay?.[0] ?? '';
  }
  set playing(clip: string) {
    this.play(clip);
  }

  /** Plays a clip, or the part of it between two times. */
  play(clip: string, loops = true, from = 0, to?: number): void {
    this.requestedPlay = [clip, loops, from, to];
    const found = this.clips.get(clip);
    if (!found) return;
    for (const each of this.clips.values()) each.reset();
    this.clip = found;
    this.loops = loops;
    this.from = from;
    this.to = to ?? found.length;
    this.time = from;
    this.isPlaying = true;
    animations.add(this);
  }

  /** The bone of that name; null also while the file is loading. */
  bone(name: string): Box | null {
    return memberOf(this.skeleton, name, Box);
  }

  /** Stops in the current pose. */
  stop(): void {
    this.isPlaying = false;
    animations.remove(this);
  }

  /** The position in the clip, in ms. Setting it shows that moment. */
  get time(): number {
    return this.currentTime;
  }
  set time(time: number) {
    this.currentTime = time;
    this.clip?.show(time);
  }

  tick(elapsed: number): void {
    if (this.destroyed) this.stop();
    if (!this.live) return;
    const next = this.currentTime + elapsed * this.speed;
    const length = this.to - this.from;
    if (next < this.to) this.time = next;
    else if (this.loops && length > 0) this.time = this.from + ((next - this.from) % length);
    else this.finish();
  }

  protected override wake(): void {
    super.wake();
    this.lateFile?.retry();
  }

  private finish(): void {
    this.time = this.to;
    this.stop();
    this.emit('stopped');
  }

  private build(data: PuppetData | null): void {
    this.stop();
    this.skeleton.destroy();
    this.clips.clear();
    this.clip = undefined;
    if (!data || this.destroyed) return;
    this.skeleton = this.add(createLayout({ children: data.bones }));
    for (const [name, clip] of Object.entries(data.clips)) this.clips.set(name, new Clip(name, clip, this.skeleton));
    if (this.requestedPlay) this.play(...this.requestedPlay);
  }
}

function loadPuppet(path: string): Promise<PuppetData | null> {
  return loadLayout(path) as Promise<PuppetData | null>;
}

class Clip {
  readonly length: number;
  private readonly tracks: Track[];

  constructor(
    readonly name: string,
    data: ClipData,
    figure: Box,
  ) {
    this.tracks = Object.entries(data.tracks).flatMap(([path, keys]) => {
      const [bone, field] = path.split('/');
      const node = memberOf(figure, bone, Box);
      return node ? createTracks(node, field, keys) : [];
    });
    this.length = data.length ?? Math.max(0, ...this.tracks.map((track) => track.end));
  }

  show(time: number): void {
    for (const track of this.tracks) track.show(time);
  }

  /** Restores the rest pose of the bones that it moves. */
  reset(): void {
    for (const track of this.tracks) track.reset();
  }
}

files.reader('.sk', async (bytes) => jsonOf(bytes));
