import { type Camera, clock, Script } from '#engine';

/** In metres, in ms, and in jolts. */
const SHAKE = { strength: 0.12, time: 380, jolts: 5 };

/** Shakes a camera, which rests in the middle of its rig. */
class CameraShake extends Script<Camera> {
  declare owner: Camera;
  private readonly begin = clock.now;

  onUpdate(): void {
    const part = Math.min(1, (clock.now - this.begin) / SHAKE.time);
    const swing = SHAKE.strength * (1 - part) ** 2;
    const angle = part * SHAKE.jolts * 2 * Math.PI;
    this.owner.position.set(0.4 * swing * Math.sin(angle * 0.7), swing * Math.cos(angle), 0);
    if (part < 1) return;
    this.owner.position.set(0, 0, 0);
    this.destroy();
  }
}

export function shakeCamera(camera: Camera): void {
  camera.addScript(CameraShake);
}
