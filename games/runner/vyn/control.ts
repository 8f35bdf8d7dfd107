import { stage, storage } from '#engine';
import * as VynClick from './click';
import { Now } from './date';
import * as VynStorage from './storage';
import * as VynTimer from './timer';

/** The level that the player has reached. */
export let Game: _Game;
/** The times at which the game has been started. */
export let Login: _Login;
export let Player: _Player;

export class Init {
  readonly VynControl = 'VynControl';

  constructor(
    levelLoop: number,
    levelLoopSection: [first: number, last: number],
    statShow: boolean,
    multiTouchEnabled: boolean,
  ) {
    Game = new _Game(levelLoop, levelLoopSection, statShow, multiTouchEnabled);
    Login = new _Login();
    Player = new _Player();
  }
}

export class _Game {
  private isPaused = false;

  constructor(
    /** The level after which the game goes on with an earlier one; -1 for none. */
    public levelLoop = -1,
    /** The first entry is the level with which the game goes on after `levelLoop`. */
    public levelLoopSection: [first: number, last: number] = [-1, -1],
    /** Unused: frame statistics are in the debug panel. */
    _statShow = false,
    multiTouchEnabled = false,
  ) {
    stage.oneFinger = !multiTouchEnabled;
  }

  /** The level that is played. */
  get level(): number {
    return VynStorage.number('Game/level', null, 1).value;
  }
  set level(level: number) {
    const before = this.level;
    const [first] = this.levelLoopSection;
    const hasLoop = this.levelLoop !== -1;
    const isInStep = hasLoop && this.levelDisplay === before;
    if (level > before || isInStep) this.levelDisplay += level - before;
    const start = first === -1 ? 1 : first;
    VynStorage.number('Game/level').value = hasLoop && level >= this.levelLoop ? start : level;
  }

  /** The level number that the player sees: it counts on when the levels begin again. */
  get levelDisplay(): number {
    return VynStorage.numberIn(storage.get('Game/levelDisplay')) ?? this.level;
  }
  set levelDisplay(level: number) {
    storage.set('Game/levelDisplay', String(level));
  }

  /** Whether the game is paused, which stops the framework's timers and all touches. */
  get pause(): boolean {
    return this.isPaused;
  }
  set pause(isPaused: boolean) {
    this.isPaused = isPaused;
    VynTimer.setOnOff(!isPaused);
    VynClick.Filter.setValue(isPaused ? VynClick.EmfilterType.none : VynClick.EmfilterType.all);
  }
}

/** A time as year, month from 1, day, day of the week from Sunday, hours, minutes, seconds. */
type Moment = number[];

export class _Login {
  /** Every start of the game, the latest last. */
  readonly info = VynStorage.arrayArray<number>('Login/info');

  constructor() {
    const { year, month, date, day, hours, minutes, seconds } = Now;
    const now: Moment = [year, month + 1, date, day, hours, minutes, seconds];
    this.info.value = [...this.info.value.filter(Array.isArray), now];
    this.totalNum += 1;
    this.todayNum += 1;
  }

  /** The number of starts, this one included. */
  get totalNum(): number {
    return VynStorage.number('Login/totalNum').value;
  }
  set totalNum(count: number) {
    VynStorage.number('Login/totalNum').value = count;
  }

  get todayNum(): number {
    return VynStorage.number('Login/todayNum').value;
  }
  set todayNum(count: number) {
    const [latest] = this.info.value.slice(-1);
    if (latest?.[DAY_INDEX] === Now.date) VynStorage.number('Login/todayNum').value = count;
  }

  /** The day of the month of the start before this one. */
  get frontDate(): number {
    const [before] = this.info.value.slice(-2);
    return before[DAY_INDEX];
  }

  /** Whether the game was last started on today's day of the month. */
  get lastdayComparisonToday(): boolean {
    return this.frontDate === Now.date;
  }

  /** The day of the month on which the game was started last before today. */
  get dayBefore(): number {
    const days = this.info.value.map((start) => start[DAY_INDEX]).reverse();
    return days.find((day) => day !== Now.date) ?? Now.date;
  }
}

/** The index of the day in a `Moment`. */
const DAY_INDEX = 2;

export class _Player {
  constructor(private readonly firstName = 'You') {}

  get NAME(): string {
    return VynStorage.string('Player/NAME', null, this.firstName).value;
  }
  set NAME(name: string) {
    VynStorage.string('Player/NAME', null, this.firstName).value = name;
  }

  get level(): number {
    return VynStorage.number('Player/level', null, 1).value;
  }
  set level(level: number) {
    VynStorage.number('Player/level', null, 1).value = level;
  }

  get empirical(): number {
    return VynStorage.number('Player/empirical').value;
  }
  set empirical(amount: number) {
    VynStorage.number('Player/empirical').value = amount;
  }
}
