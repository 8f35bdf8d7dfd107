import { clock } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import type { UIRoot } from '../framework/uiRoot';

/** Stands in for the screens of a race, which only the end countdown has a say in. */
export function useNoScreens(): void {
  if (GlobalUnit.uiRoot) clock.stopAll(GlobalUnit.uiRoot); // the end of an earlier race
  const screen = () => new Proxy({ visible: false }, { get: (target, name) => Reflect.get(target, name) ?? ignore });
  const names = ['ui_main', 'ui_load', 'ui_name', 'ui_ready', 'ui_fight', 'ui_dead', 'ui_end', 'ui_end_rank'];
  const screens = Object.fromEntries(names.map((name) => [name, screen()])) as unknown as UIRoot;
  screens.ui_fight.ShowEnd = () => {
    clock.once((GameConst.endWaitTime + 1) * 1000, screens, () => GlobalUnit.gameManager.EndGame());
  };
  GlobalUnit.uiRoot = screens;
  GlobalUnit.ShowUI = GlobalUnit.HideUI = ignore;
}

function ignore(): void {}
