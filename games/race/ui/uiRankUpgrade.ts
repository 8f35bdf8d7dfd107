import { files, needed } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile } from '../framework/resdefine';
import { CharactorConfig, type CharactorRow, type RankRow } from '../framework/tables';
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
    this.showGift(rankInfo);
    this.owner.aniOpen.play();
    this.unlock(rankInfo);
  }

  /** What the rank gives is seen large, with the badge at its shoulder. A skin that he never had the player wears from now on. */
  private showGift(rank: RankRow): void {
    const { owner } = this;
    const skin = skinOf(rank);
    const picture = unlockOf(rank)?.picture ?? null;
    owner.img_gift.picture = owner.img_skin.picture = picture;
    owner.gift.visible = picture !== null && !skin;
    owner.new_skin.visible = skin !== undefined;
    owner.text_worn.visible = skin !== undefined && skin.id === GlobalUnit.dataManager.newRankSkin;
    owner.text_hint.y = picture && !skin ? HINT_BELOW_MAP : HINT;
    owner.img_rank.set(picture ? BADGE_AT_GIFT : BADGE);
    if (skin && owner.text_worn.visible) void this.wear(skin);
  }

  private async wear(skin: CharactorRow): Promise<void> {
    const { dataManager, gameManager, uiRoot } = GlobalUnit;
    await needed(() => files.load(modelFile(skin.model_path)));
    if (!uiRoot.ui_main.visible) return; // the next race is on
    dataManager.newRankSkin = 0;
    dataManager.currentSkinId = skin.id;
    dataManager.Save();
    gameManager.UpdateMainPlayer(skin);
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

function skinOf({ unlock_type, unlock_value }: RankRow): CharactorRow | undefined {
  return unlock_type[0] === UNLOCKS.skin ? CharactorConfig.data[unlock_value[0]] : undefined;
}

function hintOf({ id, unlock_str }: RankRow): string {
  if (id <= 6) return unlock_str;
  return id <= 15 ? '恭喜你解锁了新段位!' : '更多内容：敬请期待!';
}

/** Where the badge is: in the middle, or at the gift's shoulder. */
const BADGE = { centerX: 0, y: 420 };
const BADGE_AT_GIFT = { centerX: -210, y: 300 };
const HINT = 680;
const HINT_BELOW_MAP = 790;
