import { DataTexture, FloatType, Matrix4, RGBAFormat, type WebGLRenderer } from 'three';
import type { Skeleton } from '../animation/skeleton';
import { multiplyAffine } from '../matrix';
import type { Model } from '../nodes/model';
import { view } from './view';

/** The bones of all skinned models in a scene, in one texture that their programs read. Filled anew in every frame. */
export class Bones {
  readonly uniform = { value: table(8) };
  private used = 0;
  private frame = 0;

  begin(): void {
    this.used = 0;
    frames += 1;
    this.frame = frames;
  }

  /** Writes how the bones of a model carry its points; answers where they begin. */
  add(model: Model): number {
    const { skeleton } = model;
    if (skeleton.frame === this.frame) return skeleton.first;
    skeleton.frame = this.frame;
    skeleton.first = this.used;
    this.used += skeleton.joints.length;
    while (this.used > this.uniform.value.image.height * PER_ROW) this.grow();
    this.write(model, skeleton);
    return skeleton.first;
  }

  /** Sends the rows that are in use; three.js would set the whole texture up again. */
  send(world: WebGLRenderer): void {
    const { value: texture } = this.uniform;
    if (!this.used) return;
    const gl = world.getContext() as WebGL2RenderingContext;
    const rows = Math.ceil(this.used / PER_ROW);
    const known = world.properties.get(texture) as { __webglTexture?: WebGLTexture };
    if (!known.__webglTexture) world.initTexture(texture);
    world.state.bindTexture(gl.TEXTURE_2D, known.__webglTexture as WebGLTexture);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, 0, PER_ROW * 3, rows, gl.RGBA, gl.FLOAT, texture.image.data as Float32Array);
  }

  dispose(): void {
    this.uniform.value.dispose();
  }

  private write(model: Model, skeleton: Skeleton): void {
    const isBetween = view.between < 1;
    if (isBetween) shift.copy(model.worldMatrix).invert().premultiply(view.placeOf(model));
    const middle = model.worldMatrix.elements;
    const data = this.uniform.value.image.data as Float32Array;
    let far = 0;
    for (let i = 0; i < skeleton.joints.length; i += 1) {
      const { worldMatrix: world } = skeleton.joints[i];
      const x = world.elements[12] - middle[12];
      const y = world.elements[13] - middle[13];
      const z = world.elements[14] - middle[14];
      far = Math.max(far, x * x + y * y + z * z);
      const { elements } = isBetween ? carried.multiplyMatrices(shift, world) : world;
      multiplyAffine(elements, skeleton.bones[i].inverse.elements, data, (skeleton.first + i) * 12, 3);
    }
    skeleton.reach = Math.sqrt(far);
  }

  private grow(): void {
    const small = this.uniform.value;
    this.uniform.value = table(small.image.height * 2);
    (this.uniform.value.image.data as Float32Array).set(small.image.data as Float32Array);
    small.dispose();
  }
}

/** Counts the frames of all scenes, so that none takes another's for its own. */
let frames = 0;

const PER_ROW = 32;
const carried = new Matrix4();
/** From where a model is to where it is drawn. */
const shift = new Matrix4();

/** Three pixels a bone: the columns of its matrix without their last numbers. */
function table(rows: number): DataTexture {
  const texture = new DataTexture(new Float32Array(PER_ROW * rows * 12), PER_ROW * 3, rows, RGBAFormat, FloatType);
  texture.needsUpdate = true;
  return texture;
}

/** For vertex programs: `skin` answers how the bones that begin at `first` carry a point. */
export const BONES = `
  in vec4 skinIndex;
  in vec4 skinWeight;
  uniform highp sampler2D bones;
  mat4x3 bone(float number) {
    int at = int(number);
    ivec2 place = ivec2(at % ${PER_ROW} * 3, at / ${PER_ROW});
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
