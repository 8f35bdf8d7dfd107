import { storage } from '#engine';
import { roundedText, StringEx } from './stringEx';
import { WKDictionary } from './wkDictionary';

/**
 * The saved record in the phone's storage: one key for each field. Changes are stored by `Save`, those of the sign-in at once;
 * what can't be read counts as its default.
 */
export class SavedRecord {
  coinCount = 0;
  rebornCardCount = 0;
  /** The number of races won. */
  campionCount = 0;
  /** The player's cups, which decide his rank. */
  cupCount = 0;
  /** Unused: it is only stored, beside the cups. */
  maxCupCount = 0;
  /** The skin that the player wears. */
  currentSkinId = 1;
  /** The weekday on which the last race was opened; NaN before the first. */
  lastOpenTime = Number.NaN;
  musicOn = true;
  soundOn = true;
  shakeOn = true;

  protected _unlockedSkinIds = [FIRST_SKIN];
  protected _saveFastTime = new WKDictionary<number, number>();
  protected _trySkinCount = new WKDictionary<number, number>();
  protected _unlockProgress = new WKDictionary<number, number>();

  protected read(): void {
    this.coinCount = readCount('coinCount', 0);
    this.rebornCardCount = readCount('rebornCardCount', 0);
    this.campionCount = readCount('campionCount', 0);
    this.cupCount = readCount('cupCount', this.campionCount);
    this.maxCupCount = readCount('maxCupCount', this.cupCount);
    this._saveFastTime = readEntries('_saveFastTime', Number.parseFloat);
    const ownedIds = storage.get('_unlockedSkinIds');
    this._unlockedSkinIds = ownedIds ? StringEx.SplitToIntArray(ownedIds, ',') : [FIRST_SKIN];
    this._trySkinCount = readEntries('_trySkinCount', wholeNumber);
    this._unlockProgress = readEntries('_unlockProgress', wholeNumber);
    this.currentSkinId = readCount('_currentSkinId', this._unlockedSkinIds[0]);
    this.lastOpenTime = readCount('lastOpenTime', Number.NaN);
    this.musicOn = readFlag('musicOn');
    this.soundOn = readFlag('soundOn');
    this.shakeOn = readFlag('shakeOn');
  }

  Save(): void {
    const texts: Record<string, string> = {
      coinCount: roundedText(this.coinCount),
      rebornCardCount: roundedText(this.rebornCardCount),
      campionCount: roundedText(this.campionCount),
      lastOpenTime: String(this.lastOpenTime),
      musicOn: flagText(this.musicOn),
      soundOn: flagText(this.soundOn),
      shakeOn: flagText(this.shakeOn),
      cupCount: roundedText(this.cupCount),
      maxCupCount: roundedText(this.maxCupCount),
      _currentSkinId: roundedText(this.currentSkinId),
      _saveFastTime: entriesText(this._saveFastTime),
      _unlockedSkinIds: StringEx.IntArrToStr(this._unlockedSkinIds),
      _trySkinCount: entriesText(this._trySkinCount),
      _unlockProgress: entriesText(this._unlockProgress),
    };
    for (const key in texts) storage.set(key, texts[key]);
  }

  /** Whether the gift of the current sign-in day has been claimed. */
  get isGetSignReward(): boolean {
    return Number(storage.get('isGetSignReward_key')) > 0;
  }
  set isGetSignReward(isClaimed: boolean) {
    storage.set('isGetSignReward_key', flagText(isClaimed));
  }

  /** The current day of the sign-in: 1 is the first, 0 means that none has begun. */
  get curSignDay(): number {
    return Number(storage.get('curDayLoginTimes_key')) || 0;
  }
  set curSignDay(day: number) {
    storage.set('curDayLoginTimes_key', String(day));
  }

  /** The date on which the sign-in was last opened: the month from 0, "$", and the day. */
  get lastSignLoginDate(): string | null {
    return storage.get('lastLogin_key');
  }
  set lastSignLoginDate(date: string | null) {
    storage.set('lastLogin_key', date ?? '');
  }

  saveOpenSignEd(value: unknown): void {
    storage.set('isOpenSignEdKey', String(value));
  }
}

function wholeNumber(text: string): number {
  return Number.parseInt(text, 10);
}

function readCount(key: string, otherwise: number): number {
  const count = wholeNumber(storage.get(key) ?? '');
  return count >= 0 ? count : otherwise;
}

function readFlag(key: string): boolean {
  const number = Number.parseFloat(storage.get(key) ?? '');
  return Number.isNaN(number) || number === 1;
}

function flagText(isOn: boolean): string {
  return isOn ? '1' : '0';
}

/** Reads a map that is stored as "key,value" entries joined by "|". Of equal keys the first counts. */
function readEntries(key: string, read: (text: string) => number): WKDictionary<number, number> {
  const entries = new WKDictionary<number, number>();
  for (const entry of storage.get(key)?.split('|') ?? []) {
    const [id, value = ''] = entry.split(',');
    if (entry) entries.Add(wholeNumber(id), read(value));
  }
  return entries;
}

function entriesText({ keys, values }: WKDictionary<number, number>): string {
  return keys.map((key, i) => `${key},${values[i]}`).join('|');
}

/** The skin that every player has. */
export const FIRST_SKIN = 1;
