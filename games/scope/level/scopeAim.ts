import { castRay, clock, type Hit, MathUtils, type Touch } from '#engine';
import { isRange } from '../core/configData';
import { MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import type { LevelManager } from './levelManager';
import { BulletCameraState, LevelState, ScopeClosing, ScopeOpening, ScopeState } from './states';

/**
 * The scope and the aim. One gesture makes a shot: press the fire button, drag, lift. Then the view recoils, the rifle
 * reloads, and the view goes back to where it rested. A finger that lifts before the scope is open fires nothing: the next one
 * aims on and fires.
 */
export class ScopeAim {
  theScopeState = ScopeState.closed;
  openTheScopeState = ScopeOpening.idle;
  closeTheScopeState = ScopeClosing.idle;
  /** The field of view at rest and now, in degrees. */
  camearfieldValueRecord = 0;
  camearfieldValue = 0;
  /** How many stage pixels of drag turn the view by a degree. */
  camearTouchMoveSpeed = 0;
  /** The view's angles at rest, and when it begins to go back there. */
  mainCameraTranslateLocalRotationEuler = { x: 0, y: 0, z: 0 };
  orangeMainCameraTranslateLocalRotationEuler = { x: 0, y: 0, z: 0 };
  Angle_limitation_left_rot = 0;
  Angle_limitation_right_rot = 0;
  Angle_limitation_up_rot = 0;
  Angle_limitation_down_rot = 0;
  /** The finger that aims. */
  JoytouchID = NONE;
  isMouseDown = false;
  /** The player has touched the level. */
  isGameKaiShi = false;
  stagePoint = { x: 0, y: 0 };

  constructor(private readonly level: LevelManager) {}

  initDataTheScope(): void {
    const { x, y, z } = SceneWorld.mainCameraTranslate.angles;
    this.mainCameraTranslateLocalRotationEuler = { x, y, z };
    this.camearfieldValueRecord = this.camearfieldValue = SceneWorld.mainCamera.fov;
    this.Angle_limitation_left_rot = SceneWorld.Angle_limitation_left.angles.y;
    this.Angle_limitation_right_rot = SceneWorld.Angle_limitation_right.angles.y;
    this.Angle_limitation_up_rot = SceneWorld.Angle_limitation_up.angles.x;
    this.Angle_limitation_down_rot = SceneWorld.Angle_limitation_down.angles.x;
    this.camearTouchMoveSpeed = UserDataStore.camearTouchMoveSpeed;
  }

  /** The fire button. */
  openTheScope(): void {
    if (!this.isInPlay || this.theScopeState !== ScopeState.closed) return;
    this.openTheScopeState = ScopeOpening.zooming;
    this.theScopeState = ScopeState.zoomingIn;
    PanelManager.gameUI?.fireShow(-1);
    PanelManager.gameUI?.fireOpenRootShow(1);
    if (this.level.Sniping_Point) this.level.Sniping_Point.active = false;
  }

  touchMouseDown({ finger, stageX, stageY }: Touch): void {
    if (!this.isInPlay) return;
    this.isMouseDown = true;
    if (this.JoytouchID === NONE) this.JoytouchID = finger;
    if (this.JoytouchID !== finger) return;
    this.isGameKaiShi = true;
    this.stagePoint = { x: stageX, y: stageY };
    if (this.theScopeState === ScopeState.closed) PanelManager.gameUI?.fireShow(2);
  }

  touchMouseMove({ finger, stageX, stageY }: Touch): void {
    if (finger !== this.JoytouchID || !this.isMouseDown) return;
    const [dx, dy] = [stageX - this.stagePoint.x, stageY - this.stagePoint.y];
    this.stagePoint = { x: stageX, y: stageY }; // also while the view is held: what is dragged then is not made up for
    if (this.level.bulletCamera.camearState !== BulletCameraState.off || this.theScopeState === ScopeState.fired)
      return;
    this.turnBy(dx / this.camearTouchMoveSpeed, dy / this.camearTouchMoveSpeed);
  }

  /** Lifting the finger fires. */
  touchMouseUp({ finger }: Touch): void {
    if (finger !== this.JoytouchID) return;
    this.endTracking();
    this.roleFire();
    this.showButton();
  }

  /** The system has taken the finger away: that is no shot. */
  touchLost({ finger }: Touch): void {
    if (finger !== this.JoytouchID) return;
    this.endTracking();
    this.showButton();
  }

  levelPlayerControlUpdate(): void {
    if (!this.level.playerControl || !this.isGameKaiShi) return;
    this.openTheScopeUpdate();
    this.closeTheScopeUpdate();
  }

  /** Everything on the ray through a point of the stage, the nearest first. */
  cameraRayScene(x: number, y: number): Hit[] {
    const { currentScene, mainCamera } = SceneWorld;
    return currentScene && mainCamera ? castRay(currentScene, mainCamera.rayFromStage(x, y)) : [];
  }

  private get isInPlay(): boolean {
    return this.level.actionState === LevelState.entry || this.level.actionState === LevelState.play;
  }

  private endTracking(): void {
    this.JoytouchID = NONE;
    this.isMouseDown = false;
  }

  private showButton(): void {
    if (this.theScopeState === ScopeState.closed) PanelManager.gameUI?.fireShow(1);
  }

  private roleFire(): void {
    if (this.theScopeState !== ScopeState.aimed) return;
    this.theScopeState = ScopeState.fired;
    this.closeTheScopeState = ScopeClosing.fired;
    const point = PanelManager.gameUI?.getSightBeadPoint();
    if (point) this.level.playerComponent?.roleFire({ point });
    SoundPlayer.playSound('groundPoint');
  }

  private openTheScopeUpdate(): void {
    const unit = UserDataStore.frameOffsetValue;
    if (this.openTheScopeState === ScopeOpening.zooming) {
      const { camearOpenIngTouchMoveSpeed, camearOpenTouchMoveSpeed, camearfieldValueMin } = UserDataStore;
      this.camearTouchMoveSpeed += camearOpenIngTouchMoveSpeed * unit;
      this.camearTouchMoveSpeed = Math.min(this.camearTouchMoveSpeed, camearOpenTouchMoveSpeed);
      const view = this.camearfieldValue - UserDataStore.camearfieldValueSpeedOpen * unit;
      if (view <= camearfieldValueMin) this.openTheScopeState = ScopeOpening.done;
      this.setView(Math.max(view, camearfieldValueMin));
    } else if (this.openTheScopeState === ScopeOpening.done) {
      this.showGuide();
      this.camearTouchMoveSpeed = UserDataStore.camearOpenTouchMoveSpeed;
      this.theScopeState = ScopeState.aimed;
      this.openTheScopeState = ScopeOpening.idle;
    }
  }

  /** In the first level, the first open scope says how to shoot. */
  private showGuide(): void {
    if (!this.level.yinDao || this.level.yinDaoactiveLevel !== 1) return;
    this.level.yinDao = false;
    PanelManager.gameUI?.showReadTipsUI2(true);
    clock.once(UserDataStore.yinDaoTime, this.level, () => PanelManager.gameUI?.showReadTipsUI2(false));
  }

  private closeTheScopeUpdate(): void {
    switch (this.closeTheScopeState) {
      case ScopeClosing.fired:
        this.closeTheScopeState = ScopeClosing.recoil;
        break;
      case ScopeClosing.recoil:
        this.camearTouchMoveSpeed = UserDataStore.camearTouchMoveSpeed;
        PanelManager.gameUI?.showReadTipsUI2(false);
        SceneWorld.mainCameraAnimator.play('S1', 0.01);
        this.closeTheScopeState = ScopeClosing.recoilStarting;
        break;
      case ScopeClosing.recoilStarting:
        this.closeTheScopeState = ScopeClosing.recoilStarted;
        break;
      case ScopeClosing.recoilStarted:
        this.closeTheScopeState = ScopeClosing.recoiling;
        break;
      case ScopeClosing.recoiling:
        if (SceneWorld.mainCameraAnimator.time >= 1) this.closeTheScopeState = ScopeClosing.reload;
        break;
      case ScopeClosing.reload:
        this.huanDanAni();
        this.closeTheScopeState = ScopeClosing.zoomingOut;
        break;
      case ScopeClosing.zoomingOut:
        this.zoomOut();
        break;
      case ScopeClosing.done:
        this.finishShot();
        break;
    }
  }

  /** Turns the view to the right and down, as far as its limits let it. */
  private turnBy(right: number, down: number): void {
    const { angles } = SceneWorld.mainCameraTranslate;
    angles.x = Math.min(Math.max(angles.x + down, this.Angle_limitation_up_rot), this.Angle_limitation_down_rot);
    angles.y = Math.min(Math.max(angles.y - right, this.Angle_limitation_right_rot), this.Angle_limitation_left_rot);
  }

  /** The rifle comes back into view and reloads. */
  private huanDanAni(): void {
    if (this.level.Sniping_Point) this.level.Sniping_Point.active = true;
    PanelManager.gameUI?.fireOpenRootShow(0);
    const { x, y, z } = SceneWorld.mainCameraTranslate.angles;
    this.orangeMainCameraTranslateLocalRotationEuler = { x, y, z };
    this.level.playerComponent?.reload();
  }

  private zoomOut(): void {
    const rest = this.camearfieldValueRecord;
    const view = this.camearfieldValue + UserDataStore.camearfieldValueSpeedClose * UserDataStore.frameOffsetValue;
    if (view >= rest) this.closeTheScopeState = ScopeClosing.done;
    this.setView(Math.min(view, rest));
    const part = MathTools.linear_scale(UserDataStore.camearfieldValueMin, rest, this.camearfieldValue);
    const [from, to] = [this.orangeMainCameraTranslateLocalRotationEuler, this.mainCameraTranslateLocalRotationEuler];
    const blend = (axis: 'x' | 'y' | 'z') => MathUtils.lerp(from[axis], to[axis], part);
    SceneWorld.mainCameraTranslate.angles.set(blend('x'), blend('y'), blend('z'));
  }

  /** The fifth bullet ends a range. */
  private finishShot(): void {
    const bullets = this.level.playerComponent?.zdNum ?? 0;
    if (isRange(UserDataStore.levelSceneId) && bullets <= 0) this.level.isWinEndState();
    PanelManager.gameUI?.fireShow(1);
    this.theScopeState = ScopeState.closed;
    this.closeTheScopeState = ScopeClosing.idle;
  }

  private setView(fov: number): void {
    this.camearfieldValue = fov;
    SceneWorld.mainCamera.fov = fov;
  }
}

/** The id of no finger. */
const NONE = -1;
