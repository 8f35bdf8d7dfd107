import { clock, type Node3D, Vector3 } from '#engine';
import { CollisionLayer } from '../../framework/collisionLayer';
import { EPlayerState } from '../../framework/enums';
import { GameConst } from '../../framework/gameConst';
import { GlobalUnit } from '../../framework/globalUnit';
import { MathEx } from '../../framework/mathEx';
import { modelFile, Resdefine } from '../../framework/resdefine';
import { rowAtPlace, SpeedupConfig } from '../../framework/tables';
import { ItemCmp } from '../itemCmp';
import { copyOfLoaded } from '../loadedObject';
import type { PlayerCmp } from '../playerCmp';
import { BasePlayerState } from './basePlayerState';
import { swimClipAt } from './swimClip';

/** Sliding: steering, leaving the slide over its edge, and running into items. */
export class PlayerStateMoveInRoad extends BasePlayerState {
  /** The seconds to the next check whether the player gets a speed pad. */
  private _genSpeedUpTime: number = GameConst.genSpeedUpTime;
  private _speedUpEffect: Node3D | null = null;
  /** The position of the racer's ball before this step. */
  private readonly lastBall = new Vector3();

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.MoveInRoad);
  }

  protected override _DoEnter(): void {
    const { owner } = this;
    owner.isInRoad = true;
    owner.isScared = false;
    owner.speedScaleTime = 0;
    this._UpdateAnim();
    if (GlobalUnit.gameManager.isEnd) this.leaveFor(EPlayerState.Lose);
    owner.lastDegree = owner.degree;
    owner.degreeSpeed = 0;
    owner.showWake(true);
    if (!owner.hasCatchUpBoost) return;
    owner.hasCatchUpBoost = false;
    owner.SpeedScale(GameConst.speedUpSpeed, GameConst.speedUpTime, true);
    owner.isSuperSpeedUp = true;
  }

  protected override _DoRunning(): void {
    this.owner.ballPosition(this.lastBall);
    if (GlobalUnit.gameManager.isEnd) this._EndLogic();
    else this._NormalLogic();
  }

  protected override _DoExit(): void {
    const { owner } = this;
    this._speedUpEffect?.destroy();
    this._speedUpEffect = null;
    owner.isSuperSpeedUp = false;
    owner.showWake(false);
    if (owner.isPlayer) GlobalUnit.followCamera.speedEffect.active = false;
  }

  private _NormalLogic(): void {
    const { owner, deltaTime } = this;
    const { totalDistance } = GlobalUnit.roadManager;
    if (!owner.isPressed || this.isOnGap) this.driftToMiddle();
    if (this.isOverTheEdge()) this.leaveFor(EPlayerState.FlyUp);
    owner.degree = MathEx.Clamp(owner.degree, -GameConst.maxRoadDegree, GameConst.maxRoadDegree);
    owner.degreeSpeed = owner.degree - owner.lastDegree;
    owner.lastDegree = owner.degree;
    this.slide();
    this._CheckHit();
    if (owner.moveDistance >= totalDistance - GameConst.jumpEndDistance) this.leaveFor(EPlayerState.Jump);
    if (owner.isPlayer) this._GenSpeedUp(deltaTime);
    this.updateSpeedTail();
    this._UpdateAnim();
    owner.showWake(!this.isOnGap);
    if (this.isOnGap) owner.currentAnim = Resdefine.anim_jump_roll;
  }

  /** Brakes the racer once the race is over. */
  private _EndLogic(): void {
    this.driftToMiddle();
    this.updateSpeedTail();
    this._UpdateAnim();
    this.slide();
    this._CheckHit();
    if (this.owner.moveSpeed <= 0) this.leaveFor(EPlayerState.Lose);
  }

  private get isOnGap(): boolean {
    return GlobalUnit.roadManager.CheckIsBroken(this.owner.moveDistance);
  }

  private driftToMiddle(): void {
    this.owner.degree = MathEx.MoveTowards(this.owner.degree, 0, GameConst.backDegreeSpeed * this.deltaTime);
  }

  private slide(): void {
    const { owner, deltaTime } = this;
    owner.moveSpeed = owner.GenSpeed(deltaTime);
    owner.moveDistance += owner.moveSpeed * deltaTime;
    owner.UpdateViewPos();
  }

  private isOverTheEdge(): boolean {
    const { degree, moveDistance } = this.owner;
    const isOver = Math.abs(degree) > GameConst.maxRoadDegree + GameConst.minFlyDegree;
    const isUnderWay = clock.now - GlobalUnit.gameManager.startTime >= NO_TAKE_OFF_MS;
    return isOver && isUnderWay && moveDistance < GlobalUnit.roadManager.totalDistance - NO_TAKE_OFF_METRES;
  }

  private _CheckHit(): void {
    const hit = this.owner.sweep(this.lastBall, CollisionLayer.Item);
    if (!hit) return;
    const item = hit.node.parent?.getScript(ItemCmp);
    if (item) item.BeHit(this.owner);
    else console.log(hit.node.name, '碰撞层级为Item,但是没有Item组件');
  }

  /** Puts a speed pad ahead of the player now and then, the more often the further back he is. */
  private _GenSpeedUp(dt: number): void {
    this._genSpeedUpTime -= dt;
    if (this._genSpeedUpTime >= 0) return;
    this._genSpeedUpTime = GameConst.genSpeedUpTime;
    const { rankCount, moveDistance, lastSeachIndex } = this.owner;
    const { gen_rate, gen_distance } = rowAtPlace(SpeedupConfig, rankCount);
    if (MathEx.Random(0, 100) <= 100 - gen_rate) return;
    GlobalUnit.itemManager.GenSpeedUp(moveDistance + gen_distance, lastSeachIndex);
  }

  private updateSpeedTail(): void {
    const { owner, body } = this;
    if (!owner.isSpeedUp) owner.isSuperSpeedUp = false;
    if (owner.isSpeedUp) this._speedUpEffect ??= this.createSpeedTail();
    if (!this._speedUpEffect) return;
    this._speedUpEffect.active = owner.isSpeedUp;
    if (owner.isSpeedUp) this._speedUpEffect.copyWorldPose(body);
  }

  private createSpeedTail(): Node3D | null {
    const tail = copyOfLoaded(modelFile(Resdefine.effectTail));
    return tail && GlobalUnit.s3d.add(tail);
  }

  private _UpdateAnim(): void {
    const { owner } = this;
    const { isSpeedUp, isSuperSpeedUp, degree } = owner;
    if (owner.isPlayer) GlobalUnit.followCamera.speedEffect.active = isSpeedUp && isSuperSpeedUp;
    owner.currentAnim = isSpeedUp ? Resdefine.anim_speedup : swimClipAt(degree);
  }
}

/** The time after GO in which nobody leaves the slide. */
export const NO_TAKE_OFF_MS = 2500;
/** The length at the end of the slide on which nobody leaves it. */
const NO_TAKE_OFF_METRES = 10;
