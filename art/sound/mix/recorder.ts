import { probe } from '../../../hall/tester/inPage';

/** What a game has asked of its audio player: a call, or a change of something that it has been given. */
export interface Request {
  /** In ms of game time. */
  at: number;
  /** The sound that `play` and `playMusic` begin, or that is changed. */
  voice?: number;
  member: 'play' | 'playMusic' | 'stop' | 'stopEffects' | 'stopMusic' | 'volume' | 'speed' | 'musicVolume';
  values: unknown[];
}

/**
 * Runs in a game's page. It takes the place of the audio player, since a bot plays a minute in a second: nothing is heard,
 * but every request is written down with its game time. `durations` are the lengths of sounds in ms, by path: games may
 * wait for a sound's end.
 */
class Recorder {
  readonly requests: Request[] = [];
  private voices = 0;
  private readonly endings: { at: number; done: () => void }[] = [];

  constructor(private readonly durations: Record<string, number>) {
    const { sound } = probe();
    const { musicVolume } = sound;
    this.note('musicVolume', [musicVolume]);
    const playing = sound.music;
    if (playing) this.begin('playMusic', [playing.path, 0]).volume = playing.volume;
    Object.assign(sound, {
      play: (...call: Call) => this.begin('play', call),
      playMusic: (...call: Call) => this.begin('playMusic', call),
      stop: (path: string) => this.note('stop', [path]),
      stopEffects: () => this.note('stopEffects'),
      stopMusic: () => this.note('stopMusic'),
    });
    Object.defineProperty(sound, 'musicVolume', {
      get: () => musicVolume,
      set: (volume: number) => this.note('musicVolume', [volume]),
    });
    this.watchTime();
  }

  private begin(member: 'play' | 'playMusic', [path, times = member === 'play' ? 1 : 0, done]: Call) {
    if (!path) return null as never;
    const voice = this.voices++;
    const note = (changed: Request['member'], ...values: unknown[]) => this.note(changed, values, voice);
    note(member, path, times);
    if (done && times) this.endings.push({ at: probe().stepped + times * this.durations[path], done });
    return {
      path,
      set volume(volume: number) {
        note('volume', volume);
      },
      set speed(speed: number) {
        note('speed', speed);
      },
      stop: () => note('stop'),
    };
  }

  private note(member: Request['member'], values: unknown[] = [], voice?: number): void {
    this.requests.push({ at: probe().stepped, voice, member, values });
  }

  private watchTime(): void {
    const page = probe();
    const step = page.step.bind(page);
    page.step = (frames) => {
      for (let frame = 0; frame < frames; frame += 1) {
        step(1);
        const due = this.endings.filter(({ at }) => at <= page.stepped);
        for (const ending of due) {
          this.endings.splice(this.endings.indexOf(ending), 1);
          ending.done();
        }
      }
    };
  }
}

type Call = [path: string, times?: number, done?: () => void];

declare global {
  interface Window {
    recorder: Recorder;
    startRecorder(durations: Record<string, number>): void;
  }
}

window.startRecorder = (durations) => {
  window.recorder = new Recorder(durations);
};
