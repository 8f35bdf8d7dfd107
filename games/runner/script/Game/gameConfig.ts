import { classes } from '#engine';
import { AnimationObj, CloseBtnObj } from '../../vyn/vyn';
import { DESIGN_SIZE } from './designSize';
import { Init } from './Views/init';
import { RedDotObj } from './Views/redDotObj';
import { Setting } from './Views/setting';
import { SkillUpgradeObj } from './Views/skillUpgradeObj';

/** The settings with which the game starts. */
export const GameConfig = {
  ...DESIGN_SIZE,
  /** The stage: upright, centred, and always as wide as the screen. The engine has no other modes. */
  scaleMode: 'fixedwidth',
  screenMode: 'vertical',
  alignV: 'middle',
  alignH: 'center',
  startScene: 'Views/Base/Init.scene',
  /** Scenes are stored as layouts: "x.scene" is read from "x.json". */
  exportSceneToJson: true,
  /** Shows the engine's debug panel, as `debug=true` in the page's address does. */
  debug: false,
  /** Unused: the engine doesn't draw colliders. */
  physicsDebug: false,
  /** The clear colour, until the first picture has been drawn. */
  background: 0x7db4ff,

  /** Registers the classes that the game's layouts name. The SDK registers its own when it is imported. */
  init(): void {
    for (const [name, type] of Object.entries(CLASSES)) classes.register(`script/Game/Views/${name}`, type);
  },
} as const;

const CLASSES = {
  'Base/AnimationObj': AnimationObj,
  'Base/CloseBtnObj': CloseBtnObj,
  'Base/Init': Init,
  'Base/RedDotObj': RedDotObj,
  'Base/Setting': Setting,
  SkillUpgradeObj,
};
