import type { Texture as Picture } from 'pixi.js';
import {
  BufferAttribute,
  type Color,
  CustomBlending,
  DynamicDrawUsage,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  Mesh,
  NoColorSpace,
  OneFactor,
  OneMinusSrcAlphaFactor,
  ShaderMaterial,
  type Vector3,
  Vector4,
} from 'three';
import { textureOf } from '../assets/textures';

/**
 * All small flat things in a scene that show one picture toward the camera: a single draw call. Without a picture they are
 * soft dots.
 */
export class Quads extends Mesh<InstancedBufferGeometry, ShaderMaterial> {
  private buffer!: InstancedInterleavedBuffer;

  constructor(
    readonly picture: Picture | null,
    fog: { value: unknown },
  ) {
    super(new InstancedBufferGeometry(), materialOf(picture, fog));
    this.frustumCulled = false;
    this.renderOrder = 2;
    this.geometry.setAttribute('position', new BufferAttribute(CORNERS, 3)).setIndex([0, 1, 2, 2, 1, 3]);
    this.grow(64);
    this.begin();
  }

  begin(): void {
    this.geometry.instanceCount = 0;
    this.visible = false;
  }

  append({ position, size, color, opacity, stretch, rotation }: Quad): void {
    const index = this.geometry.instanceCount;
    if (index === this.buffer.count) this.grow(index * 2);
    const data = this.buffer.array;
    position.toArray(data, index * QUAD_FLOATS);
    data[index * QUAD_FLOATS + 3] = size;
    color.toArray(data, index * QUAD_FLOATS + 4);
    data[index * QUAD_FLOATS + 7] = opacity;
    stretch.toArray(data, index * QUAD_FLOATS + 8);
    data[index * QUAD_FLOATS + 11] = rotation;
    this.geometry.instanceCount += 1;
    this.buffer.needsUpdate = true;
    this.visible = true;
  }

  dispose(): void {
    this.geometry.dispose();
    this.material.dispose();
  }

  private grow(capacity: number): void {
    this.geometry.dispose(); // three.js keeps the first room in mind until then
    const data = new Float32Array(capacity * QUAD_FLOATS);
    if (this.buffer) data.set(this.buffer.array);
    this.buffer = new InstancedInterleavedBuffer(data, QUAD_FLOATS).setUsage(DynamicDrawUsage);
    for (const [i, name] of ['spot', 'tint', 'way'].entries()) {
      this.geometry.setAttribute(name, new InterleavedBufferAttribute(this.buffer, 4, i * 4));
    }
  }
}

/** Who draws many fills the same object again and again. */
export interface Quad {
  position: Vector3;
  size: number;
  color: Color;
  /** Below 0, it adds light to what is behind. */
  opacity: number;
  /** Draws the quad out. */
  stretch: Vector3;
  /** Radians; only for one that isn't drawn out. */
  rotation: number;
}

/** Numbers for each quad. */
const QUAD_FLOATS = 12;

const CORNERS = new Float32Array([-0.5, 0.5, 0, -0.5, -0.5, 0, 0.5, 0.5, 0, 0.5, -0.5, 0]);

function materialOf(picture: Picture | null, fog: { value: unknown }): ShaderMaterial {
  return new ShaderMaterial({
    uniforms: {
      picture: { value: picture && textureOf(picture.source.resource, NoColorSpace) },
      frame: { value: picture && frameOf(picture) },
      fog,
    },
    defines: picture ? { PICTURE: '' } : {},
    vertexShader,
    fragmentShader,
    transparent: true,
    depthWrite: false,
    blending: CustomBlending,
    blendSrc: OneFactor,
    blendDst: OneMinusSrcAlphaFactor,
  });
}

/** Where the picture lies in its sheet. */
function frameOf({ frame: { x, y, width, height }, source }: Picture): Vector4 {
  return new Vector4(x / source.width, y / source.height, width / source.width, height / source.height);
}

const vertexShader = `
  attribute vec4 spot;
  attribute vec4 tint;
  attribute vec4 way;
  uniform vec2 fog;
  varying vec2 place;
  varying vec4 color;
  void main() {
    vec4 at = viewMatrix * vec4(spot.xyz, 1.);
    vec2 flown = (viewMatrix * vec4(way.xyz, 0.)).xy;
    float length = length(flown);
    vec2 up = length > 0. ? flown / length : vec2(-sin(way.w), cos(way.w));
    at.xy += position.x * spot.w * vec2(up.y, -up.x) + position.y * (spot.w + length) * up;
    gl_Position = projectionMatrix * at;
    float clear = clamp((fog.y + at.z) / (fog.y - fog.x), 0., 1.);
    color = vec4(tint.rgb, 1.) * abs(tint.a) * clear;
    if (tint.a < 0.) color.a = 0.;
    place = vec2(position.x, -position.y) + .5;
  }`;

/** Pictures have their alpha multiplied in, as screens need them. */
const fragmentShader = `
  uniform sampler2D picture;
  uniform vec4 frame;
  varying vec2 place;
  varying vec4 color;
  void main() {
    #ifdef PICTURE
      vec4 seen = texture2D(picture, frame.xy + place * frame.zw);
    #else
      vec4 seen = vec4(smoothstep(1., .3, length(place * 2. - 1.)));
    #endif
    gl_FragColor = seen * color;
  }`;
