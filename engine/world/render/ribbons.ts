import {
  BufferAttribute,
  BufferGeometry,
  type Color,
  CustomBlending,
  DoubleSide,
  DynamicDrawUsage,
  Mesh,
  OneFactor,
  OneMinusSrcAlphaFactor,
  ShaderMaterial,
  Vector3,
} from 'three';
import { view } from './view';

/**
 * All bands in a scene, each with its broad side to the camera: one strip and one draw call. A band begins and ends with a
 * point of no width, so that what leads from one to the next can't be seen.
 */
export class Ribbons extends Mesh<BufferGeometry, ShaderMaterial> {
  private places = new Float32Array();
  private tints = new Float32Array();
  private points = 0;

  constructor(fog: { value: unknown }) {
    super(new BufferGeometry(), materialOf(fog));
    this.frustumCulled = false;
    this.renderOrder = 2;
    this.widen(64);
    this.begin();
  }

  begin(): void {
    this.points = 0;
    this.visible = false;
  }

  /** Leads the band on. */
  put({ place, way, width, tint, opacity }: Crossing): void {
    if (this.points === this.tints.length / 4) this.widen(this.points * 2);
    aside
      .subVectors(view.eye, place)
      .cross(way)
      .setLength(width / 2);
    for (const side of SIDES) {
      edge
        .copy(place)
        .addScaledVector(aside, side)
        .toArray(this.places, this.points * 3);
      tint.toArray(this.tints, this.points * 4);
      this.tints[this.points * 4 + 3] = opacity;
      this.points += 1;
    }
  }

  finish(): void {
    this.visible = this.points > 0;
    if (!this.visible) return;
    this.geometry.setDrawRange(0, (this.points / 2 - 1) * 6);
    this.geometry.attributes.position.needsUpdate = true;
    this.geometry.attributes.tint.needsUpdate = true;
  }

  dispose(): void {
    this.geometry.dispose();
    this.material.dispose();
  }

  private widen(room: number): void {
    const { places, tints, geometry } = this;
    this.places = new Float32Array(room * 3);
    this.places.set(places);
    this.tints = new Float32Array(room * 4);
    this.tints.set(tints);
    geometry.dispose();
    geometry.setAttribute('position', new BufferAttribute(this.places, 3).setUsage(DynamicDrawUsage));
    geometry.setAttribute('tint', new BufferAttribute(this.tints, 4).setUsage(DynamicDrawUsage));
    const corners = [0, 1, 2, 2, 1, 3];
    geometry.setIndex(Array.from({ length: (room / 2 - 1) * 6 }, (_, i) => Math.floor(i / 6) * 2 + corners[i % 6]));
  }
}

/** A place on a band. Who draws one fills the same object again and again. */
export interface Crossing {
  place: Vector3;
  /** Where the band leads there. */
  way: Vector3;
  width: number;
  tint: Color;
  /** Below 0, it adds light to what is behind. */
  opacity: number;
}

const SIDES = [-1, 1];
const aside = new Vector3();
const edge = new Vector3();

function materialOf(fog: { value: unknown }): ShaderMaterial {
  return new ShaderMaterial({
    uniforms: { fog },
    vertexShader,
    fragmentShader,
    transparent: true,
    depthWrite: false,
    side: DoubleSide,
    forceSinglePass: true,
    blending: CustomBlending,
    blendSrc: OneFactor,
    blendDst: OneMinusSrcAlphaFactor,
  });
}

const vertexShader = `
  attribute vec4 tint;
  uniform vec2 fog;
  varying vec4 color;
  void main() {
    vec4 at = viewMatrix * vec4(position, 1.);
    gl_Position = projectionMatrix * at;
    float clear = clamp((fog.y + at.z) / (fog.y - fog.x), 0., 1.);
    color = vec4(tint.rgb, 1.) * abs(tint.a) * clear;
    if (tint.a < 0.) color.a = 0.;
  }`;

const fragmentShader = `
  varying vec4 color;
  void main() {
    gl_FragColor = color;
  }`;
