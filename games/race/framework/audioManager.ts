import { sound, type Voice } from '#engine';
import { GlobalUnit } from './globalUnit';
import { Resdefine } from './resdefine';

/** Plays music and effects by name, as the player's switches allow. */
export class AudioManager {
  readonly baseAudioUrl = 'res/sound/';
  readonly end = '.wav';
  /** The music played last. */
  default_BGM: string = Resdefine.audio_bg;

  private roleVoice: Voice | null = null;

  /** Does nothing: the engine's sound needs no preparation. */
  Init(): void {}

  /** Loops a piece of music, or without a name the last one again. While music is switched off, it waits. */
  PlayMusic(name = ''): void {
    this.default_BGM = name || this.default_BGM;
    const path = this.pathOf(this.default_BGM);
    sound.musicVolume = 0.7;
    this.applySwitches();
    sound.playMusic(path);
    if (!sound.musicMuted) console.log('播放音乐:', path);
  }

  /** Loads and decodes a piece of music that will soon be played. */
  prepareMusic(name: string): void {
    sound.prepareMusic(this.pathOf(name));
  }

  StopMusic(): void {
    sound.stopMusic();
  }

  /** Mutes music and effects as the player's switches say. */
  applySwitches(): void {
    const { musicOn, soundOn } = GlobalUnit.dataManager;
    sound.musicMuted = !musicOn;
    sound.effectsMuted = !soundOn;
  }

  /** Plays an effect `loops` times; 0 is endless. */
  PlaySound(name: string, loops = 1): Voice | null {
    if (!GlobalUnit.dataManager.soundOn) return null;
    const path = this.pathOf(name);
    console.log('播放音效:', path);
    return sound.play(path, loops);
  }

  /** Plays the voice of a role, in place of the last one. */
  PlayRoleSound(name: string, loops = 1): void {
    if (!GlobalUnit.dataManager.soundOn) return;
    this.roleVoice?.stop();
    this.roleVoice = this.PlaySound(name, loops);
  }

  StopSound(name: string): void {
    sound.stop(this.pathOf(name));
  }

  private pathOf(name: string): string {
    return this.baseAudioUrl + name + this.end;
  }
}
