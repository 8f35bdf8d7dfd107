/** The runner's framework: screens, taps, timers, saved values, currencies, tables and tools. It knows nothing of the game. */

export * as VynAdaptive from './adaptive';
export * as VynAni2D from './ani2D';
export { AnimationObj } from './animationObj';
export * as VynClick from './click';
export { CloseBtnObj } from './closeBtnObj';
export * as VynCommon from './common';
export * as VynControl from './control';
export * as VynCurrency from './currency';
export * as VynData from './data';
export * as VynDate from './date';
export * as VynDialogue from './dialogue';
export * as VynEvent from './event';
export * as VynGuide from './guide';
export * as VynNode from './node';
export { VynPath } from './path';
export * as VynPlatform from './platform';
export * as VynPreLoad from './preLoad';
export * as VynScene from './scene';
export * as VynSceneAni from './sceneAni';
export * as Vyn3D from './scripts3D';
export * as VynSet from './set';
export * as VynSound from './sound';
export * as VynStorage from './storage';
export * as VynTimer from './timer';
export * as VynTools from './tools';
export { ui } from './views';
