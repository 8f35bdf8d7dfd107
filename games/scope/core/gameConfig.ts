import { type Constructor, classes } from '#engine';
import { PanelBaoXiang } from '../panels/panelBaoXiang';
import { PanelFirst } from '../panels/panelFirst';
import { PanelGameRun } from '../panels/panelGameRun';
import { PanelPause, PanelSet } from '../panels/panelPause';
import { PanelPush } from '../panels/panelPush';
import { PanelShop } from '../panels/panelShop';
import { PanelShopTips } from '../panels/panelShopTips';
import { PanelSignIn } from '../panels/panelSignIn';
import { PanelTask } from '../panels/panelTask';
import { PanelWin } from '../panels/panelWin';

/** The settings that the game starts with. The engine has no other modes of the stage than those given here. */
export const GameConfig = {
  width: 720,
  height: 1280,
  scaleMode: 'fixedwidth',
  screenMode: 'vertical',
  alignV: 'middle',
  alignH: 'center',
  /** True, since layouts are stored as JSON. */
  exportSceneToJson: true,
  /** Shows the engine's debug panel, as `debug=true` in the page's address does. */
  debug: false,
  stat: false,
  physicsDebug: false,

  /** Registers the scripts that the panels' layouts name. The SDK registers its own when it is imported. */
  init(): void {
    for (const [name, type] of Object.entries(PANELS)) classes.register(name, type);
  },
};

const PANELS: Record<string, Constructor> = {
  PanelFirst,
  PanelPause,
  PanelSet,
  PanelGameRun,
  PanelWin,
  PanelBaoXiang,
  PanelShop,
  PanelShopTips,
  PanelPush,
  PanelSignIn,
  PanelTask,
};
