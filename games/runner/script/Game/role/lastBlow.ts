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
    if (animator) animator.speed = SLOW; // until the next clip
    if (role.role.position.y > IN_A_PIT) this.closeIn(role);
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
    tweens.to(camera, { fov: this.fov * CLOSER, shift: LOWER }, CLOSING, how);
    tweens.to(camera.position, { x: role.position.x - cameraPoint.position.x }, CLOSING, how);
  }

  private cry(isSad: boolean): void {
    const face = this.skin && findChild3D(this.skin, 'sorrow');
    if (face) face.active = isSad;
  }
}

/** The speed of her fall. */
export const SLOW = 0.5;

/** How far the field of view narrows, and in what time in ms. */
const CLOSER = 0.72;
const CLOSING = 700;
/** How far the picture moves down, so that the buttons of the defeat don't hide her face. */
const LOWER = 0.1;
/** Below this height she lies in a pit, where the camera has already followed her. */
const IN_A_PIT = -5;
