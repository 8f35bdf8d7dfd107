/*
 * Builds one instance of each screen class under its own name and hands them all to the UI plugin
 * in one call.
 */
import { plugins } from '../framework/plimsyCenter';
import { uiBattle } from './uiBattle';
import { uiEnd } from './uiEnd';
import { uiGetCoin } from './uiGetCoin';
import { uiHome } from './uiHome';
import { uiInsert } from './uiInsert';
import { uiPause } from './uiPause';
import { uiSelect } from './uiSelect';
import { uiSeting } from './uiSeting';
import { uiShop } from './uiShop';
import { uiTryGun } from './uiTryGun';

/** Creates the ten screens; their views follow, the home screen's first. */
export function createScreens(): void {
  // The arguments are evaluated first, from left to right, so every constructor has finished
  // before `initPlugin` starts.
  plugins.ui.initPlugin(
    new uiHome('Home'),
    new uiBattle('Battle'),
    new uiSelect('Select'),
    new uiEnd('End'),
    new uiSeting('Seting'),
    new uiPause('Pause'),
    new uiShop('Shop'),
    new uiInsert('Insert'),
    new uiGetCoin('GetCoin'),
    new uiTryGun('TryGun'),
  );
}
