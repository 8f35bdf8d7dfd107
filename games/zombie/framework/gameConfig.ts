/** The settings that the game starts with. */
export const GameConfig = {
  width: 720,
  height: 1600,
  /** The stage is upright, and always as wide as the screen. The engine has no other modes. */
  scaleMode: 'fixedwidth',
  screenMode: 'vertical',
  alignV: 'bottom',
  alignH: 'center',
  /** No scene is opened at the start: `Main` opens the screens, and the 3D scene is built in code. */
  startScene: '',
  sceneRoot: '',
  /** Shows the engine's debug panel, as `debug=true` in the page's address does. */
  debug: false,
  /** Has no effect: the engine shows its statistics in the debug panel. */
  stat: false,
  /** Has no effect: the engine can't draw its colliders. */
  physicsDebug: false,
  /** Layouts are stored as JSON files. */
  exportSceneToJson: true,
  /** The colour of the stage until the loading screen's picture is there. */
  background: 0x5a4fb0,

  /** Registers nothing: the game adds its only script in code, and the SDK registers its own when it is imported. */
  init(): void {},
} as const;
