import {
  type BufferGeometry,
  type Color,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
} from 'three';
import type { Material } from '../assets/material';
import type { Highlight } from '../nodes/highlight';
import type { Model } from '../nodes/model';
import { release, retain } from './resources';
import { view } from './view';

/**
 * The vertices of a mesh, and the per-instance attributes of the models drawn with it. A buffer is uploaded only when it
 * has changed.
 *
 * - `model`: the world matrix or, for a skinned model, the index of its first bone. The matrix's unused last row holds
 *   red, green, blue and one more value, see `setSurface` and `setOutline`.
 * - `emission`: light to add, and in alpha how much of the lit colour it replaces.
 * - `rim`: the colour of the rim light, times its strength.
 * - `uvTransform`: tiling and offset.
 */
export class Instances extends InstancedBufferGeometry {
  private readonly modelData: Float32Array;
  private readonly modelAttribute: InstancedBufferAttribute;
  private readonly styleBuffer: InstancedInterleavedBuffer;
  /** Whether each instance has something other than zeros in `styleBuffer`. Most have not, and are skipped. */
  private readonly isStyled: boolean[];

  constructor(
    private readonly shared: BufferGeometry,
    readonly capacity: number,
  ) {
    super();
    retain(shared);
    this.shareVertices();
    this.modelData = new Float32Array(capacity * MODEL_FLOATS);
    this.modelAttribute = new InstancedBufferAttribute(this.modelData, MODEL_FLOATS).setUsage(DynamicDrawUsage);
    this.setAttribute('model', this.modelAttribute);
    this.isStyled = new Array(capacity).fill(false);
    this.styleBuffer = new InstancedInterleavedBuffer(new Float32Array(capacity * style.length), style.length);
    this.styleBuffer.setUsage(DynamicDrawUsage);
    for (const [name, offset] of Object.entries({ emission: EMISSION, rim: RIM, uvTransform: UV_TRANSFORM })) {
      this.setAttribute(name, new InterleavedBufferAttribute(this.styleBuffer, 4, offset));
    }
  }

  setMatrix(index: number, matrix: number[]): void {
    const { modelData } = this;
    for (let from = 0, to = index * MODEL_FLOATS; from < 16; from += 4, to += 4) {
      modelData[to] = matrix[from];
      modelData[to + 1] = matrix[from + 1];
      modelData[to + 2] = matrix[from + 2];
    }
    this.modelAttribute.needsUpdate = true;
  }

  /** Sets the index of the first bone in place of a matrix: bone matrices are in world space. */
  setFirstBone(index: number, firstBone: number): void {
    if (this.modelData[index * MODEL_FLOATS] === firstBone) return;
    this.modelData[index * MODEL_FLOATS] = firstBone;
    this.modelAttribute.needsUpdate = true;
  }

  /** Sets the look of a model. Opacity, gloss and `receivesShadow` share one float, which the vertex shader unpacks. */
  setSurface(index: number, { material, receivesShadow, highlight }: Model): void {
    const { linearColor, linearEmissive: emissive, opacity, gloss, renderState } = material;
    lastRow[3] = opacity + 2 * Math.round(gloss * 100) + (receivesShadow ? 0 : 256);
    this.writeLastRow(index, linearColor);
    const isStyled = !!highlight || !!renderState.texture || emissive.r + emissive.g + emissive.b > 0;
    if (isStyled || this.isStyled[index]) this.writeStyle(index, material, highlight);
    this.isStyled[index] = isStyled;
  }

  /** Sets the look of a hull. It has no emission: the first float of that attribute is its distance behind the model. */
  setOutline(index: number, { linearOutlineColor, outline }: Highlight, setBack: number): void {
    this.styleBuffer.array[index * style.length + EMISSION] = setBack;
    this.styleBuffer.needsUpdate = true;
    lastRow[3] = outline;
    this.writeLastRow(index, linearOutlineColor);
  }

  /** Frees the instance buffers, and the vertex buffers unless other batches use them. */
  override dispose(): void {
    if (release(this.shared)) this.shareVertices();
    else {
      this.setIndex(null);
      for (const name of Object.keys(this.shared.attributes)) this.deleteAttribute(name);
    }
    super.dispose();
  }

  private shareVertices(): void {
    this.setIndex(this.shared.index);
    for (const [name, attribute] of Object.entries(this.shared.attributes)) this.setAttribute(name, attribute);
  }

  private writeLastRow(index: number, color: Color): void {
    const { modelData } = this;
    lastRow[0] = color.r;
    lastRow[1] = color.g;
    lastRow[2] = color.b;
    for (let i = 0, to = index * MODEL_FLOATS + 3; i < 4; i += 1, to += 4) {
      if (modelData[to] === lastRow[i]) continue;
      modelData[to] = lastRow[i];
      this.modelAttribute.needsUpdate = true;
    }
  }

  private writeStyle(index: number, material: Material, highlight?: Highlight): void {
    style.fill(0);
    material.linearEmissive.toArray(style, EMISSION);
    if (highlight && !material.renderState.transparent) addHighlight(highlight);
    if (material.texture) addUvTransform(material);
    const data = this.styleBuffer.array;
    for (let i = 0, to = index * style.length; i < style.length; i += 1, to += 1) {
      if (data[to] === style[i]) continue;
      data[to] = style[i];
      this.styleBuffer.needsUpdate = true;
    }
  }
}

const MODEL_FLOATS = 16;
/** Offsets in `style`. */
const [EMISSION, RIM, UV_TRANSFORM] = [0, 4, 8];

/** Scratch values, as 32-bit floats so that they compare equal to what the buffers hold. */
const lastRow = new Float32Array(4);
const style = new Float32Array(12);

function addHighlight({ linearFlashColor: flash, flashAmount, linearRimColor, rim }: Highlight): void {
  const amount = flashAmount * flashAmount; // in linear space, an even fade would look bright until its very end
  style[EMISSION] += flash.r * amount;
  style[EMISSION + 1] += flash.g * amount;
  style[EMISSION + 2] += flash.b * amount;
  style[EMISSION + 3] = amount;
  style[RIM] = linearRimColor.r * rim;
  style[RIM + 1] = linearRimColor.g * rim;
  style[RIM + 2] = linearRimColor.b * rim;
}

function addUvTransform({ tiling, offset, scroll }: Material): void {
  tiling.toArray(style, UV_TRANSFORM);
  style[UV_TRANSFORM + 2] = (offset.x + scroll.x * view.seconds) % 1;
  style[UV_TRANSFORM + 3] = (offset.y + scroll.y * view.seconds) % 1;
}
