/** The numbers that the game is tuned by. A tick is `TICK_MS` long. */
export const TUNING = {
  /** The number of level scenes. Higher levels play one of them at random. */
  levelMax: 15,
  /** How many stage units of drag turn the view by one degree while the scope is closed. */
  camearTouchMoveSpeed: 7,
  /** How many stage units of drag turn the view by one degree while the scope is open. */
  camearOpenTouchMoveSpeed: 17,
  /** How many more stage units a degree takes with each tick in which the scope opens. */
  camearOpenIngTouchMoveSpeed: 17,
  /** The field of view through the open scope, in degrees. */
  camearfieldValueMin: 20,
  /** How many degrees of the field of view are lost per tick while the scope opens. */
  camearfieldValueSpeedOpen: 3,
  /** How many degrees of the field of view come back per tick while the scope closes. */
  camearfieldValueSpeedClose: 3,
  /** How long the tip about firing stays in the first level, in ms. */
  yinDaoTime: 3000,
  /** How long after the end of a level the chests open, in ticks. */
  levelWinEndTimeMax: 100,
  /** How long after the start of play the radar button begins to pulse, in ms. */
  shanGuangJiShiTime: 60_000,
  /** The fraction of its way that a target board moves into view per tick. */
  biaoBaChuXianSpeed: 0.01,
  /** The fraction of its way that a target board moves out of view per tick. */
  biaoBaXiaoShiSpeed: 0.01,
  /** How long a target board stays in view, in ticks. */
  xiaoshiTimeMax: 300,
  /** How long a target board stays in view after a hit, in ticks. */
  xiaoshiYanShiTimeMax: 50,
  /** How long the card of a claimed task shrinks, in ms. */
  taskScaleTweenSpeed: 200,
  /** How long the card of a new task moves into the last slot, in ms. */
  taskResetPosTweenSpeed: 200,
  /** How long the cards below a claimed task move up by a slot, in ms. */
  taskUpMoveTweenSpeed: 500,
  /** Shows each person's id and clips above his head. */
  deBugTips: false,
};
