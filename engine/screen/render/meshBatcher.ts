import {
  type Batch,
  type BatchableElement,
  type BatchableMeshElement,
  Batcher,
  BatchGeometry,
  type DefaultBatchableMeshElement,
  type DefaultBatchableQuadElement,
  DefaultBatcher,
  type InstructionSet,
  multiplyHexColors,
  type Shader,
  type WebGLRenderer,
} from 'pixi.js';
import type { View } from '../box';
import { UNCROPPED } from './crop';
import { QuadElement } from './quadView';
import type { Submit } from './submit';

/** Vertices in one mesh: few enough that PixiJS keeps its indices at 16 bits. */
export const MAX_VERTICES = 16_384;

/** A PixiJS batch with the submit that draws it. */
export type SubmittedBatch = Batch & { submit: Submit };

/**
 * The vertex buffer of a screen, in drawing order and for all shaders. A vertex is 10 words, and shaders rely on the
 * layout:
 *
 * `aPosition` (2), `aUV` (2), `aColor`, `aTextureIdAndRound` (x: round to pixels, y: texture unit) as in PixiJS;
 * `aAdded` (the added colour, with greyscale in its alpha), `aPlace` (0 to 1 across the node), `aCrop` (2; in eighths
 * of a unit).
 */
export class MeshBatcher extends Batcher {
  readonly name = 'mesh';
  readonly geometry = new BatchGeometry();
  /** The shader of the batch that is being drawn. */
  declare shader: Shader;
  /** The submit to which elements are being added. */
  submit?: Submit;

  protected readonly vertexSize = VERTEX_WORDS;
  private readonly submits: Submit[] = [];
  /** The range of words that have changed since the last upload. */
  private dirtyFrom = 0;
  private dirtyTo = 0;

  constructor(maxTextures: number) {
    super({ maxTextures });
    const [buffer] = this.geometry.buffers;
    this.geometry.addAttribute('aAdded', { buffer, format: 'unorm8x4', offset: 24 });
    this.geometry.addAttribute('aPlace', { buffer, format: 'unorm16x2', offset: 28 });
    this.geometry.addAttribute('aCrop', { buffer, format: 'sint16x4', offset: 32 });
    for (const attribute of Object.values(this.geometry.attributes)) attribute.stride = VERTEX_WORDS * 4;
  }

  get vertexCount(): number {
    return this.attributeSize / VERTEX_WORDS;
  }

  override begin(): void {
    this.releaseSubmits();
    super.begin();
    this.dirtyFrom = 0;
    this.dirtyTo = ALL_WORDS;
  }

  override updateElement(element: BatchableElement): void {
    super.updateElement(element);
    this.dirtyFrom = Math.min(this.dirtyFrom, element._attributeStart);
    this.dirtyTo = Math.max(this.dirtyTo, element._attributeStart + element.attributeSize * VERTEX_WORDS);
  }

  /** Uploads the changed range; PixiJS would upload the whole screen for one ticking number. */
  upload(renderer: WebGLRenderer): void {
    const words = Math.min(this.dirtyTo, this.attributeSize) - this.dirtyFrom;
    if (words > 0) {
      const [buffer] = this.geometry.buffers;
      buffer.update(words * 4, this.dirtyFrom * 4);
      renderer.buffer.updateBuffer(buffer);
    }
    this.dirtyFrom = ALL_WORDS;
    this.dirtyTo = 0;
  }

  open(submit: Submit): Submit {
    this.submit = submit;
    this.submits.push(submit);
    return submit;
  }

  /** Ends the present submit. */
  override break(instructions: InstructionSet): void {
    if (!this.submit) return;
    const first = this.batchIndex;
    super.break(instructions);
    for (let i = first; i < this.batchIndex; i += 1) (this.batches[i] as SubmittedBatch).submit = this.submit;
    this.submit = undefined;
  }

  override destroy(): void {
    this.releaseSubmits();
    super.destroy();
  }

  /**
   * Releases the submits in reverse order, so that their pool hands them out as before and each batch keeps its uniform
   * values.
   */
  private releaseSubmits(): void {
    while (this.submits.length) this.submits.pop()?.releaseRender();
  }

  override packIndex(element: BatchableElement, indices: Uint16Array, at: number, vertex: number): void {
    if (!(element instanceof QuadElement)) {
      super.packIndex(element as BatchableMeshElement, indices, at, vertex);
      return;
    }
    for (let quad = 0; quad < element.capacity; quad += 1, at += 6, vertex += 4) {
      indices[at] = indices[at + 3] = vertex;
      indices[at + 1] = vertex + 1;
      indices[at + 2] = indices[at + 4] = vertex + 2;
      indices[at + 5] = vertex + 3;
    }
  }

  packAttributes(element: BatchableElement, f32: Float32Array, u32: Uint32Array, at: number, texture: number): void {
    if (element instanceof QuadElement) {
      pack(element, f32, u32, at, texture);
      return;
    }
    DefaultBatcher.prototype.packAttributes(element as DefaultBatchableMeshElement, f32, u32, at, texture);
    expandVertices(element, u32, at);
  }

  packQuadAttributes(quad: BatchableElement, f32: Float32Array, u32: Uint32Array, at: number, texture: number): void {
    DefaultBatcher.prototype.packQuadAttributes(quad as DefaultBatchableQuadElement, f32, u32, at, texture);
    expandVertices(quad, u32, at);
  }
}

const VERTEX_WORDS = 10;
/** More words than any mesh has. */
const ALL_WORDS = 2 ** 29;

function pack(element: QuadElement, f32: Float32Array, u32: Uint32Array, at: number, texture: number): void {
  const { drawing, capacity } = element;
  const { a, b, c, d, tx, ty } = drawing.groupTransform;
  const { corners, colors, spanX, spanY } = drawing;
  const alpha = drawing.groupColorAlpha & 0xff000000;
  const count = alpha ? drawing.count : 0; // what has faded away costs no pixels
  const isUpright = a === 1 && b === 0 && c === 0 && d === 1; // whole pixels are for what isn't stretched or turned
  const textureAndRound = (texture << 16) | (isUpright ? drawing._roundPixels : 0);
  const added = swapRedBlue(drawing.addColor) | greyOf(drawing);
  const crop = cropOf(drawing);
  for (let quad = 0; quad < count; quad += 1) {
    const color = multiplyHexColors(swapRedBlue(colors[quad]), drawing.groupColor) | alpha;
    for (let i = quad * 16; i < quad * 16 + 16; i += 4, at += VERTEX_WORDS) {
      const x = corners[i];
      const y = corners[i + 1];
      f32[at] = a * x + c * y + tx;
      f32[at + 1] = b * x + d * y + ty;
      f32[at + 2] = corners[i + 2];
      f32[at + 3] = corners[i + 3];
      u32[at + 4] = color;
      u32[at + 5] = textureAndRound;
      u32[at + 6] = added;
      u32[at + 7] = (((x / spanX) * 0xffff) & 0xffff) | (((y / spanY) * 0xffff) << 16);
      u32[at + 8] = crop.start;
      u32[at + 9] = crop.end;
    }
  }
  f32.fill(0, at, at + (capacity - count) * 4 * VERTEX_WORDS); // unused capacity becomes degenerate triangles
}

/** Expands vertices from PixiJS's 6 words to our layout, in place and therefore from the back. */
function expandVertices(element: BatchableElement, words: Uint32Array, start: number): void {
  const view: View | undefined = (element as { renderable?: View }).renderable;
  const crop = view ? cropOf(view) : UNCROPPED;
  for (let vertex = element.attributeSize - 1; vertex >= 0; vertex -= 1) {
    const from = start + vertex * 6;
    const to = start + vertex * VERTEX_WORDS;
    for (let word = 5; word >= 0; word -= 1) words[to + word] = words[from + word];
    words[to + 6] = view ? greyOf(view) : 0;
    words[to + 7] = 0;
    words[to + 8] = crop.start;
    words[to + 9] = crop.end;
  }
}

function greyOf(view: View): number {
  return view.box?.isGrey ? 0xff000000 : 0;
}

function cropOf(view: View): { start: number; end: number } {
  return view.box?.cropping?.update(view.parentRenderGroup) ?? UNCROPPED;
}

/** Converts 0xrrggbb to 0xbbggrr and back. */
function swapRedBlue(color: number): number {
  return ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
}
