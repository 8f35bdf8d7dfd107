/** One sound that is being played. */
export class Voice {
  readonly startedAt = performance.now();
  /** The start offset, in seconds. */
  from = 0;
  private source?: AudioBufferSourceNode;
  private gain?: GainNode;
  private currentVolume = 1;
  private currentSpeed = 1;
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

  /** Twice the speed is an octave higher. */
  get speed(): number {
    return this.currentSpeed;
  }
  set speed(speed: number) {
    this.currentSpeed = speed;
    if (this.source) this.source.playbackRate.value = speed;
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
      playbackRate: this.currentSpeed,
      loop: this.times !== 1,
      loopStart: start,
      loopEnd: end,
    });
    this.source.connect(this.gain);
    this.source.onended = () => this.finish();
    this.source.start(0, start + this.from);
    const length = (end - start) * this.times - this.from;
    if (this.times > 1) this.source.stop(context.currentTime + length / this.currentSpeed);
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

/** The part of a sound that repeats; times are in seconds. */
export interface Loop {
  start: number;
  end: number;
}
