import { EAIState, EItemType, EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { TimedState } from '../framework/timedState';
import type { AgentPlayer } from './agentPlayer';
import { beginnersHelp } from './beginnersHelp';
import type { ItemCmp } from './itemCmp';

/** A state of an opponent's agent. */
export class BaseAIState extends TimedState<AgentPlayer, EAIState> {}

/** Decides what an opponent does next: slide, catch up, or return after a drop-out. */
export class AIStateJudge extends BaseAIState {
  constructor(owner: AgentPlayer) {
    super(owner, EAIState.Judge);
  }

  override GetNextState(): EAIState {
    const { viewPlayer, isLeftBehind } = this.owner;
    const state = viewPlayer.currentState?.currentState;
    if (state === EPlayerState.MoveInRoad && !isLeftBehind) return EAIState.Move;
    if (state === EPlayerState.MoveInRoad) viewPlayer.ForceChangeState(EPlayerState.FixedFly);
    if (state === EPlayerState.Dead) {
      const { maxRoadDegree, aiRebornDistance } = GameConst;
      const distance = GlobalUnit.mainPlayer.moveDistance - aiRebornDistance;
      viewPlayer.RestartMove(distance, MathEx.Random(-maxRoadDegree, maxRoadDegree));
    }
    return EAIState.None;
  }
}

/** Steers an opponent on the slide: to random lanes, around blocks, onto speed pads, and into the player. */
export class AIStateMove extends BaseAIState {
  private _targetDegree = 0;
  /** Seconds to the next lane. */
  private _turnCheckTime = 0;
  /** Seconds beside the player until it rams him. */
  private _attackCheckTime = 0;
  /** Seconds to the next chance to catch up. */
  private _flyCheckTime = 0;
  /** It dashes or rams, and has no eyes for items. */
  private _isFast = false;
  /** Each item is judged once, when it comes into view. */
  private _cacheItem: ItemCmp | null = null;

  constructor(owner: AgentPlayer) {
    super(owner, EAIState.Move);
  }

  protected override _DoEnter(): void {
    const { aiConfig, changeTime, viewPlayer } = this.owner;
    this._flyCheckTime = aiConfig.check_fly_time;
    this._targetDegree = viewPlayer.degree;
    this._turnCheckTime = changeTime;
    this._attackCheckTime = aiConfig.hit_player_time;
    this._isFast = false;
  }

  protected override _DoRunning(): void {
    const { viewPlayer, aiConfig } = this.owner;
    if (!viewPlayer.isSliding) {
      this.leaveFor(EAIState.Judge);
      return;
    }
    this.ram();
    if (!this._isFast) this.lookAhead();
    this.chooseLane();
    this.waitForBeginner();
    this.passPlayer();
    if (this.isBesidePlayer && GlobalUnit.roadManager.CheckIsBroken(viewPlayer.moveDistance)) this.resistPull();
    else this.turn(this._isFast ? FAST_TURN : aiConfig.turn_speed);
    this.considerCatchUp();
  }

  private steerTo(degree: number): void {
    this._targetDegree = degree;
    this._turnCheckTime = this.owner.changeTime;
  }

  /** After some time beside the player it turns into him. */
  private ram(): void {
    const { mainPlayer } = GlobalUnit;
    const isBeside = Math.abs(mainPlayer.moveDistance - this.owner.viewPlayer.moveDistance) < 1;
    if (!isBeside || !mainPlayer.isInRoad || mainPlayer.isSuperSpeedUp) {
      this._attackCheckTime = this.owner.aiConfig.hit_player_time;
      return;
    }
    this._attackCheckTime -= this.deltaTime;
    if (this._attackCheckTime >= 0) return;
    this.steerTo(mainPlayer.degree);
    this._isFast = true;
  }

  private turn(speed: number): void {
    const { viewPlayer } = this.owner;
    const degree = MathEx.MoveTowards(viewPlayer.degree, this._targetDegree, speed * this.deltaTime);
    if (this._attackCheckTime < 0 || !this.wouldPush(degree)) viewPlayer.degree = degree;
  }

  /** A turn into a player who doesn't turn throws him off. Only who rams him does that; others wait until he isn't beside them. */
  private wouldPush(degree: number): boolean {
    const { degree: lane } = GlobalUnit.mainPlayer;
    const off = Math.abs(degree - lane);
    return this.isBesidePlayer && off < ROOM_DEGREE && off < Math.abs(this.owner.viewPlayer.degree - lane);
  }

  /** Where the slide is broken, all are pulled to its middle and the player can't steer: nobody is pulled into him. */
  private resistPull(): void {
    const { viewPlayer } = this.owner;
    const { degree: lane } = GlobalUnit.mainPlayer;
    const side = viewPlayer.degree < lane ? -1 : 1;
    viewPlayer.degree = MathEx.MoveTowards(viewPlayer.degree, lane + side * ROOM_DEGREE, FAST_TURN * this.deltaTime);
  }

  private get isBesidePlayer(): boolean {
    const { moveDistance, isInRoad } = GlobalUnit.mainPlayer;
    return isInRoad && Math.abs(moveDistance - this.owner.viewPlayer.moveDistance) < ROOM;
  }

  /** Boosted, it would throw off a player whom it runs into, and passes him on its own side. */
  private passPlayer(): void {
    const { viewPlayer } = this.owner;
    const { moveDistance, degree, isInRoad } = GlobalUnit.mainPlayer;
    const ahead = moveDistance - viewPlayer.moveDistance;
    const side = viewPlayer.degree < degree ? -1 : 1;
    const isInTheWay = isInRoad && ahead > 0 && ahead < SIGHT && (this._targetDegree - degree) * side < PASSING_DEGREE;
    if (!viewPlayer.isSuperSpeedUp || !isInTheWay) return;
    const hasRoom = Math.abs(degree + side * PASSING_DEGREE) < GameConst.maxRoadDegree;
    this.steerTo(degree + (hasRoom ? side : -side) * PASSING_DEGREE);
  }

  private lookAhead(): void {
    const { viewPlayer, dogeWallRate, eatSpeedUpRate } = this.owner;
    const item = GlobalUnit.itemManager.GetItem(viewPlayer.moveDistance - 2, viewPlayer.moveDistance + 15);
    if (!item || item === this._cacheItem) return;
    this._cacheItem = item;
    const isDodging = item.itemType === EItemType.Block && MathEx.Random(0, 100) < dogeWallRate;
    const isTaking = item.itemType === EItemType.SpeedUp && MathEx.Random(0, 100) < eatSpeedUpRate;
    if (isDodging || isTaking) this.steerTo(item.degree);
  }

  private chooseLane(): void {
    this._turnCheckTime -= this.deltaTime;
    if (this._turnCheckTime >= 0) return;
    const { maxRoadDegree } = GameConst;
    this._isFast = MathEx.RandomInt(0, 100) < this.owner.aiConfig.force_speedup_rate;
    if (this._isFast) this.steerTo(MathEx.RandomInt(0, 100) > 50 ? DASH_DEGREE : -DASH_DEGREE);
    else {
      const degree = MathEx.Random(-maxRoadDegree, maxRoadDegree);
      this.steerTo(Math.abs(degree) < maxRoadDegree / 3 ? degree * 2 : degree);
    }
  }

  /** Until a player has won his first cups, the last ones ahead of him swim along the rim, where it is slow, until he is near. */
  private waitForBeginner(): void {
    const { moveDistance, rankCount, degree } = this.owner.viewPlayer;
    const ahead = moveDistance - GlobalUnit.mainPlayer.moveDistance;
    if (beginnersHelp() < 1 || rankCount <= LEADERS || ahead < WAITING_DISTANCE) return;
    const isDodging = GlobalUnit.itemManager.GetItem(moveDistance - 2, moveDistance + 15);
    if (!isDodging) this.steerTo(degree < 0 ? -WAITING_DEGREE : WAITING_DEGREE);
  }

  private considerCatchUp(): void {
    const { isLeftBehind, aiConfig, flyRate } = this.owner;
    if (!isLeftBehind) return;
    this._flyCheckTime -= this.deltaTime;
    if (this._flyCheckTime >= 0) return;
    this._flyCheckTime = aiConfig.check_fly_time;
    if (MathEx.Random(0, 100) < flyRate) this.leaveFor(EAIState.Judge);
  }
}

/** An opponent that changes lanes keeps so far from the player, along the slide and across it. */
const ROOM = 2.5;
const ROOM_DEGREE = 8;
/** So far ahead a boosted opponent sees the player, and so far beside him it passes. */
const SIGHT = 25;
const PASSING_DEGREE = 14;
/** Those in front never wait for a beginner, and the others only when they are so far ahead. */
const LEADERS = 6;
const WAITING_DISTANCE = 12;
const WAITING_DEGREE = 36;
/** In degrees a second. */
const FAST_TURN = 240;
/** Over the edge, and into a flight. */
const DASH_DEGREE = 60;
