import { EPlayerState } from '../../framework/enums';
import { GameConst } from '../../framework/gameConst';
import { GlobalUnit } from '../../framework/globalUnit';
import { MathEx } from '../../framework/mathEx';
import { QuaternionEx } from '../../framework/quaternionEx';
import { Resdefine } from '../../framework/resdefine';
import { AiConfig, type AiRow } from '../../framework/tables';
import { Vector3Ex } from '../../framework/vector3Ex';
import type { PlayerCmp } from '../playerCmp';
import { BasePlayerState } from './basePlayerState';

/** The catch-up of an opponent that is far behind: it comes gliding in ahead of the player, or slides on behind him. */
export class PlayerStateFixedFly extends BasePlayerState {
  private readonly _flyTime = 1;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.FixedFly);
  }

  protected override _DoEnter(): void {
    const { owner } = this;
    const config = AiConfig.data[owner.aiId];
    const playerDistance = GlobalUnit.mainPlayer.moveDistance;
    const target = this.chooseTarget(config, playerDistance);
    owner.currentAnim = Resdefine.anim_fly;
    if (target > playerDistance + GameConst.roadMoveSpeedCenter * this._flyTime) {
      this.glideTo(target);
      this.leaveFor(EPlayerState.Fly);
      return;
    }
    owner.moveDistance = Math.min(target, playerDistance - LEAST_BEHIND_METRES);
    owner.lastSeachIndex = 0;
    owner.UpdateViewPos(); // or the next sweep would touch items anywhere on the way
    owner.hasCatchUpBoost = MathEx.Random(0, 100) < config.force_speedup_rate;
    this.leaveFor(EPlayerState.MoveInRoad);
  }

  private chooseTarget(config: AiRow, playerDistance: number): number {
    const isForward = MathEx.Random(0, 100) < config.forward_rate;
    const [low, high] = isForward ? config.fly_down_distance : config.move_distance;
    const { safeDistance } = GameConst;
    const end = GlobalUnit.roadManager.totalDistance - safeDistance;
    return MathEx.Clamp(playerDistance + MathEx.Random(low, high), safeDistance, end);
  }

  /** Starts a straight flight that reaches the target in `_flyTime`. */
  private glideTo(distance: number): void {
    const { owner, body } = this;
    const { roadData, totalDistance } = GlobalUnit.roadManager;
    const target = roadData.GetPos(distance / totalDistance, 0)[1];
    const toTarget = Vector3Ex.Subtract(target, body.worldPosition);
    const heading = Vector3Ex.SignedAngle(Vector3Ex.forward, toTarget, Vector3Ex.up);
    owner.lastSeachIndex = 0;
    owner.flySpeed.set(0, GameConst.minFlyDownSpeed, GameConst.initFlyUpSpeed.z);
    body.worldAngles = { x: 0, y: heading, z: 0 };
    const flight = QuaternionEx.Multiply(body.worldRotation, owner.flySpeed).multiplyScalar(this._flyTime);
    body.worldPosition.copy(target.sub(flight));
  }
}

/** The least distance behind the player at which an opponent returns, so that he doesn't see it appear. */
const LEAST_BEHIND_METRES = 8;
