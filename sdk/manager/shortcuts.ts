import type { Box } from '#engine';
import { PlatformFlags } from '../core/definitions';
import { SdkManager } from '../core/sdkManager';
import { createWidget } from '../core/widgets';
import { nodeOf, type Place } from './moreGames';

/** Icons on the phone's home screen that lead to the game, and the host's list of favourites. */
export const shortcuts = {
  /** Fills a node of the game with a hint to add the game to the home screen, or hides it where that can't be done. */
  async fastAddShortcutBtn(container: Box): Promise<void> {
    if (SdkManager.isPlatform(HOSTS_WITH_SHORTCUTS)) {
      await SdkManager.addInstallShortcut({ node: container });
      console.log('numChildren', container.children.length);
      if (container.children.length) return;
    }
    container.visible = false;
  },

  async addInstallShortcut(place?: Place): Promise<boolean> {
    const parent = nodeOf(place);
    if (!parent || ((await SdkManager.hasShortcutInstalled()) && !SdkManager.isTestMode)) return false;
    const hint = await createWidget('sdkPref/sdk/Shortcut.json');
    if (!hint) return false;
    parent.add(hint.set({ x: 0, y: 0 }));
    hint.on('click', hint, async () => {
      if (await SdkManager.installShortcut(true)) hint.destroy();
      else SdkManager.showToastDefault('---添加失败,请稍后再试---');
    });
    return true;
  },

  async hasShortcutInstalled(): Promise<boolean> {
    if (SdkManager.canShowShortcut) return SdkManager.sdk.hasShortcutInstalled();
    SdkManager.logInfo('能否显示添加桌面canShowShortcut: ', SdkManager.canShowShortcut);
    return true;
  },

  /** Asks the host for a shortcut; unless forced, only now and then. Returns whether there is one afterwards. */
  async installShortcut(force = false): Promise<boolean> {
    if (!force && !SdkManager._canAutoShortcut) {
      SdkManager.logInfo('桌面图标为到间隔时间');
      return false;
    }
    if (!force) pauseShortcuts();
    await SdkManager.sdk.installShortcut();
    return SdkManager.sdk.hasShortcutInstalled();
  },

  async installCommonUse(_force = false): Promise<boolean> {
    await SdkManager.sdk.installCommonUse();
    return SdkManager.sdk.hasCommonUseInstalled();
  },
};

const { web, tt, oppo, vivo, huawei, kuaishou } = PlatformFlags;
const HOSTS_WITH_SHORTCUTS = web | tt | oppo | vivo | huawei | kuaishou;

function pauseShortcuts(): void {
  SdkManager._canAutoShortcut = false;
  SdkManager.logInfo('桌面图标延迟', SdkManager.shortcutSpace);
  setTimeout(() => {
    SdkManager.logInfo('桌面图标可用');
    SdkManager._canAutoShortcut = true;
  }, SdkManager.shortcutSpace * 1000);
}
