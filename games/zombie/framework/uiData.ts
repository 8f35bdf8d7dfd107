import type { uiBattle } from '../screens/uiBattle';
import type { uiEnd } from '../screens/uiEnd';
import type { uiGetCoin } from '../screens/uiGetCoin';
import type { uiHome } from '../screens/uiHome';
import type { uiInsert } from '../screens/uiInsert';
import type { uiPause } from '../screens/uiPause';
import type { uiSelect } from '../screens/uiSelect';
import type { uiSeting } from '../screens/uiSeting';
import type { uiShop } from '../screens/uiShop';
import type { uiTryGun } from '../screens/uiTryGun';

/** The ten screens, in the order in which they are created. */
export interface Screens {
  uiHome: uiHome;
  uiGame: uiBattle;
  uiGameEntry: uiSelect;
  uiGameEnd: uiEnd;
  uiSeting: uiSeting;
  uiPause: uiPause;
  uiShop: uiShop;
  uiInsert: uiInsert;
  uiGetCoin: uiGetCoin;
  uiTryGun: uiTryGun;
}

/** The screens, once the UI plugin has started. */
export const UiData = {} as Screens;
