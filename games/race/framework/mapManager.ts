import { ERankUnlock } from './enums';
import { GlobalUnit } from './globalUnit';
import { RankConfig, RoadConfig, type RoadRow } from './tables';
import { WKDictionary } from './wkDictionary';

/** The maps, and which of them the player's rank has unlocked. */
export class MapManager {
  private _mapConfig = new WKDictionary<number, RoadRow>();
  private _unlockIds: number[] = [];

  /** Reads the maps and what is unlocked. Called again whenever the map list opens, since the rank may have risen. */
  Init(): void {
    this._mapConfig = new WKDictionary();
    for (const map of RoadConfig.dataList) this._mapConfig.Add(map.scene_key, map); // `Add` keeps the first map of each key
    this._unlockIds = [1];
    for (const { id, unlock_type, unlock_value } of RankConfig.dataList) {
      if (id > GlobalUnit.dataManager.currentRankInfo.id) break;
      this._unlockIds.push(...unlock_value.filter((_, i) => unlock_type[i] === ERankUnlock.Map));
    }
  }

  CheckUnlocked(key: number): boolean {
    return this._unlockIds.includes(key);
  }

  GetConfig(key: number): RoadRow | null {
    return this._mapConfig.Get(key);
  }
}
