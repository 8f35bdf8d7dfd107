import { DirectionalLight, Matrix4, type PerspectiveCamera, Vector3 } from 'three';
import { type Sun, shadows } from '../nodes/sun';

/** The three.js light of a `Sun`, with one shadow map fitted to what is near the camera. */
export class SunLight extends DirectionalLight {
  /** The direction toward the sun. */
  readonly direction = new Vector3();
  private readonly center = new Vector3();
  /** The matrix from the light's view space to shadow map coordinates. */
  private readonly toShadowMap = new Matrix4();
  private radius = 0;
  private lastColor?: Sun['color'];

  constructor() {
    super();
    this.shadow.updateMatrices = () => {}; // `aim` does it, more cheaply
  }

  /** Takes the sun's settings, and fits the shadow map to the camera's view. */
  update(sun: Sun, camera: PerspectiveCamera): void {
    this.intensity = sun.intensity;
    if (sun.color !== this.lastColor) this.color.set(sun.color);
    this.lastColor = sun.color;
    this.castShadow = shadows.useShadowMaps && sun.shadows > 0;
    this.direction.copy(BACK).transformDirection(sun.worldMatrix);
    this.visible = this.castShadow; // three.js needs the light only for the shadow pass
    if (!this.castShadow) return;
    this.shadow.radius = sun.shadowBlur;
    this.shadow.intensity = sun.shadowStrength;
    if (this.shadow.mapSize.x !== sun.shadowPixels) this.resize(sun.shadowPixels);
    this.fit(camera, sun.shadows);
    this.aim(sun);
  }

  /** Whether a model at this pose is near enough to cast a shadow. */
  isInShadowRange(pose: Matrix4): boolean {
    if (!this.castShadow) return false;
    const { x, y, z } = this.center;
    const e = pose.elements;
    return (e[12] - x) ** 2 + (e[13] - y) ** 2 + (e[14] - z) ** 2 < this.radius ** 2;
  }

  /** The bounding sphere of the view frustum up to `distance`. Its size doesn't change when the camera turns. */
  private fit(camera: PerspectiveCamera, distance: number): void {
    const { elements } = camera.projectionMatrix;
    const spread = elements[0] ** -2 + elements[5] ** -2;
    const along = Math.min(1, (1 + spread) / 2) * distance;
    const radius = Math.sqrt((distance - along) ** 2 + distance * distance * spread);
    if (radius !== this.radius) this.setRadius(radius);
    this.center.setFromMatrixPosition(camera.matrixWorld);
    this.center.addScaledVector(scratch.setFromMatrixColumn(camera.matrixWorld, 2), -along);
  }

  private aim(sun: Sun): void {
    const { camera, matrix } = this.shadow;
    scratch.copy(this.center).addScaledVector(this.direction, this.radius * 2);
    camera.matrixWorldInverse.extractRotation(sun.worldMatrix).setPosition(scratch).invert();
    matrix.multiplyMatrices(this.toShadowMap, camera.matrixWorldInverse);
  }

  /** Sets the size of the shadow map. three.js makes a new map where it finds none. */
  private resize(pixels: number): void {
    this.shadow.mapSize.set(pixels, pixels);
    this.shadow.map?.dispose();
    this.shadow.map = null;
    this.radius = 0;
  }

  private setRadius(radius: number): void {
    this.radius = radius;
    const { camera } = this.shadow;
    Object.assign(camera, { left: -radius, right: radius, bottom: -radius, top: radius, near: 0, far: radius * 4 });
    camera.updateProjectionMatrix();
    this.toShadowMap.makeScale(0.5, 0.5, 0.5).setPosition(0.5, 0.5, 0.5).multiply(camera.projectionMatrix);
    this.shadow.normalBias = (radius / this.shadow.mapSize.x) * 5; // less causes shadow acne
  }
}

const BACK = new Vector3(0, 0, 1);
const scratch = new Vector3();
