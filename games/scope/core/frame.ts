/** Levels count speeds and durations in ticks of this length. */
export const TICK_MS = 12.5;
export const TICKS_PER_SECOND = 1000 / TICK_MS;

/** The frame that is being stepped. `LevelManager.gameUpdate` measures it before anything in the level moves. */
export const frame = {
  /** The length of the frame: a thing with a speed per tick moves by `speed * frame.ticks` in it. */
  ticks: 1,
  /** The factor on the speed of the level. */
  timeScale: 1,
};
