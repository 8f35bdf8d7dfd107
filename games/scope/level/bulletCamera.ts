import { MathUtils, Node3D, Vector3 } from '#engine';
import { MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import type { LevelManager } from './levelManager';
import { NpcComponent, type NpcHitInfo } from './npcComponent';
import { BulletCameraState } from './states';

/** The shot at the last person of a level. */
export interface LastShotInfo extends NpcHitInfo {
  /** Where the bullet starts. */
  ZDPos: Vector3;
  lastNpc: Node3D;
}

/** Follows the last bullet of a level to its target, which is hit when it gets there. */
export class BulletCamera {
  camearState = BulletCameraState.off;
  roleZD: Node3D | null = null;
  ZDOrangePoint = new Vector3();
  ZDTargetPoint = new Vector3();
  ZDLastNpc: Node3D | null = null;
  lastHitData: LastShotInfo | null = null;
  /** The bullet's node that the camera follows. */
  cameraRootLookObj: Node3D | null = null;

  constructor(private readonly level: LevelManager) {}

  cameraTrackingState(info: LastShotInfo): void {
    this.camearState = BulletCameraState.start;
    this.ZDTargetPoint.copy(info.point);
    this.ZDOrangePoint.copy(info.ZDPos);
    this.ZDLastNpc = info.lastNpc;
    this.lastHitData = info;
    this.createBullet();
    SceneWorld.mainCamera.fov = this.level.aim.camearfieldValueRecord;
    PanelManager.gameUI?.fireOpenRootShow(-1);
    PanelManager.gameUI?.showReadTipsUI2(false);
    if (this.level.Sniping_Point) this.level.Sniping_Point.active = false;
  }

  cameraEventUpdate(): void {
    switch (this.camearState) {
      case BulletCameraState.start:
        this.startFlight();
        this.camearState = BulletCameraState.starting;
        break;
      case BulletCameraState.starting:
        this.camearState = BulletCameraState.flight;
        break;
      case BulletCameraState.flight:
        this.fly();
        break;
      case BulletCameraState.hit:
        this.arrive();
        this.camearState = BulletCameraState.over;
        break;
    }
  }

  private createBullet(): void {
    const template = MathTools.getNodeByName(SceneWorld.models?.find('zds', Node3D), 'Bullet');
    if (!template) return;
    const bullet = template.clone();
    bullet.position.copy(this.ZDOrangePoint);
    this.roleZD = this.level.owner.add(bullet);
    bullet.lookAt(this.ZDTargetPoint);
    bullet.rotate(0, 180, 0);
    this.cameraRootLookObj = bullet.getChild('Camera_Pivot/Camera', Node3D);
  }

  private startFlight(): void {
    SoundPlayer.playSoundHadler('lastFire', 1, () => SoundPlayer.playSoundHadler('zdFly'));
    const { mainCameraTranslate, mainCameraNodeEulerY, mainCameraNodeEulerX } = SceneWorld;
    for (const node of [mainCameraTranslate, mainCameraNodeEulerY, mainCameraNodeEulerX]) {
      node.position.set(0, 0, 0);
      node.angles.set(0, 0, 0);
    }
    SceneWorld.mainCamera.fov = this.level.aim.camearfieldValueRecord;
    this.follow();
    SceneWorld.mainCameraAnimator.play('S3_1');
  }

  /** The flight lasts as long as the camera's clip. */
  private fly(): void {
    const progress = Math.min(SceneWorld.mainCameraAnimator.time, 1);
    const along = (axis: 'x' | 'y' | 'z') => {
      return MathUtils.lerp(this.ZDOrangePoint[axis], this.ZDTargetPoint[axis], progress);
    };
    this.roleZD?.worldPosition.set(along('x'), along('y'), along('z'));
    this.follow();
    if (progress === 1) this.camearState = BulletCameraState.hit;
  }

  private arrive(): void {
    if (this.lastHitData) this.ZDLastNpc?.getScript(NpcComponent)?.Hit(this.lastHitData);
    this.level.isWinEndState();
    if (this.roleZD) this.roleZD.active = false;
    SceneWorld.mainCameraAnimator.play('S3_2');
  }

  private follow(): void {
    if (this.cameraRootLookObj) SceneWorld.cameraRoot.copyWorldPose(this.cameraRootLookObj);
  }
}
