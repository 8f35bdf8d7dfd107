import { castRay, clock, type Hit, MathUtils, type Touch } from '#engine';
import { isRange } from '../core/configData';
import { frame } from '../core/frame';
import { MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { TUNING } from '../core/tuning';
import { visit } from '../core/visit';
import { NO_FINGER } from './levelData';
import type { LevelManager } from './levelManager';
import { BulletCameraState, FireButton, LevelState, ScopeClosing, ScopeOpening, ScopeState, Sight } from './states';

/*
 * The scope and the aim of a level. One gesture makes a shot: press the fire button, drag, lift. Then the view recoils, the
 * rifle reloads, and the view goes back to where it rested. A finger that lifts before the scope is open fires nothing: the
 * next one aims on and fires.
 */

/** Takes the rest view and the limits of the aim from the camera's rig. */
export function initDataTheScope(level: LevelManager): void {
  const { x, y, z } = SceneWorld.mainCameraTranslate.angles;
  level.mainCameraTranslateLocalRotationEuler = { x, y, z };
  level.camearfieldValueRecord = level.camearfieldValue = SceneWorld.mainCamera.fov;
  level.Angle_limitation_left_rot = SceneWorld.Angle_limitation_left.angles.y;
  level.Angle_limitation_right_rot = SceneWorld.Angle_limitation_right.angles.y;
  level.Angle_limitation_up_rot = SceneWorld.Angle_limitation_up.angles.x;
  level.Angle_limitation_down_rot = SceneWorld.Angle_limitation_down.angles.x;
  level.camearTouchMoveSpeed = TUNING.camearTouchMoveSpeed;
}

/** Opens the scope: the player has pressed the fire button. */
export function openTheScope(level: LevelManager): void {
  if (!isInPlay(level) || level.theScopeState !== ScopeState.closed) return;
  level.openTheScopeState = ScopeOpening.zooming;
  level.theScopeState = ScopeState.zoomingIn;
  PanelManager.gameUI?.fireShow(FireButton.hidden);
  PanelManager.gameUI?.fireOpenRootShow(Sight.scope);
  if (level.Sniping_Point) level.Sniping_Point.active = false;
}

export function touchMouseDown(level: LevelManager, { finger, stageX, stageY }: Touch): void {
  if (!isInPlay(level)) return;
  level.isMouseDown = true;
  if (level.JoytouchID === NO_FINGER) level.JoytouchID = finger;
  if (level.JoytouchID !== finger) return;
  level.isGameKaiShi = true;
  level.stagePoint = { x: stageX, y: stageY };
  if (level.theScopeState === ScopeState.closed) PanelManager.gameUI?.fireShow(FireButton.pressed);
}

export function touchMouseMove(level: LevelManager, { finger, stageX, stageY }: Touch): void {
  if (finger !== level.JoytouchID || !level.isMouseDown) return;
  const [dx, dy] = [stageX - level.stagePoint.x, stageY - level.stagePoint.y];
  level.stagePoint = { x: stageX, y: stageY }; // also while the view can't turn, or it would jump afterwards
  if (level.camearState !== BulletCameraState.off || level.theScopeState === ScopeState.fired) return;
  turnBy(level, dx / level.camearTouchMoveSpeed, dy / level.camearTouchMoveSpeed);
}

/** Ends the aim with a shot, if the scope is open: the player has lifted his finger. */
export function touchMouseUp(level: LevelManager, { finger }: Touch): void {
  if (finger !== level.JoytouchID) return;
  endTracking(level);
  roleFire(level);
  showButton(level);
}

/** Ends the aim without a shot: the system has taken the finger away. */
export function touchLost(level: LevelManager, { finger }: Touch): void {
  if (finger !== level.JoytouchID) return;
  endTracking(level);
  showButton(level);
}

/** Opens and closes the scope. Called in every frame. */
export function scopeUpdate(level: LevelManager): void {
  if (!level.playerControl || !level.isGameKaiShi) return;
  openTheScopeUpdate(level);
  closeTheScopeUpdate(level);
}

/** Everything on the ray through a point of the stage, the nearest first. */
export function cameraRayScene(x: number, y: number): Hit[] {
  const { currentScene, mainCamera } = SceneWorld;
  return currentScene && mainCamera ? castRay(currentScene, mainCamera.rayFromStage(x, y)) : [];
}

function isInPlay(level: LevelManager): boolean {
  return level.actionState === LevelState.entry || level.actionState === LevelState.play;
}

function endTracking(level: LevelManager): void {
  level.JoytouchID = NO_FINGER;
  level.isMouseDown = false;
}

function showButton(level: LevelManager): void {
  if (level.theScopeState === ScopeState.closed) PanelManager.gameUI?.fireShow(FireButton.ready);
}

function roleFire(level: LevelManager): void {
  if (level.theScopeState !== ScopeState.aimed) return;
  level.theScopeState = ScopeState.fired;
  level.closeTheScopeState = ScopeClosing.fired;
  const point = PanelManager.gameUI?.getSightBeadPoint();
  if (point) level.playerComponent?.roleFire({ point });
  SoundPlayer.playSound('groundPoint');
}

function openTheScopeUpdate(level: LevelManager): void {
  const { ticks } = frame;
  if (level.openTheScopeState === ScopeOpening.zooming) {
    const { camearOpenIngTouchMoveSpeed, camearOpenTouchMoveSpeed, camearfieldValueMin } = TUNING;
    level.camearTouchMoveSpeed += camearOpenIngTouchMoveSpeed * ticks;
    level.camearTouchMoveSpeed = Math.min(level.camearTouchMoveSpeed, camearOpenTouchMoveSpeed);
    const view = level.camearfieldValue - TUNING.camearfieldValueSpeedOpen * ticks;
    if (view <= camearfieldValueMin) level.openTheScopeState = ScopeOpening.done;
    setView(level, Math.max(view, camearfieldValueMin));
  } else if (level.openTheScopeState === ScopeOpening.done) {
    showGuide(level);
    level.camearTouchMoveSpeed = TUNING.camearOpenTouchMoveSpeed;
    level.theScopeState = ScopeState.aimed;
    level.openTheScopeState = ScopeOpening.idle;
  }
}

/** Shows how to shoot, when the scope opens for the first time in the first level. */
function showGuide(level: LevelManager): void {
  if (!level.yinDao || level.yinDaoactiveLevel !== 1) return;
  level.yinDao = false;
  PanelManager.gameUI?.showReadTipsUI2(true);
  clock.once(TUNING.yinDaoTime, level, () => PanelManager.gameUI?.showReadTipsUI2(false));
}

function closeTheScopeUpdate(level: LevelManager): void {
  switch (level.closeTheScopeState) {
    case ScopeClosing.fired:
      level.closeTheScopeState = ScopeClosing.recoil;
      break;
    case ScopeClosing.recoil:
      level.camearTouchMoveSpeed = TUNING.camearTouchMoveSpeed;
      PanelManager.gameUI?.showReadTipsUI2(false);
      SceneWorld.mainCameraAnimator.play('S1', RECOIL_START_FRACTION);
      level.closeTheScopeState = ScopeClosing.recoilStarting;
      break;
    case ScopeClosing.recoilStarting:
      level.closeTheScopeState = ScopeClosing.recoilStarted;
      break;
    case ScopeClosing.recoilStarted:
      level.closeTheScopeState = ScopeClosing.recoiling;
      break;
    case ScopeClosing.recoiling:
      if (SceneWorld.mainCameraAnimator.time >= 1) level.closeTheScopeState = ScopeClosing.reload;
      break;
    case ScopeClosing.reload:
      huanDanAni(level);
      level.closeTheScopeState = ScopeClosing.zoomingOut;
      break;
    case ScopeClosing.zoomingOut:
      zoomOut(level);
      break;
    case ScopeClosing.done:
      finishShot(level);
      break;
  }
}

/** Turns the view to the right and down, as far as its limits allow. */
function turnBy(level: LevelManager, right: number, down: number): void {
  const { angles } = SceneWorld.mainCameraTranslate;
  angles.x = Math.min(Math.max(angles.x + down, level.Angle_limitation_up_rot), level.Angle_limitation_down_rot);
  angles.y = Math.min(Math.max(angles.y - right, level.Angle_limitation_right_rot), level.Angle_limitation_left_rot);
}

/** Brings the rifle back into view, and reloads it. */
function huanDanAni(level: LevelManager): void {
  if (level.Sniping_Point) level.Sniping_Point.active = true;
  PanelManager.gameUI?.fireOpenRootShow(Sight.cross);
  const { x, y, z } = SceneWorld.mainCameraTranslate.angles;
  level.orangeMainCameraTranslateLocalRotationEuler = { x, y, z };
  level.playerComponent?.reload();
}

function zoomOut(level: LevelManager): void {
  const rest = level.camearfieldValueRecord;
  const view = level.camearfieldValue + TUNING.camearfieldValueSpeedClose * frame.ticks;
  if (view >= rest) level.closeTheScopeState = ScopeClosing.done;
  setView(level, Math.min(view, rest));
  const fraction = MathTools.linear_scale(TUNING.camearfieldValueMin, rest, level.camearfieldValue);
  const [from, to] = [level.orangeMainCameraTranslateLocalRotationEuler, level.mainCameraTranslateLocalRotationEuler];
  const blend = (axis: 'x' | 'y' | 'z') => MathUtils.lerp(from[axis], to[axis], fraction);
  SceneWorld.mainCameraTranslate.angles.set(blend('x'), blend('y'), blend('z'));
}

/** Lets the player shoot again, unless it was the last bullet on a range: that wins the level. */
function finishShot(level: LevelManager): void {
  const bullets = level.playerComponent?.zdNum ?? 0;
  if (isRange(visit.sceneNumber) && bullets <= 0) level.isWinEndState();
  PanelManager.gameUI?.fireShow(FireButton.ready);
  level.theScopeState = ScopeState.closed;
  level.closeTheScopeState = ScopeClosing.idle;
}

function setView(level: LevelManager, fov: number): void {
  level.camearfieldValue = fov;
  SceneWorld.mainCamera.fov = fov;
}

/** The fraction of the recoil's clip that is skipped. */
const RECOIL_START_FRACTION = 0.01;
