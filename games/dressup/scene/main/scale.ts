/** How far a painting tool moves when the finger moves by a unit of the stage. */
export const METRES_PER_UNIT = 0.001;
