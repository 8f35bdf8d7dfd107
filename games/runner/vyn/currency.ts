/*
 * Holds the game's three currencies as exported variables that stay undefined until an `Init` is
 * constructed with their settings. Constructing another one replaces all three objects, while the
 * stored amounts remain.
 */
import { BaseCurrency, type CurrencySettings } from './currency/baseCurrency';
import { _Stamina, type StaminaSettings } from './currency/stamina';
import type { Placement } from './scene/viewObj';

export { BaseCurrency, type CurrencySettings } from './currency/baseCurrency';
export { _Stamina, type StaminaSettings } from './currency/stamina';

export let Gold: _Gold;
export let Diamond: _Diamond;
export let Stamina: _Stamina;

export class Init {
  readonly VynCurrency = 'VynCurrency';
  readonly name = 'VynCurrency';

  constructor(set: { Gold: CurrencySettings; Diamond: CurrencySettings; Stamina: StaminaSettings }) {
    Gold = new _Gold(set.Gold);
    Diamond = new _Diamond(set.Diamond);
    Stamina = new _Stamina(set.Stamina);
  }
}

export class _Gold extends BaseCurrency {
  override viewNameByUI = 'GoldObjUI';
  /**
   * The balance is stored under this key, so players would lose theirs if it changed.
   */
  protected readonly key = 'Gold/num';
}

export class _Diamond extends BaseCurrency {
  override viewNameByUI = 'DiamondObjUI';
  override style: Placement = { x: 110, y: 100 };
  protected readonly key = 'Diamond/num';

  /**
   * Skin gets an x of 30 and no y; other screens get the whole default.
   */
  protected override styleOn(sceneName: string): Placement {
    return sceneName === 'Skin' ? { x: 30 } : this.style;
  }
}
