import { DataTexture, FloatType, Matrix4, RGBAFormat } from 'three';
import type { Model } from '../model';
import { view } from './view';

/** The bones of all skinned models in a scene, in one texture that their programs read. Filled anew in every frame. */
export class Bones {
  readonly uniform = { value: table(8) };
  private used = 0;

  clear(): void {
    this.used = 0;
  }

  /** Writes how the bones of a model carry its points; answers where they begin. */
  add(model: Model): number {
    const { bones, shape } = model;
    const isBetween = view.between < 1;
    if (isBetween) shift.copy(model.world).invert().premultiply(view.placeOf(model));
    const first = this.used;
    this.used += bones.length;
    if (this.used > this.uniform.value.image.height * PER_ROW) this.grow();
    const data = this.uniform.value.image.data as Float32Array;
    for (let i = 0; i < bones.length; i += 1) {
      const { elements } = carried.multiplyMatrices(bones[i].world, shape.bones[i].inverse);
      if (isBetween) carried.premultiply(shift);
      const at = (first + i) * 12;
      for (let row = 0; row < 3; row += 1) {
        for (let column = 0; column < 4; column += 1) data[at + row * 4 + column] = elements[column * 4 + row];
      }
    }
    this.uniform.value.needsUpdate = true;
    return first;
  }

  dispose(): void {
    this.uniform.value.dispose();
  }

  private grow(): void {
    const small = this.uniform.value;
    this.uniform.value = table(small.image.height * 2);
    (this.uniform.value.image.data as Float32Array).set(small.image.data as Float32Array);
    small.dispose();
  }
}

const PER_ROW = 32;
const carried = new Matrix4();
/** From where a model is to where it is drawn. */
const shift = new Matrix4();

/** Three pixels a bone: the upper rows of its matrix. */
function table(rows: number): DataTexture {
  return new DataTexture(new Float32Array(PER_ROW * rows * 12), PER_ROW * 3, rows, RGBAFormat, FloatType);
}

/** Goes into vertex shaders in place of three.js's own skinning, which draws one model at a time. */
export const skinning: Record<string, string> = {
  '#include <common>': `#include <common>
    attribute vec4 skinIndex;
    attribute vec4 skinWeight;
    attribute float firstBone;
    uniform highp sampler2D bones;
    mat4 bone(float number) {
      int at = int(firstBone + number);
      ivec2 place = ivec2(at % ${PER_ROW} * 3, at / ${PER_ROW});
      vec4 x = texelFetch(bones, place, 0);
      vec4 y = texelFetch(bones, place + ivec2(1, 0), 0);
      vec4 z = texelFetch(bones, place + ivec2(2, 0), 0);
      return transpose(mat4(x, y, z, vec4(0., 0., 0., 1.)));
    }`,
  '#include <uv_vertex>': `#include <uv_vertex>
    mat4 skin = skinWeight.x * bone(skinIndex.x) + skinWeight.y * bone(skinIndex.y)
      + skinWeight.z * bone(skinIndex.z) + skinWeight.w * bone(skinIndex.w);`,
  '#include <skinnormal_vertex>': 'objectNormal = mat3(skin) * objectNormal;',
  '#include <skinning_vertex>': 'transformed = (skin * vec4(transformed, 1.)).xyz;',
};
