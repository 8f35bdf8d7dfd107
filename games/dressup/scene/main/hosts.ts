import { clock } from '#engine';
import { DataModule } from '../../ads/dataModule';
import { gSdk } from '../../ads/gSdk';
import { SceneManager } from '../../core/sceneManager';
import { screens } from '../../core/screens';
import { SoundManager } from '../../core/soundManager';
import { TipManager } from '../../core/tipManager';
import { UIManager } from '../../core/uiManager';
import type { MainLayout } from '../../layouts';
import { openResultOnWX } from '../afterLevel';

/** The behaviour of the main scene on hosts other than the hall. */
export const mainHosts = {
  /** Restarts the music on vivo, which may not play it at first. */
  built(main: object): void {
    if (!gSdk.isVV) return;
    SoundManager.getIns().stopGameMusic();
    clock.once(MUSIC_RESTART_MS, { main }, () => SoundManager.getIns().playGameMusic());
  },

  levelSetUp({ btnGift }: MainLayout): void {
    if (gSdk.isTT || gSdk.isWX) gSdk.sdk.showBanner();
    btnGift.visible = gSdk.isTT;
  },

  levelStarted(): void {
    if (gSdk.isTT) {
      gSdk.sdk.hideBanner();
      gSdk.sdk.startRecord();
    }
    if (gSdk.isOP) gSdk.sdk.reportMonitor('beign_click_btn');
  },

  /** Runs when a custom level begins. Unlike `levelStarted`, it records and reports nothing. */
  levelSkipped(): void {
    if (gSdk.isTT) gSdk.sdk.hideBanner();
  },

  levelLeft(): void {
    if (gSdk.isTT) gSdk.sdk.stopRecording();
  },

  /** Opens what follows a level on WeChat, where there is no photo. Returns whether it did. */
  openAfterLevel(isMysteryDue: boolean): boolean {
    if (!gSdk.isWX) return false;
    if (isMysteryDue) screens.open(UIManager.MYSTERY, false);
    else openResultOnWX();
    return true;
  },

  /** Opens the host's own advertisement, if it has one. */
  openNativeAd(): void {
    if (gSdk.sdk.getNativeData())
      screens.open('commonUI/NativeAdDialog.scene', false, { closeCallbackHandler: null, iswin: true });
  },

  openMoreGames(screen: MainLayout): void {
    const showFailure = (code: number) => {
      if (code === 1) TipManager.Ins.showMsgTip('打开更多游戏失败', screen);
    };
    if (gSdk.isTT) gSdk.sdk.showMoreGamesModal(DataModule.Ins.getGameList(false), null, null, null, showFailure);
    else if (gSdk.isQQ) gSdk.sdk.showAppBoxAd();
    else if (gSdk.isWX) SceneManager.inst.openScene(UIManager.FLOATAD, false, null);
    else screens.open(UIManager.MOREGAME, false);
  },

  addToDesktop(screen: MainLayout): void {
    const toast = (text: string) => () => TipManager.Ins.showMsgTip(text, screen);
    if (gSdk.isOP || gSdk.isVV) gSdk.sdk.installShortcut(toast('桌面图标添加成功'), toast('桌面图标添加失败'));
  },
};

const MUSIC_RESTART_MS = 2000;
