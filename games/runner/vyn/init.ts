import type * as VynAdaptive from './adaptive';
import type * as VynClick from './click';
import type * as VynCommon from './common';
import type * as VynControl from './control';
import type * as VynCurrency from './currency';
import type * as VynGuide from './guide';
import type * as VynPlatform from './platform';
import type * as VynPreLoad from './preLoad';
import type * as VynScene from './scene';
import type * as VynSound from './sound';

/*
 * The order in which a game sets the framework up. Each module's `Init` does its work when it is constructed as an argument,
 * so the type check refuses a module that is missing or out of order.
 */

/** The modules that need no loaded files. */
export class InitBase {
  constructor(
    readonly platform: VynPlatform.InitBase,
    readonly control: VynControl.Init,
    readonly preload: VynPreLoad.Init,
    readonly scene: VynScene.Init,
    readonly currency: VynCurrency.Init,
    readonly common: VynCommon.Init,
    readonly click: VynClick.Init,
    readonly adaptive: VynAdaptive.Init,
  ) {}
}

/** The modules that need the game's tables and layouts. */
export class InitGame {
  constructor(
    readonly sound: VynSound.Init,
    readonly guide: VynGuide.Init,
  ) {}
}
