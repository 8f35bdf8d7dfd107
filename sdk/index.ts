/**
 * The SDK's public face: games import this module and nothing deeper. `await startSdk()` starts it; from then on most of
 * it is reached through the page global `VessikSdk`. Importing it registers the SDK's views for the games' layouts.
 */
import './manager/facade';
import './res/views';
import type { Facade } from './manager/facade';

declare global {
  var VessikSdk: Facade;
}

export { PlatformFlags, SdkUserType, SpotKind, VideoAdState } from './core/definitions';
export { SdkEvent } from './core/events';
export { type Answer, isRefusal, isSecure, NOWHERE, type ServerReply, send } from './core/http';
export { NodeOp } from './core/nodeOp';
export type { SdkOptions } from './core/options';
export { type MiniGameRuntime, page, type SubpackageOptions } from './core/page';
export { PlatformT } from './core/platformT';
export { SdkManager } from './core/sdkManager';
export { loadSubpackage } from './core/subpackages';
export { qgTools, TimerOp, TxtOp } from './core/toolkit';
export { asNumber, isRecord, parse } from './core/values';
export type { SliderBarConfig } from './core/widgets';
export { btn_fast_shortcut } from './fastModule/script/btn_fast_shortcut';
export { btn_fast_sliderBar } from './fastModule/script/btn_fast_sliderBar';
export { FastDelayDisplay } from './fastModule/script/FastDelayDisplay';
export { FastLinkAdReceiveCheckBox } from './fastModule/script/FastLinkAdReceiveCheckBox';
export { fast_videoAd_icon } from './fastModule/script/fast_videoAd_icon';
export { FastCheckBox } from './fastModule/script/fastCheckBox';
export { FastWebSubReturnBtn } from './fastModule/script/fastWebSubReturnBtn';
export type { Facade } from './manager/facade';
export type { AudioInfo } from './manager/hall';
export type { EndWheelOptions, Prize } from './manager/rewards';
export type * from './platforms/runtimes/common';
export { answers } from './platforms/runtimes/common';
export type * from './platforms/runtimes/miniGames';
export type * from './platforms/runtimes/quickGame';
export { ageBtn } from './res/privacy/ageBtn';
export { fastISBN } from './res/privacy/fastISBN';
export { xyBtn } from './res/privacy/xyBtn';
export { Claim } from './res/sdk/claim';
export { endRectangles } from './res/sdk/endRectangles';
export { endWheel } from './res/sdk/endWheel';
export { startSdk } from './start';
