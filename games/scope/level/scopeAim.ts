import { castRay, clock, type Hit, MathUtils, type Touch } from '#engine';
import { isRange } from '../core/configData';
import { MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import type { LevelManager } from './levelManager';

/** No finger aims. */
const NONE = -1;

/**
 * The scope and the aim. One gesture makes a shot: press the fire button, drag, lift. Then the view recoils, the rifle
 * reloads, and the view goes back to where it rested. A finger that lifts before the scope is open fires nothing: the next one
 * aims on and fires.
 */
export class ScopeAim {
  /** 10 closed, 20 zooming in, 30 aimed, 40 fired. */
  theScopeState = 10;
  /** 10 idle, 20 zooming in, 30 done. */
  openTheScopeState = 10;
  /** 10 idle, 20 to 38 recoil, 40 reload, 50 zooming out, 60 done. */
  closeTheScopeState = 10;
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
    if (!this.isInPlay || this.theScopeState !== 10) return;
    this.openTheScopeState = this.theScopeState = 20;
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
    PanelManager.gameUI?.showReadTipsUI(false);
    if (this.theScopeState === 10) PanelManager.gameUI?.fireShow(2);
  }

  touchMouseMove({ finger, stageX, stageY }: Touch): void {
    if (finger !== this.JoytouchID || !this.isMouseDown) return;
    const [dx, dy] = [stageX - this.stagePoint.x, stageY - this.stagePoint.y];
    this.stagePoint = { x: stageX, y: stageY }; // also while the view is held: what is dragged then is not made up for
    if (this.level.bulletCamera.camearState !== 0 || this.theScopeState === 40) return;
    const { angles } = SceneWorld.mainCameraTranslate;
    const x = angles.x + dy / this.camearTouchMoveSpeed;
    const y = angles.y - dx / this.camearTouchMoveSpeed;
    angles.x = Math.min(Math.max(x, this.Angle_limitation_up_rot), this.Angle_limitation_down_rot);
    angles.y = Math.min(Math.max(y, this.Angle_limitation_right_rot), this.Angle_limitation_left_rot);
  }

  /** Lifting the finger fires. */
  touchMouseUp({ finger }: Touch): void {
    if (finger !== this.JoytouchID) return;
    this.endTracking();
    this.roleFire();
    this.showNextStep();
  }

  /** The system has taken the finger away: that is no shot. */
  touchLost({ finger }: Touch): void {
    if (finger !== this.JoytouchID) return;
    this.endTracking();
    this.showNextStep();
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
    return this.level.actionState === 40 || this.level.actionState === 45;
  }

  private endTracking(): void {
    this.JoytouchID = NONE;
    this.isMouseDown = false;
  }

  /** Without a finger, the closed scope has its button, and the open one a line that says how to go on. */
  private showNextStep(): void {
    if (this.theScopeState === 10) PanelManager.gameUI?.fireShow(1);
    else if (this.theScopeState < 40) PanelManager.gameUI?.showReadTipsUI(true);
  }

  private roleFire(): void {
    if (this.theScopeState !== 30) return;
    this.theScopeState = 40;
    this.closeTheScopeState = 20;
    const point = PanelManager.gameUI?.getSightBeadPoint();
    if (point) this.level.playerComponent?.roleFire({ point });
    SoundPlayer.playSound('groundPoint');
  }

  private openTheScopeUpdate(): void {
    const unit = UserDataStore.frameOffsetValue;
    if (this.openTheScopeState === 20) {
      const { camearOpenIngTouchMoveSpeed, camearOpenTouchMoveSpeed, camearfieldValueMin } = UserDataStore;
      this.camearTouchMoveSpeed += camearOpenIngTouchMoveSpeed * unit;
      this.camearTouchMoveSpeed = Math.min(this.camearTouchMoveSpeed, camearOpenTouchMoveSpeed);
      const view = this.camearfieldValue - UserDataStore.camearfieldValueSpeedOpen * unit;
      if (view <= camearfieldValueMin) this.openTheScopeState = 30;
      this.setView(Math.max(view, camearfieldValueMin));
    } else if (this.openTheScopeState === 30) {
      this.showGuide();
      this.camearTouchMoveSpeed = UserDataStore.camearOpenTouchMoveSpeed;
      this.theScopeState = 30;
      this.openTheScopeState = 10;
    }
  }

  /** In the first level, the first look through the scope says how to shoot. */
  private showGuide(): void {
    if (!this.level.yinDao || this.level.yinDaoactiveLevel !== 1) return;
    this.level.yinDao = false;
    PanelManager.gameUI?.showReadTipsUI2(true);
    clock.once(UserDataStore.yinDaoTime, this.level, () => PanelManager.gameUI?.showReadTipsUI2(false));
  }

  private closeTheScopeUpdate(): void {
    switch (this.closeTheScopeState) {
      case 20:
        this.closeTheScopeState = 35;
        break;
      case 35:
        this.camearTouchMoveSpeed = UserDataStore.camearTouchMoveSpeed;
        PanelManager.gameUI?.showReadTipsUI2(false);
        SceneWorld.mainCameraAnimator.play('S1', 0.01);
        this.closeTheScopeState = 36;
        break;
      case 36:
      case 37:
        this.closeTheScopeState += 1;
        break;
      case 38:
        if (SceneWorld.mainCameraAnimator.time >= 1) this.closeTheScopeState = 40;
        break;
      case 40:
        this.huanDanAni();
        this.closeTheScopeState = 50;
        break;
      case 50:
        this.zoomOut();
        break;
      case 60:
        this.finishShot();
        break;
    }
  }

  /** The rifle comes back into view and reloads. */
  private huanDanAni(): void {
    if (this.level.Sniping_Point) this.level.Sniping_Point.active = true;
    PanelManager.gameUI?.fireOpenRootShow(0);
    const { x, y, z } = SceneWorld.mainCameraTranslate.angles;
    this.orangeMainCameraTranslateLocalRotationEuler = { x, y, z };
    const rifle = this.level.playerComponent?.wuQiAni;
    if (rifle) {
      rifle.play('huanDan', 0.01);
      SoundPlayer.playSound('huanDan');
    }
  }

  private zoomOut(): void {
    const rest = this.camearfieldValueRecord;
    const view = this.camearfieldValue + UserDataStore.camearfieldValueSpeedClose * UserDataStore.frameOffsetValue;
    if (view >= rest) this.closeTheScopeState = 60;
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
    this.theScopeState = this.closeTheScopeState = 10;
  }

  private setView(fov: number): void {
    this.camearfieldValue = fov;
    SceneWorld.mainCamera.fov = fov;
  }
}
