/** The states of a racer; their classes are in the simulation. */
export enum EPlayerState {
  /** No state; also that no forced change is pending. */
  None,
  MoveInRoad,
  /** Stunned by a ring wall. */
  HitWall,
  /** Leaving the slide sideways. */
  FlyUp,
  Fly,
  /** Jumping from the end into the pool. */
  Jump,
  /** Landed beside the slide. */
  HitGround,
  WaterUp,
  WaterIdle,
  WaterDown,
  /** Thrown off by a banana peel or a lost bump. */
  ForceFly,
  /** An opponent's catch-up. */
  FixedFly,
  /** Stopped at the end of a race without finishing. */
  Lose,
  HitBoom,
  /** Out of the race. */
  Dead,
}

/** The states of an opponent's agent. */
export enum EAIState {
  /** No change. */
  None,
  Wait,
  Judge,
  Move,
}

/** The items on a slide; `road_item_ids` of the rank table hold these numbers. */
export enum EItemType {
  SpeedUp,
  Block,
  CircleWall,
  /** Banana peel. */
  XiaoJiaoPi,
  Boom,
  Coin,
}

/** The effect of a skin's property, with the meaning of its `pro_value`. */
export enum EPropType {
  /** The factor on the race's coins. */
  Coin,
  /** The factor on the centre speed after hitting a block, in place of a half. */
  HitBlock,
  /** Unused, as are the others up to `HitPlayer`: no skin has them. */
  UpSpeed,
  DownAddSpeed,
  SupperSpeedTime,
  FlySpeed,
  HitPlayer,
  /** The last start place that the player can draw. */
  StartPos,
  /** The factor on the lane speed. */
  MoveSpeed,
  /** The chance, from 0 to 1, that a lost side bump is a boost instead. */
  BeHitSpeedUp,
}

/** The conditions that unlock a skin; `unlock_value` is the price, the number of videos or the rank. */
export enum EUnlockType {
  Default,
  Coin,
  Gift,
  AD,
  Rank,
  Sign,
  Invite,
}

/** The kinds of gifts of the sign-in. */
export enum EGiftType {
  Coin = 1,
  Skin,
  RebornCard,
}

/** The kinds of rewards of a rank, in the table's `unlock_type`. */
export enum ERankUnlock {
  Map = 1,
  Skin = 2,
}
