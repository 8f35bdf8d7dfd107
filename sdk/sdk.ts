/**
 * The SDK for games: `SdkManager.init({ isWebSub: true })` starts it; from then on everything is reached through the page
 * global `VessikSdk`, which is the same object.
 */
import './manager/facade';
import type { Facade } from './manager/facade';

declare global {
  var VessikSdk: Facade;
}

export { SdkUserType, SpotKind, VideoAdState } from './core/definitions';
export { NodeOp } from './core/nodeOp';
export { PlatformT } from './core/platformT';
export { SdkManager } from './core/sdkManager';
export { qgTools, TimerOp, TxtOp } from './core/toolkit';
export { variant } from './core/variant';
