/*
 * Carries the game's requests for banners, videos and vibration to a native shell, and the outcome
 * of videos back. `init` puts the functions on `page` through which the shell answers, so it has
 * to run before the first video. Requests leave through `SdkNativeUtils`: on iOS as calls of a
 * manager class, on Android as numeric codes or as calls of a utility class, which also takes the
 * reports. An answer ends in `endVideo`, which hands the outcome to the callback held in the
 * shared `SdkNativeUtils.androidPlayVDCallBack`.
 */
import { SdkAD } from './ad';
import { VIDEO_STARTED, VideoAdState } from './definitions';
import { SdkNativeUtils } from './nativeUtils';
import { page } from './page';
import { PlatformBase } from './platformBase';
import { bundle, EVENT_CODES, type LevelAction } from './records';
import type { Bundle, NativeCustomEventRecord, NativeLevelRecord } from './reportFormats';
import { SdkManager } from './sdkManager';

/** The maker's shell for iOS. */
export class IOSPlatform extends PlatformBase {
  override ptName = 'ios';
  override ptType = 3;

  override init(): void {
    page.Tamber_oc_CallByLost = () => {};
    page.Tamber_ios_sound_on = () => console.log(' Tamber----Tamber_ios_sound_on  ');
    page.Tamber_ios_sound_off = () => console.log(' Tamber----Tamber_ios_sound_off  ');
    page.Tamber_oc_Calljs = (type, flag) => {
      SdkManager.logInfo(`=====Tamber_oc_Calljs===================${type}  ${flag}`);
      // The flag may be a number or a text: 1 and '1' count as watched, while 0, '0' and anything
      // that doesn't parse (NaN) count as not watched.
      endVideo(Boolean(Number.parseInt(`${flag}`, 10)));
    };
  }

  override showBanner(): void {
    SdkManager.logInfo('show banner');
    SdkNativeUtils.callStaticMethod('MyManager', 'showBanner');
  }

  override hideBanner(): void {
    SdkManager.logInfo('hide banner');
    SdkNativeUtils.callStaticMethod('MyManager', 'hideBanner');
  }

  override showRewardedVideoAd(): void {
    SdkManager.logInfo('视频广告调用');
    // Set before the shell is called, so that even an immediate answer finds it. There is one
    // slot: a later request replaces the callback of an earlier one.
    SdkNativeUtils.androidPlayVDCallBack = (state) => this.videoResolver(state);
    SdkNativeUtils.callStaticMethod('MyManager', 'showRewarded');
  }

  override vibrateShort(): void {
    SdkNativeUtils.callStaticMethod('MyManager', 'vibrateShort');
  }

  override vibrateLong(): void {
    SdkNativeUtils.callStaticMethod('MyManager', 'vibrateLong');
  }

  /** Does nothing: the system doesn't let apps end themselves. */
  override quitGame(): void {}
}

/** The maker's shell for Android. */
export class AndroidPlatform extends PlatformBase {
  override ptName = 'android';
  override ptType = 2;

  override init(): void {
    // The codes become members of `page` under their own names, so `page.ACTION_AD_WATCH` is 2200.
    // `ACTIONS` is declared below the classes, which works because it is read only when a method
    // runs.
    Object.assign(page, ACTIONS, { Tamber_SmallGamePath2: '', cpp_CallByLost: () => {} });
    SdkNativeUtils.JSLog('init native SDK');
    page.cpp_Calljs = (type, flag) => {
      SdkNativeUtils.JSLog(`=====Tamber_oc_Calljs===================${type}  ${flag}`);
      // The start of a video lifts the block and leaves the callback waiting. Any other type is
      // taken as the end of the video.
      if (Number(type) === VIDEO_STARTED) SdkAD.unblock();
      else endVideo(Boolean(flag));
    };
    this.addListenerBackKey();
  }

  addListenerBackKey(): void {
    addEventListener('keydown', ({ keyCode }) => {
      console.log('按键', keyCode);
      if (keyCode !== 6 && keyCode !== 27) return;
      console.log('back');
      SdkNativeUtils.callAndroid(ACTIONS.ACTION_EXIT_BACK);
    });
  }

  override showBanner(): void {
    SdkNativeUtils.JSLog('show banner');
    SdkNativeUtils.callAndroid(ACTIONS.ACTION_BANNER_SHOW);
  }

  override hideBanner(): void {
    SdkNativeUtils.JSLog('hide banner');
    SdkNativeUtils.callAndroid(ACTIONS.ACTION_BANNER_HIDE);
  }

  /** Shows a rewarded video. In the versions for testers it counts as watched. */
  override showRewardedVideoAd(): void {
    SdkNativeUtils.JSLog('show RewardedVideoAd');
    // For testers the resolver runs before this method returns, and the shell isn't asked at all.
    if (['assess', 'android_test'].includes(SdkManager.getNativeSys())) this.videoResolver(VideoAdState.complete);
    else SdkNativeUtils.callAndroid_2(ACTIONS.ACTION_AD_WATCH, (state) => this.videoResolver(state));
  }

  override vibrateShort(): void {
    this.vibrateCustom(30);
  }

  override vibrateLong(): void {
    this.vibrateCustom(100);
  }

  vibrateCustom(milliseconds: number): void {
    if (SdkNativeUtils.isAndroid) callUtil('Vibrate', `${milliseconds}`);
  }

  override quitGame(): void {
    SdkNativeUtils.system?.exitGame?.();
  }

  gotoSmallGame(_gameName: string): void {}

  gameAction(gameName: string): void {
    // The colon belongs to the method's name: an Objective-C selector has one for each argument.
    if (SdkNativeUtils.isIOS) SdkNativeUtils.callStaticMethod('MyManager', 'gameAction:', gameName);
    else callUtil('gameAction', gameName);
  }

  override setCustomEvent(eventCode: string, _eventName?: string, options: Partial<Bundle> = {}): void {
    if (SdkManager.reportFlag !== 1) return;
    const { bundleId, bundleName } = bundle();
    const record: NativeCustomEventRecord = {
      bundleId: options.bundleId || bundleId,
      bundleName: options.bundleName || bundleName,
      eventCode,
      action: eventCode,
      type: '',
    };
    callUtil('gameCustomEvent', JSON.stringify(record));
  }

  override jniLevel(level: number, mode: string, action: LevelAction): void {
    SdkManager.logInfo(`========native jniLevel =  mode = ${mode} level = ${level} action = ${action}`);
    const eventCode = EVENT_CODES[action];
    // The spread comes last, so a member of `bundle()` would win over a field of the same name
    // before it.
    const record: NativeLevelRecord = { level, type: action, model: mode, eventCode, ...bundle() };
    const text = JSON.stringify(record);
    callUtil('callLevel', text);
    console.log('jniLevelCall:', text);
  }
}

/** Codes of what the shell is asked for; it finds them on the page, too. */
const ACTIONS = {
  ACTION_SHARE: 1100,
  ACTION_EXIT: 1301,
  ACTION_EXIT_BACK: 1302,
  ACTION_BANNER_SHOW: 2102,
  ACTION_BANNER_HIDE: 2103,
  ACTION_BANNER_SHOW_TOP: 2104,
  ACTION_AD_WATCH: 2200,
};

function callUtil(method: string, text: string): void {
  SdkNativeUtils.callStaticMethod('com/util/JsUtil', method, text);
}

function endVideo(isRewarded: boolean): void {
  const callback = SdkNativeUtils.androidPlayVDCallBack;
  // Emptied before the callback runs: a repeated answer then finds nothing to call, and a callback
  // that asks for the next video doesn't have its new entry wiped.
  SdkNativeUtils.androidPlayVDCallBack = undefined;
  callback?.(isRewarded ? VideoAdState.complete : VideoAdState.uncomplete);
}
