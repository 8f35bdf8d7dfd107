import { files, sound } from '#engine';
import { GameManager } from './gameManager';

/** Plays music and effects by name, as the player's switches allow. */
export class SoundManager {
  static readonly BG = 'bg';
  static readonly BTN = 'btn';
  static readonly BRUSH = 'brush';
  static readonly FAIL = 'fail';
  static readonly GOLD = 'gold';
  static readonly SHINE = 'shine';
  static readonly SPRAY = 'spray';
  static readonly STAR = 'star';
  static readonly SUCCESS = 'success';
  static readonly correct = 'correct';

  private static instance?: SoundManager;

  static getIns(): SoundManager {
    SoundManager.instance ??= new SoundManager();
    return SoundManager.instance;
  }

  /** Loads music and effects, then starts the music. */
  init(): void {
    const { BG, BTN, BRUSH, FAIL, GOLD, SHINE, SPRAY, STAR, SUCCESS, correct } = SoundManager;
    const names = [BG, BTN, BRUSH, FAIL, GOLD, SHINE, SPRAY, STAR, SUCCESS, correct];
    void files.loadAll(names.map(fileOf)).then(() => this.playGameMusic());
  }

  /** Plays an effect `loops` times; with 0, until `stopSound`. */
  playSound(url: string, loops = 1): void {
    if (GameManager.getIns().gameInfo.sound) sound.play(fileOf(url), loops);
  }

  stopSound(url: string): void {
    sound.stop(fileOf(url));
  }

  /** Starts the music. While music is switched off, it is muted. */
  playGameMusic(): void {
    this.applySwitches();
    sound.playMusic(fileOf(SoundManager.BG));
  }

  stopGameMusic(): void {
    sound.stopMusic();
  }

  /** Mutes music and effects as the player's switches say. */
  applySwitches(): void {
    const { gameInfo } = GameManager.getIns();
    sound.musicMuted = !gameInfo.music;
    sound.effectsMuted = !gameInfo.sound;
  }
}

function fileOf(name: string): string {
  return `sound/${name}.mp3`;
}
