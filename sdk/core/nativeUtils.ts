import { SdkConfig } from './config';
import { SpotKind, type VideoAdState } from './definitions';
import { type NativeClass, page } from './page';
import { SdkManager } from './sdkManager';

/**
 * The maker's native shells for iOS and Android, in which other apps run these games. Their static methods are called by
 * name; outside of a shell, calls do nothing.
 */
export const SdkNativeUtils = {
  /** The classes that the shell has put on the page before the game's code came. */
  classes: page.PlatformClass,
  system: page.PlatformSystem,
  /** Takes the state of the video that is out. */
  androidPlayVDCallBack: undefined as ((state: VideoAdState) => void) | undefined,

  get isNative(): boolean {
    return Boolean(SdkNativeUtils.classes && SdkNativeUtils.system);
  },

  get isIOS(): boolean {
    return SdkNativeUtils.system?.getOS() === 'iOS';
  },

  get isAndroid(): boolean {
    return SdkNativeUtils.system?.getOS() === 'Android';
  },

  callStaticMethod(className: string, methodName: string, ...args: unknown[]): unknown {
    const native = openClass(className, methodName, args);
    const result = native?.call(methodName, ...args);
    if (native) console.log(`${methodName} result:`, result);
    return result;
  },

  callStaticMethodWithBack(className: string, methodName: string, ...args: unknown[]): void {
    const show = (result: unknown) => console.log(`${methodName} result:`, result);
    openClass(className, methodName, args)?.callWithBack(show, methodName, ...args);
  },

  JSLog(...values: unknown[]): void {
    console.log('native---', JSON.stringify(values));
  },

  /** Sends one of the action codes. */
  callAndroid(code: number): void {
    SdkManager.logInfo(`======== native callAndroid action = ${code}`);
    if (SdkNativeUtils.isIOS) SdkNativeUtils.callStaticMethod('MyManager', 'callAndroid:', code);
    else if (SdkNativeUtils.isAndroid) SdkNativeUtils.callStaticMethod('com/util/JsUtil', 'callAndroid', `${code}`);
  },

  /** Sends an action code whose outcome the shell calls back. */
  callAndroid_2(code: number, callback: (state: VideoAdState) => void): void {
    SdkManager.logInfo(`======== native callAndroid_2 action = ${code}`);
    SdkNativeUtils.androidPlayVDCallBack = callback;
    if (SdkNativeUtils.isIOS) SdkNativeUtils.callStaticMethod('MyManager', 'callPay:', code);
    else if (SdkNativeUtils.isAndroid) SdkNativeUtils.callStaticMethod('com/util/JsUtil', 'callPay', `${code}`);
  },

  /** Hands an interstitial to the shell, which paces it itself on Android. */
  showSpot(kind: SpotKind): boolean | undefined {
    if (SdkNativeUtils.isIOS) return SdkNativeUtils.showIOSSpot(kind);
    if (SdkNativeUtils.isAndroid) return SdkNativeUtils.showAndroidSpot(kind);
    return undefined;
  },

  showAndroidSpot(kind: SpotKind): boolean {
    if (kind === SpotKind.other) {
      SdkManager.logInfo('插屏 其他');
      SdkNativeUtils.callStaticMethod('com/util/JsUtil', 'showOtherSpotsAd', 'Other');
    } else if (kind === SpotKind.begin || kind === SpotKind.pause) {
      SdkManager.logInfo('插屏 暂停');
      SdkNativeUtils.callStaticMethod('com/util/JsUtil', 'showPauseAd', false, 0);
    } else if (kind === SpotKind.result) {
      SdkManager.logInfo('插屏 结算');
      SdkNativeUtils.callStaticMethod('com/util/JsUtil', 'showResultAd', false, 0);
    }
    return true;
  },

  showIOSSpot(kind: SpotKind): boolean {
    if (kind !== SpotKind.result) return false;
    SdkManager.logInfo('插屏', kind);
    if (SdkManager.time - SdkManager.lastSpotTime < SdkConfig.getSpotInterval() * 1000) {
      SdkManager.logInfo('插屏间隔中');
      return false;
    }
    SdkNativeUtils.callStaticMethod('MyManager', 'showInterstitial');
    SdkManager.lastSpotTime = SdkManager.time;
    return true;
  },
};

function openClass(className: string, methodName: string, args: unknown[]): NativeClass | undefined {
  if (SdkNativeUtils.classes) console.log(`${className} ${methodName}`, args);
  else console.log('非代理环境:PlatformClass is not exist---------methodName:', methodName);
  return SdkNativeUtils.classes?.createClass(className);
}
