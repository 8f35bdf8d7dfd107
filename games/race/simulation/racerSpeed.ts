import type { Node3D } from '#engine';
import { EPropType } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { type CharactorRow, RankSpeedConfig, type RankSpeedRow, rowAtPlace } from '../framework/tables';
import { WKBehaviour } from '../framework/wkBehaviour';

/**
 * The speed of a racer: the lane speed, which is highest at the bottom of the channel and depends on skin and place, or
 * for some time an override by a boost, a bump or a block.
 */
export class RacerSpeed extends WKBehaviour<Node3D> {
  /** The place, 1 to 12; until the first ranking the start place. */
  rankCount = 0;
  /** The angle across the channel: 0 at its bottom, positive on the racer's left. */
  degree = 0;

  /** The speed of the last step. */
  moveSpeed = 0;
  /** The speed of the override. */
  targetSpeed = 0;
  /** The seconds that are left of the override. */
  speedScaleTime = 0;
  /** Whether the override makes the racer faster. */
  isSpeedUp = false;
  /** Whether the racer is too fast for blocks to slow it, and throws off the slide whom it touches. */
  isSuperSpeedUp = false;
  /** The seconds that are left of a long boost, which outlasts other overrides. */
  curSpeedUpTime = 0;
  /** The row of `RankSpeedConfig` for the racer's place. */
  rankSpeed: RankSpeedRow | null = null;

  /** The lane speed at the bottom of the channel. */
  private _moveCenterSpeed: number = GameConst.roadMoveSpeedCenter;
  /** The lane speed at the edge of the channel. */
  private _moveBoaderSpeed: number = GameConst.roadMoveSpeedBoarder;
  private readonly _changeSpeed = 10;
  private _currentSpeed: number | null = null;
  /** The speed with which the racer began to brake. */
  private _cacheSpeed = 0;
  /** The seconds that are left to brake. */
  private _endTime = 0;

  /** Starts an override, in place of any other. */
  SpeedScale(targetSpeed: number, continueTime: number, isSpeedUp: boolean): void {
    this.isSpeedUp = isSpeedUp;
    this.targetSpeed = targetSpeed;
    this.speedScaleTime = continueTime;
  }

  /** The speed for a step of `dt` seconds. */
  GenSpeed(dt: number): number {
    if (GlobalUnit.gameManager.isEnd) return this.brake(dt);
    if (this.curSpeedUpTime > 0) this.curSpeedUpTime -= dt;
    this.speedScaleTime -= dt;
    if (this.curSpeedUpTime > 0 && this.speedScaleTime < 0) {
      this.SpeedScale(GameConst.speedUpSpeed, this.curSpeedUpTime, true);
    }
    if (this.speedScaleTime > 0) this._currentSpeed = this.targetSpeed;
    else {
      this.isSpeedUp = false;
      const speed = this.laneSpeed;
      this._currentSpeed = MathEx.MoveTowards(this._currentSpeed ?? speed, speed, this._changeSpeed * dt);
    }
    return this._currentSpeed;
  }

  protected initSpeed(skin: CharactorRow): void {
    const factor = GlobalUnit.skinManager.GetProp(skin, EPropType.MoveSpeed)?.pro_value ?? 1;
    this._moveCenterSpeed = GameConst.roadMoveSpeedCenter * factor;
    this._moveBoaderSpeed = GameConst.roadMoveSpeedBoarder * factor;
    this.speedScaleTime = 0;
    this.isSuperSpeedUp = false;
  }

  protected startBraking(): void {
    this._cacheSpeed = this._currentSpeed ?? 0;
    this.isSpeedUp = false;
    this._endTime = GameConst.endStopTime;
  }

  private get laneSpeed(): number {
    const { _moveCenterSpeed, _moveBoaderSpeed, degree } = this;
    if (this.rankSpeed?.rank_count !== this.rankCount) this.rankSpeed = rowAtPlace(RankSpeedConfig, this.rankCount);
    const speed = MathEx.Lerp(_moveCenterSpeed, _moveBoaderSpeed, Math.abs(degree) / GameConst.maxRoadDegree);
    return speed * this.rankSpeed.speed_scale;
  }

  private brake(dt: number): number {
    this._endTime = Math.max(0, this._endTime - dt);
    return (this._cacheSpeed * this._endTime) / GameConst.endStopTime;
  }
}
