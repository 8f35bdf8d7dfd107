/*
 * Adapts OPPO's ads and system functions to vivo and adds interstitials that follow a closed
 * scene. While one is out, its record's `isShow` is set and the banner and native ad are hidden;
 * when it ends, they are checked again. `type` is read during construction, so the host must have
 * been detected before `Init`.
 */
import { adapters, EmType, type } from '../platform';
import * as VynOPPO from './oppo';
import type { ADData, ShortcutData } from './quickGame/data';
import { listen, stopListening } from './quickGame/handlers';
import { host, type Unit } from './quickGame/runtime';

export let AD: _AD | undefined;
export let System: _System | undefined;

/** Sets up the adapter of vivo. Does nothing at another host. */
export class Init {
  constructor(data: ADData, shortcutInstalle: ShortcutData) {
    if (type !== EmType.VIVO) return;
    AD = new _AD(data);
    System = new _System(shortcutInstalle);
    adapters[type] = { AD, System };
  }
}

/** The ads of vivo: those of OPPO, with interstitials and without the portal. */
export class _AD extends VynOPPO._AD {
  override checkShowWhenOpenScene(_sceneName?: string): void {
    this.checkShowBannerAndNativeInScene();
  }

  override checkShowInsertAfterCloseScene(sceneName: string): void {
    if (this.isDelayed) return;
    console.log('插屏广告检测展示', sceneName);
    if (this.data.insert.showCloseScenes?.includes(sceneName)) this.showInsert();
  }

  protected override unitOf({ posId }: Unit): Unit {
    // Leaves out the other fields of the record, such as `isShow` and `instance`, which are this
    // adapter's own state.
    return { posId };
  }

  private showInsert(): void {
    const { insert } = this.data;
    insert.isShow = true;
    this.hideBannerAndNative();
    const ad = host.qg.createInterstitialAd(this.unitOf(insert));
    insert.instance = ad;
    let isOver = false;
    // Close, error and a refused show all end here, so that the other ads come back whichever way
    // the interstitial goes.
    const end = () => {
      isOver = true;
      insert.isShow = false;
      this.checkShowBannerAndNativeInScene();
    };
    // Listeners of an earlier showing must go first, or an ad object that is handed out again
    // would run their `end` too.
    stopListening(ad);
    listen(ad, 'Error', (error) => {
      console.log('插屏广告加载失败', error);
      end();
    });
    listen(ad, 'Close', end);
    ad.show().then(
      () => {
        if (!isOver) insert.isShow = true; // after its close, this would keep all other ads away for good
        console.log('插屏广告展示成功');
      },
      (error) => {
        console.log('插屏广告展示失败', JSON.stringify(error));
        end();
      },
    );
  }
}

export class _System extends VynOPPO._System {
  override showToast(message: string, duration?: number): void {
    host.qg.showToast({ message, duration });
  }
}
