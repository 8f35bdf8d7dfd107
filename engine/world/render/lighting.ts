import { Color, Matrix4, type PerspectiveCamera } from 'three';
import { displayColor } from '../assets/material';
import type { Ambient, Fog } from '../scene3d';
import type { SunLight } from './sunLight';

/** All that the programs of models know of their scene, as one list of numbers: a single call sends it. */
export class Lighting {
  readonly uniforms;
  private readonly numbers = new Float32Array(ROWS * 4);

  constructor(private readonly sun: SunLight) {
    const shadows = {
      get value() {
        return sun.shadow.map?.depthTexture ?? null; // three.js makes it when it first draws a shadow
      },
    };
    this.uniforms = { scene: { value: this.numbers }, shadows };
  }

  set ambient({ sky, ground, intensity }: Ambient) {
    const above = new Color(sky).multiplyScalar(intensity / Math.PI);
    const below = new Color(ground).multiplyScalar(intensity / Math.PI);
    above.toArray(this.numbers, SKY * 4);
    below.toArray(this.numbers, GROUND * 4);
  }

  /** Fog is mixed as screens mix colours. */
  set fog({ color, start, range }: Fog) {
    displayColor(color).toArray(this.numbers, FOG * 4);
    this.numbers[SKY * 4 + 3] = start;
    this.numbers[GROUND * 4 + 3] = 1 / range;
  }

  /** Takes camera and sun as they stand in this frame. */
  follow(camera: PerspectiveCamera): void {
    const { numbers, sun } = this;
    both.multiplyMatrices(camera.projectionMatrix, camera.matrixWorldInverse).toArray(numbers, SEEN * 4);
    sun.shadow.matrix.toArray(numbers, SHADED * 4);
    for (let i = 0; i < 3; i += 1) numbers[EYE * 4 + i] = camera.matrixWorld.elements[12 + i];
    sun.direction.toArray(numbers, SUN_WAY * 4);
    numbers[SUN_WAY * 4 + 3] = sun.shadow.normalBias;
    sun.color.toArray(numbers, SUN * 4);
    for (let i = 0; i < 3; i += 1) numbers[SUN * 4 + i] *= sun.intensity / Math.PI;
    numbers[SUN * 4 + 3] = sun.castShadow ? sun.shadow.radius / sun.shadow.mapSize.x : 0;
  }
}

/** Where each begins, in rows of four numbers. */
const [SEEN, SHADED, EYE, SUN_WAY, SUN, SKY, GROUND, FOG, ROWS] = [0, 4, 8, 9, 10, 11, 12, 13, 14];

const both = new Matrix4();

/** The names under which programs read the list. */
export const LIGHTING = `
  uniform vec4 scene[${ROWS}];
  #define MATRIX(at) mat4(scene[at], scene[at + 1], scene[at + 2], scene[at + 3])
  #define TO_SCREEN MATRIX(${SEEN})
  #define TO_SHADOWS MATRIX(${SHADED})
  #define EYE scene[${EYE}].xyz
  #define TO_SUN scene[${SUN_WAY}].xyz
  #define SHADOW_LIFT scene[${SUN_WAY}].w
  #define SUN scene[${SUN}].rgb
  #define SHADOW_SPREAD scene[${SUN}].w
  #define SKY scene[${SKY}].rgb
  #define GROUND scene[${GROUND}].rgb
  #define FOG scene[${FOG}].rgb
  #define FOG_START scene[${SKY}].w
  #define FOG_GROWTH scene[${GROUND}].w
`;
