import { LevelData, type LevelInfo } from './levelData';
import { clearRecord, loadRecord, type SavedRecord, saveRecord } from './savedRecord';

/** Owns the saved record, and the state of the level that is being played. */
export class GameManager {
  private static instance?: GameManager;

  /** Whether no level has been set up on this page yet. */
  isFirst = true;
  /** The number of regular levels. After the last, they start again. */
  readonly maxLevel = LevelData.length;
  /** The current level in the endless sequence, from 0. */
  realLevel = 0;
  /** The current level's row in the level table, from 0. */
  level = 0;
  /** A copy of the current level's row in the level table. */
  levelInfo!: LevelInfo;
  /** The points of the current level; with 0, it is lost. */
  score = 0;
  /** The custom level that is played, 1 to 12; 0 in a regular one. */
  specialLevel = 0;
  /** Whether the current level was taken as a trial. */
  isTrail = false;
  /** Whether the player has won an outfit that he has not yet seen in the shop. */
  hasNewOutfit = false;
  /** Whether a finger is on the play area. */
  isMouseDown = false;

  private record?: SavedRecord;

  static getIns(): GameManager {
    GameManager.instance ??= new GameManager();
    return GameManager.instance;
  }

  /** The saved record: change it in place, then call `setStorage`. */
  get gameInfo(): SavedRecord {
    this.record ??= loadRecord();
    return this.record;
  }

  /** Makes the first unfinished level the current one. Returns its row in the level table. */
  getLevel(): number {
    const { completeness } = this.gameInfo;
    const unfinished = completeness.findIndex((score) => !score);
    this.realLevel = unfinished < 0 ? completeness.length : unfinished;
    this.level = this.realLevel % this.maxLevel;
    console.log('getLevelgetLevel', this.level);
    return this.level;
  }

  setStorage(): void {
    saveRecord(this.gameInfo);
  }

  /** Clears the saved record in the storage; `gameInfo` stays as it is. */
  clearStorage(): void {
    clearRecord();
  }
}
