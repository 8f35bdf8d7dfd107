/** How the engine is started. */
export const GameConfig = {
  width: 720,
  height: 1600,
  scaleMode: 'fixedwidth',
  screenMode: 'vertical',
  alignV: 'bottom',
  alignH: 'center',
  startScene: '',
  sceneRoot: '',
  debug: false,
  stat: false,
  physicsDebug: false,
  exportSceneToJson: true,
  background: 0x5a4fb0,

  /** Registers nothing: the game adds its only script in code, and the SDK registers its own when it is imported. */
  init(): void {},
};
