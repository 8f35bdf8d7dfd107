import { DataTexture, FloatType, Matrix4, RGBAFormat, type WebGLRenderer } from 'three';
import type { Skeleton } from '../animation/skeleton';
import { multiplyAffine } from '../matrix';
import type { Model } from '../nodes/model';
import { view } from './view';

/** The bones of all skinned models in a scene, in one texture that their programs read. Filled anew in every frame. */
export class BoneTexture {
  readonly uniform = { value: createTexture(8) };
  private used = 0;
  private frame = 0;

  begin(): void {
    this.used = 0;
    frameCounter += 1;
    this.frame = frameCounter;
  }

  /** Writes how the bones of a model carry its points; answers where they begin. */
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

  /** Sends the rows that are in use; three.js would set the whole texture up again. */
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
      const { worldMatrix: renderer } = skeleton.joints[i];
      const x = renderer.elements[12] - origin[12];
      const y = renderer.elements[13] - origin[13];
      const z = renderer.elements[14] - origin[14];
      maxSquared = Math.max(maxSquared, x * x + y * y + z * z);
      const { elements } = isInterpolated ? interpolated.multiplyMatrices(shift, renderer) : renderer;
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

/** Counts the frames of all scenes, so that none takes another's for its own. */
let frameCounter = 0;

const BONES_PER_ROW = 32;
const interpolated = new Matrix4();
/** From where a model is to where it is drawn. */
const shift = new Matrix4();

/** Three pixels a bone: the columns of its matrix without their last numbers. */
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

/** For vertex programs: `skin` answers how the bones that begin at `first` carry a point. */
export const SKINNING_GLSL = `
  in vec4 skinIndex;
  in vec4 skinWeight;
  uniform highp sampler2D bones;
  mat4x3 bone(float number) {
    int at = int(number);
    ivec2 place = ivec2(at % ${BONES_PER_ROW} * 3, at / ${BONES_PER_ROW});
    vec4 a = texelFetch(bones, place, 0);
    vec4 b = texelFetch(bones, place + ivec2(1, 0), 0);
    vec4 c = texelFetch(bones, place + ivec2(2, 0), 0);
    return mat4x3(a, b, c);
  }
  mat4x3 skin(float first) {
    vec4 at = first + skinIndex;
    mat4x3 carried = skinWeight.x * bone(at.x);
    if (skinWeight.y > 0.) carried += skinWeight.y * bone(at.y);
    if (skinWeight.z > 0.) carried += skinWeight.z * bone(at.z);
    if (skinWeight.w > 0.) carried += skinWeight.w * bone(at.w);
    return carried;
  }
`;
