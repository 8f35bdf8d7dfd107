import 'pixi.js/filters'; // masks made of pictures
import {
  type Batch,
  type BatchableElement,
  type BatchableMeshElement,
  Batcher,
  type BatcherOptions,
  BatcherPipe,
  BatchGeometry,
  type Container,
  colorBitGl,
  compileHighShaderGlProgram,
  type DefaultBatchableMeshElement,
  type DefaultBatchableQuadElement,
  DefaultBatcher,
  ExtensionType,
  extensions,
  GlProgram,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type InstructionSet,
  multiplyHexColors,
  type Renderer,
  type RenderGroup,
  type RenderPipe,
  roundPixelsBitGl,
  Shader,
  UniformGroup,
  type WebGLRenderer,
} from 'pixi.js';
import { clock } from '../frame';
import type { View } from './box';
import { UNCROPPED } from './crop';
import { Drawing, Part } from './drawing';
import { sheets } from './text/glyphs';

/**
 * Makes a program known that nodes can be drawn by. `pixel` is GLSL that changes `outColor`, a pixel of the picture with
 * its alpha multiplied in, before the node's alpha and added colour. `vPlace` is where the pixel is in the node, from
 * 0, 0 to 1, 1; `uTime` is engine time in seconds.
 *
 * Nodes of one program side by side are one draw call as long as they share a texture.
 */
export function addProgram(name: string, pixel: string): void {
  extensions.add({ type: ExtensionType.Batcher, name, ref: batcherFor(name, pixel, 1) });
}

/** What programs can read besides the picture. */
const shared = new UniformGroup({ uTime: { value: 0, type: 'f32' } });

function batcherFor(name: string, pixel: string, textures?: number) {
  let shader: Shader | undefined; // compiled at the first use
  return class extends DrawingBatcher {
    readonly name = name;
    readonly shader: Shader;

    constructor(options: BatcherOptions) {
      super({ ...options, maxTextures: textures ?? options.maxTextures });
      shader ??= compile(name, pixel, this.maxTextures);
      this.shader = shader;
    }
  };
}

/** Packs a corner into 10 words: the 6 of PixiJS, then added colour and grey, place in the node, and crop. */
abstract class DrawingBatcher extends Batcher {
  readonly geometry = new BatchGeometry();
  protected readonly vertexSize = WORDS;

  constructor(options: BatcherOptions) {
    super(options);
    const [buffer] = this.geometry.buffers;
    this.geometry.addAttribute('aAdded', { buffer, format: 'unorm8x4', offset: 24 });
    this.geometry.addAttribute('aPlace', { buffer, format: 'unorm16x2', offset: 28 });
    this.geometry.addAttribute('aCrop', { buffer, format: 'sint16x4', offset: 32 });
    for (const attribute of Object.values(this.geometry.attributes)) attribute.stride = WORDS * 4;
  }

  override packIndex(element: BatchableElement, indices: Uint16Array, at: number, corner: number): void {
    if (!(element instanceof Part)) {
      super.packIndex(element as BatchableMeshElement, indices, at, corner);
      return;
    }
    for (let piece = 0; piece < element.room; piece += 1, at += 6, corner += 4) {
      indices[at] = indices[at + 3] = corner;
      indices[at + 1] = corner + 1;
      indices[at + 2] = indices[at + 4] = corner + 2;
      indices[at + 5] = corner + 3;
    }
  }

  packAttributes(element: BatchableElement, f32: Float32Array, u32: Uint32Array, at: number, texture: number): void {
    if (element instanceof Part) {
      pack(element, f32, u32, at, texture);
      return;
    }
    DefaultBatcher.prototype.packAttributes(element as DefaultBatchableMeshElement, f32, u32, at, texture);
    widen(element, u32, at);
  }

  packQuadAttributes(quad: BatchableElement, f32: Float32Array, u32: Uint32Array, at: number, texture: number): void {
    DefaultBatcher.prototype.packQuadAttributes(quad as DefaultBatchableQuadElement, f32, u32, at, texture);
    widen(quad, u32, at);
  }
}

const WORDS = 10;

function pack(part: Part, f32: Float32Array, u32: Uint32Array, at: number, texture: number): void {
  const { drawing, room } = part;
  const { a, b, c, d, tx, ty } = drawing.groupTransform;
  const { corners, colors, count, spanX, spanY } = drawing;
  const alpha = drawing.groupColorAlpha & 0xff000000;
  const isUpright = a === 1 && b === 0 && c === 0 && d === 1; // whole pixels are for what isn't stretched or turned
  const textureAndRound = (texture << 16) | (isUpright ? drawing._roundPixels : 0);
  const added = swapped(drawing.addColor) | greyOf(drawing);
  const crop = cropOf(drawing);
  for (let piece = 0; piece < count; piece += 1) {
    const color = multiplyHexColors(swapped(colors[piece]), drawing.groupColor) | alpha;
    for (let i = piece * 16; i < piece * 16 + 16; i += 4, at += WORDS) {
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
  f32.fill(0, at, at + (room - count) * 4 * WORDS); // the rest of its room draws nothing
}

/** Makes room for the words that PixiJS doesn't know, from the back, so that nothing is overwritten before it has moved. */
function widen(element: BatchableElement, words: Uint32Array, start: number): void {
  const view: View | undefined = (element as { renderable?: View }).renderable;
  const crop = view ? cropOf(view) : UNCROPPED;
  for (let corner = element.attributeSize - 1; corner >= 0; corner -= 1) {
    const from = start + corner * 6;
    const to = start + corner * WORDS;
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

/** 0xrrggbb as 0xbbggrr and back. */
function swapped(color: number): number {
  return ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
}

function compile(name: string, pixel: string, maxTextures: number): Shader {
  GlProgram.defaultOptions.preferredFragmentPrecision = 'highp'; // half precision loses pixels of large pictures
  const vertex = {
    header: `in vec4 aAdded; in vec2 aPlace; in vec4 aCrop;
      out vec4 vAdded; out vec2 vPlace; out vec2 vAt; out vec4 vCrop;`,
    main: 'vAdded = aAdded; vPlace = aPlace; vAt = position; vCrop = aCrop / 8.;',
  };
  const fragment = {
    header: 'in vec4 vAdded; in vec2 vPlace; in vec2 vAt; in vec4 vCrop; uniform float uTime;',
    main: `{ ${pixel} }`,
    end: `finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(.3, .59, .11))), vAdded.a);
      finalColor.rgb = min(finalColor.rgb + vAdded.rgb * finalColor.a, finalColor.a);
      vec2 kept = step(vCrop.xy, vAt) * step(vAt, vCrop.zw);
      finalColor *= kept.x * kept.y;`,
  };
  const ofPixi = [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl];
  return new Shader({
    glProgram: compileHighShaderGlProgram({ name, bits: [...ofPixi, { name, vertex, fragment }] }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures), shared },
  });
}

/** Takes the place of the pipe of PixiJS, so that what PixiJS itself draws shares the batches of our drawings. */
class ProgramPipe extends BatcherPipe {
  override addToBatch(element: BatchableElement, instructions: InstructionSet): void {
    if (element.batcherName === 'default') element.batcherName = 'plain';
    super.addToBatch(element as BatchableMeshElement, instructions);
  }

  override upload(instructions: InstructionSet): void {
    sheets.send(); // texts have been painted by now
    super.upload(instructions);
  }

  override execute(batch: Batch): void {
    if (batch.action === 'startBatch' && batch.batcher.name !== 'plain') {
      shared.uniforms.uTime = clock.now / 1000;
      (this.renderer as WebGLRenderer).shader.bind(batch.batcher.shader); // PixiJS would send `shared` only once
    }
    super.execute(batch);
  }
}

/** Puts drawings into the batches, and has these built anew only when a drawing no longer fits its place. */
class DrawingPipe implements RenderPipe<Drawing> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'drawing' } as const;

  private edition = 0;

  constructor(private readonly renderer: Renderer) {
    renderer.runners.prerender.add(this);
  }

  prerender({ container }: { container: Container }): void {
    if (this.edition === Drawing.edition) return;
    this.edition = Drawing.edition;
    if (container.renderGroup) buildAgain(container.renderGroup);
  }

  addRenderable(drawing: Drawing, instructions: InstructionSet): void {
    drawing.refresh();
    const { part } = drawing;
    part.batcherName = drawing.program;
    part.texture = drawing.texture;
    if (drawing.count > part.room) part.room = drawing.count > 1 ? Math.ceil(drawing.count / 4) * 4 : 1;
    part.isPlaced = part.room > 0;
    if (part.isPlaced) this.renderer.renderPipes.batch.addToBatch(part, instructions);
  }

  validateRenderable(drawing: Drawing): boolean {
    if (drawing.globalDisplayStatus < SHOWN) return false;
    drawing.refresh();
    const { part } = drawing;
    if (!part.isPlaced) return drawing.count > 0;
    if (drawing.count > part.room || drawing.program !== part.batcherName) return true;
    return drawing.texture !== part.texture && !part._batcher.checkAndUpdateTexture(part, drawing.texture);
  }

  updateRenderable({ part }: Drawing): void {
    if (part.isPlaced) part._batcher.updateElement(part);
  }
}

function buildAgain(group: RenderGroup): void {
  group.structureDidChange = true;
  group.renderGroupChildren.forEach(buildAgain);
}

/** All of PixiJS's marks for "is to be drawn". */
const SHOWN = 7;

extensions.remove(BatcherPipe);
extensions.add(ProgramPipe, DrawingPipe); // before the renderer is made
extensions.add({ type: ExtensionType.Batcher, name: 'plain', ref: batcherFor('plain', '') });
