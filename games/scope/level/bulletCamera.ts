import { MathUtils, Node3D, type Vector3 } from '#engine';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import type { LevelManager } from './levelManager';
import { NpcComponent, type NpcHitInfo } from './npcComponent';
import { BulletCameraState, Sight } from './states';

/* The camera that follows the last bullet of a level. The target is hit when the bullet arrives. */

/** The shot at the last person of a level. */
export interface LastShotInfo extends NpcHitInfo {
  /** The position at which the bullet starts. */
  ZDPos: Vector3;
  lastNpc: Node3D;
}

/** Creates the bullet, which the camera follows from the next frame on. */
export function cameraTrackingState(level: LevelManager, info: LastShotInfo): void {
  level.camearState = BulletCameraState.start;
  level.ZDTargetPoint.copy(info.point);
  level.ZDOrangePoint.copy(info.ZDPos);
  level.ZDLastNpc = info.lastNpc;
  level.lastHitData = info;
  createBullet(level);
  SceneWorld.mainCamera.fov = level.camearfieldValueRecord;
  PanelManager.gameUI?.fireOpenRootShow(Sight.none);
  PanelManager.gameUI?.showReadTipsUI2(false);
  if (level.Sniping_Point) level.Sniping_Point.active = false;
}

/** Moves the last bullet and its camera. Called in every frame. */
export function cameraEventUpdate(level: LevelManager): void {
  switch (level.camearState) {
    case BulletCameraState.start:
      startFlight(level);
      level.camearState = BulletCameraState.starting;
      break;
    case BulletCameraState.starting:
      level.camearState = BulletCameraState.flight;
      break;
    case BulletCameraState.flight:
      fly(level);
      break;
    case BulletCameraState.hit:
      arrive(level);
      level.camearState = BulletCameraState.over;
      break;
  }
}

function createBullet(level: LevelManager): void {
  const template = SceneWorld.models?.find('zds', Node3D)?.search('Bullet');
  if (!template) return;
  const bullet = template.clone();
  bullet.position.copy(level.ZDOrangePoint);
  level.roleZD = level.owner.add(bullet);
  bullet.lookAt(level.ZDTargetPoint);
  bullet.rotate(0, 180, 0);
  level.cameraRootLookObj = bullet.getChild('Camera_Pivot/Camera', Node3D);
}

function startFlight(level: LevelManager): void {
  SoundPlayer.playSoundHadler('lastFire', 1, () => SoundPlayer.playSoundHadler('zdFly'));
  const { mainCameraTranslate, mainCameraNodeEulerY, mainCameraNodeEulerX } = SceneWorld;
  for (const node of [mainCameraTranslate, mainCameraNodeEulerY, mainCameraNodeEulerX]) {
    node.position.set(0, 0, 0);
    node.angles.set(0, 0, 0);
  }
  SceneWorld.mainCamera.fov = level.camearfieldValueRecord;
  follow(level);
  SceneWorld.mainCameraAnimator.play('S3_1');
}

/** Moves the bullet, whose flight lasts as long as the camera's clip. */
function fly(level: LevelManager): void {
  const progress = Math.min(SceneWorld.mainCameraAnimator.time, 1);
  const along = (axis: 'x' | 'y' | 'z') => {
    return MathUtils.lerp(level.ZDOrangePoint[axis], level.ZDTargetPoint[axis], progress);
  };
  level.roleZD?.worldPosition.set(along('x'), along('y'), along('z'));
  follow(level);
  if (progress === 1) level.camearState = BulletCameraState.hit;
}

function arrive(level: LevelManager): void {
  if (level.lastHitData) level.ZDLastNpc?.getScript(NpcComponent)?.Hit(level.lastHitData);
  level.isWinEndState();
  if (level.roleZD) level.roleZD.active = false;
  SceneWorld.mainCameraAnimator.play('S3_2');
}

function follow({ cameraRootLookObj }: LevelManager): void {
  if (cameraRootLookObj) SceneWorld.cameraRoot.copyWorldPose(cameraRootLookObj);
}
