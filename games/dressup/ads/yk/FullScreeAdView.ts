import { Box, clock, List } from '#engine';
import { SceneManager } from '../../core/sceneManager';
import { Screen } from '../../core/screen';
import { stage } from '../../core/stage';
import { UIManager } from '../../core/uiManager';
import { FULL_SCREEN_AD_CLOSE } from '../../scene/afterLevel';
import { ADConfig } from '../adConfig';
import { gSdk } from '../gSdk';
import { AdList } from './AdList';
import { FakeExitBtn } from './FakeExitBtn';

/** A whole screen of promoted games, in two lists that scroll by themselves. The game goes on when it has closed. */
export class FullScreeAdView extends Screen<Box> {
  private headAdList?: AdList;
  private mainAdList?: AdList;
  private continueBtn: Box | null = null;
  private fakeExitBtn: Box | null = null;
  private firstClick = false;

  onAwake(): void {
    this.headAdList = this.part('headAdList', List)?.addScript(AdList);
    this.mainAdList = this.part('mainAdList', List)?.addScript(AdList);
    this.continueBtn = this.part('continueBtn', Box);
    this.fakeExitBtn = this.part('fakeExitBtn', Box);
    this.fakeExitBtn?.on('click', this, this.onOpenListAd);
    this.continueBtn?.on('click', this, this.onContinue);
  }

  onEnable(): void {
    const { owner } = this;
    gSdk.sdk.hideBanneryk(ADConfig.yk_banner_show_number);
    owner.set({ left: 0, right: 0, top: 0, bottom: 0 });
    owner.find('topUI', Box)?.set({ top: 0, centerX: 0 });
    owner.find('middleUI', Box)?.set({ centerX: 0, centerY: 0 });
    owner.find('bottomUI', Box)?.set({ bottom: 0, centerX: 0 });
    owner.find('fullUI', Box)?.set({ left: -10, right: -10, top: -10, bottom: -10 });
    this.initFakeExitBtn();
  }

  onStart(): void {
    this.headAdList?.requestAdData('endPage', true, AdList.SCROLL_HORIZONTAL, null);
    clock.once(SECOND_LIST_DELAY_MS, this, () => {
      this.mainAdList?.requestAdData('endPage', true, AdList.SCROLL_VERTICAL, null, null, false, false);
    });
  }

  onDestroy(): void {
    this.fakeExitBtn?.offAll(this);
    this.continueBtn?.offAll(this);
  }

  /** Finds a part of the layout that may be in its top or its middle group. */
  private part<Kind extends Box>(name: string, kind: new () => Kind): Kind | null {
    return this.owner.find(`topUI/${name}`, kind) ?? this.owner.find(`middleUI/${name}`, kind);
  }

  private get url(): string {
    return this.owner.name === 'FullAd_1' ? UIManager.FULLAD1 : UIManager.SCREENAD;
  }

  private initFakeExitBtn(): void {
    const exitBtn = this.owner.getChild('exitBtn', Box);
    exitBtn.visible = true;
    if (!exitBtn.getScript(FakeExitBtn)) exitBtn.addScript(FakeExitBtn);
  }

  /** Goes on with the game. Where the banner may come late, the first tap only shows it for a second. */
  private onContinue(): void {
    const showsBanner = ADConfig.yk_switch && ADConfig.yk_banner_vertical_enable && !this.firstClick;
    if (!showsBanner) {
      this.closeView();
      return;
    }
    this.firstClick = true;
    clock.once(BANNER_DELAY_MS, this, () => gSdk.sdk.showBanner());
    clock.once(BANNER_DELAY_MS + BANNER_MS, this, () => gSdk.sdk.hideBanneryk(ADConfig.yk_banner_show_number));
  }

  private closeView(): void {
    SceneManager.inst.closeScene(this.url);
    stage.emit(FULL_SCREEN_AD_CLOSE);
  }

  private onOpenListAd(): void {
    if (this.url !== UIManager.FULLAD1) SceneManager.inst.openScene(UIManager.FULLAD1, false);
  }
}

const SECOND_LIST_DELAY_MS = 5;
const BANNER_DELAY_MS = 1000;
const BANNER_MS = 1000;
