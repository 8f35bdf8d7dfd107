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
import { disposeMaterial } from './resources';
import { view } from './view';

/**
 * All trails of a scene as one camera-facing triangle strip. Each ribbon begins and ends with a point of width 0, which
 * makes the triangles between two ribbons degenerate.
 */
export class Ribbons extends Mesh<BufferGeometry, ShaderMaterial> {
  private positions = new Float32Array();
  private colors = new Float32Array();
  private vertexCount = 0;

  constructor(fog: { value: unknown }) {
    super(new BufferGeometry(), materialOf(fog));
    this.frustumCulled = false;
    this.renderOrder = 2;
    this.grow(64);
    this.begin();
  }

  begin(): void {
    this.vertexCount = 0;
    this.visible = false;
  }

  /** Extends the strip by one point. */
  append({ position, tangent, width, color, opacity }: RibbonPoint): void {
    if (this.vertexCount === this.colors.length / 4) this.grow(this.vertexCount * 2);
    halfWidth
      .subVectors(view.eye, position)
      .cross(tangent)
      .setLength(width / 2);
    for (const side of SIDES) {
      edge
        .copy(position)
        .addScaledVector(halfWidth, side)
        .toArray(this.positions, this.vertexCount * 3);
      color.toArray(this.colors, this.vertexCount * 4);
      this.colors[this.vertexCount * 4 + 3] = opacity;
      this.vertexCount += 1;
    }
  }

  finish(): void {
    this.visible = this.vertexCount > 0;
    if (!this.visible) return;
    this.geometry.setDrawRange(0, (this.vertexCount / 2 - 1) * 6);
    this.geometry.attributes.position.needsUpdate = true;
    this.geometry.attributes.tint.needsUpdate = true;
  }

  dispose(): void {
    this.geometry.dispose();
    disposeMaterial(this.material);
  }

  private grow(capacity: number): void {
    const { positions, colors, geometry } = this;
    this.positions = new Float32Array(capacity * 3);
    this.positions.set(positions);
    this.colors = new Float32Array(capacity * 4);
    this.colors.set(colors);
    geometry.dispose();
    geometry.setAttribute('position', new BufferAttribute(this.positions, 3).setUsage(DynamicDrawUsage));
    geometry.setAttribute('tint', new BufferAttribute(this.colors, 4).setUsage(DynamicDrawUsage));
    const corners = [0, 1, 2, 2, 1, 3];
    geometry.setIndex(Array.from({ length: (capacity / 2 - 1) * 6 }, (_, i) => Math.floor(i / 6) * 2 + corners[i % 6]));
  }
}

/** A point on the centre line of a ribbon. Callers reuse the same object. */
export interface RibbonPoint {
  position: Vector3;
  /** The direction of the ribbon there, of any length. */
  tangent: Vector3;
  width: number;
  color: Color;
  /** Negative for additive blending. */
  opacity: number;
}

const SIDES = [-1, 1];
const halfWidth = new Vector3();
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
    vec4 viewPosition = viewMatrix * vec4(position, 1.);
    gl_Position = projectionMatrix * viewPosition;
    float visibility = clamp((fog.y + viewPosition.z) / (fog.y - fog.x), 0., 1.);
    color = vec4(tint.rgb, 1.) * abs(tint.a) * visibility;
    if (tint.a < 0.) color.a = 0.;
  }`;

const fragmentShader = `
  varying vec4 color;
  void main() {
    gl_FragColor = color;
  }`;
