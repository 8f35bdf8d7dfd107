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
  OneFactor,
  OneMinusSrcAlphaFactor,
  ShaderMaterial,
  type Vector3,
  Vector4,
} from 'three';
import { premultipliedTexture } from '../assets/textures';
import { disposeMaterial } from './resources';

/** The billboards of a scene that show one picture: one instanced draw call. Without a picture they are soft dots. */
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
    disposeMaterial(this.material);
  }

  private grow(capacity: number): void {
    this.geometry.dispose(); // three.js caches the instance capacity until then
    const data = new Float32Array(capacity * QUAD_FLOATS);
    if (this.buffer) data.set(this.buffer.array);
    this.buffer = new InstancedInterleavedBuffer(data, QUAD_FLOATS).setUsage(DynamicDrawUsage);
    for (const [i, name] of ['centerAndSize', 'tint', 'stretchAndRotation'].entries()) {
      this.geometry.setAttribute(name, new InterleavedBufferAttribute(this.buffer, 4, i * 4));
    }
  }
}

/** One billboard. Callers reuse the same object. */
export interface Quad {
  position: Vector3;
  size: number;
  color: Color;
  /** Negative for additive blending. */
  opacity: number;
  /** A world vector along which the quad is stretched. */
  stretch: Vector3;
  /** Radians; ignored for a stretched quad. */
  rotation: number;
}

/** Floats per instance. */
const QUAD_FLOATS = 12;

const CORNERS = new Float32Array([-0.5, 0.5, 0, -0.5, -0.5, 0, 0.5, 0.5, 0, 0.5, -0.5, 0]);

function materialOf(picture: Picture | null, fog: { value: unknown }): ShaderMaterial {
  return new ShaderMaterial({
    uniforms: {
      picture: { value: picture && premultipliedTexture(picture.source).texture },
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

/** The uv rectangle of a picture in its atlas. */
function frameOf({ frame: { x, y, width, height }, source }: Picture): Vector4 {
  return new Vector4(x / source.width, y / source.height, width / source.width, height / source.height);
}

const vertexShader = `
  attribute vec4 centerAndSize;
  attribute vec4 tint;
  attribute vec4 stretchAndRotation;
  uniform vec2 fog;
  varying vec2 vUv;
  varying vec4 vColor;
  void main() {
    vec4 viewPosition = viewMatrix * vec4(centerAndSize.xyz, 1.);
    vec2 stretch = (viewMatrix * vec4(stretchAndRotation.xyz, 0.)).xy;
    float extra = length(stretch);
    vec2 up = extra > 0. ? stretch / extra : vec2(-sin(stretchAndRotation.w), cos(stretchAndRotation.w));
    viewPosition.xy += position.x * centerAndSize.w * vec2(up.y, -up.x) + position.y * (centerAndSize.w + extra) * up;
    gl_Position = projectionMatrix * viewPosition;
    float visibility = clamp((fog.y + viewPosition.z) / (fog.y - fog.x), 0., 1.);
    vColor = vec4(tint.rgb, 1.) * abs(tint.a) * visibility;
    if (tint.a < 0.) vColor.a = 0.;
    vUv = vec2(position.x, -position.y) + .5;
  }`;

/** Pictures have premultiplied alpha. */
const fragmentShader = `
  uniform sampler2D picture;
  uniform vec4 frame;
  varying vec2 vUv;
  varying vec4 vColor;
  void main() {
    #ifdef PICTURE
      vec4 texel = texture2D(picture, frame.xy + vUv * frame.zw);
    #else
      vec4 texel = vec4(smoothstep(1., .3, length(vUv * 2. - 1.)));
    #endif
    gl_FragColor = texel * vColor;
  }`;
