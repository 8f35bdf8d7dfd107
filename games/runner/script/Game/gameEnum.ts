/* Enums whose values appear in tables, in animation clips, or in reports to the SDK. */

export * as GameEnum from './gameEnum';

export enum ResType {
  Gold = 101,
  Diamond = 102,
  Stamina = 103,
}

export enum ItemType {
  Currency = 1,
  Skin = 2,
  LuckyWheelAgain = 3,
  EndlessMode = 4,
  SkinTry = 999,
}

export enum SkillType {
  speed = 0,
  energy = 1,
  reward = 2,
}

/** The ways to obtain an outfit. */
export enum ItemPathWay {
  Free = '0',
  Diamond = '1',
  LotteryChest = '2',
  CheckIn = '3',
  AD = '4',
  LuckyWheel = '5',
}

/** The part of the girl that an outfit dresses. */
export enum Part {
  dress = '1',
  hair = '2',
  wing = '3',
}

export enum Colour {
  red = 1,
  yellow = 2,
  blue = 3,
  /** The colour of a sprint and of the finish. */
  rainbow = 4,
}

export enum LevelMode {
  common = 'common',
  endless = 'endless',
}

export enum RoleState {
  Suspend = 'Suspend',
  Ready = 'Ready',
  Start = 'Start',
  Run = 'Run',
  Diamond = 'Diamond',
  Wall = 'Wall',
  Bubble = 'Bubble',
  Door = 'Door',
  Slope = 'Slope',
  KeyFood = 'KeyFood',
  Drop = 'Drop',
  Destination = 'Destination',
  Dance = 'Dance',
  Victory = 'Victory',
  Defeated = 'Defeated',
  Resurgence = 'Resurgence',
}

/** The reason why the girl starts to run, or runs on. */
export enum MoveForwardArgs {
  none = 0,
  sprint = 1,
  errorBubble = 2,
  rightBubble = 3,
}

/** The kind of defeat after which a revive puts the girl back on the road. */
export enum ResurgenceType {
  drop = 'drop',
}

export enum RoleAni {
  idle = 'idle',
  run = 'run',
  fall = 'fall',
  slide = 'slide',
  dance = 'dance',
}

export enum BubbleAni {
  idle = 'idle01',
  /** The bubble bursts under a girl of its colour. */
  retract = 'idle02',
  /** The bubble is dented by a girl of another colour. */
  ball = 'idle03',
}

/** The IDs of the table "Sound". */
export enum SoundId {
  music = 1,
  button = 2,
  choose = 3,
  wheelTurn = 4,
  wheelStop = 5,
  diamond = 6,
  outfit = 7,
  skillUp = 8,
  chest = 9,
  key = 10,
  bubble1 = 11,
  bubble2 = 12,
  bubble3 = 13,
  bubble4 = 14,
  crash = 15,
  colorChange = 16,
  finish = 17,
  death = 18,
  win = 19,
  lose = 20,
  wrongBubble = 21,
}
