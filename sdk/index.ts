/*
 * The SDK's public face: games import this module and nothing deeper. `await startSdk()` starts it; from then on games
 * call it through the page global `VessikSdk`. Importing it registers the SDK's views for the games' layouts.
 */
import './manager/facade';
import './res/views';
import type { GameSdk } from './gameSdk';

declare global {
  var VessikSdk: GameSdk;
}

// Starting, and the settings of the hall

export { SpotKind } from './core/definitions';
export type { SdkOptions } from './core/options';
export { PlatformT } from './core/platformT';
export type { GameSdk } from './gameSdk';
export type { AudioInfo } from './manager/hall';
export { startSdk } from './start';

// Rewards for videos, and the widgets that games steer by code

export { FastDelayDisplay } from './fastModule/script/FastDelayDisplay';
export { FastLinkAdReceiveCheckBox } from './fastModule/script/FastLinkAdReceiveCheckBox';
export { fast_videoAd_icon } from './fastModule/script/fast_videoAd_icon';
export { FastCheckBox } from './fastModule/script/fastCheckBox';
export { Claim, RepeatableClaim } from './res/sdk/claim';
export { endWheel } from './res/sdk/endWheel';
export { RewardCheckBox, type RewardCheckBoxNodes } from './res/sdk/rewardCheckBox';

// Requests, values from outside, and small tools

export { isSecure, NOWHERE, send } from './core/http';
export { NodeOp } from './core/nodeOp';
export { qgTools, TimerOp, TxtOp } from './core/toolkit';
export { asNumber, isRecord, parse } from './core/values';

// Other hosts: their runtimes on the page

export { type MiniGameRuntime, page, type SubpackageOptions } from './core/page';
export { loadSubpackage } from './core/subpackages';
export type * from './platforms/runtimes/common';
export { answers } from './platforms/runtimes/common';
export type * from './platforms/runtimes/miniGames';
export type * from './platforms/runtimes/quickGame';
