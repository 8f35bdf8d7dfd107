import type { Batch, Matrix, Shader } from 'pixi.js';
import type { MeshBatcher } from './meshBatcher';
import type { QuadView } from './quadView';

/*
 * The hook for drawing in a way of one's own. A drawing that names a `DrawPath` lies in the same mesh as everything
 * around it, but the path says which drawings make one draw call, and by which program and values.
 */

export interface DrawPath {
  /** Begins a submit with the drawing that is about to be added to the mesh. */
  open(mesh: MeshBatcher, drawing: QuadView): Submit;
}

/** Drawings that follow each other and are drawn together. It lasts until the batches are built anew. */
export interface Submit {
  /** Whether a drawing can be one of them. Without one, it is asked about a sprite of PixiJS itself. */
  takes(drawing?: QuadView): boolean;
  /** Comes once in each picture, for each batch that PixiJS has made of the drawings. */
  renderSubmit(batch: Batch, target: Target): void;
  releaseRender(): void;
}

/** What is being drawn into: the screen or a texture. */
export interface Target {
  /** From the corners of a mesh to the target's pixels. */
  readonly world: Matrix;
  /** From those to -1 ... 1. */
  readonly projection: Matrix;
  /** One draw call, with the values that the shader holds now. Without a shader, plainly. */
  draw(batch: Batch, shader?: Shader): void;
  /** Has the shader compiled, and answers what is wrong with it. */
  compileError(shader: Shader): string | undefined;
}
