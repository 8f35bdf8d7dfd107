/** What the start reads. */
export const GameConfig = {
  /** The size for which the layouts are drawn; the stage is always as wide. */
  width: 576,
  height: 1024,
  startScene: 'Views/Base/Init.json',
  /** The colour of the sky, which is there before its picture. */
  background: 0x7db4ff,
} as const;
