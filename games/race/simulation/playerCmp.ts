import {
  Animator,
  Collider,
  clock,
  files,
  type Hit,
  type Model,
  Node3D,
  sweepSphere,
  type Texture,
  textureFrom,
  Vector3,
} from '#engine';
import { CollisionLayer } from '../framework/collisionLayer';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { modelFile, Resdefine } from '../framework/resdefine';
import { StateMachine } from '../framework/stateMachine';
import type { CharactorRow } from '../framework/tables';
import type { WKUI } from '../framework/wkUI';
import { bump, isTouching } from './bumps';
import type { Goal } from './flightForecast';
import { copyOfLoaded } from './loadedObject';
import { RacerSpeed } from './racerSpeed';
import { startSpeedUpSound } from './speedUpSound';
import type { BasePlayerState } from './states/basePlayerState';
import { createStates } from './states/createStates';

/**
 * A racer, the player's or an opponent's: its position on the slide, its results, and the state machine that moves it.
 * Its owner is the body in the 3D scene, whose first child is the model.
 */
export class PlayerCmp extends RacerSpeed {
  declare owner: Node3D;

  name = '';
  iconUrl = '';
  teamId = 0;
  /** The opponent's row in `AiConfig`. */
  aiId = 0;
  teamScore = 0;
  /** The name tag that the screens have given it; the player has none. */
  head_text: WKUI | null = null;
  skinConfig!: CharactorRow;

  /** The racer's distance along the slide. */
  moveDistance = 0;
  /** The search hint for the slide's path. */
  lastSeachIndex = 0;
  /** The angle after the last step on the slide. */
  lastDegree = 0;
  /** The change of the angle in the last step on the slide. */
  degreeSpeed = 0;
  /** Whether the racer is on the slide: from the start or a landing until the next take-off. */
  isInRoad = true;
  /** Whether the player's finger is down. Without it the racer drifts to the middle. */
  isPressed = false;

  /** Whether the racer was thrown into his last flight, and didn't leap. */
  isThrown = false;
  /** The velocity in flight, in the body's own frame. */
  flySpeed = new Vector3();
  /** The heading in flight, as an angle around the vertical. */
  flyDegree = 0;
  /** The goal of a flight back to the slide; null when none can be reached, and when the player isn't in flight. */
  wayBack: Goal | null = null;
  /** Whether the player gets back to the slide, or into the pool, if he flies straight on. */
  isOnCourse = false;
  /** Whether the next throw goes towards negative angles. */
  isflyLeft = false;
  /** Whether a catch-up has earned a boost, which begins once the racer is back on the slide. */
  hasCatchUpBoost = false;

  /** Whether the racer falls or has fallen. Until he slides again, he doesn't smile. */
  isScared = false;
  isFinished = false;
  /** The seconds from GO to the end of the racer's race; -1 until then. */
  finishTime = -1;
  /** The number of bumps won. */
  killCount = 0;

  currentAnim: string = Resdefine.anim_move;
  collider!: Collider;
  animator: Animator | null = null;
  /** The crown. */
  kingObj: Node3D | null = null;

  private _fsm = new StateMachine<BasePlayerState>();
  private _eForceChangeState = EPlayerState.None;
  private _lastAnim: string = Resdefine.anim_move;
  private _lastRankCount = 0;
  private face!: Model;
  private scaredFace!: Model;

  get currentState(): BasePlayerState | null {
    return this._fsm.currState;
  }

  /** Whether the racer has reached the pool. The others get a time above `LATE_SECONDS` when the race ends. */
  get hasArrived(): boolean {
    return this.finishTime > 0 && this.finishTime < LATE_SECONDS;
  }

  get isPlayer(): boolean {
    return this === GlobalUnit.mainPlayer;
  }

  Init(skinConfig: CharactorRow): void {
    this.skinConfig = skinConfig;
    this.collider = this.owner.getScript(Collider) as Collider;
    this.StopMove();
    this.degree = this.moveDistance = this.lastSeachIndex = this.killCount = this._lastRankCount = 0;
    this.isInRoad = true;
    this.isFinished = false;
    this.initSpeed(skinConfig);
    this.currentAnim = this._lastAnim = Resdefine.anim_move;
    this._eForceChangeState = EPlayerState.None;
    this.animator = (this.owner.children[0] as Node3D).getScript(Animator);
    this.animator?.play(Resdefine.anim_move, Math.random()); // twelve racers don't swim in step
    this.face = this.owner.search('face') as Model;
    this.scaredFace = this.owner.search('scared') as Model;
    this.showWake(true);
    this.addCrown();
    this._fsm = new StateMachine<BasePlayerState>();
    for (const state of createStates(this)) this._fsm.Add(state);
  }

  SetInitPos(initDistance: number, degree: number): void {
    this.moveDistance = initDistance;
    this.degree = degree;
    this.lastSeachIndex = 0;
    this.UpdateViewPos();
  }

  StartMove(): void {
    this.isInRoad = true;
    this.isSuperSpeedUp = this.isPressed = false;
    this.setCollider(true);
    this.moveSpeed = this.GenSpeed(0);
    this.lastSeachIndex = 0;
    this.ChangeState(EPlayerState.MoveInRoad);
    this.SpeedScale(0, 0, false);
    this.finishTime = -1;
    this.teamScore = 0;
  }

  /** Puts the racer back on the slide, after a revive or a drop-out. */
  RestartMove(distance: number, degree: number): void {
    this.setCollider(true);
    this.moveDistance = distance;
    this.degree = degree;
    this.ChangeState(EPlayerState.MoveInRoad);
    this.lastSeachIndex = 0;
    this.UpdateViewPos(); // or the next sweep would run from the position of the accident
  }

  StopMove(): void {
    this.setCollider(false);
  }

  UpdateViewPos(): void {
    const { owner, moveDistance, degree, lastSeachIndex } = this;
    this.lastSeachIndex = GlobalUnit.roadManager.UpdateObj(owner, moveDistance, degree, lastSeachIndex);
  }

  /** Called in every step of the race. */
  LogicUpdate(dt: number): void {
    const forced = this._eForceChangeState;
    this._eForceChangeState = EPlayerState.None;
    const next = forced || (this.currentState?.GetNextState() ?? EPlayerState.None);
    if (next && !(forced && this.currentState?.id === forced)) this.ChangeState(next);
    this._fsm.OnRunning(dt);
    this._PlayAnim();
  }

  /** Changes the state at once. */
  ChangeState(state: EPlayerState): void {
    this._fsm.ChangeState(state);
  }

  /** Changes the state at the next step. */
  ForceChangeState(forceState: EPlayerState): void {
    this._eForceChangeState = forceState;
  }

  /** Handles the racer's bumps, once all have moved. */
  CheckHitPlayers(): void {
    const { isEnd, allPlayers } = GlobalUnit.gameManager;
    if (isEnd || !this.isSliding) return;
    for (const other of allPlayers) {
      if (other !== this && other.isSliding && isTouching(this, other)) this.OnHitPlayer(other);
    }
  }

  OnHitPlayer(hitPlayer: PlayerCmp): void {
    bump(this, hitPlayer);
  }

  get isSliding(): boolean {
    return this.currentState?.id === EPlayerState.MoveInRoad;
  }

  /** Starts the boost that a video pays for. */
  SpeedUp(time = 10): void {
    this.curSpeedUpTime = time;
    this.SpeedScale(GameConst.speedUpSpeed, time, true);
    this.isSuperSpeedUp = true;
    startSpeedUpSound();
    this.showEffect(Resdefine.effectSou);
  }

  /** Steers by a move of the finger to the right, as a fraction of the screen's width. */
  HandleTurn(value: number): void {
    if (this.isInRoad) this.degree -= value * GameConst.dragRoadDegree;
    else if (this.currentState?.id === EPlayerState.Fly) {
      this.flyDegree -= MathEx.Clamp(value * GameConst.dragFlyDegree, -10, 10);
    }
  }

  /** Ends this racer's race, once: in the pool, or wherever it is when the race ends. */
  FinishRace(isPassed: boolean): void {
    if (this.isFinished) return;
    const { gameManager, roadManager } = GlobalUnit;
    this.isFinished = true;
    this.finishTime = (clock.now - gameManager.startTime) / 1000;
    if (!isPassed) this.finishTime += LATE_SECONDS + (this.moveDistance / roadManager.totalDistance) * 10;
    gameManager.PlayerEndGame(this);
  }

  /** Called when the race ends for everybody. A racer who is still on the slide brakes. */
  EndGame(): void {
    if (this.isFinished) return;
    this.startBraking();
    this.FinishRace(false);
  }

  /** Emits `placeChanged` if the place has changed. */
  UpdateHeadInfo(): void {
    if (!this.head_text || this.rankCount === this._lastRankCount) return;
    this._lastRankCount = this.rankCount;
    DispatcherMrg.ins.eventTo('placeChanged', this);
  }

  /** Dresses the racer in the colour of a team. */
  ShowKuzi(isBlue: boolean): void {
    const body = this.owner?.search('shenti') as Model | null;
    const picture = files.get<Texture>(isBlue ? this.skinConfig.blue_tex : this.skinConfig.red_tex);
    if (!body || !picture) return;
    void textureFrom(picture).then((texture) => {
      body.ownMaterial.texture = texture;
    });
  }

  /** Shows an effect that follows the racer. */
  showEffect(name: string, seconds: number | null = 2): Node3D | null {
    const { owner } = this;
    return GlobalUnit.effectManager.GenEffect(name, owner.worldPosition, owner.worldRotation, seconds, owner);
  }

  /** Shows or hides the face, which needn't be drawn from behind. A racer who falls loses his smile. */
  showFace(isSeen: boolean): void {
    this.face.visible = isSeen && !this.isScared;
    this.scaredFace.visible = isSeen && this.isScared;
  }

  /** Shows or hides foam and spray around the racer. */
  showWake(isShown: boolean): void {
    const wake = this.owner.find('wake', Node3D);
    if (wake) wake.active = isShown;
  }

  /** The position of the ball by which the racer touches items and the slide. */
  ballPosition(out: Vector3): Vector3 {
    const [x, y, z] = this.collider.shapes[0].center ?? [0, 0, 0];
    return this.owner.toWorld(out.set(x, y, z), out);
  }

  /** The first contact of the ball since it was at an earlier position. */
  sweep(from: Vector3, group: string): Hit | null {
    const { radius = 0 } = this.collider.shapes[0];
    return sweepSphere(GlobalUnit.s3d, from, this.ballPosition(ball), radius, group);
  }

  /** Turns the collider on or off: sweeps don't find one without a group. */
  private setCollider(isOn: boolean): void {
    this.collider.group = isOn ? CollisionLayer.Player : '';
  }

  private addCrown(): void {
    this.kingObj?.destroy();
    this.kingObj = copyOfLoaded(modelFile(Resdefine.kingObjPath));
    if (!this.kingObj) return;
    this.kingObj.active = false;
    this.owner.search('Point_King')?.add(this.kingObj);
  }

  private _PlayAnim(): void {
    const { currentAnim, _lastAnim, animator } = this;
    if (currentAnim === _lastAnim || !animator) return;
    if (SWIMMING.includes(currentAnim) && SWIMMING.includes(_lastAnim)) animator.play(currentAnim);
    else animator.crossFade(currentAnim, 0.1);
    this._lastAnim = currentAnim;
  }
}

/** Added to the time of a racer who hasn't arrived when the race ends, so that he comes after all who have. */
const LATE_SECONDS = 10000;
/** The clips of sliding straight on. They show the same movement, so a change between them isn't faded. */
const SWIMMING: string[] = [Resdefine.anim_move, Resdefine.anim_speedup];

const ball = new Vector3();
