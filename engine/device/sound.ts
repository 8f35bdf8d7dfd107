import { files } from '../files/files';
import type { Bytes } from '../files/unpacker';

/**
 * What a game lets hear: one piece of music at a time, and effects side by side.
 *
 * A phone is silent until it is touched. Music that is asked for earlier starts with the first touch; effects of that
 * time are past by then and stay unheard. Everything is silent while the page is hidden or the game is paused.
 */
class Sound {
  private context?: AudioContext;
  private musicOut?: GainNode;
  private effectsOut?: GainNode;
  private readonly decoded = new Map<string, Promise<AudioBuffer | null>>();
  private voices: Voice[] = [];
  private track?: Voice;
  private loudness = { music: 1, effects: 1 };
  private mute = { music: false, effects: false };
  private paused = false;
  /** Whether the phone has ever let the audio run. */
  private wasUnlocked = false;

  /** Where music loops, in seconds, by path: files begin and end with a little silence of their format. */
  loops: Record<string, Loop> = globalThis.soundLoops ?? {};

  /**
   * Plays an effect `times` times; one that is asked for again at once is not heard twice. With 0 it loops until it is
   * stopped: a path has one such voice, which waits for the audio to wake and never has to make room for other effects.
   */
  play(path: string, times = 1, done?: () => void): Voice | null {
    if (!path || this.mute.effects || !this.open()) return null;
    const isEndless = times === 0;
    if (!isEndless && !this.isAudible()) return null;
    const rivals = this.voices.filter((voice) => voice.isEndless === isEndless);
    const same = rivals.filter((voice) => voice.path === path);
    const newest = same[same.length - 1];
    if (newest && (isEndless || performance.now() - newest.since < AT_ONCE)) return newest;
    if (same.length >= SAME_VOICES) same[0].stop();
    else if (!isEndless && rivals.length >= ALL_VOICES) rivals[0].stop();
    const voice = new Voice(path, times, done, (ended) => this.voices.splice(this.voices.indexOf(ended), 1));
    this.voices.push(voice);
    this.begin(voice, 'effects');
    return voice;
  }

  stop(path: string): void {
    for (const voice of this.voices.filter((one) => one.path === path)) voice.stop();
  }

  stopEffects(): void {
    for (const voice of [...this.voices]) voice.stop();
  }

  /** Plays music instead of what was playing, `times` times, 0 for ever; the first time `from` that second on. */
  playMusic(path: string, times = 0, done?: () => void, from = 0): Voice | null {
    this.stopMusic();
    if (!path) return null;
    this.track = new Voice(path, times, done);
    this.track.from = from;
    this.begin(this.track, 'music');
    return this.track;
  }

  stopMusic(): void {
    if (!this.track) return;
    this.track.stop();
    this.decoded.delete(this.track.path); // music takes megabytes, and unpacking it again little time
    this.track = undefined;
  }

  get musicVolume(): number {
    return this.loudness.music;
  }
  set musicVolume(volume: number) {
    this.loudness.music = volume;
    this.adjust();
  }

  get effectsVolume(): number {
    return this.loudness.effects;
  }
  set effectsVolume(volume: number) {
    this.loudness.effects = volume;
    this.adjust();
  }

  get musicMuted(): boolean {
    return this.mute.music;
  }
  set musicMuted(muted: boolean) {
    this.mute.music = muted;
    this.adjust();
  }

  get effectsMuted(): boolean {
    return this.mute.effects;
  }
  set effectsMuted(muted: boolean) {
    this.mute.effects = muted;
    this.adjust();
  }

  /** Silence while an advertisement plays or the game stands still. */
  pause(): void {
    this.paused = true;
    this.wake();
  }

  resume(): void {
    this.paused = false;
    this.wake();
  }

  /** Whether the audio runs, or is about to again: resuming takes a moment, and effects of that moment are kept. */
  private isAudible(): boolean {
    this.wasUnlocked ||= this.context?.state === 'running';
    return this.wasUnlocked && !this.paused && !document.hidden;
  }

  private async begin(voice: Voice, kind: 'music' | 'effects'): Promise<void> {
    const context = this.open();
    const sound = context && (await this.decode(voice.path, context));
    const out = kind === 'music' ? this.musicOut : this.effectsOut;
    if (sound && out) voice.start(sound, out, this.loops[voice.path]);
    else voice.stop();
  }

  private decode(path: string, context: AudioContext): Promise<AudioBuffer | null> {
    const known = this.decoded.get(path);
    if (known) return known;
    const sound = files
      .load<Bytes>(path)
      .then((bytes) => (bytes ? context.decodeAudioData(bytes.slice().buffer) : null))
      .catch(() => null);
    void sound.then((buffer) => buffer ?? this.decoded.delete(path)); // a failure isn't cached
    this.decoded.set(path, sound);
    return sound;
  }

  /** Takes long the first time, so a game does it while it loads. */
  open(): AudioContext | undefined {
    if (this.context || typeof AudioContext === 'undefined') return this.context;
    this.context = new AudioContext();
    this.musicOut = new GainNode(this.context);
    this.effectsOut = new GainNode(this.context);
    this.musicOut.connect(this.context.destination);
    this.effectsOut.connect(this.context.destination);
    this.adjust();
    for (const touch of ['pointerdown', 'pointerup', 'touchend', 'keydown']) {
      addEventListener(touch, () => this.wake(), { capture: true, passive: true });
    }
    document.addEventListener('visibilitychange', () => this.wake());
    return this.context;
  }

  private wake(): void {
    this.wasUnlocked ||= this.context?.state === 'running';
    if (this.paused || document.hidden) this.context?.suspend();
    else if (this.context?.state !== 'running') this.context?.resume().catch(() => {}); // not touched yet
  }

  private adjust(): void {
    if (this.musicOut) this.musicOut.gain.value = this.mute.music ? 0 : this.loudness.music;
    if (this.effectsOut) this.effectsOut.gain.value = this.mute.effects ? 0 : this.loudness.effects;
  }
}

/** In seconds. */
interface Loop {
  start: number;
  end: number;
}

/** One sound that is being played. */
export class Voice {
  readonly since = performance.now();
  /** How many seconds of its beginning are left out. */
  from = 0;
  private source?: AudioBufferSourceNode;
  private gain?: GainNode;
  private loudness = 1;
  private over = false;

  constructor(
    readonly path: string,
    private readonly times: number,
    private readonly done?: () => void,
    private readonly ended?: (voice: Voice) => void,
  ) {}

  get isEndless(): boolean {
    return this.times === 0;
  }

  get volume(): number {
    return this.loudness;
  }
  set volume(volume: number) {
    this.loudness = volume;
    if (this.gain) this.gain.gain.value = volume;
  }

  start(sound: AudioBuffer, out: AudioNode, loop?: Loop): void {
    if (this.over) return;
    const { context } = out;
    const { start, end } = loop ?? { start: 0, end: sound.duration };
    this.gain = new GainNode(context, { gain: this.loudness });
    this.gain.connect(out);
    this.source = new AudioBufferSourceNode(context, {
      buffer: sound,
      loop: this.times !== 1,
      loopStart: start,
      loopEnd: end,
    });
    this.source.connect(this.gain);
    this.source.onended = () => this.finish();
    this.source.start(0, start + this.from);
    if (this.times > 1) this.source.stop(context.currentTime + (end - start) * this.times - this.from);
  }

  /** Ends it at once; `done` is not called. */
  stop(): void {
    if (this.over) return;
    this.over = true;
    this.source?.stop();
    this.gain?.disconnect();
    this.ended?.(this);
  }

  private finish(): void {
    if (this.over) return;
    this.stop();
    this.done?.();
  }
}

/** Asked for twice within this many milliseconds, an effect is heard once. */
const AT_ONCE = 40;
const SAME_VOICES = 4;
const ALL_VOICES = 16;

declare global {
  /** The loop points of the game's sounds; the build writes them into the page. */
  var soundLoops: Record<string, Loop> | undefined;
}

export const sound = new Sound();
