import type { Batch, Matrix, Shader } from 'pixi.js';
import type { MeshBatcher } from './meshBatcher';
import type { QuadView } from './quadView';

/*
 * The extension point for custom 2D shaders. A view with a `DrawPath` lies in the same mesh as its surroundings, but
 * the path decides which views share a draw call, and with which shader and uniforms.
 */

export interface DrawPath {
  /** Begins a submit with the drawing that is about to be added to the mesh. */
  open(mesh: MeshBatcher, drawing: QuadView): Submit;
}

/** Consecutive views that are drawn together. It lasts until the batches are rebuilt. */
export interface Submit {
  /** Whether a view can join. It is undefined for PixiJS's own sprites. */
  takes(drawing?: QuadView): boolean;
  /** Called in every frame, for each batch that PixiJS has made of the views. */
  renderSubmit(batch: Batch, target: Target): void;
  releaseRender(): void;
}

/** The target of the drawing: the screen or a texture. */
export interface Target {
  /** The matrix from a mesh's vertices to the target's pixels. */
  readonly world: Matrix;
  /** The matrix from pixels to clip space. */
  readonly projection: Matrix;
  /** One draw call with the shader's current uniforms; without a shader, with the plain one. */
  draw(batch: Batch, shader?: Shader): void;
  /** Compiles the shader and returns its error log, if it fails. */
  compileError(shader: Shader): string | undefined;
}
