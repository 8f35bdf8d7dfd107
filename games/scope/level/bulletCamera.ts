import { MathUtils, Node3D, Ray, Vector3 } from '#engine';
import { childrenOf, MathTools, placeOf } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import type { LevelManager } from './levelManager';
import { NpcComponent, type NpcHitInfo } from './npcComponent';
import { seenScenery } from './scenery';
import { BulletCameraState } from './states';

/** The shot at the last person of a level. */
export interface LastShotInfo extends NpcHitInfo {
  /** Where the bullet starts. */
  ZDPos: Vector3;
  lastNpc: Node3D;
}

/** The part of the way to a falling body that the camera goes in a unit. */
const CATCH_UP = 0.1;
/** Every so many frames the camera finds out whether it sees him; how fast it rises, in degrees a unit, and how far. */
const [LOOKS_EACH, RISING, STEEPEST] = [6, 1.6, 40];
/** What may hide him for good; bursts and what comes down on him are part of the show. */
const STANDING = /^(scenery|props)$/;
const BODY = 0.35;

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
  /** Something stands between the camera and him. */
  private isHidden = false;
  /** Since the hit. */
  private frames = 0;
  /** Where the camera stood before the flight. */
  private readonly post = { position: new Vector3(), angles: new Vector3() };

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

  /** The level is won: whoever falls stays in the middle of the picture. */
  watchFall(): void {
    if (this.camearState !== BulletCameraState.over || !this.ZDLastNpc || this.ZDLastNpc.destroyed) return;
    const body = placeOf(MathTools.getNodeByName(this.ZDLastNpc, 'hips') ?? this.ZDLastNpc);
    const camera = placeOf(SceneWorld.cameraRoot);
    SceneWorld.cameraRoot.worldPosition.copy(camera.lerp(body, Math.min(1, CATCH_UP * UserDataStore.frameOffsetValue)));
    this.lookOver(body);
  }

  /** Rises until no railing, crate or ledge hides him. */
  private lookOver(body: Vector3): void {
    this.frames += 1;
    if (this.frames % LOOKS_EACH === 1) this.isHidden = this.isBehindScenery(body);
    const { angles } = SceneWorld.mainCameraTranslate;
    if (this.isHidden && angles.x < STEEPEST) angles.x += RISING * UserDataStore.frameOffsetValue;
  }

  private isBehindScenery(body: Vector3): boolean {
    const eye = placeOf(SceneWorld.mainCamera);
    const scenery = childrenOf(this.level.owner).filter(({ name }) => STANDING.test(name));
    const surface = seenScenery(this.level.owner, new Ray(eye, body.clone().sub(eye).normalize()), scenery);
    return surface !== null && surface.point.distanceTo(eye) < body.distanceTo(eye) - BODY;
  }

  /** Takes the camera back to where the whole place is seen. */
  leaveTarget(): void {
    if (this.camearState !== BulletCameraState.over) return;
    const { cameraRoot, mainCameraTranslate, mainCameraAnimator } = SceneWorld;
    cameraRoot.position.copy(this.post.position);
    cameraRoot.angles.copy(this.post.angles);
    const { x, y, z } = this.level.aim.mainCameraTranslateLocalRotationEuler;
    mainCameraTranslate.angles.set(x, y, z);
    mainCameraAnimator.play('rest');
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
    const { cameraRoot, mainCameraTranslate, mainCameraNodeEulerY, mainCameraNodeEulerX } = SceneWorld;
    this.post.position.copy(cameraRoot.position);
    this.post.angles.copy(cameraRoot.angles);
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
