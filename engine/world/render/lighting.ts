import { Color, Matrix4, type PerspectiveCamera } from 'three';
import { displayColor } from '../assets/material';
import type { Ambient, Fog } from '../scene3d';
import type { SunLight } from './sunLight';

/** The per-scene uniforms of the model shaders (camera, sun, ambient, fog), packed into one array that one call uploads. */
export class Lighting {
  readonly uniforms;
  private readonly data = new Float32Array(ROWS * 4);

  constructor(private readonly sun: SunLight) {
    const shadowMap = {
      get value() {
        return sun.shadow.map?.depthTexture ?? null; // three.js creates it in the first shadow pass
      },
    };
    this.uniforms = { scene: { value: this.data }, shadowMap };
  }

  set ambient({ sky, ground, intensity, warmth = 1 }: Ambient) {
    const above = new Color(sky).multiplyScalar(intensity / Math.PI);
    const below = new Color(ground).multiplyScalar(intensity / Math.PI);
    above.toArray(this.data, SKY * 4);
    below.toArray(this.data, GROUND * 4);
    this.data[FOG * 4 + 3] = warmth;
  }

  /** Fog is mixed in after the conversion to sRGB. */
  set fog({ color, start, range }: Fog) {
    displayColor(color).toArray(this.data, FOG * 4);
    this.data[SKY * 4 + 3] = start;
    this.data[GROUND * 4 + 3] = 1 / range;
  }

  /** Takes camera and sun of this frame. `height` is that of the viewport in CSS pixels. */
  update(camera: PerspectiveCamera, height: number): void {
    const { data, sun } = this;
    matrix.multiplyMatrices(camera.projectionMatrix, camera.matrixWorldInverse).toArray(data, VIEW_PROJECTION * 4);
    sun.shadow.matrix.toArray(data, SHADOW_MATRIX * 4);
    data[SHADOW_MATRIX * 4 + 3] = sun.shadow.intensity; // in the matrix' last row, which no shader reads
    for (let i = 0; i < 3; i += 1) data[EYE * 4 + i] = camera.matrixWorld.elements[12 + i];
    data[EYE * 4 + 3] = 2 / (camera.projectionMatrix.elements[5] * height);
    sun.direction.toArray(data, TO_SUN * 4);
    data[TO_SUN * 4 + 3] = sun.shadow.normalBias;
    sun.color.toArray(data, SUN * 4);
    for (let i = 0; i < 3; i += 1) data[SUN * 4 + i] *= sun.intensity / Math.PI;
    data[SUN * 4 + 3] = sun.castShadow ? sun.shadow.radius / sun.shadow.mapSize.x : 0;
  }
}

/** Offsets in the array, in rows of four floats. */
const [VIEW_PROJECTION, SHADOW_MATRIX, EYE, TO_SUN, SUN, SKY, GROUND, FOG, ROWS] = [0, 4, 8, 9, 10, 11, 12, 13, 14];

const matrix = new Matrix4();

/** The names under which shaders read the array. `PIXEL_SIZE` is the world size of a CSS pixel at a depth of 1. */
export const LIGHTING_GLSL = `
  uniform vec4 scene[${ROWS}];
  #define MATRIX(row) mat4(scene[row], scene[row + 1], scene[row + 2], scene[row + 3])
  #define VIEW_PROJECTION MATRIX(${VIEW_PROJECTION})
  #define SHADOW_MATRIX MATRIX(${SHADOW_MATRIX})
  #define SHADOW_STRENGTH scene[${SHADOW_MATRIX}].w
  #define EYE scene[${EYE}].xyz
  #define PIXEL_SIZE scene[${EYE}].w
  #define TO_SUN scene[${TO_SUN}].xyz
  #define NORMAL_BIAS scene[${TO_SUN}].w
  #define SUN scene[${SUN}].rgb
  #define SHADOW_RADIUS scene[${SUN}].w
  #define SKY scene[${SKY}].rgb
  #define GROUND scene[${GROUND}].rgb
  #define WARMTH scene[${FOG}].w
  #define FOG scene[${FOG}].rgb
  #define FOG_START scene[${SKY}].w
  #define FOG_SLOPE scene[${GROUND}].w
`;

/** `toSrgb` approximates the sRGB curve without `pow`. */
export const SRGB_GLSL = `
  vec3 toSrgb(vec3 color) {
    color = min(color, 1.);
    return 1.13005 * sqrt(max(color - .00228, 0.)) - .13448 * color + .005719;
  }
`;
