import { EAIState, EItemType, EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { TimedState } from '../framework/timedState';
import type { AgentPlayer } from './agentPlayer';
import type { ItemCmp } from './itemCmp';

export class BaseAIState extends TimedState<AgentPlayer, EAIState> {}

/** Decides what an opponent does next: slide, catch up, or return after a drop-out. */
export class AIStateJudge extends BaseAIState {
  constructor(owner: AgentPlayer) {
    super(owner, EAIState.Judge);
  }

  /** Also starts a catch-up or a return to the slide, if that has to come before the next state. */
  override GetNextState(): EAIState {
    const { viewPlayer, isLeftBehind } = this.owner;
    const state = viewPlayer.currentState?.currentState;
    if (state === EPlayerState.MoveInRoad && !isLeftBehind) return EAIState.Move;
    if (state === EPlayerState.MoveInRoad) viewPlayer.ForceChangeState(EPlayerState.FixedFly);
    if (state === EPlayerState.Dead) this.returnToSlide();
    return EAIState.None;
  }

  private returnToSlide(): void {
    const { maxRoadDegree, aiRebornDistance } = GameConst;
    const distance = GlobalUnit.mainPlayer.moveDistance - aiRebornDistance;
    this.owner.viewPlayer.RestartMove(distance, MathEx.Random(-maxRoadDegree, maxRoadDegree));
  }
}

/** Steers an opponent on the slide: to random lanes, around blocks, onto speed pads, and into the player. */
export class AIStateMove extends BaseAIState {
  private _targetDegree = 0;
  /** The seconds to the next lane. */
  private _turnCheckTime = 0;
  /** The seconds beside the player until the opponent rams him. */
  private _attackCheckTime = 0;
  /** The seconds to the next chance to catch up. */
  private _flyCheckTime = 0;
  /** Whether the opponent dashes or rams, and pays no attention to items. */
  private _isFast = false;
  /** The item that was judged last: each one is judged once, when it comes into view. */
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
    const speed = this._isFast ? FAST_DEGREES_PER_SECOND : aiConfig.turn_speed;
    viewPlayer.degree = MathEx.MoveTowards(viewPlayer.degree, this._targetDegree, speed * this.deltaTime);
    this.considerCatchUp();
  }

  private steerTo(degree: number): void {
    this._targetDegree = degree;
    this._turnCheckTime = this.owner.changeTime;
  }

  /** Turns into the player after some time beside him. */
  private ram(): void {
    const { mainPlayer } = GlobalUnit;
    const isBeside = Math.abs(mainPlayer.moveDistance - this.owner.viewPlayer.moveDistance) < BESIDE_METRES;
    if (!isBeside || !mainPlayer.isInRoad || mainPlayer.isSuperSpeedUp) {
      this._attackCheckTime = this.owner.aiConfig.hit_player_time;
      return;
    }
    this._attackCheckTime -= this.deltaTime;
    if (this._attackCheckTime >= 0) return;
    this.steerTo(mainPlayer.degree);
    this._isFast = true;
  }

  private lookAhead(): void {
    const { viewPlayer, dogeWallRate, eatSpeedUpRate } = this.owner;
    const item = GlobalUnit.itemManager.GetItem(
      viewPlayer.moveDistance - BEHIND_METRES,
      viewPlayer.moveDistance + AHEAD_METRES,
    );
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
    if (this._isFast) this.steerTo(MathEx.RandomInt(0, 100) > 50 ? DASH_DEGREES : -DASH_DEGREES);
    else {
      const degree = MathEx.Random(-maxRoadDegree, maxRoadDegree);
      this.steerTo(Math.abs(degree) < maxRoadDegree / 3 ? degree * 2 : degree);
    }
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

const FAST_DEGREES_PER_SECOND = 240;
const BESIDE_METRES = 1;
/** The distance behind itself up to which an opponent sees items. */
const BEHIND_METRES = 2;
/** The distance ahead up to which an opponent sees items. */
const AHEAD_METRES = 15;
/** The lane to which a dash leads: it is over the edge, so that a flight follows. */
const DASH_DEGREES = 60;
