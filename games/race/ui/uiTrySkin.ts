/*
 * Offers a skin for the coming race and always hands on to a next step. A video leads straight
 * into the match with that skin, while declining opens the card offer, which starts the match
 * itself when it closes. `isSingle` is passed along unchanged on both ways.
 */
import { GlobalUnit } from '../framework/globalUnit';
import type { CharactorRow } from '../framework/tables';
import type { ui_skin_tryLayout } from '../layouts';
import { VideoOffer } from './videoOffer';

/** The skin trial: lends a locked skin for one race, for a video. A player who declines is offered a revive card. */
export class UI_TrySkin extends VideoOffer<ui_skin_tryLayout> {
  override sortOrder = 2;
  declare openData: { isSingle: boolean; trySkin: CharactorRow };

  override onAwake(): void {
    super.onAwake();
    this.owner.btn_try.on('click', this, this.watchVideo);
    // A tap on the background counts as declining, too.
    this.owner.img_bg.on('click', this, this.decline);
  }

  override onEnable(): void {
    super.onEnable();
    this.showSkin(this.openData.trySkin);
  }

  private showSkin({ id, name, intro_str1, icon_path, try_count }: CharactorRow): void {
    const { text_name, text_intro, img_icon, text_hint_bg, text_hint_count } = this.owner;
    text_name.text = name;
    text_intro.text = intro_str1;
    img_icon.picture = `roleicon/${icon_path}`;
    // A `try_count` of 3 with 1 trial counted shows 2; with a `try_count` of 0 the number and its
    // background stay hidden.
    text_hint_count.text = try_count - GlobalUnit.dataManager.GetTryCount(id);
    text_hint_bg.visible = text_hint_count.visible = try_count > 0;
  }

  protected watchVideo(): void {
    const { isSingle, trySkin } = this.openData;
    this.claim.watchVideo(() => {
      this.HideUI();
      GlobalUnit.gameManager.StartMatch(isSingle, trySkin);
    });
  }

  /**
   * Uses the same claim as the video, so that one opening doesn't lead to both a trial and the
   * card offer.
   */
  protected decline(): void {
    this.claim.take(() => {
      this.HideUI();
      GlobalUnit.ShowUI('ui_prefabs/ui_try_reborn.prefab', { isSingle: this.openData.isSingle, isStart: true });
    });
  }
}
