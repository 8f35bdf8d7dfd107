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

/** The settings that the game starts with. */
export const GameConfig = {
  width: 720,
  height: 1280,
  /** The stage: upright, centred, and always as wide as the screen. The engine has no other modes. */
  scaleMode: 'fixedwidth',
  screenMode: 'vertical',
  alignV: 'middle',
  alignH: 'center',
  /** Unused: layouts are always stored as JSON. */
  exportSceneToJson: true,
  /** Shows the engine's debug panel, as `debug=true` in the page's address does. */
  debug: false,
  /** Unused: frame statistics are in the debug panel. */
  stat: false,
  /** Unused: the engine doesn't draw colliders. */
  physicsDebug: false,
  /** The clear colour, until the first picture has been drawn. */
  background: 0x3f9df7,

  /** Registers the classes that the game's layouts name. The SDK registers its own when it is imported. */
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
