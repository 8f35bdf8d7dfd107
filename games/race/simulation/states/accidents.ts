import type { Node3D } from '#engine';
import { EPlayerState } from '../../framework/enums';
import { GlobalUnit } from '../../framework/globalUnit';
import { modelFile, Resdefine } from '../../framework/resdefine';
import { isLand } from '../isLand';
import { copyOfLoaded } from '../loadedObject';
import type { PlayerCmp } from '../playerCmp';
import { BasePlayerState } from './basePlayerState';

/** Stunned by a ring wall, the racer stays where it is. */
export class PlayerStateHitWall extends BasePlayerState {
  private dizzy: Node3D | null = null;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.HitWall);
  }

  protected override _DoEnter(): void {
    this.owner.currentAnim = Resdefine.anim_dead;
    this.dizzy = showDizzy(this.body);
  }

  protected override _DoRunning(): void {
    if (this.passTime > STUN_SECONDS) this.leaveFor(EPlayerState.MoveInRoad);
  }

  protected override _DoExit(): void {
    GlobalUnit.effectManager.ReturnEffect(Resdefine.effectXuanyun, this.dizzy);
  }
}

/** Hit by a bomb, and then out of the race. */
export class PlayerStateHitBoom extends BasePlayerState {
  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.HitBoom);
  }

  protected override _DoEnter(): void {
    this.owner.currentAnim = Resdefine.anim_dead;
    if (this.owner.isPlayer) GlobalUnit.Shake();
  }

  protected override _DoRunning(): void {
    if (this.passTime > EXPLOSION_SECONDS) this.leaveFor(EPlayerState.Dead);
  }
}

/** Come down beside the slide, and then out of the race. */
export class PlayerStateHitGround extends BasePlayerState {
  private dizzy: Node3D | null = null;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.HitGround);
  }

  protected override _DoEnter(): void {
    const { owner, body } = this;
    if (owner.isPlayer) GlobalUnit.followCamera.StopFollow();
    owner.currentAnim = Resdefine.anim_dead;
    body.angles.set(0, body.angles.y + 180, 0);
    body.position.y = GlobalUnit.roadManager.groundHeight + LYING_HEIGHT_METRES;
    this.dizzy = showDizzy(body);
    owner.isScared = true;
    GlobalUnit.effectManager.GenEffect(Resdefine.effectDead, body.worldPosition, null, 0.5);
    if (owner.isPlayer && !isLand(body.worldPosition)) this.fallIntoWater();
    if (!owner.isPlayer) return;
    GlobalUnit.Shake();
    GlobalUnit.audioManager.PlaySound(Resdefine.audio_hit_ground);
  }

  protected override _DoRunning(): void {
    if (this.passTime > LYING_SECONDS) this.leaveFor(EPlayerState.Dead);
  }

  protected override _DoExit(): void {
    GlobalUnit.effectManager.ReturnEffect(Resdefine.effectXuanyun, this.dizzy);
  }

  private fallIntoWater(): void {
    this.owner.showEffect(Resdefine.effectLanding, 1);
    const float = copyOfLoaded(modelFile(Resdefine.fallFloat));
    if (float) this.body.add(float);
  }
}

/** Out of the race. An opponent's agent puts it back on the slide; the player needs a revive. */
export class PlayerStateDead extends BasePlayerState {
  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.Dead);
  }

  protected override _DoEnter(): void {
    this.owner.StopMove();
    if (this.owner.isPlayer) GlobalUnit.gameManager.StopGame(false);
  }

  protected override _DoExit(): void {
    this.body.find(Resdefine.fallFloat)?.destroy();
  }
}

/** Still on the slide when the race ended. */
export class PlayerStateLose extends BasePlayerState {
  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.Lose);
  }

  protected override _DoEnter(): void {
    this.owner.StopMove();
    this.owner.currentAnim = Resdefine.anim_stand_lose;
    if (this.owner.isPlayer) GlobalUnit.gameManager.ShowEndRank();
  }
}

/** Shows stars above a stunned racer. */
function showDizzy({ worldPosition: { x, y, z }, worldRotation }: Node3D): Node3D | null {
  return GlobalUnit.effectManager.GenEffect(
    Resdefine.effectXuanyun,
    { x, y: y + DIZZY_HEIGHT_METRES, z },
    worldRotation,
  );
}

const STUN_SECONDS = 2;
const EXPLOSION_SECONDS = 1;
const LYING_SECONDS = 2;
/** The height of a fallen racer above the ground or the water. */
const LYING_HEIGHT_METRES = 0.7;
/** The height of the stars above a stunned racer. */
const DIZZY_HEIGHT_METRES = 0.6;
