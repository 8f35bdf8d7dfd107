import { Claim, FastDelayDisplay } from '#sdk';
import { GlobalUnit } from '../framework/globalUnit';
import type { CharactorRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { ui_skin_tryLayout } from '../layouts';
import { OfferButtons } from './offerButtons';

/** Before a race: a locked skin for this race, for a video. Who declines is offered a revive card. */
export class UI_TrySkin extends WKUI<ui_skin_tryLayout> {
  override sortOrder = 2;
  declare openData: { isSingle: boolean; trySkin: CharactorRow };
  private buttons!: OfferButtons;
  private claim = new Claim();

  onAwake(): void {
    const { btn_try, btn_lingqu, btn_close, btn_nothank, img_bg } = this.owner;
    this.buttons = new OfferButtons(this.owner);
    for (const button of [btn_try, btn_lingqu]) button.on('click', this, this.watchVideo);
    for (const button of [btn_close, btn_nothank, img_bg]) button.on('click', this, this.decline);
  }

  onEnable(): void {
    VessikSdk.showSpot();
    new FastDelayDisplay(this.owner.btn_close);
    this.buttons.show();
    this.claim = new Claim();
    this.showSkin(this.openData.trySkin);
    this.owner.aniOpen.play();
  }

  private showSkin({ id, name, intro_str1, icon_path, try_count }: CharactorRow): void {
    const { text_name, text_intro, img_icon, text_hint_bg, text_hint_count } = this.owner;
    text_name.text = name;
    text_intro.text = intro_str1;
    img_icon.picture = `roleicon/${icon_path}`;
    text_hint_count.text = try_count - GlobalUnit.dataManager.GetTryCount(id);
    text_hint_bg.visible = text_hint_count.visible = try_count > 0;
  }

  private watchVideo(): void {
    const { isSingle, trySkin } = this.openData;
    this.claim.watchVideo(() => {
      this.HideUI();
      GlobalUnit.gameManager.StartMatch(isSingle, trySkin);
    });
  }

  private decline(): void {
    this.claim.take(() => {
      this.HideUI();
      GlobalUnit.ShowUI('ui_prefabs/ui_try_reborn.prefab', { isSingle: this.openData.isSingle, isStart: true });
    });
  }
}
