import { ERankUnlock } from '../framework/enums';
import { CharactorConfig, type RankRow, RoadConfig } from '../framework/tables';

/** The notice of the results about the next rank; empty above the last rank that has one. */
export function noticeOf({ id, notice_str }: RankRow): string {
  return id > LAST_RANK_WITH_NOTICE ? '' : notice_str;
}

/** The first skin or map that a rank unlocks. */
export interface Unlock {
  name: string;
  picture: string;
}

export function unlockOf({ unlock_type, unlock_value }: RankRow): Unlock | null {
  const [id] = unlock_value;
  const skin = unlock_type[0] === ERankUnlock.Skin && CharactorConfig.data[id];
  if (skin) return { name: skin.name, picture: `roleicon/${skin.icon_path}` };
  const map = unlock_type[0] === ERankUnlock.Map && RoadConfig.dataList.find(({ scene_key }) => scene_key === id);
  return map ? { name: map.scene_name, picture: map.icon_path } : null;
}

const LAST_RANK_WITH_NOTICE = 5;
