import { files, sound } from '#engine';
import { GameManager } from './gameManager';

/** Plays the game's sounds, if the player has them on. */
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

  /** Loads all sounds, then starts the music. */
  init(): void {
    const { BG, BTN, BRUSH, FAIL, GOLD, SHINE, SPRAY, STAR, SUCCESS, correct } = SoundManager;
    const names = [BG, BTN, BRUSH, FAIL, GOLD, SHINE, SPRAY, STAR, SUCCESS, correct];
    void files.loadAll(names.map(fileOf)).then(() => this.playGameMusic());
  }

  /** Plays a sound as often as `loops` says; with 0, until `stopSound`. */
  playSound(url: string, loops = 1): void {
    if (GameManager.getIns().gameInfo.sound) sound.play(fileOf(url), loops);
  }

  stopSound(url: string): void {
    sound.stop(fileOf(url));
  }

  /** Starts the music. If the player has it off, it is heard once he switches it on. */
  playGameMusic(): void {
    this.applySwitches();
    sound.playMusic(fileOf(SoundManager.BG));
  }

  stopGameMusic(): void {
    sound.stopMusic();
  }

  /** Mutes music and sounds as the player's switches say. */
  applySwitches(): void {
    const { gameInfo } = GameManager.getIns();
    sound.musicMuted = !gameInfo.music;
    sound.effectsMuted = !gameInfo.sound;
  }
}

function fileOf(name: string): string {
  return `sound/${name}.mp3`;
}
