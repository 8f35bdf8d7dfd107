/**
 * The SDK for games: `SdkManager.init({ isWebSub: true })` starts it; from then on everything is reached through the page
 * global `VessikSdk`, which is the same object.
 */
import './manager/facade';
import './res/views';
import type { Facade } from './manager/facade';

declare global {
  var VessikSdk: Facade;
}

export { SdkUserType, SpotKind, VideoAdState } from './core/definitions';
export { NodeOp } from './core/nodeOp';
export { type MiniGameRuntime, page, type SubpackageOptions } from './core/page';
export { PlatformT } from './core/platformT';
export { SdkManager } from './core/sdkManager';
export { qgTools, TimerOp, TxtOp } from './core/toolkit';
export { variant } from './core/variant';
export { FastDelayDisplay } from './fastModule/script/FastDelayDisplay';
