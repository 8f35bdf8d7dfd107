/*
 * Two render pipes put quad views and PixiJS's own sprites and graphics into common meshes. While
 * instructions are built, the second pipe has a view painted, settles its element's room, path and
 * texture, and hands it to the first, which begins a new batch when the current submit doesn't
 * take it. In later frames the view is checked against that element, and repacked in place as long
 * as it fits. To draw, each batch goes to its submit, which calls back `draw` with or without a
 * shader.
 */
import 'pixi.js/filters'; // masks made of pictures
import {
  type Batch,
  type BatchableElement,
  BatcherPipe,
  type Container,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type RenderGroup,
  type RenderPipe,
  type Shader,
  type WebGLRenderer,
} from 'pixi.js';
import { sheets } from '../text/glyphs';
import { MAX_VERTICES, MeshBatcher, type SubmittedBatch } from './meshBatcher';
import { QuadElement, QuadView } from './quadView';
import { pathOf, plain } from './shaders';
import type { Target } from './submit';

/** Replaces PixiJS's batcher pipe, so that its own sprites and graphics share the meshes of our quad views. */
export class MeshPipe extends BatcherPipe implements Target {
  /**
   * `declare` only narrows the type; a real field could overwrite what the base constructor has
   * assigned.
   */
  declare renderer: WebGLRenderer;

  private meshIndex = 0;

  get world(): Matrix {
    return this.renderer.globalUniforms.uniformGroup.uniforms.uWorldTransformMatrix as Matrix;
  }

  get projection(): Matrix {
    return this.renderer.globalUniforms.uniformGroup.uniforms.uProjectionMatrix as Matrix;
  }

  /**
   * The default mesh must exist before `super.buildStart`, which would otherwise create PixiJS's
   * own batcher for a new instruction set.
   */
  override buildStart(instructions: InstructionSet): void {
    this.internals._batchersByInstructionSet[instructions.uid] ??= { default: this.newMesh() };
    this.meshIndex = 0;
    super.buildStart(instructions);
  }

  /**
   * The mesh is chosen first, since a full one is replaced and the new one has its own submit.
   * `break` then ends the batch before another submit opens, so earlier elements keep theirs. The
   * submit is stored on the element for `validateRenderable`.
   */
  override addToBatch(element: BatchableElement, instructions: InstructionSet): void {
    const mesh = this.meshFor(element, instructions);
    const drawing = element instanceof QuadElement ? element.drawing : undefined;
    let { submit } = mesh;
    if (!submit?.takes(drawing)) {
      mesh.break(instructions);
      submit = mesh.open(drawing ? pathOf(drawing).open(mesh, drawing) : plain);
    }
    if (drawing) drawing.element.submit = submit;
    mesh.add(element);
  }

  override upload(instructions: InstructionSet): void {
    sheets.upload(); // texts have been painted by now
    const meshes = this.internals._batchersByInstructionSet[instructions.uid];
    for (const name in meshes) meshes[name].upload(this.renderer);
  }

  override execute(batch: Batch): void {
    (batch as SubmittedBatch).submit.renderSubmit(batch, this);
  }

  /**
   * PixiJS takes the shader from the batcher, whose batches may need different ones, so it is set
   * before every draw.
   */
  draw(batch: Batch, shader?: Shader): void {
    batch.batcher.shader = shader ?? plain.shaderFor(batch);
    if (shader) this.renderer.shader.bind(shader); // PixiJS would upload its uniforms only once
    super.execute(batch);
  }

  /**
   * A lost context also makes the link status false, so that isn't reported. An empty log gets a
   * text, as the result must tell failure from success.
   */
  compileError({ glProgram }: Shader): string | undefined {
    const { gl, shader } = this.renderer;
    const { program } = shader._getProgramData(glProgram);
    if (gl.getProgramParameter(program, gl.LINK_STATUS) || gl.isContextLost()) return undefined;
    return gl.getProgramInfoLog(program) || 'It could not be linked.';
  }

  /** A full mesh is followed by another; they are all kept for the next time. */
  private meshFor(element: BatchableElement, instructions: InstructionSet): MeshBatcher {
    // An element may fill the mesh exactly. An empty mesh takes one of any size, as another would
    // have no more room.
    const { internals } = this;
    const mesh = internals._activeBatch;
    if (mesh.vertexCount === 0 || mesh.vertexCount + element.attributeSize <= MAX_VERTICES) return mesh;
    mesh.break(instructions);
    this.meshIndex += 1;
    const name = `more${this.meshIndex}`;
    internals._activeBatches[name] ??= this.newMesh();
    internals._activeBatch = internals._activeBatches[name];
    return internals._activeBatch;
  }

  private newMesh(): MeshBatcher {
    const mesh = new MeshBatcher(this.renderer.limits.maxBatchableTextures);
    mesh.begin();
    return mesh;
  }

  private get internals(): PipeInternals {
    return this as unknown as PipeInternals;
  }
}

/** Private fields of PixiJS's pipe: its batchers by instruction set and name. The first is "default". */
interface PipeInternals {
  _batchersByInstructionSet: Record<number, Record<string, MeshBatcher>>;
  _activeBatches: Record<string, MeshBatcher>;
  _activeBatch: MeshBatcher;
}

/** Adds quad views to the batches, and has these rebuilt only when a view no longer fits its element. */
export class DrawingPipe implements RenderPipe<QuadView> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'drawing' } as const;

  private version = 0;

  constructor(private readonly renderer: Renderer) {
    renderer.runners.prerender.add(this);
  }

  prerender({ container }: { container: Container }): void {
    if (this.version === QuadView.version) return;
    this.version = QuadView.version;
    if (container.renderGroup) markForRebuild(container.renderGroup);
  }

  /**
   * Painting comes first because it can change the path, texture and count. Room grows in fours: 5
   * quads get 8 places, 9 get 12, but a single quad gets just 1. A view that never had quads stays
   * out of the batches.
   */
  addRenderable(drawing: QuadView, instructions: InstructionSet): void {
    drawing.refresh();
    const { element } = drawing;
    element.path = pathOf(drawing);
    element.texture = drawing.texture;
    if (drawing.count > element.capacity) element.capacity = drawing.count > 1 ? Math.ceil(drawing.count / 4) * 4 : 1;
    element.isBatched = element.capacity > 0;
    if (element.isBatched) this.renderer.renderPipes.batch.addToBatch(element, instructions);
  }

  /**
   * True asks for a rebuild. With room for 8, 6 quads pass and 9 don't. A changed texture needs
   * one only if the batcher can't swap it in place.
   */
  validateRenderable(drawing: QuadView): boolean {
    if (drawing.globalDisplayStatus < DISPLAY_ALL) return false;
    drawing.refresh();
    const { element } = drawing;
    if (!element.isBatched) return drawing.count > 0;
    if (drawing.count > element.capacity || pathOf(drawing) !== element.path || !element.submit?.takes(drawing))
      return true;
    return drawing.texture !== element.texture && !element._batcher.checkAndUpdateTexture(element, drawing.texture);
  }

  updateRenderable({ element }: QuadView): void {
    if (element.isBatched) element._batcher.updateElement(element);
  }
}

/**
 * Nested render groups have instructions of their own, so each must be marked.
 */
function markForRebuild(group: RenderGroup): void {
  group.structureDidChange = true;
  group.renderGroupChildren.forEach(markForRebuild);
}

/** PixiJS's display status of something visible, renderable and not culled. */
const DISPLAY_ALL = 7;

// `MeshPipe` inherits the name `batch` from the pipe removed here, and so takes its place in
// `renderPipes`.
extensions.remove(BatcherPipe);
extensions.add(MeshPipe, DrawingPipe); // before the renderer is made
