import { type Camera, eases, type Node3D, tweens } from '#engine';
import type { Role } from './role';

/** The look of a defeat: she cries, and the camera closes in on her. */
export class LastBlow {
  private skin?: Node3D;
  private camera?: Camera;
  private fov = 0;

  show(role: Role): void {
    this.end();
    this.skin = role.skin;
    this.cry(true);
    this.closeIn(role);
  }

  /** Restores her smile and the camera's usual view. */
  end(): void {
    this.cry(false);
    const { camera } = this;
    if (!camera) return;
    for (const moved of [camera, camera.position]) tweens.stopAll(moved);
    camera.fov = this.fov;
    camera.shift = 0;
    camera.position.x = 0;
    this.camera = undefined;
  }

  private closeIn({ role, camera, cameraPoint }: Role): void {
    this.camera = camera;
    this.fov = camera.fov;
    const how = { ease: eases.cubicOut };
    tweens.to(camera, { fov: this.fov * CLOSE_UP_FOV_FACTOR, shift: CLOSE_UP_SHIFT_FRACTION }, CLOSE_UP_MS, how);
    tweens.to(camera.position, { x: role.position.x - cameraPoint.position.x }, CLOSE_UP_MS, how);
  }

  private cry(isSad: boolean): void {
    const face = this.skin?.search('sorrow');
    if (face) face.active = isSad;
  }
}

const CLOSE_UP_FOV_FACTOR = 0.72;
const CLOSE_UP_MS = 700;
/** The distance that the picture moves down, so that the buttons of the defeat don't hide her face. */
const CLOSE_UP_SHIFT_FRACTION = 0.1;
