/**
 * The output of all voices: music and effects have a volume each, and a limiter keeps their sum below the level at which it
 * would be distorted.
 */
export class Mixer {
  readonly music: GainNode;
  readonly effects: GainNode;
  private musicLevel = 1;
  /** The context's time until which the music is silent. */
  private silentUntil = -1;

  constructor(private readonly context: BaseAudioContext) {
    this.music = new GainNode(context);
    this.effects = new GainNode(context);
    const limiter = new DynamicsCompressorNode(context, LIMITER);
    this.music.connect(limiter);
    this.effects.connect(limiter);
    limiter.connect(new GainNode(context, { gain: 1 / MAKEUP_GAIN })).connect(context.destination);
  }

  setVolumes(music: number, effects: number): void {
    this.effects.gain.value = effects;
    if (music === this.musicLevel) return;
    this.musicLevel = music;
    this.moveMusic();
  }

  /** Silences the music for a time, after which it comes back gently; with 0 it comes back now. */
  silenceMusic(seconds: number): void {
    this.silentUntil = this.context.currentTime + seconds;
    this.moveMusic();
  }

  private moveMusic(): void {
    const { gain } = this.music;
    const now = this.context.currentTime;
    gain.cancelScheduledValues(now);
    if (this.musicLevel === 0 || now > this.silentUntil) {
      gain.value = this.musicLevel;
      return;
    }
    if (now < this.silentUntil) gain.setTargetAtTime(0, now, MUSIC_FALL_SECONDS);
    gain.setTargetAtTime(this.musicLevel, this.silentUntil, MUSIC_RISE_SECONDS);
  }
}

/** The time constant with which the music falls silent: in that time it moves by two thirds of the way. */
const MUSIC_FALL_SECONDS = 0.05;
const MUSIC_RISE_SECONDS = 0.6;

/** Peaks end at -2 dB: what goes beyond the threshold comes out as a twentieth. */
const LIMITER = { threshold: -2.5, knee: 0, ratio: 20, attack: 0, release: 0.15 };

/** The compressor of browsers raises everything by 0.6 of what it takes from a full signal, in decibels. */
const MAKEUP_GAIN = 10 ** ((0.6 * -LIMITER.threshold * (1 - 1 / LIMITER.ratio)) / 20);
