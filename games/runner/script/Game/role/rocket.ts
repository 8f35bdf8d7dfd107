import { type Camera, clock, MathUtils, Node3D, Script } from '#engine';

/**
 * The rocket of a sprint, on the girl's back. While it burns, the camera sees wider and shakes a little. Its flame dies
 * down in the last second, as a warning that obstacles will count again.
 */
export class Rocket extends Script<Node3D> {
  camera!: Camera;
  /** The time for which it burns, in ms. */
  time = 0;

  private burner?: Node3D;
  private end = 0;
  /** The strength of the flame, from 0 to 1. */
  private power = 0;
  private shake = { x: 0, y: 0, fov: 0 };

  onAwake(): void {
    this.burner = this.owner?.getChild('burner', Node3D);
    this.end = clock.now + this.time;
  }

  onUpdate(): void {
    const left = this.end - clock.now;
    const goal = MathUtils.clamp(left / FLAME_FADE_MS, 0, 1);
    this.power = MathUtils.damp(this.power, goal, IGNITION_PER_SECOND, clock.delta / 1000);
    this.burner?.scale.set(this.power, this.power, this.power);
    this.move(this.power);
    if (left < 0) this.owner?.destroy();
  }

  onDisable(): void {
    this.move(0);
  }

  private move(power: number): void {
    const { camera, shake } = this;
    const next = { x: jitter() * power, y: jitter() * power, fov: CAMERA_WIDENING_DEGREES * power };
    camera.position.x += next.x - shake.x;
    camera.position.y += next.y - shake.y;
    camera.fov += next.fov - shake.fov;
    this.shake = next;
  }
}

function jitter(): number {
  return (Math.random() - 0.5) * CAMERA_SHAKE_METRES;
}

const FLAME_FADE_MS = 1000;
/** The rate at which the flame follows its goal. */
const IGNITION_PER_SECOND = 7.7;
const CAMERA_WIDENING_DEGREES = 9;
const CAMERA_SHAKE_METRES = 0.35;
