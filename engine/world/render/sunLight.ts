import { DirectionalLight, Matrix4, type PerspectiveCamera, Vector3 } from 'three';
import { type Sun, shadows } from '../nodes/sun';

/** The one light that comes from a side, with a soft shadow over what lies near the camera. */
export class SunLight extends DirectionalLight {
  /** Toward the sun. */
  readonly way = new Vector3();
  private readonly middle = new Vector3();
  /** From what the sun sees to the shadow map. */
  private readonly toMap = new Matrix4();
  private radius = 0;
  private hue?: Sun['color'];

  constructor() {
    super();
    this.shadow.updateMatrices = () => {}; // `aim` does it, without working out again how the sun is turned
  }

  /** Shines like the sun of the scene; its shadows lie over all that the camera sees up to their reach. */
  shine(sun: Sun, camera: PerspectiveCamera): void {
    this.intensity = sun.intensity;
    if (sun.color !== this.hue) this.color.set(sun.color);
    this.hue = sun.color;
    this.castShadow = shadows.areSoft && sun.shadows > 0;
    this.way.copy(BACK).transformDirection(sun.worldMatrix);
    this.visible = this.castShadow; // three.js only has to draw its shadows
    if (!this.castShadow) return;
    this.shadow.radius = sun.shadowBlur;
    if (this.shadow.mapSize.x !== sun.shadowPixels) this.resize(sun.shadowPixels);
    this.fit(camera, sun.shadows);
    this.aim(sun);
  }

  /** Whether something that stands there can throw a shadow into the picture. */
  shades(place: Matrix4): boolean {
    if (!this.castShadow) return false;
    const { x, y, z } = this.middle;
    const e = place.elements;
    return (e[12] - x) ** 2 + (e[13] - y) ** 2 + (e[14] - z) ** 2 < this.radius ** 2;
  }

  /** The smallest ball around what is seen. Its size doesn't change when the camera turns, so shadows keep their edges. */
  private fit(camera: PerspectiveCamera, reach: number): void {
    const { elements } = camera.projectionMatrix;
    const spread = elements[0] ** -2 + elements[5] ** -2;
    const along = Math.min(1, (1 + spread) / 2) * reach;
    const radius = Math.sqrt((reach - along) ** 2 + reach * reach * spread);
    if (radius !== this.radius) this.stretch(radius);
    this.middle.setFromMatrixPosition(camera.matrixWorld);
    this.middle.addScaledVector(ahead.setFromMatrixColumn(camera.matrixWorld, 2), -along);
  }

  private aim(sun: Sun): void {
    const { camera, matrix } = this.shadow;
    ahead.copy(this.middle).addScaledVector(this.way, this.radius * 2);
    camera.matrixWorldInverse.extractRotation(sun.worldMatrix).setPosition(ahead).invert();
    matrix.multiplyMatrices(this.toMap, camera.matrixWorldInverse);
  }

  /** three.js makes a new map where it finds none. */
  private resize(pixels: number): void {
    this.shadow.mapSize.set(pixels, pixels);
    this.shadow.map?.dispose();
    this.shadow.map = null;
    this.radius = 0;
  }

  private stretch(radius: number): void {
    this.radius = radius;
    const { camera } = this.shadow;
    Object.assign(camera, { left: -radius, right: radius, bottom: -radius, top: radius, near: 0, far: radius * 4 });
    camera.updateProjectionMatrix();
    this.toMap.makeScale(0.5, 0.5, 0.5).setPosition(0.5, 0.5, 0.5).multiply(camera.projectionMatrix);
    this.shadow.normalBias = (radius / this.shadow.mapSize.x) * 5; // less lets surfaces throw spots on themselves
  }
}

const BACK = new Vector3(0, 0, 1);
const ahead = new Vector3();
