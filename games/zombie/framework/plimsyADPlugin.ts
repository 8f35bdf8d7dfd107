import { clock, type Label, type Picture } from '#engine';
import { type AdObject, Claim, isRecord, type NativeEntry, page, type QuickGame } from '#sdk';
import settings from '#settings';
import { netScript } from './netScript';
import { PlimsyPlugin } from './plimsyPlugin';

/** The indices of `plimsyData`. The delays are seconds between the opening of a screen and that of the insert frame. */
export enum Switch {
  /** The interval at which the banner is shown again, in seconds; 0 is never. */
  bannerRefresh = 0,
  /** The chance of a native ad in the insert frame, in percent. */
  nativeChance = 1,
  endDelay = 2,
  pauseDelay = 3,
  selectDelay = 4,
  setingDelay = 5,
  shopDelay = 6,
  /** The chance that a tap on the insert frame's close button counts, in percent; 0 is always. */
  closeChance = 7,
}

/** The game's own ads, on phone makers' quick-game runtimes only. Rewarded videos always go through the SDK. */
export class PlimsyADPlugin extends PlimsyPlugin {
  /** The remote switches. */
  plimsyData: number[] = Array(20).fill(0);
  nativeInsertList: NativeEntry[] = [];

  private banner?: AdObject;
  private native?: AdObject;
  private insert?: AdObject;

  /** The value of a remote switch; 0 if it is missing or negative. */
  valueOf(entry: Switch): number {
    return Math.max(this.plimsyData[entry] || 0, 0);
  }

  override initPlugin(): void {
    const qg = page.qg as QuickGame | undefined;
    if (!qg) return;
    for (const create of [this.createVideo, this.createBanner, this.createNative, this.createInsert]) {
      try {
        create.call(this, qg);
      } catch (error) {
        logError(error); // an older runtime lacks some kinds of ads, not all
      }
    }
    this.afterInit();
    this.showBanner();
    const refresh = this.valueOf(Switch.bannerRefresh);
    if (refresh) clock.every(refresh * 1000, this, () => this.showBanner());
  }

  showBanner(): void {
    this.banner?.show()?.catch(logError);
  }

  showInsert(): void {
    if (!this.insert) return;
    this.insert.show()?.catch(logError);
    load(this.insert);
  }

  /** Fills the insert frame with the oldest native ad. Returns whether there was one. */
  onShowNativeInsert(loader: Picture, adid: Label): boolean {
    if (!this.native) return false;
    load(this.native);
    const ad = this.nativeInsertList.shift();
    if (!ad) return false;
    if (ad.imgUrlList?.length) loader.picture = ad.imgUrlList[0];
    adid.text = ad.adId;
    this.onNativeInsertReportShow(ad.adId);
    return true;
  }

  onNativeInsertReportShow(id: string): void {
    if (!this.native) return;
    this.native.reportAdShow({ adId: id });
    this.nativeInsertList.shift();
    if (!this.nativeInsertList.length) load(this.native);
  }

  onNativeInsertReportClick(id: string): boolean {
    if (!this.native) return false;
    if (!id) return true;
    this.native.reportAdClick({ adId: id });
    load(this.native);
    return true;
  }

  /** Plays a rewarded video. `fun` is called when it has been watched to its end, once for a claim. */
  onPlayVideo(fun?: () => void, claim = new Claim()): void {
    VessikSdk.showVideoAd(() => claim.take(() => fun?.()));
  }

  /** Fetches the remote switches. Values that are not numbers count as 0. */
  getPlimsydata(): void {
    new netScript().get(`${settings.plimsy.queryServer}/Plimsy/query?key=blkifl_ojnm&v=4`, (reply) => {
      if (!isRecord(reply) || reply.code !== 0 || !Array.isArray(reply.data) || !reply.data.length) return;
      this.plimsyData = reply.data.map((value) => (Number.isFinite(value) ? Number(value) : 0));
    });
  }

  private createVideo(qg: QuickGame): void {
    load(qg.createRewardedVideoAd({ adUnitId: settings.plimsy.video }));
  }

  /** Creates the interstitial, which some runtimes don't have. */
  private createInsert(qg: QuickGame): void {
    this.insert = qg.createInterstitialAd?.({ adUnitId: settings.plimsy.insert });
    if (!this.insert) return;
    this.insert.onLoad(() => console.log('insert ad loaded'));
    load(this.insert);
  }

  private createBanner(qg: QuickGame): void {
    this.banner = qg.createBannerAd({ adUnitId: settings.plimsy.banner });
    this.banner.onLoad(() => console.log('banner loaded'));
    this.banner.onError(logError);
  }

  private createNative(qg: QuickGame): void {
    this.native = qg.createNativeAd({ adUnitId: settings.plimsy.native });
    this.native.onLoad((answer) => this.nativeInsertList.push(...(answer?.adList ?? [])));
    this.native.onError(logError);
    load(this.native);
  }
}

/** Loads the next ad. Some runtimes return a promise, some nothing. */
function load(ad: AdObject): void {
  ad.load()?.catch?.(logError);
}

function logError(error: unknown): void {
  console.warn('ad', error);
}
