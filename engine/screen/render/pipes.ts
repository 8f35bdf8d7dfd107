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
import { Part, QuadView } from './quadView';
import { pathOf, plain } from './shaders';
import type { Target } from './submit';

/** Takes the place of the pipe of PixiJS, so that what PixiJS itself draws shares the meshes of our drawings. */
export class MeshPipe extends BatcherPipe implements Target {
  declare renderer: WebGLRenderer;

  private meshNumber = 0;

  get world(): Matrix {
    return this.renderer.globalUniforms.uniformGroup.uniforms.uWorldTransformMatrix as Matrix;
  }

  get projection(): Matrix {
    return this.renderer.globalUniforms.uniformGroup.uniforms.uProjectionMatrix as Matrix;
  }

  override buildStart(instructions: InstructionSet): void {
    this.insides._batchersByInstructionSet[instructions.uid] ??= { default: this.newMesh() };
    this.meshNumber = 0;
    super.buildStart(instructions);
  }

  override addToBatch(element: BatchableElement, instructions: InstructionSet): void {
    const mesh = this.meshWithRoomFor(element, instructions);
    const drawing = element instanceof Part ? element.drawing : undefined;
    let { submit } = mesh;
    if (!submit?.takes(drawing)) {
      mesh.break(instructions);
      submit = mesh.open(drawing ? pathOf(drawing).open(mesh, drawing) : plain);
    }
    if (drawing) drawing.part.submit = submit;
    mesh.add(element);
  }

  override upload(instructions: InstructionSet): void {
    sheets.send(); // texts have been painted by now
    const meshes = this.insides._batchersByInstructionSet[instructions.uid];
    for (const name in meshes) meshes[name].send(this.renderer);
  }

  override execute(batch: Batch): void {
    (batch as SubmittedBatch).submit.renderSubmit(batch, this);
  }

  draw(batch: Batch, shader?: Shader): void {
    batch.batcher.shader = shader ?? plain.shaderFor(batch);
    if (shader) this.renderer.shader.bind(shader); // PixiJS would send its values only once
    super.execute(batch);
  }

  faultOf({ glProgram }: Shader): string | undefined {
    const { gl, shader } = this.renderer;
    const { program } = shader._getProgramData(glProgram);
    if (gl.getProgramParameter(program, gl.LINK_STATUS) || gl.isContextLost()) return undefined;
    return gl.getProgramInfoLog(program) || 'It could not be linked.';
  }

  /** A full mesh is followed by another; they are all kept for the next time. */
  private meshWithRoomFor(element: BatchableElement, instructions: InstructionSet): MeshBatcher {
    const { insides } = this;
    const mesh = insides._activeBatch;
    if (mesh.vertexCount === 0 || mesh.vertexCount + element.attributeSize <= MAX_VERTICES) return mesh;
    mesh.break(instructions);
    this.meshNumber += 1;
    const name = `more${this.meshNumber}`;
    insides._activeBatches[name] ??= this.newMesh();
    insides._activeBatch = insides._activeBatches[name];
    return insides._activeBatch;
  }

  private newMesh(): MeshBatcher {
    const mesh = new MeshBatcher(this.renderer.limits.maxBatchableTextures);
    mesh.begin();
    return mesh;
  }

  private get insides(): PipeInsides {
    return this as unknown as PipeInsides;
  }
}

/** Where the pipe of PixiJS keeps its batchers: for each group that is drawn, by name. It begins with "default". */
interface PipeInsides {
  _batchersByInstructionSet: Record<number, Record<string, MeshBatcher>>;
  _activeBatches: Record<string, MeshBatcher>;
  _activeBatch: MeshBatcher;
}

/** Puts drawings into the batches, and has these built anew only when a drawing no longer fits its place. */
export class DrawingPipe implements RenderPipe<QuadView> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'drawing' } as const;

  private edition = 0;

  constructor(private readonly renderer: Renderer) {
    renderer.runners.prerender.add(this);
  }

  prerender({ container }: { container: Container }): void {
    if (this.edition === QuadView.edition) return;
    this.edition = QuadView.edition;
    if (container.renderGroup) buildAgain(container.renderGroup);
  }

  addRenderable(drawing: QuadView, instructions: InstructionSet): void {
    drawing.refresh();
    const { part } = drawing;
    part.path = pathOf(drawing);
    part.texture = drawing.texture;
    if (drawing.count > part.room) part.room = drawing.count > 1 ? Math.ceil(drawing.count / 4) * 4 : 1;
    part.isPlaced = part.room > 0;
    if (part.isPlaced) this.renderer.renderPipes.batch.addToBatch(part, instructions);
  }

  validateRenderable(drawing: QuadView): boolean {
    if (drawing.globalDisplayStatus < SHOWN) return false;
    drawing.refresh();
    const { part } = drawing;
    if (!part.isPlaced) return drawing.count > 0;
    if (drawing.count > part.room || pathOf(drawing) !== part.path || !part.submit?.takes(drawing)) return true;
    return drawing.texture !== part.texture && !part._batcher.checkAndUpdateTexture(part, drawing.texture);
  }

  updateRenderable({ part }: QuadView): void {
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
extensions.add(MeshPipe, DrawingPipe); // before the renderer is made
