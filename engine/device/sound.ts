import { files } from '../files/files';
import type { Bytes } from '../files/unpacker';

/**
 * The audio player: one piece of music at a time, and any number of effects.
 *
 * A phone is silent until it is touched. Music that is asked for earlier starts with the first touch; effects of that
 * time are dropped. Everything is silent while the page is hidden or the game is paused.
 *
 * A game asks for its music whether or not the player wants to hear it, and sets one switch:
 *
 *     sound.playMusic('sound/lobby.mp3');
 *     sound.musicMuted = !settings.music;
 */
class Sound {
  private context?: AudioContext;
  private musicGain?: GainNode;
  private effectsGain?: GainNode;
  private readonly decoded = new Map<string, Promise<AudioBuffer | null>>();
  private voices: Voice[] = [];
  private music?: Voice;
  private volumes = { music: 1, effects: 1 };
  private muted = { music: false, effects: false };
  private paused = false;
  /** Whether the phone has ever let the audio run. */
  private wasUnlocked = false;

  /** Loop points in seconds, by path: the format pads a file with silence at both ends. */
  loops: Record<string, Loop> = globalThis.soundLoops ?? {};

  /**
   * Plays an effect `times` times; one that is asked for again at once is not heard twice. With 0 it loops until it is
   * stopped: a path has one such voice, which waits for the audio to wake and never has to make room for other effects.
   */
  play(path: string, times = 1, done?: () => void): Voice | null {
    if (!path || this.muted.effects || !this.open()) return null;
    const isEndless = times === 0;
    if (!isEndless && !this.isAudible()) return null;
    const rivals = this.voices.filter((voice) => voice.isEndless === isEndless);
    const same = rivals.filter((voice) => voice.path === path);
    const newest = same[same.length - 1];
    if (newest && (isEndless || performance.now() - newest.startedAt < MERGE_WINDOW)) return newest;
    if (same.length >= MAX_VOICES_PER_SOUND) same[0].stop();
    else if (!isEndless && rivals.length >= MAX_VOICES) rivals[0].stop();
    const voice = new Voice(path, times, done, (ended) => this.voices.splice(this.voices.indexOf(ended), 1));
    this.voices.push(voice);
    this.startVoice(voice, 'effects');
    return voice;
  }

  stop(path: string): void {
    for (const voice of this.voices.filter((one) => one.path === path)) voice.stop();
  }

  stopEffects(): void {
    for (const voice of [...this.voices]) voice.stop();
  }

  /**
   * Plays music instead of what was playing, `times` times, 0 for ever; the first time `from` that second on. While music
   * is muted or its volume is 0, it waits: it begins when it can be heard.
   */
  playMusic(path: string, times = 0, done?: () => void, from = 0): Voice | null {
    this.stopMusic();
    if (!path) return null;
    this.music = new Voice(path, times, done);
    this.music.from = from;
    this.updateMusic();
    return this.music;
  }

  stopMusic(): void {
    if (!this.music) return;
    this.music.stop();
    this.decoded.delete(this.music.path);
    this.music = undefined;
  }

  get musicVolume(): number {
    return this.volumes.music;
  }
  set musicVolume(volume: number) {
    this.volumes.music = volume;
    this.updateGains();
    this.updateMusic();
  }

  get effectsVolume(): number {
    return this.volumes.effects;
  }
  set effectsVolume(volume: number) {
    this.volumes.effects = volume;
    this.updateGains();
  }

  get musicMuted(): boolean {
    return this.muted.music;
  }
  set musicMuted(muted: boolean) {
    this.muted.music = muted;
    this.updateGains();
    this.updateMusic();
  }

  get effectsMuted(): boolean {
    return this.muted.effects;
  }
  set effectsMuted(muted: boolean) {
    this.muted.effects = muted;
    this.updateGains();
  }

  /** Silence while an advertisement plays or the game stands still. */
  pause(): void {
    this.paused = true;
    this.updateContextState();
  }

  resume(): void {
    this.paused = false;
    this.updateContextState();
  }

  /** Whether the audio runs, or is about to again: resuming takes a moment, and effects of that moment are kept. */
  private isAudible(): boolean {
    this.wasUnlocked ||= this.context?.state === 'running';
    return this.wasUnlocked && !this.paused && !document.hidden;
  }

  private get isMusicSilent(): boolean {
    return this.muted.music || this.volumes.music === 0;
  }

  /** Starts the music that is asked for when it can be heard, and frees it when it can't: decoded, it takes megabytes. */
  private updateMusic(): void {
    if (this.music && this.isMusicSilent) {
      this.music.rewind();
      this.decoded.delete(this.music.path);
    } else if (this.music?.isWaiting) void this.startVoice(this.music, 'music');
  }

  private async startVoice(voice: Voice, kind: 'music' | 'effects'): Promise<void> {
    const context = this.open();
    const sound = context && (await this.decode(voice.path, context));
    const out = kind === 'music' ? this.musicGain : this.effectsGain;
    if (kind === 'music' && (!sound || this.isMusicSilent)) return; // it waits until it is switched on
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

  /** Creates the audio context. That is slow, so `preload` does it behind the loading screen. */
  open(): AudioContext | undefined {
    if (this.context || typeof AudioContext === 'undefined') return this.context;
    this.context = new AudioContext();
    this.musicGain = new GainNode(this.context);
    this.effectsGain = new GainNode(this.context);
    this.musicGain.connect(this.context.destination);
    this.effectsGain.connect(this.context.destination);
    this.updateGains();
    for (const touch of ['pointerdown', 'pointerup', 'touchend', 'keydown']) {
      addEventListener(touch, () => this.updateContextState(), { capture: true, passive: true });
    }
    document.addEventListener('visibilitychange', () => this.updateContextState());
    return this.context;
  }

  private updateContextState(): void {
    this.wasUnlocked ||= this.context?.state === 'running';
    if (this.paused || document.hidden) this.context?.suspend();
    else if (this.context?.state !== 'running') this.context?.resume().catch(() => {}); // refused before the first touch
  }

  private updateGains(): void {
    if (this.musicGain) this.musicGain.gain.value = this.muted.music ? 0 : this.volumes.music;
    if (this.effectsGain) this.effectsGain.gain.value = this.muted.effects ? 0 : this.volumes.effects;
  }
}

/** In seconds. */
interface Loop {
  start: number;
  end: number;
}

/** One sound that is being played. */
export class Voice {
  readonly startedAt = performance.now();
  /** The start offset, in seconds. */
  from = 0;
  private source?: AudioBufferSourceNode;
  private gain?: GainNode;
  private currentVolume = 1;
  private hasEnded = false;

  constructor(
    readonly path: string,
    private readonly times: number,
    private readonly done?: () => void,
    private readonly onEnded?: (voice: Voice) => void,
  ) {}

  get isEndless(): boolean {
    return this.times === 0;
  }

  get volume(): number {
    return this.currentVolume;
  }
  set volume(volume: number) {
    this.currentVolume = volume;
    if (this.gain) this.gain.gain.value = volume;
  }

  /** Whether it has neither begun nor ended. */
  get isWaiting(): boolean {
    return !this.source && !this.hasEnded;
  }

  start(sound: AudioBuffer, out: AudioNode, loop?: Loop): void {
    if (!this.isWaiting) return;
    const { context } = out;
    const { start, end } = loop ?? { start: 0, end: sound.duration };
    this.gain = new GainNode(context, { gain: this.currentVolume });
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

  /** Silences it until it is started again, from the beginning. */
  rewind(): void {
    if (!this.source) return;
    this.source.onended = null;
    this.source.stop();
    this.source = undefined;
    this.gain?.disconnect();
  }

  /** Ends it at once; `done` is not called. */
  stop(): void {
    if (this.hasEnded) return;
    this.hasEnded = true;
    this.rewind();
    this.onEnded?.(this);
  }

  private finish(): void {
    if (this.hasEnded) return;
    this.stop();
    this.done?.();
  }
}

/** Asked for twice within this many milliseconds, an effect is heard once. */
const MERGE_WINDOW = 40;
const MAX_VOICES_PER_SOUND = 4;
const MAX_VOICES = 16;

declare global {
  /** The loop points of the game's sounds; the build writes them into the page. */
  var soundLoops: Record<string, Loop> | undefined;
}

export const sound = new Sound();
