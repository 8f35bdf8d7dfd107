/*
 * Presents a rank passed in by the opener and grants its unlocks. Everything happens in onEnable:
 * it draws the badge, hint and gift, starts the opening animation and then records the unlocks
 * with the data manager. The button only closes the screen, so the grant doesn't depend on how the
 * player leaves it.
 */
import { ERankUnlock } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import type { RankRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { ui_rank_upgradeLayout } from '../layouts';
import { UIRankIconCmp } from './uiRankIconCmp';
import { unlockOf } from './unlocks';

/** The rank-up: shows the new rank, and gives what it unlocks. */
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
    this.showGift(rankInfo);
    this.owner.aniOpen.play();
    this.unlock(rankInfo);
  }

  /** Shows what the rank gives, with the badge beside it. */
  private showGift(rank: RankRow): void {
    const { owner } = this;
    const picture = unlockOf(rank)?.picture ?? null;
    // Only the first unlock decides the presentation, though unlock() grants all of them.
    const isSkin = rank.unlock_type[0] === ERankUnlock.Skin;
    owner.img_gift.picture = owner.img_skin.picture = picture;
    owner.gift.visible = picture !== null && !isSkin;
    owner.new_skin.visible = isSkin;
    owner.text_hint.y = owner.gift.visible ? HINT_BELOW_MAP_Y_UNITS : HINT_Y_UNITS;
    // The badge makes way for a skin as well as for a map, while the hint moves down only for a
    // gift that isn't a skin.
    owner.img_rank.set(picture ? BADGE_POSITION_AT_GIFT : BADGE_POSITION);
  }

  private unlock(rank: RankRow): void {
    const { dataManager, uiRoot } = GlobalUnit;
    // The two lists run in parallel: the value at index i belongs to the kind at index i. Other
    // kinds are passed over.
    for (const [i, kind] of rank.unlock_type.entries()) {
      if (kind === ERankUnlock.Skin) dataManager.UnlockSkin(rank.unlock_value[i]);
      if (kind === ERankUnlock.Map) dataManager.MarkMapNew(rank.unlock_value[i]);
    }
    uiRoot.ui_main.map_tip.visible = dataManager.HasMapNew(); // the home screen was shown before this one had loaded
  }
}

function hintOf({ id, unlock_str }: RankRow): string {
  // Ids up to 6 show the text from their own row, 7 to 15 a general congratulation, and 16 upwards
  // a promise of more content.
  if (id <= 6) return unlock_str;
  return id <= 15 ? '恭喜你解锁了新段位!' : '更多内容：敬请期待!';
}

/** The position of the badge when the rank gives nothing. */
const BADGE_POSITION = { centerX: 0, y: 420 };
const BADGE_POSITION_AT_GIFT = { centerX: -210, y: 300 };
const HINT_Y_UNITS = 680;
const HINT_BELOW_MAP_Y_UNITS = 790;
