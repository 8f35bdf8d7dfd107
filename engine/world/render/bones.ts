import { DataTexture, FloatType, Matrix4, RGBAFormat, type WebGLRenderer } from 'three';
import type { Skeleton } from '../animation/skeleton';
import { multiplyAffine } from '../matrix';
import type { Model } from '../nodes/model';
import { view } from './view';

/** The bone matrices of all skinned models of a scene, in one float texture. It is filled again in every frame. */
export class BoneTexture {
  readonly uniform = { value: createTexture(8) };
  private used = 0;
  private frame = 0;

  begin(): void {
    this.used = 0;
    frameCounter += 1;
    this.frame = frameCounter;
  }

  /** Writes a model's bone matrices, unless this frame has them. Returns the index of the first. */
  add(model: Model): number {
    const { skeleton } = model;
    if (skeleton.frame === this.frame) return skeleton.firstBone;
    skeleton.frame = this.frame;
    skeleton.firstBone = this.used;
    this.used += skeleton.joints.length;
    while (this.used > this.uniform.value.image.height * BONES_PER_ROW) this.grow();
    this.write(model, skeleton);
    return skeleton.firstBone;
  }

  /** Uploads the rows in use; three.js would set up the whole texture again. */
  upload(renderer: WebGLRenderer): void {
    const { value: texture } = this.uniform;
    if (!this.used) return;
    const gl = renderer.getContext() as WebGL2RenderingContext;
    const rows = Math.ceil(this.used / BONES_PER_ROW);
    const properties = renderer.properties.get(texture) as { __webglTexture?: WebGLTexture };
    if (!properties.__webglTexture) renderer.initTexture(texture);
    renderer.state.bindTexture(gl.TEXTURE_2D, properties.__webglTexture as WebGLTexture);
    gl.texSubImage2D(
      gl.TEXTURE_2D,
      0,
      0,
      0,
      BONES_PER_ROW * 3,
      rows,
      gl.RGBA,
      gl.FLOAT,
      texture.image.data as Float32Array,
    );
  }

  dispose(): void {
    this.uniform.value.dispose();
  }

  private write(model: Model, skeleton: Skeleton): void {
    const isInterpolated = view.between < 1;
    if (isInterpolated) shift.copy(model.worldMatrix).invert().premultiply(view.poseOf(model));
    const origin = model.worldMatrix.elements;
    const data = this.uniform.value.image.data as Float32Array;
    let maxSquared = 0;
    for (let i = 0; i < skeleton.joints.length; i += 1) {
      const { worldMatrix: joint } = skeleton.joints[i];
      const x = joint.elements[12] - origin[12];
      const y = joint.elements[13] - origin[13];
      const z = joint.elements[14] - origin[14];
      maxSquared = Math.max(maxSquared, x * x + y * y + z * z);
      const { elements } = isInterpolated ? interpolated.multiplyMatrices(shift, joint) : joint;
      multiplyAffine(elements, skeleton.bones[i].inverseBind.elements, data, (skeleton.firstBone + i) * 12, 3);
    }
    skeleton.radius = Math.sqrt(maxSquared);
  }

  private grow(): void {
    const small = this.uniform.value;
    this.uniform.value = createTexture(small.image.height * 2);
    (this.uniform.value.image.data as Float32Array).set(small.image.data as Float32Array);
    small.dispose();
  }
}

/** Counts the frames of all scenes together, so that a skeleton's `frame` is never mistaken. */
let frameCounter = 0;

const BONES_PER_ROW = 32;
const interpolated = new Matrix4();
/** The transform from a model's latest pose to its interpolated one. */
const shift = new Matrix4();

/** Creates a texture with three texels for each bone: its matrix without the last row. */
function createTexture(rows: number): DataTexture {
  const texture = new DataTexture(
    new Float32Array(BONES_PER_ROW * rows * 12),
    BONES_PER_ROW * 3,
    rows,
    RGBAFormat,
    FloatType,
  );
  texture.needsUpdate = true;
  return texture;
}

/** GLSL for vertex shaders: `skin` returns the weighted matrix of a vertex, for the bones that begin at `first`. */
export const SKINNING_GLSL = `
  in vec4 skinIndex;
  in vec4 skinWeight;
  uniform highp sampler2D bones;
  mat4x3 bone(float index) {
    int i = int(index);
    ivec2 texel = ivec2(i % ${BONES_PER_ROW} * 3, i / ${BONES_PER_ROW});
    vec4 a = texelFetch(bones, texel, 0);
    vec4 b = texelFetch(bones, texel + ivec2(1, 0), 0);
    vec4 c = texelFetch(bones, texel + ivec2(2, 0), 0);
    return mat4x3(a, b, c);
  }
  mat4x3 skin(float first) {
    vec4 index = first + skinIndex;
    mat4x3 weighted = skinWeight.x * bone(index.x);
    if (skinWeight.y > 0.) weighted += skinWeight.y * bone(index.y);
    if (skinWeight.z > 0.) weighted += skinWeight.z * bone(index.z);
    if (skinWeight.w > 0.) weighted += skinWeight.w * bone(index.w);
    return weighted;
  }
`;
