/*
 * Draws the player's rank display from the cups and rank that the data manager holds at the time
 * of the call. It keeps no copy of them, so UpdateInfo has to be called again after they change.
 * The children are looked up by name on each update.
 */
import { Box, Label, Picture } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import { UIRankIconCmp } from './uiRankIconCmp';
import { type Unlock, unlockOf } from './unlocks';

/** The player's rank, and his progress to the next. */
export class UIRankProgressCmp extends WKUI {
  UpdateInfo(): void {
    const { cupCount, currentRankInfo } = GlobalUnit.dataManager;
    // This relies on each rank's id being its index in the table. After the last rank the result
    // is undefined, which gives the text for a full bar and hides the preview.
    const next = RankConfig.data[currentRankInfo.id + 1];
    this.label('text_rank').text = `你的段位:${currentRankInfo.rank_name}${currentRankInfo.rank_count_name}`;
    this.label('text_progress').text = next ? `${Math.round(cupCount)}/${next.cup_count}` : '已满';
    this.owner.getChild('img_rank', Picture).getScript(UIRankIconCmp)?.UpdateImgs(currentRankInfo);
    this.showNext(next && unlockOf(next));
    this.fill(GlobalUnit.dataManager.GetRankProgress(cupCount));
  }

  /** Shows beside the bar what the next rank unlocks. */
  private showNext(unlock: Unlock | null | undefined): void {
    this.owner.getChild('next', Box).visible = !!unlock;
    if (!unlock) return;
    this.owner.getChild('next/img_next', Picture).picture = unlock.picture;
    this.label('next/text_next').text = unlock.name;
  }

  /** Fills the bar by the width of its mask. */
  private fill(progress: number): void {
    const bar = this.owner.getChild('progress_front', Picture);
    bar.mask ??= new Box();
    // A progress of 0.25 on a bar 200 wide leaves 50 visible; a negative progress is cut to an
    // empty bar.
    bar.mask.set({ width: Math.max(0, bar.width * progress), height: bar.height });
  }

  private label(name: string): Label {
    return this.owner.getChild(name, Label);
  }
}
