import { answers } from '#sdk';
import type { TpSystemBase } from '../../platform';
import { listedScenes } from '../common';
import type { ShortcutData } from './data';
import { host } from './runtime';
import { ShortcutInstalledBtn } from './views';

/** The functions of a quick game beside ads, as OPPO has them. */
export class _System implements TpSystemBase {
  private isRewarded = false;

  constructor(private readonly shortcutInstalle: ShortcutData) {}

  checkShowWhenOpenScene(sceneName: string): void {
    this.checkShowInstallShortcutBtn(sceneName);
  }

  checkShowInstallShortcutBtn(sceneName: string): void {
    const offer = this.shortcutInstalle;
    if (!offer.isShow || sceneName !== offer.sceneName) return;
    this.hasShortcutInstalled((isInstalled) => {
      const [scene] = listedScenes([sceneName]);
      if (isInstalled !== false || !scene || scene.find('ShortcutInstalledBtn')) return;
      scene.add(new ShortcutInstalledBtn(this, offer.btnStyle));
    });
  }

  hasShortcutInstalled(cb: (isInstalled: boolean) => void): void {
    const fail = (error: unknown) => console.log('检测图标是否存在失败:', JSON.stringify(error));
    host.qg.hasShortcutInstalled(answers({ success: cb, fail }));
  }

  /**
   * Offers to put the game on the phone's desktop. The reward comes once, also if the player taps again before the host
   * has answered.
   */
  installShortcut(cb?: () => void): void {
    const success = () => {
      if (!this.isRewarded) this.shortcutInstalle.rewardCb?.();
      this.isRewarded = true;
      cb?.();
    };
    const fail = (error: unknown) => console.log('添加桌面图标失败:', JSON.stringify(error));
    host.qg.installShortcut(answers({ success, fail }));
  }

  vibrateShort(): void {
    host.qg.vibrateShort(answers());
  }

  vibrateLong(): void {
    host.qg.vibrateLong(answers());
  }

  showToast(title: string, duration?: number, icon?: string): void {
    host.qg.showToast({ title, icon, duration });
  }
}
