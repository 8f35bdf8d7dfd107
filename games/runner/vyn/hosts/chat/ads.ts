/*
 * Creates the host's banner, custom, rewarded and interstitial ads and shows or hides them as
 * screens open and close. The records in `ADData` hold the state: each gets its ad object as
 * `instance`, and the banner and custom ads also a `showTrack` of open screens. Opening a screen
 * adds to the track and closing an overlay takes from it, so both have to be reported for the
 * right ad to return. Where the runtime or a unit is missing, there is no `instance`, and the show
 * and hide methods pass over it.
 */
import type { AdObject } from '#sdk';
import type { TpADBase } from '../../platform';
import { forgetOverlay } from '../../scene/showTrack';
import { lastSceneName } from '../../scene/transitions';
import { playMusic } from '../../sound';
import { showTips } from '../../tips';
import { ignore, isVideoTooSoon, NOT_WATCHED, WATCHED } from '../common';
import { type ADData, EmADVideoModel, type InsertData, type OnVideoEnd, type Placed, type VideoData } from './data';
import { host, isInChatApp } from './runtime';

/** The ads of a mini game. */
export class _AD implements TpADBase {
  /**
   * The fields marked `!` are set by the loading methods that the constructor calls, which the
   * type checker can't see.
   */
  video!: VideoData;
  readonly banner: ADData['banner'];
  insert!: InsertData;
  customArr!: Placed<AdObject>[];

  /** The callback for the end of the video that was asked for last. */
  private onVideoClose?: OnVideoEnd;

  /** `share` opens the host's sheet for sharing. */
  constructor(
    data: ADData,
    private readonly share: (watchCompelet?: () => void) => void,
  ) {
    this.lodeVideo(data.video);
    this.banner = data.banner;
    this.lodeBanner();
    this.loadInsert(data.Insert);
    this.lodeCustom(data.customArr);
  }

  /**
   * Call it once per opened screen, since each call adds an entry to the tracks.
   */
  checkShowWhenOpenScene(sceneName: string): void {
    this.showBannerInSceneCheck(sceneName);
    this.showCustomInSceneCheck(sceneName);
  }

  checkShowWhenCloseOverlayScene(sceneName: string): void {
    this.showBannerByCloseOverlayScene(sceneName);
    this.showCustomByCloseOverlayScenes(sceneName);
  }

  checkShowAfterCloseScene(closeSceneName: string): void {
    this.checkShowInsertAfterCloseScene(closeSceneName);
  }

  // The banner

  lodeBanner(show = false): void {
    const { adUnitId, autoUpdateTime, style } = this.banner;
    if (!adUnitId || !host.wx) return;
    // A `top` from the game wins, even 0. Otherwise, a window width of 1000 in the chat app gives
    // 852.
    const top = style?.top ?? (isInChatApp() ? host.wx.getSystemInfoSync().windowWidth - 148 : 0);
    const place = { left: style?.left ?? 0, top, width: style?.width ?? 750 };
    const ad = host.wx.createBannerAd({ adUnitId, adIntervals: autoUpdateTime ?? 30, style: place });
    this.banner.instance = ad;
    ad.onLoad(() => {
      // Only `showBannerNew` asks for this. The banner made at the start stays hidden until a
      // screen wants it.
      if (show) ad.show().catch(ignore);
      console.log(`banner${adUnitId}广告加载成功!`);
    });
    ad.onError((error) => console.log(`banner广告:${adUnitId}加载失败！错误信息:${JSON.stringify(error)}`));
  }

  showBanner(): void {
    this.banner.instance?.show().then(() => console.log('banner 广告显示'), ignore);
  }

  hideBanner(): void {
    this.banner.instance?.hide().then(() => console.log('banner 广告关闭'), ignore);
  }

  /** Replaces the banner by another one, as soon as that has loaded. */
  showBannerNew(): void {
    this.banner.instance?.destroy();
    this.banner.instance = undefined;
    this.lodeBanner(true);
  }

  showBannerInSceneCheck(sceneName: string): void {
    // `enter` runs even if there is no banner object, so the track stays complete.
    if (enter(this.banner, sceneName)) this.showBanner();
    else this.hideBanner();
  }

  showBannerByCloseOverlayScene(sceneName: string): void {
    if (goBack(this.banner, sceneName)) this.showBanner();
    else this.hideBanner();
  }

  // Custom ads

  lodeCustom(customArrData: Placed<AdObject>[]): void {
    this.customArr = customArrData;
    for (const custom of customArrData) {
      const { adUnitId, style: { left, top, width = 100, fixed } = {} } = custom;
      if (adUnitId) custom.instance = host.wx?.createCustomAd({ adUnitId, style: { left, top, width, fixed } });
    }
  }

  showCustomInSceneCheck(sceneName: string): void {
    for (const custom of this.customArr) {
      const ad = custom.instance;
      if (!ad) continue;
      // Showing takes time, and the player may have moved on meanwhile. The name of the last
      // screen is therefore read once the ad is visible, and the ad is hidden again if that screen
      // doesn't want it.
      const hideIfLate = () => custom.showScenes.includes(lastSceneName) || ad.hide().catch(ignore);
      if (enter(custom, sceneName)) showCustom(ad, hideIfLate);
      else hideCustom(ad);
    }
  }

  showCustomByCloseOverlayScenes(sceneName: string): void {
    for (const custom of this.customArr) {
      if (!custom.instance) continue;
      if (goBack(custom, sceneName)) showCustom(custom.instance);
      else hideCustom(custom.instance);
    }
  }

  // The rewarded video

  lodeVideo(videoData: VideoData): void {
    this.video = videoData;
    const { adUnitId } = videoData;
    // The unit alone decides. With a unit but no runtime, the model remains `AD` without an
    // instance, and `showVideo` logs that there is no ad.
    videoData.model = adUnitId ? EmADVideoModel.AD : EmADVideoModel.share;
    const ad = adUnitId && host.wx?.createRewardedVideoAd({ adUnitId });
    if (!ad) return;
    videoData.instance = ad;
    // Removes both listeners, so that only the first outcome is logged and later loads, such as
    // the one in `play`, stay quiet.
    const tellFirst = (note: string) => {
      console.log(`激励视频${adUnitId}${note}`);
      ad.offLoad(loaded);
      ad.offError(failed);
    };
    const loaded = () => tellFirst('广告加载成功!');
    const failed = (error: unknown) => tellFirst(`广告加载失败！错误信息:${JSON.stringify(error)}`);
    ad.onLoad(loaded);
    ad.onError(failed);
  }

  /**
   * `watchCompelet` is for a video watched to the end, `watchClose` for one closed early. Neither
   * runs if the request comes too soon or there is no ad.
   */
  showVideo(watchCompelet?: OnVideoEnd, watchClose?: OnVideoEnd): void {
    const { video } = this;
    if (video.model === EmADVideoModel.share) {
      video.watchguideCompeletCb = watchCompelet;
      this.share(watchCompelet);
      return;
    }
    if (isVideoTooSoon(video.lastShowTime)) return;
    // Noted before the ad is looked up, so a request that finds none also starts the waiting time.
    video.lastShowTime = Date.now();
    if (!video.instance) {
      console.log('广告不存在！');
      return;
    }
    play(video.instance);
    this.awaitEnd(video.instance, watchCompelet, watchClose);
  }

  private awaitEnd(ad: AdObject, watchCompelet?: OnVideoEnd, watchClose?: OnVideoEnd): void {
    if (this.onVideoClose) ad.offClose(this.onVideoClose); // this video doesn't pay for an earlier one that never played
    const onClose: OnVideoEnd = (answer) => {
      // The same ad object serves every video, so a listener that stayed would give its reward
      // again at the next close.
      ad.offClose(onClose);
      this.onVideoClose = undefined;
      // A close without an answer counts as watched; only an answer whose `isEnded` is false or
      // absent goes the other way.
      if (!answer || answer.isEnded) {
        showTips(WATCHED);
        playMusic();
        watchCompelet?.(answer);
      } else {
        watchClose?.(answer);
        playMusic();
        showTips(NOT_WATCHED);
      }
    };
    this.onVideoClose = onClose;
    ad.onClose(onClose);
  }

  // The interstitial

  loadInsert(insertData: InsertData): void {
    this.insert = insertData;
    const { adUnitId } = insertData;
    const ad = adUnitId && host.wx?.createInterstitialAd({ adUnitId });
    if (!ad) return;
    insertData.instance = ad;
    ad.onLoad(() => console.log('插屏广告加载成功', insertData));
    ad.onError((error) => console.error(`插屏广告加载失败:${JSON.stringify(error)}`));
    ad.onClose((answer) => {
      console.log(`插屏广告加载关闭:${JSON.stringify(answer)}`);
      // Looked up at the moment of closing, so the game may set or replace `closeCb` after
      // loading.
      insertData.closeCb?.();
    });
  }

  checkShowInsertAfterCloseScene(closeSceneName: string): void {
    // The interstitial keeps no track: the name of the closed screen alone decides.
    if (!this.insert.showCloseScenes.includes(closeSceneName)) return;
    this.insert.instance?.show().catch((error) => console.error(`插屏广告展示失败！${JSON.stringify(error)}`));
  }
}

/** Records that a screen has opened. Returns whether it wants the ad. */
function enter(ad: Placed<unknown>, sceneName: string): boolean {
  // For example, screen A wants the ad and overlay B doesn't. The track becomes A true, B false,
  // and the ad hides. When B closes, its entry goes, A is last again, and `goBack` returns true.
  const show = ad.showScenes.includes(sceneName);
  ad.showTrack ??= [];
  ad.showTrack.push({ sceneName, show });
  return show;
}

/** Records that an overlay has closed. Returns whether the screen that is now on top wants the ad. */
function goBack({ showTrack = [] }: Placed<unknown>, sceneName: string): boolean {
  // Works on the array in place, so the last entry below is the one that remains. An empty track,
  // or none yet, means no ad.
  forgetOverlay(showTrack, sceneName);
  return showTrack[showTrack.length - 1]?.show ?? false;
}

function showCustom(ad: AdObject, shown?: () => void): void {
  // `ignore` is the second argument of `then`, so it covers a failed `show` but not an error from
  // `shown`.
  ad.show().then(() => {
    shown?.();
    console.log('原生广告展示！');
  }, ignore);
}

function hideCustom(ad: AdObject): void {
  ad.hide().then(() => console.log('原生广告关闭！'), ignore);
}

/** Shows an ad. If that fails, the ad is loaded again and gets a second try. */
function play(ad: AdObject): void {
  ad.show().catch((error) => {
    console.log(`广告播放失败：${JSON.stringify(error)},准备重新加载`);
    // A failed reload ends quietly, while a failed second try tells the player. The close listener
    // from `awaitEnd` stays on the ad meanwhile, so a video that plays at the second try is
    // rewarded too.
    ad.load().then(() => ad.show().catch(() => showTips('暂无广告！!')), ignore);
  });
}
