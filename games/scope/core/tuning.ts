/** The numbers that the game is tuned by. A tick is `TICK_MS` long. */
export const TUNING = {
  /** The number of level scenes. Higher levels play one of them at random. */
  levelMax: 15,
  /** The drag that turns the view by one degree while the scope is closed, in stage units. */
  camearTouchMoveSpeed: 7,
  /** The drag that turns the view by one degree while the scope is open, in stage units. */
  camearOpenTouchMoveSpeed: 17,
  /** The growth of the drag for one degree, per tick while the scope opens, in stage units. */
  camearOpenIngTouchMoveSpeed: 17,
  /** The field of view through the open scope, in degrees. */
  camearfieldValueMin: 20,
  /** The degrees by which the field of view shrinks per tick while the scope opens. */
  camearfieldValueSpeedOpen: 3,
  /** The degrees by which the field of view grows per tick while the scope closes. */
  camearfieldValueSpeedClose: 3,
  /** The time for which the first level shows the tip about firing, in ms. */
  yinDaoTime: 3000,
  /** The time from the end of a level to the chests, in ticks. */
  levelWinEndTimeMax: 100,
  /** The time from the start of play until the radar button begins to pulse, in ms. */
  shanGuangJiShiTime: 60_000,
  /** The fraction of its path that a target board covers per tick as it comes into view. */
  biaoBaChuXianSpeed: 0.01,
  /** The fraction of its path that a target board covers per tick as it leaves. */
  biaoBaXiaoShiSpeed: 0.01,
  /** The time for which a target board stays in view, in ticks. */
  xiaoshiTimeMax: 300,
  /** The time for which a target board stays in view after a hit, in ticks. */
  xiaoshiYanShiTimeMax: 50,
  /** The time in which the card of a claimed task shrinks, in ms. */
  taskScaleTweenSpeed: 200,
  /** The time in which the card of a new task moves into the last slot, in ms. */
  taskResetPosTweenSpeed: 200,
  /** The time in which the cards below a claimed task move up by a slot, in ms. */
  taskUpMoveTweenSpeed: 500,
  /** Shows each person's id and clips above his head. */
  deBugTips: false,
};
