import { Collider, clock, type Node3D } from '#engine';
import { CollisionLayer } from '../framework/collisionLayer';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { EItemType, EPlayerState, EPropType } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { Resdefine } from '../framework/resdefine';
import { WKBehaviour } from '../framework/wkBehaviour';
import type { PlayerCmp } from './playerCmp';
import { startSpeedUpSound } from './speedUpSound';

/** An item on the slide: what it does to the racer that touches it, and how it moves. */
export class ItemCmp extends WKBehaviour<Node3D> {
  declare owner: Node3D;
  itemType = EItemType.Block;
  moveDistance = 0;
  /** The angle across the channel; for a block, that of the lane that it leaves free. */
  degree = 0;
  /** The search hint for the item's next position on the path. */
  searchIndex = 0;
  /** Whether a ring wall swings. */
  isMove = false;
  /** The effect of a block that breaks. */
  effectStr = '';

  /** `clock.now` when the player's racer last touched a speed pad. */
  private touchedAt = Number.NEGATIVE_INFINITY;
  private _isLeftMove = false;
  private readonly _circleMaxDegree = 20;
  private readonly _circleMoveSpeed = 20;

  Init(type: EItemType): void {
    this.itemType = type;
    for (const child of this.owner.children) {
      const collider = child.getScript(Collider);
      if (collider) collider.group = CollisionLayer.Item;
    }
    if (this.isMove) this._isLeftMove = MathEx.Random(0, 100) > 50;
    if (type === EItemType.Coin) this.owner.angles.set(0, 0, 0);
  }

  BeHit(racer: PlayerCmp): void {
    if (this.itemType === EItemType.SpeedUp) this.boost(racer);
    else if (this.itemType === EItemType.Block) this.slowDown(racer);
    else if (this.itemType === EItemType.CircleWall) this.stun(racer);
    else if (this.itemType === EItemType.XiaoJiaoPi) this.slip(racer);
    else if (this.itemType === EItemType.Boom) this.explode(racer);
    else if (this.itemType === EItemType.Coin) this.collect(racer);
    else console.error('未处理的障碍类型:', this.itemType);
  }

  onUpdate(): void {
    const dt = Math.min(clock.delta, LONGEST_FRAME_MS) / 1000;
    if (this.itemType === EItemType.SpeedUp) this.travel(dt);
    else if (this.itemType === EItemType.Coin) this.spin(dt);
    else if (this.isMove) this.swing(dt);
  }

  /** Boosts the racer. The speed pad stays, for others. */
  private boost(racer: PlayerCmp): void {
    racer.SpeedScale(GameConst.speedUpSpeed, GameConst.speedUpTime, true);
    racer.isSuperSpeedUp = true;
    if (!racer.isPlayer) return;
    racer.curSpeedUpTime = Math.max(racer.curSpeedUpTime, GameConst.speedUpTime);
    startSpeedUpSound();
    if (clock.now - this.touchedAt > SAME_TOUCH_MS) racer.showEffect(Resdefine.effectSou);
    this.touchedAt = clock.now;
  }

  private slowDown(racer: PlayerCmp): void {
    const shield = GlobalUnit.skinManager.GetProp(racer.skinConfig, EPropType.HitBlock);
    const speed = shield ? GameConst.roadMoveSpeedCenter * shield.pro_value : GameConst.blockDownSpeed;
    if (!racer.isSuperSpeedUp) racer.SpeedScale(speed, GameConst.blockDownTime, false);
    this.break(this.effectStr);
    if (!racer.isPlayer) return;
    hitWall();
    if (shield) racer.showEffect(Resdefine.effectMianyi);
  }

  private stun(racer: PlayerCmp): void {
    racer.ForceChangeState(EPlayerState.HitWall);
    this.break(Resdefine.effectWall);
    if (racer.isPlayer) hitWall();
  }

  private slip(racer: PlayerCmp): void {
    racer.isflyLeft = (racer.degreeSpeed || this.degree) < 0;
    racer.ForceChangeState(EPlayerState.ForceFly);
    if (racer.isPlayer) racer.showEffect(Resdefine.effectXiu);
    this.remove();
  }

  private explode(racer: PlayerCmp): void {
    racer.ForceChangeState(EPlayerState.HitBoom);
    this.break(Resdefine.effectBoom);
  }

  private collect(racer: PlayerCmp): void {
    const { owner } = this;
    racer.showEffect(Resdefine.effectCoin);
    if (racer.isPlayer) {
      GlobalUnit.dataManager.matchCoin += GameConst.coinTransUnit;
      GlobalUnit.audioManager.PlaySound(Resdefine.audio_coin);
      DispatcherMrg.ins.eventTo('coinTaken', owner.worldPosition);
    }
    GlobalUnit.itemManager.RemoveCoin(owner);
    this.DestorySelf();
  }

  private break(effect: string): void {
    const { worldPosition, worldRotation } = this.owner;
    GlobalUnit.effectManager.GenEffect(effect, worldPosition, worldRotation, 2);
    this.remove();
  }

  private remove(): void {
    GlobalUnit.itemManager.RemoveItem(this);
    this.DestorySelf();
  }

  /** Turns a coin, unless it is far away: there are two hundred, and nobody sees that those stand still. */
  private spin(dt: number): void {
    const { x, z } = this.owner.position;
    const camera = GlobalUnit.followCamera.owner.position;
    if (Math.abs(x - camera.x) + Math.abs(z - camera.z) < COIN_SEEN_METRES)
      this.owner.angles.y += COIN_DEGREES_PER_SECOND * dt;
  }

  /** Moves a speed pad down the slide. */
  private travel(dt: number): void {
    this.moveDistance += GameConst.speedUpPropSpeed * dt;
    if (this.moveDistance < GlobalUnit.roadManager.totalDistance) this.place();
    else this.remove();
  }

  private swing(dt: number): void {
    const limit = this._isLeftMove ? -this._circleMaxDegree : this._circleMaxDegree;
    this.degree = MathEx.MoveTowards(this.degree, limit, this._circleMoveSpeed * dt);
    if (this.degree === limit) this._isLeftMove = !this._isLeftMove;
    this.place();
  }

  private place(): void {
    const { owner, moveDistance, degree, searchIndex } = this;
    this.searchIndex = GlobalUnit.roadManager.UpdateObj(owner, moveDistance, degree, searchIndex);
  }
}

function hitWall(): void {
  GlobalUnit.audioManager.PlaySound(Resdefine.audio_hit_wall);
  GlobalUnit.Shake();
}

/** A racer touches a speed pad in several steps on end. Up to this gap they count as one touch, with one effect. */
const SAME_TOUCH_MS = 200;
/** Longer frames count as this long, so that items don't jump. */
const LONGEST_FRAME_MS = 30;
const COIN_DEGREES_PER_SECOND = 200;
const COIN_SEEN_METRES = 80;
