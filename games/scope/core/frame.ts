/** Speeds and durations of a level are counted in frame units. This is the length of one. */
export const FRAME_UNIT_MS = 12.5;
export const UNITS_PER_SECOND = 1000 / FRAME_UNIT_MS;

/** The frame that is being stepped. `LevelManager.gameUpdate` measures it before anything in the level moves. */
export const frame = {
  /** The length of the frame in frame units: what moves at a speed goes `speed * frame.units` in it. */
  units: 1,
  /** Slows the level down below 1, and speeds it up above. */
  timeScale: 1,
};
