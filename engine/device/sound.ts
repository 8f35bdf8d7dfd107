import { files } from '../files/files';
import type { Bytes } from '../files/unpacker';
import { AudioOutput } from './audioOutput';
import { decodeSound } from './decodeSound';
import { Mixer } from './mixer';
import { type Loop, Voice } from './voice';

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
export class Sound {
  private readonly output = new AudioOutput();
  private mixer?: Mixer;
  private readonly decoded = new Map<string, Promise<AudioBuffer | null>>();
  private voices: Voice[] = [];
  /** The music that was asked for last, whether or not it can be heard. */
  music?: Voice;
  private volumes = { music: 1, effects: 1 };
  private muted = { music: false, effects: false };
  private musicRetry?: ReturnType<typeof setTimeout>;
  private musicRetryMs = FIRST_MUSIC_RETRY_MS;
  /** Decides the speed of the next effect: each one moves it on, from 0 to 1 and round again. */
  private variation = 0;

  /** The traits of sounds, by path. */
  traits: Record<string, SoundTraits> = globalThis.soundTraits ?? {};

  /**
   * Plays an effect `times` times, then calls `done`. Without `done`, a repeat within `MERGE_WINDOW_MS` returns the voice
   * that is playing. With 0 it loops until it is stopped: a path has one such voice, which waits for the audio to wake and
   * never has to make room for other effects.
   */
  play(path: string, times = 1, done?: () => void): Voice | null {
    if (!path || this.muted.effects || !this.open()) return null;
    const isEndless = times === 0;
    if (!isEndless && !this.output.isAudible) return null;
    const sameKind = this.voices.filter((voice) => voice.isEndless === isEndless);
    const samePath = sameKind.filter((voice) => voice.path === path);
    const newest = samePath[samePath.length - 1];
    if (newest && (isEndless || (!done && performance.now() - newest.startedAt < MERGE_WINDOW_MS))) return newest;
    if (samePath.length >= MAX_VOICES_PER_SOUND) samePath[0].stop();
    else if (!isEndless && sameKind.length >= MAX_VOICES) sameKind[0].stop();
    const voice = new Voice(path, times, done, this.forget);
    voice.speed = this.nextSpeed(path);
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
   * Plays music in place of what was playing, `times` times, 0 for ever. The first pass starts `from` seconds into the
   * piece. While music is muted or its volume is 0, it waits: it begins when it can be heard.
   */
  playMusic(path: string, times = 0, done?: () => void, from = 0): Voice | null {
    if (path === this.music?.path) this.music.stop();
    else this.stopMusic();
    if (!path) return null;
    this.music = new Voice(path, times, done);
    this.music.from = from;
    this.musicRetryMs = FIRST_MUSIC_RETRY_MS;
    this.updateMusic();
    return this.music;
  }

  /**
   * Loads and decodes the music that `playMusic` will soon ask for, so that it begins at once. Decoded, a tune takes 20 MB
   * until it has been played.
   */
  prepareMusic(path: string): void {
    const context = this.isMusicSilent ? undefined : this.open();
    if (context) void this.decode(path, context);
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
    this.updateVolumes();
    this.updateMusic();
  }

  get effectsVolume(): number {
    return this.volumes.effects;
  }
  set effectsVolume(volume: number) {
    this.volumes.effects = volume;
    this.updateVolumes();
  }

  get musicMuted(): boolean {
    return this.muted.music;
  }
  set musicMuted(muted: boolean) {
    this.muted.music = muted;
    this.updateVolumes();
    this.updateMusic();
  }

  get effectsMuted(): boolean {
    return this.muted.effects;
  }
  set effectsMuted(muted: boolean) {
    this.muted.effects = muted;
    this.updateVolumes();
  }

  /** Silences everything while an advertisement plays or the game is paused. */
  pause(): void {
    this.output.paused = true;
  }

  resume(): void {
    this.output.paused = false;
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
    if (voice === this.music && context && !sound) this.retryMusicLater();
    if (kind === 'music' && (!sound || this.isMusicSilent)) return; // it waits for its file, or until it is switched on
    if (!sound || !this.mixer) return voice.stop();
    if (!voice.isWaiting) return;
    const traits = this.traits[voice.path] ?? {};
    if (traits.isJingle) this.mixer.silenceMusic(sound.duration);
    voice.start(sound, this.mixer[kind], traits.loop);
  }

  /** Asks again for music that couldn't be loaded, after growing pauses. */
  private retryMusicLater(): void {
    clearTimeout(this.musicRetry);
    this.musicRetry = setTimeout(() => this.updateMusic(), this.musicRetryMs);
    this.musicRetryMs = Math.min(2 * this.musicRetryMs, LONGEST_MUSIC_RETRY_MS);
  }

  /** Asks for it as soon as the network is back. If the last try is still failing then, the next one follows soon. */
  private readonly retryMusicNow = (): void => {
    this.musicRetryMs = FIRST_MUSIC_RETRY_MS;
    this.updateMusic();
  };

  private readonly forget = (ended: Voice): void => {
    this.voices.splice(this.voices.indexOf(ended), 1);
    if (this.traits[ended.path]?.isJingle) this.mixer?.silenceMusic(0);
  };

  /**
   * The speed of the next effect, clearly different from that of the last. It takes no random numbers, since games with
   * equal dice have to play alike.
   */
  private nextSpeed(path: string): number {
    this.variation = (this.variation + 0.618) % 1;
    return 1 + (this.traits[path]?.variation ?? 0) * (2 * this.variation - 1);
  }

  protected decode(path: string, context: AudioContext): Promise<AudioBuffer | null> {
    const known = this.decoded.get(path);
    if (known) return known;
    const sound = files
      .load<Bytes>(path)
      .then((bytes) => (bytes ? decodeSound(bytes, context) : null))
      .catch(() => null);
    void sound.then((buffer) => buffer ?? this.decoded.delete(path)); // a failure isn't cached
    this.decoded.set(path, sound);
    return sound;
  }

  /** Creates the audio context. That is slow, so `preload` does it behind the loading screen. */
  open(): AudioContext | undefined {
    const context = this.output.open();
    if (context && !this.mixer) {
      addEventListener('online', this.retryMusicNow);
      this.mixer = new Mixer(context);
      this.updateVolumes();
    }
    return context;
  }

  private updateVolumes(): void {
    const { volumes, muted } = this;
    this.mixer?.setVolumes(muted.music ? 0 : volumes.music, muted.effects ? 0 : volumes.effects);
  }
}

/** The traits of a sound; most have none. */
export interface SoundTraits {
  /** The part of the file that repeats: the format pads a file with silence at both ends. */
  loop?: Loop;
  /** Whether the sound is a piece of music itself: the game's music is silent meanwhile. */
  isJingle?: boolean;
  /** The fraction by which the speed may differ each time, for a sound that is often heard. */
  variation?: number;
}

/** An effect that is asked for again within this time is heard once. */
const MERGE_WINDOW_MS = 40;
const MAX_VOICES_PER_SOUND = 4;
const MAX_VOICES = 16;
/** The pause before music that couldn't be loaded is asked for again. It doubles each time. */
const FIRST_MUSIC_RETRY_MS = 3000;
const LONGEST_MUSIC_RETRY_MS = 60_000;

declare global {
  /** The traits of the game's sounds; the build writes them into the page. */
  var soundTraits: Record<string, SoundTraits> | undefined;
}

export const sound = new Sound();
