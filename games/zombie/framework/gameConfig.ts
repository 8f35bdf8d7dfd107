/** The settings that the game starts with. */
export const GameConfig = {
  width: 720,
  height: 1600,
  /** The stage: upright, and always as wide as the screen. The engine has no other modes. */
  scaleMode: 'fixedwidth',
  screenMode: 'vertical',
  alignV: 'bottom',
  alignH: 'center',
  /** Unused: `Main` opens the screens, and the 3D scene is built in code. */
  startScene: '',
  sceneRoot: '',
  /** Shows the engine's debug panel, as `debug=true` in the page's address does. */
  debug: false,
  /** Unused: frame statistics are in the debug panel. */
  stat: false,
  /** Unused: the engine doesn't draw colliders. */
  physicsDebug: false,
  /** Unused: layouts are always stored as JSON. */
  exportSceneToJson: true,
  /** The clear colour, until the first picture has been drawn. */
  background: 0x5a4fb0,

  /** Does nothing: the game's layouts name no classes of its own. The SDK registers its own when it is imported. */
  init(): void {},
} as const;
