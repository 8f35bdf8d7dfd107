import { DESIGN_HEIGHT_UNITS } from './display';
import { registerScripts } from './registrations';

/** The settings that the game starts with. */
export const GameConfig = {
  width: 720,
  height: DESIGN_HEIGHT_UNITS,
  /** The stage: upright, centred, and always as wide as the screen. The engine has no other modes. */
  scaleMode: 'fixedwidth',
  screenMode: 'none',
  alignV: 'middle',
  alignH: 'center',
  startScene: 'Loading.scene',
  sceneRoot: '',
  /** Shows the engine's debug panel, as `debug=true` in the page's address does. */
  debug: false,
  /** Whether to show frame statistics, which are in the debug panel. */
  stat: false,
  /** Unused: the engine doesn't draw colliders. */
  physicsDebug: false,
  /** Scenes are stored as layouts: "x.scene" is read from "x.json". */
  exportSceneToJson: true,
  /** The clear colour, until the first picture has been drawn. */
  background: 0xffd6e4,

  /** Registers the classes that the game's layouts name. The SDK registers its own when it is imported. */
  init(): void {
    registerScripts();
  },
} as const;
