/** The distance that a painting tool moves with the finger, for each unit of the stage. */
export const METRES_PER_UNIT = 0.001;
