import { type Camera, clock, Node3D, Vector3 } from '#engine';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { QuaternionEx } from '../framework/quaternionEx';
import { Vector3Ex } from '../framework/vector3Ex';
import { WKBehaviour } from '../framework/wkBehaviour';
import { FollowLens } from './followLens';
import { NearFade } from './nearFade';
import type { PlayerCmp } from './playerCmp';
import { SceneryFade } from './sceneryFade';
import { SlideOutline } from './slideOutline';

/**
 * The script on the camera rig, whose first child is the camera. It drives the race: each frame is one step of it. After
 * that the rig follows the player's racer, or circles it in the finish pool.
 */
export class FollowCamera extends WKBehaviour<Node3D> {
  declare owner: Node3D;
  camera!: Camera;
  /** The streaks across the screen while the player is boosted. */
  speedEffect!: Node3D;
  /** How far the rig is turned round the flyer, in degrees. */
  orbit = 0;
  /** How far it looks past the flyer, to show where he can land, in degrees. */
  aside = 0;
  /** The winner is seen in the upper half of the screen, above his results. */
  isWinnerShown = false;
  /** How far below its place it is, after a hard landing. */
  dip = 0;

  /** The rig in the lobby. */
  private readonly _initCameraParentPos = new Vector3(0, 1, GameConst.initPlayerDistance);
  private readonly _initCameraParentRot = new Vector3(0, 30, 0);
  /** The camera in the rig: on the slide, in the air, where more of what lies below is seen, and at the finish. */
  private readonly _initCameraPos = new Vector3(0, 1.75, -6);
  private readonly _initCameraRot = new Vector3(-20, 180, 0);
  private readonly _flyCameraPos = new Vector3(0, 1.85, -6.5);
  private readonly _flyCameraRot = new Vector3(-15, 180, 0);
  private readonly _jumpCameraPos = new Vector3(0, 2, -8);
  private readonly _jumpCameraRot = new Vector3(-10, 180, 0);
  /** The two lengths of a step, in seconds. */
  private readonly _fastDt = 1 / 60;
  private readonly _slowDt = 1 / 30;

  private isFollowing = false;
  private isJumping = false;
  private racer!: PlayerCmp;
  /** The step of this frame in seconds. */
  private dt = this._fastDt;
  private rotationVelocity = new Vector3();

  /** The view that the camera is on its way to, and the seconds that takes. */
  private target: View = this.roadView;
  private duration = 0;
  private elapsed = 0;
  private jumpYaw = 0;
  private lens!: FollowLens;
  private readonly nearFade = new NearFade();
  private readonly sceneryFade = new SceneryFade();
  private readonly slideOutline = new SlideOutline();

  /** Sees his face. */
  get isBeforeFlyer(): boolean {
    return this.orbit > 90 && this.orbit < 270;
  }

  /** Follows the player's present racer from now on. */
  Init(): void {
    this.isFollowing = false;
    this.racer = GlobalUnit.mainPlayer;
    this.camera = this.owner.children[0] as Camera;
    this.lens = new FollowLens(this.camera);
    this.speedEffect = this.owner.getChild('JiaSu_PingMu', Node3D);
    this.speedEffect.active = false;
  }

  /** The view of the lobby. */
  ResetInitPos(): void {
    const { owner, camera } = this;
    owner.worldPosition.copy(this._initCameraParentPos);
    owner.worldRotation = QuaternionEx.FromVector3(this._initCameraParentRot);
    camera.position.copy(this._initCameraPos);
    camera.angles.copy(this._initCameraRot);
    this.lens.reset();
    this.rotationVelocity.set(0, 0, 0);
    this.duration = this.elapsed = this.orbit = this.aside = this.dip = 0;
    this.isFollowing = this.isJumping = this.isWinnerShown = false;
    this.speedEffect.active = false;
  }

  /** Cuts to the racer: he may be anywhere else than the camera. */
  StartFollow(): void {
    const { owner, camera, racer, roadView } = this;
    this.isFollowing = true;
    this.isJumping = false;
    this.rotationVelocity.set(0, 0, 0);
    this.duration = this.elapsed = 0;
    owner.worldPosition.copy(racer.owner.worldPosition);
    owner.worldAngles = this.targetAngles(new Vector3());
    camera.position.copy(roadView.position);
    camera.angles.copy(roadView.angles);
    this.lens.reset();
  }

  /** Stands still after one last step. A turn around the pool goes on. */
  StopFollow(): void {
    this.onLateUpdate();
    this.isFollowing = false;
  }

  ChangeToFlyModel(): void {
    this.target = { position: this._flyCameraPos, angles: this._flyCameraRot };
    this._CacheNowPos(0.5);
  }

  ChangeToRoadModel(): void {
    this.target = this.roadView;
    this._CacheNowPos(0.5);
  }

  /** Begins to circle the racer, who has finished. */
  SwitchToJump(): void {
    this.isFollowing = false;
    this.isJumping = true;
    this.target = { position: this._jumpCameraPos, angles: this._jumpCameraRot };
    this._CacheNowPos(1);
    this.jumpYaw = this.owner.angles.y;
  }

  /** Turns towards the place where the flyer can land, until it is in the picture, on the side to which he has to steer. */
  lookAside({ wayBack, flyDegree }: PlayerCmp, dt: number): void {
    const turn = wayBack ? MathEx.DeltaAngle(flyDegree, wayBack.heading) : 0;
    const beyond = MathEx.Clamp(turn - MathEx.Clamp(turn, -IN_PICTURE, IN_PICTURE), -MOST_ASIDE, MOST_ASIDE);
    const step = (beyond - this.aside) * (1 - Math.exp(-dt * LOOK_PACE));
    this.aside += MathEx.Clamp(step, -LOOK_SPEED * dt, LOOK_SPEED * dt);
  }

  /** The race advances by one of two fixed steps a frame, so that every frame of a fast phone is alike. */
  onUpdate(): void {
    this.dt = clock.delta < LONG_FRAME ? this._fastDt : this._slowDt;
    GlobalUnit.gameManager.LogicUpdate(this.dt);
  }

  onLateUpdate(): void {
    if (this.isFollowing) this._FollowAction();
    else if (this.isJumping) this._JumpAction();
    else if (this.racer.currentState?.id === EPlayerState.HitGround) this.watchFallen();
    else return;
    this.nearFade.update(this.camera);
    this.sceneryFade.update(this.camera, this.dt);
    this.slideOutline.update(this.camera);
    DispatcherMrg.ins.eventTo('cameraMoved');
  }

  private get roadView(): View {
    return { position: this._initCameraPos, angles: this._initCameraRot };
  }

  /** Starts the way to the target view, from where the camera is now. */
  private _CacheNowPos(maxSmoothTime: number): void {
    this.duration = maxSmoothTime;
    this.elapsed = 0;
  }

  private _FollowAction(): void {
    const { owner, racer, dt } = this;
    const { x, y, z } = racer.owner.worldPosition;
    owner.worldPosition.set(x, y - this.dip, z);
    const current = new Vector3().copy(owner.worldAngles);
    const target = this.targetAngles(current);
    if (current.y < 0 && target.y > 0 && target.y - current.y > YAW_WRAP) current.y += 360;
    else if (current.y > 0 && target.y < 0 && current.y - target.y > YAW_WRAP) current.y -= 360;
    owner.worldAngles = Vector3Ex.SmoothDamp(current, target, this.rotationVelocity, SMOOTH_TIME, MAX_SPEED, dt);
    this.elapsed += dt;
    this.moveCamera();
    this.lens.update(racer, 'race', dt);
  }

  /** On the slide the rig lies as the slide does; in the air it only turns with the racer. */
  private targetAngles(current: Vector3): Vector3 {
    const { moveDistance, isInRoad, owner } = this.racer;
    if (isInRoad) return QuaternionEx.ToEulerAngle(GlobalUnit.roadManager.UpdateCamera(moveDistance, 0));
    return new Vector3(current.x, MathEx.DeltaAngle(0, owner.angles.y + this.orbit + this.aside), current.z);
  }

  private _JumpAction(): void {
    const { owner, racer, dt } = this;
    const { x, y, z } = racer.owner.worldPosition;
    const { groundHeight } = GlobalUnit.roadManager;
    this.elapsed += dt;
    if (this.elapsed < this.duration) {
      const part = this.moveCamera();
      this.jumpYaw += 28 * dt;
      owner.angles.set(MathEx.Lerp(owner.angles.x, DIVE_PITCH, part), this.jumpYaw, owner.angles.z * (1 - part));
    } else {
      owner.angles.y += 8 * dt;
      if (y > groundHeight - 1) owner.angles.x = MathEx.MoveTowards(owner.angles.x, POOL_PITCH, 30 * dt);
    }
    owner.worldPosition.set(x, Math.max(y, groundHeight - DEEPEST_VIEW), z);
    this.lens.update(racer, this.isWinnerShown ? 'winner' : 'finish', dt);
  }

  /** The rig stays where the racer fell. The camera goes up to him. */
  private watchFallen(): void {
    const { camera, racer, dt } = this;
    const part = 1 - Math.exp(-dt * CLOSE_UP_PACE);
    const { x, y, z } = racer.owner.worldPosition;
    const before = camera.worldRotation;
    camera.worldPosition.copy(Vector3Ex.Lerp(camera.worldPosition, racer.owner.toWorld(BEFORE_FALLEN), part));
    camera.lookAt({ x, y: y + CHEST, z });
    camera.worldRotation = before.slerp(camera.worldRotation, part);
    this.lens.update(racer, 'fall', dt);
  }

  /** Each move covers the part of the remaining way that has passed of the time. Answers that part. */
  private moveCamera(): number {
    const { camera, target, elapsed, duration } = this;
    if (elapsed >= duration) return 0;
    const part = elapsed / duration;
    camera.position.copy(Vector3Ex.Lerp(camera.position, target.position, part));
    camera.angles.copy(Vector3Ex.Lerp(camera.angles, target.angles, part));
    return part;
  }
}

/** A place of the camera in the rig. */
interface View {
  position: Vector3;
  angles: Vector3;
}

/** In ms. */
const LONG_FRAME = 30;

const YAW_WRAP = 200;
const SMOOTH_TIME = 0.03;
const MAX_SPEED = 9999999999;

/** In degrees: so far beside the middle a place is seen well, and so far the camera turns away from the flight. */
const IN_PICTURE = 8;
const MOST_ASIDE = 150;
/** In parts a second, and the most in degrees a second. */
const LOOK_PACE = 5;
const LOOK_SPEED = 150;

/** How the circle around a finisher is tilted: at first so that the camera stays above the end of the slide. */
const DIVE_PITCH = 26;
const POOL_PITCH = 4;
/** So far it follows a diver down; the camera itself stays above the water. */
const DEEPEST_VIEW = 2;
/** Where the camera stands before a fallen racer, who looks at it, and how fast it gets there, in parts a second. */
const BEFORE_FALLEN = new Vector3(0, 1.3, 4.4);
const CLOSE_UP_PACE = 5;
/** Above a racer's feet. */
const CHEST = 0.3;
