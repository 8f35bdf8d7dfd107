/** The states of the main scene. The numbers matter: the level's target is shown from 1 to 6. */
export enum gState {
  /** The home screen. */
  START = 0,
  CLOTH_CHOOSE = 1,
  /** Picking a colour, then spraying it. */
  SPRAY_CHOOSE = 2,
  SPRAY = 3,
  /** Picking a pattern, then rolling it on. */
  BRUSH_CHOOSE = 4,
  BRUSH = 5,
  JEWELRY_CHOOSE = 6,
  /** She wears the result. */
  RESULT = 7,
  /** The next level is being prepared. */
  LOADING = 8,
}
