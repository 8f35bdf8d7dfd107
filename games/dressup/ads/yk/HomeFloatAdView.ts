import { Box, clock, List, onStageResize, stage, tweens } from '#engine';
import { SceneManager } from '../../core/sceneManager';
import { Screen } from '../../core/screen';
import { UIManager } from '../../core/uiManager';
import { ADConfig } from '../adConfig';
import { gSdk } from '../gSdk';
import { AdList } from './AdList';

/** Nine promoted games over the home screen. */
export class HomeFloatAdView extends Screen<Box> {
  private adList?: AdList;
  private closeBtn!: Box;
  private middleUI!: Box;

  onAwake(): void {
    const { owner } = this;
    this.middleUI = owner.getChild('middleUI', Box);
    const list = owner.find('topUI/adList', List) ?? owner.getChild('middleUI/adList', List);
    this.closeBtn =
      owner.find('topUI/closeBtn', Box) ?? owner.find('middleUI/closeBtn', Box) ?? owner.getChild('closeBtn', Box);
    this.adList = list.addScript(AdList);
    this.closeBtn.on('click', this, this.closeView);
  }

  /** Places the close button. If the banner comes late, the button starts at the banner's position and moves up later. */
  onEnable(): void {
    onStageResize(this.owner, () => {
      this.closeBtn.y = this.restingY;
    });
    if (!ADConfig.yk_switch || !ADConfig.yk_banner_vertical_enable) return;
    gSdk.sdk.hideBanneryk(ADConfig.yk_banner_show_number);
    this.closeBtn.y = stage.height - BUTTON_BOTTOM_UNITS;
    clock.once(ADConfig.yk_banner_banner_time, this, () => gSdk.sdk.showBanner());
    const delay = ADConfig.yk_banner_text_time;
    tweens.to(this.closeBtn, { y: this.restingY }, ADConfig.yk_banner_move_time, { delay });
  }

  onStart(): void {
    this.adList?.requestAdData('endPage', false, AdList.SCROLL_NONE, null, 9, false, false);
  }

  onDestroy(): void {
    this.closeBtn.offAll(this);
  }

  /** The y at which the close button comes to rest, below the panel. */
  private get restingY(): number {
    const { y, pivotY, height } = this.middleUI;
    return y - pivotY + height + BUTTON_GAP_UNITS + this.closeBtn.pivotY;
  }

  private closeView(): void {
    SceneManager.inst.closeScene(UIManager.FLOATAD);
  }
}

const BUTTON_BOTTOM_UNITS = 100;
const BUTTON_GAP_UNITS = 40;
