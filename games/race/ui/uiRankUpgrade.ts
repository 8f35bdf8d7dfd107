import { GlobalUnit } from '../framework/globalUnit';
import type { RankRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { ui_rank_upgradeLayout } from '../layouts';
import { UIRankIconCmp } from './uiRankIconCmp';
import { UNLOCKS, unlockOf } from './unlocks';

/** Shows a new rank, and gives what it unlocks. */
export class UI_RankUpgrade extends WKUI<ui_rank_upgradeLayout> {
  override sortOrder = 2;
  declare openData: { rankInfo: RankRow };

  onAwake(): void {
    this.owner.btn_close.on('click', this, this.HideUI);
  }

  onEnable(): void {
    const { rankInfo } = this.openData;
    VessikSdk.showSpot();
    this.owner.img_rank.getScript(UIRankIconCmp)?.UpdateImgs(rankInfo);
    this.owner.text_hint.text = hintOf(rankInfo);
    this.owner.img_gift.picture = unlockOf(rankInfo)?.picture ?? null;
    this.owner.gift.visible = rankInfo.unlock_type.length > 0;
    this.owner.aniOpen.play();
    this.unlock(rankInfo);
  }

  private unlock(rank: RankRow): void {
    const { dataManager, uiRoot } = GlobalUnit;
    dataManager.UnlockRankSkins(rank);
    for (const [i, kind] of rank.unlock_type.entries()) {
      if (kind === UNLOCKS.map) dataManager.MarkMapNew(rank.unlock_value[i]);
    }
    uiRoot.ui_main.map_tip.visible = dataManager.HasMapNew(); // the lobby was there before this screen had loaded
    dataManager.Save();
  }
}

function hintOf({ id, unlock_str }: RankRow): string {
  if (id <= 6) return unlock_str;
  return id <= 15 ? '恭喜你解锁了新段位!' : '更多内容：敬请期待!';
}
