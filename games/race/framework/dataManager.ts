import { storage } from '#engine';
import { ERankUnlock } from './enums';
import { MathEx } from './mathEx';
import { roundedText, StringEx } from './stringEx';
import { CharactorConfig, type CharactorRow, RankConfig, type RankRow } from './tables';
import { WKDictionary } from './wkDictionary';

/**
 * The saved record. Changes reach the phone's storage with `Save`, those of the sign-in at once; what can't be read
 * there counts as its default.
 */
export class DataManager {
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

  /** The coins of the running race; never stored. */
  matchCoin = 0;
  /** The player's own name, if a host has given one. */
  userName: string | null = null;
  /** The player's own picture, if a host has given one. */
  userIcon: string | null = null;

  private _unlockedSkinIds = [FIRST_SKIN];
  private _saveFastTime = new WKDictionary<number, number>();
  private _trySkinCount = new WKDictionary<number, number>();
  private _unlockProgress = new WKDictionary<number, number>();
  /** Maps that were unlocked since the map list was last left. */
  private _mapIds: number[] | null = null;

  /** Reads the saved record. The tables must have been loaded. */
  Init(): void {
    this.matchCoin = 0;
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
    this.wear(readCount('_currentSkinId', this._unlockedSkinIds[0]));
    this.lastOpenTime = readCount('lastOpenTime', Number.NaN);
    this.musicOn = readFlag('musicOn');
    this.soundOn = readFlag('soundOn');
    this.shakeOn = readFlag('shakeOn');
    this.grantRankSkins();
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

  get currentRankInfo(): RankRow {
    return this.GetRankInfo(this.cupCount);
  }

  /** The last rank whose cups are reached; the first one takes none. */
  GetRankInfo(cups: number): RankRow {
    const next = RankConfig.dataList.findIndex((rank, i) => i > 0 && cups < rank.cup_count);
    return RankConfig.dataList[(next < 0 ? RankConfig.dataList.length : next) - 1];
  }

  /** The cups as a fraction of those that the next rank takes. */
  GetRankProgress(cups: number): number {
    const next = RankConfig.data[this.GetRankInfo(cups).id + 1];
    return next ? cups / next.cup_count : 1;
  }

  GetRankStr(place: number): string {
    return place + ({ 1: 'st', 2: 'nd', 3: 'rd' }[place] ?? 'th');
  }

  IsSkinUnlocked(id: number): boolean {
    return this._unlockedSkinIds.includes(id);
  }

  UnlockSkin(id: number): void {
    if (this.IsSkinUnlocked(id)) return;
    this._unlockedSkinIds.push(id);
    this._trySkinCount.Remove(id);
  }

  /** Gives the skins that come with a rank. */
  UnlockRankSkins({ unlock_type, unlock_value }: RankRow): void {
    for (const skin of unlock_value.filter((_, i) => unlock_type[i] === ERankUnlock.Skin)) this.UnlockSkin(skin);
  }

  /** Counts a trial race; after enough of them the skin is the player's. */
  AddTryCount(id: number): void {
    const tries = CharactorConfig.data[id]?.try_count ?? -1;
    if (this.IsSkinUnlocked(id) || tries < 0) return;
    const count = this.GetTryCount(id) + 1;
    if (count >= tries) this.UnlockSkin(id);
    else this._trySkinCount.set(id, count);
  }

  GetTryCount(id: number): number {
    return this._trySkinCount.Get(id) || 0;
  }

  /** A random locked skin that may be tried. */
  GetTrySkinConfig(): CharactorRow | null {
    return MathEx.RandomFromArray(
      CharactorConfig.dataList.filter((skin) => skin.can_try && !this.IsSkinUnlocked(skin.id)),
    );
  }

  /** The number of videos watched for a skin. */
  GetUnlockProgress(id: number): number {
    return this._unlockProgress.Get(id) || 0;
  }

  SetUnlockProgress(id: number, count: number): void {
    if (!this.IsSkinUnlocked(id)) this._unlockProgress.set(id, count);
  }

  /** The best time on a map, in seconds. */
  GetFastScore(map: number): number {
    return this._saveFastTime.Get(map) || NEVER_FINISHED_SECONDS;
  }

  SetFastScore(map: number, seconds: number): void {
    this._saveFastTime.set(map, seconds);
  }

  MarkMapNew(map: number): void {
    this._mapIds = [...(this._mapIds ?? []), map];
  }

  MarkMapOld(): void {
    this._mapIds = null;
  }

  HasMapNew(): boolean {
    return this._mapIds !== null;
  }

  IsMapNew(map: number): boolean {
    return this._mapIds?.includes(map) ?? false;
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

  /** Does nothing: there is no server that takes scores. */
  UploadScore(): void {}

  /** Gives the skins of all ranks below the current one. Its own come with its cups. */
  private grantRankSkins(): void {
    for (let id = 1; id < this.currentRankInfo.id; id += 1) this.UnlockRankSkins(RankConfig.data[id]);
  }

  /** Puts on a stored skin. If the game has none with that id, the player gets the first one. */
  private wear(id: number): void {
    this.currentSkinId = CharactorConfig.data[id] ? id : FIRST_SKIN;
    if (id !== this.currentSkinId) this.UnlockSkin(FIRST_SKIN);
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
const FIRST_SKIN = 1;
/** The best time on a map that was never finished. */
export const NEVER_FINISHED_SECONDS = 500;
