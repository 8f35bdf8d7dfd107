import { Box, Label, Picture } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import { UIRankIconCmp } from './uiRankIconCmp';

/** The player's rank, and how far it is to the next. */
export class UIRankProgressCmp extends WKUI {
  UpdateInfo(): void {
    const { cupCount, currentRankInfo } = GlobalUnit.dataManager;
    const next = RankConfig.data[currentRankInfo.id + 1];
    this.label('text_rank').text = `你的段位:${currentRankInfo.rank_name}${currentRankInfo.rank_count_name}`;
    this.label('text_progress').text = next ? `${Math.round(cupCount)}/${next.cup_count}` : '已满';
    this.owner.getChild('img_rank', Picture).getScript(UIRankIconCmp)?.UpdateImgs(currentRankInfo);
    const { notice_icon } = currentRankInfo; // what the next rank brings, at the end of the bar
    this.owner.getChild('img_next', Picture).set({ visible: notice_icon !== '', picture: notice_icon || null });
    this.fill(GlobalUnit.dataManager.GetRankProgress(cupCount));
  }

  /** Only the part of the bar under its mask is drawn. */
  private fill(progress: number): void {
    const bar = this.owner.getChild('progress_front', Picture);
    bar.mask ??= new Box();
    bar.mask.set({ width: Math.max(0, bar.width * progress), height: bar.height });
  }

  private label(name: string): Label {
    return this.owner.getChild(name, Label);
  }
}
