import { Sound as Player, type SoundTraits } from '../../../engine/device/sound';
import type { Voice } from '../../../engine/device/voice';
import { RATE, type Sound } from '../synth/signal';
import type { Request } from './recorder';

/** Plays what a game has asked for through the engine's own audio player, as fast as the machine can. */
export class RoundPlayer {
  private readonly sounds = new Map<string, AudioBuffer>();

  constructor(
    private readonly requests: Request[],
    private readonly traits: Record<string, SoundTraits>,
  ) {}

  /** `files` holds the sounds that are asked for, by path, in base64. */
  async load(files: Record<string, string>): Promise<void> {
    const decoder = new OfflineAudioContext(2, 1, RATE);
    for (const [path, text] of Object.entries(files)) {
      const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
      this.sounds.set(path, await decoder.decodeAudioData(bytes.buffer));
    }
  }

  /** The round for two ears. With a path, only that sound is heard, while all others behave as if they were. */
  async play(only?: string): Promise<[Sound, Sound]> {
    const start = this.requests[0].at;
    const end = this.requests[this.requests.length - 1].at;
    const context = new OfflineAudioContext(2, Math.ceil(((end - start) / 1000 + TAIL_SECONDS) * RATE), RATE);
    const player = this.playerFor(context, only);
    const voices = new Map<number, Voice | null>();
    let now = 0;
    performance.now = () => now;
    for (const [frame, requests] of this.byFrame(start)) {
      const apply = async () => {
        now = requests[0].at;
        for (const request of requests) ask(player, voices, request);
        await nextTask(); // sounds start and end in tasks of their own
        if (frame) void context.resume();
      };
      if (frame) void context.suspend(frame / RATE).then(apply);
      else await apply();
    }
    const heard = await context.startRendering();
    return [heard.getChannelData(0), heard.getChannelData(1)];
  }

  private playerFor(context: OfflineAudioContext, only?: string): Player {
    function Context() {
      return context;
    }
    Object.defineProperty(context, 'state', { value: 'running' });
    Object.assign(window, { AudioContext: Context });
    const player = new ReadyPlayer(this.sounds, only);
    player.traits = this.traits;
    return player;
  }

  /** The audio is rendered in blocks, and can be halted between two of them. */
  private byFrame(start: number): Map<number, Request[]> {
    const frames = new Map<number, Request[]>();
    for (const request of this.requests) {
      const frame = Math.round((((request.at - start) / 1000) * RATE) / BLOCK_SAMPLES) * BLOCK_SAMPLES;
      frames.set(frame, [...(frames.get(frame) ?? []), request]);
    }
    return frames;
  }
}

/** The engine's player, with sounds that have been decoded. */
class ReadyPlayer extends Player {
  constructor(
    private readonly sounds: Map<string, AudioBuffer>,
    private readonly only?: string,
  ) {
    super();
  }

  protected async decode(path: string): Promise<AudioBuffer | null> {
    const sound = this.sounds.get(path) ?? null;
    const isSilent = sound && this.only && this.only !== path;
    return isSilent ? new AudioBuffer({ length: sound.length, sampleRate: RATE }) : sound;
  }
}

function ask(player: Player, voices: Map<number, Voice | null>, { member, voice = -1, values }: Request): void {
  const [value, times] = values as [never, never];
  const known = voices.get(voice);
  if (member === 'play' || member === 'playMusic') voices.set(voice, player[member](value, times));
  else if (member === 'musicVolume') player.musicVolume = value;
  else if (member === 'volume' || member === 'speed') Object.assign(known ?? {}, { [member]: value });
  else if (known) known.stop();
  else player[member](value);
}

function nextTask(): Promise<unknown> {
  return new Promise((done) => setTimeout(done));
}

const BLOCK_SAMPLES = 128;
/** Seconds after the last request. */
const TAIL_SECONDS = 3;
