import { Animator, type Camera, eases, tweens } from '#engine';
import { findChild3D } from '../../../vyn/tools/node';
import type { Role } from './role';

/** How a defeat looks: she goes down in slow motion and cries, while the camera closes in on her. */
export class LastBlow {
  private role?: Role;
  private camera?: Camera;
  private fov = 0;

  show(role: Role): void {
    this.end();
    this.role = role;
    this.camera = role.camera;
    this.fov = role.camera.fov;
    const animator = role.skin.getScript(Animator);
    if (animator) animator.speed = SLOW; // until the next clip
    const aside = role.role.position.x - role.cameraPoint.position.x;
    tweens.to(this.camera, { fov: this.fov * CLOSER, shift: LOWER }, CLOSING, { ease: eases.cubicOut });
    tweens.to(this.camera.position, { x: aside }, CLOSING, { ease: eases.cubicOut });
    this.cry(true);
  }

  end(): void {
    if (!this.camera) return;
    for (const moved of [this.camera, this.camera.position]) tweens.stopAll(moved);
    this.camera.fov = this.fov;
    this.camera.shift = 0;
    this.camera.position.x = 0;
    this.camera = undefined;
    this.cry(false);
  }

  private cry(isSad: boolean): void {
    const face = this.role && findChild3D(this.role.skin, 'sorrow');
    if (face) face.active = isSad;
  }
}

/** The speed of her fall. */
export const SLOW = 0.5;

/** How far the field of view narrows. */
const CLOSER = 0.72;
/** How far the picture moves down, so that the buttons of the defeat don't hide her face. */
const LOWER = 0.1;
/** In ms. */
const CLOSING = 700;
