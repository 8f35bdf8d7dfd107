import { page } from '../../core/page';
import { isRecord } from '../../core/values';
import type { CloudStorage, ShareContent } from '../runtimes/common';
import type { Guarded } from './calls';

/** A score as a host's rankings read it: under the host's own member, beside the members of the game's `extend`. */
type RankingValue = Record<string, unknown>;

export function storeRanking(
  runtime: Guarded<CloudStorage>,
  member: 'ttgame' | 'qqgame' | 'wxgame',
  { key, score, extend }: { key: string; score: number; extend?: object },
): void {
  const value: RankingValue = { [member]: { score, update_time: Date.now() }, ...(isRecord(extend) && extend) };
  runtime.setUserCloudStorage?.({ KVDataList: [{ key, value: JSON.stringify(value) }] });
}

/** The content that the player shares from the host's own menu. The facade sets these globals after the adapter's `init`. */
export function menuShareContent(): ShareContent {
  return { title: page.Tamber_qqShareTitle ?? '', imageUrl: page.Tamber_qqShareImageUrl ?? '' };
}
