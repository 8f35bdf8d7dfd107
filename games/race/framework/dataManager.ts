import { ERankUnlock } from './enums';
import { MathEx } from './mathEx';
import { FIRST_SKIN, SavedRecord } from './savedRecord';
import { CharactorConfig, type CharactorRow, RankConfig, type RankRow } from './tables';

/** The player: his saved record, and what it means for ranks, skins and maps. */
export class DataManager extends SavedRecord {
  /** The coins of the running race; never stored. */
  matchCoin = 0;
  /** The player's own name, if a host has given one. */
  userName: string | null = null;
  /** The player's own picture, if a host has given one. */
  userIcon: string | null = null;

  /** Maps that were unlocked since the map list was last left. */
  private _mapIds: number[] | null = null;

  /** Reads the saved record. The tables must have been loaded. */
  Init(): void {
    this.matchCoin = 0;
    this.read();
    this.wear(this.currentSkinId);
    this.grantRankSkins();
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

/** The best time on a map that was never finished. */
export const NEVER_FINISHED_SECONDS = 500;
