import { Animator, type Camera, eases, type Node3D, tweens } from '#engine';
import { findChild3D } from '../../../vyn/tools/node';
import type { Role } from './role';

/** How a defeat looks: she goes down in slow motion and cries, while the camera closes in on her. */
export class LastBlow {
  private skin?: Node3D;
  private camera?: Camera;
  private fov = 0;

  show(role: Role): void {
    this.end();
    this.skin = role.skin;
    this.cry(true);
    const animator = role.skin.getScript(Animator);
    if (animator) animator.speed = SLOW_SPEED; // until the next clip
    if (role.role.position.y > PIT_HEIGHT) this.closeIn(role);
  }

  /** Gives back her smile and the camera's usual view. */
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
    tweens.to(camera, { fov: this.fov * CLOSER_FOV, shift: LOWER_SHIFT }, CLOSING_MS, how);
    tweens.to(camera.position, { x: role.position.x - cameraPoint.position.x }, CLOSING_MS, how);
  }

  private cry(isSad: boolean): void {
    const face = this.skin && findChild3D(this.skin, 'sorrow');
    if (face) face.active = isSad;
  }
}

export const SLOW_SPEED = 0.5;

/** As a part of the usual field of view. */
const CLOSER_FOV = 0.72;
const CLOSING_MS = 700;
/** How far the picture moves down, so that the buttons of the defeat don't hide her face. */
const LOWER_SHIFT = 0.1;
/** Below this height she lies in a pit, where the camera has already followed her. */
const PIT_HEIGHT = -5;
