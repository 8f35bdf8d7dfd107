/** Speeds and durations of a level are counted in frame units: one passes in this time. */
export const FRAME_UNIT_MS = 12.5;
export const UNITS_PER_SECOND = 1000 / FRAME_UNIT_MS;

/** The numbers that the game is tuned by. The code reads them as fields of `UserDataStore`. */
export const TUNING = {
  /** The number of level scenes. Higher levels play one of them at random. */
  levelMax: 15,
  /** How many stage pixels of drag turn the view by one degree, with the scope closed and open. */
  camearTouchMoveSpeed: 7,
  camearOpenTouchMoveSpeed: 17,
  /** How fast the former becomes the latter, per unit, while the scope opens. */
  camearOpenIngTouchMoveSpeed: 17,
  /** The field of view through the scope, in degrees, and how fast it gets there and back, per unit. */
  camearfieldValueMin: 20,
  camearfieldValueSpeedOpen: 3,
  camearfieldValueSpeedClose: 3,
  /** How long the second tip of the guide stays, in ms. */
  yinDaoTime: 3000,
  /** From the end of a level to the chests, in units. */
  levelWinEndTimeMax: 100,
  /** From the start of play to the radar button's pulsing, in ms. */
  shanGuangJiShiTime: 60_000,
  /** The part of its way that a target board moves into and out of view, per unit. */
  biaoBaChuXianSpeed: 0.01,
  biaoBaXiaoShiSpeed: 0.01,
  /** How long a board stays in view, and once it has been hit, in units. */
  xiaoshiTimeMax: 300,
  xiaoshiYanShiTimeMax: 50,
  /** How long a claimed task's card shrinks, how long it comes back, and how long the others move up, in ms. */
  taskScaleTweenSpeed: 200,
  taskResetPosTweenSpeed: 200,
  taskUpMoveTweenSpeed: 500,
  /** Shows each person's id and clips above his head. */
  deBugTips: false,
};
