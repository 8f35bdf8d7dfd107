import { PerspectiveCamera, Ray, Vector3 } from 'three';
import { stage } from '../../screen/stage';
import { Node3D } from '../node3d';
import type { Area } from '../scene3d';
import type { Point3D } from '../vectors';

/** Looks along its -z. A scene is drawn through the camera that came to life first, or through `scene.camera`. */
export class Camera extends Node3D {
  /** The upright angle of view in degrees. */
  fov = 60;
  near = 0.3;
  far = 900;
  /** Width by height of its picture; without it, that of the scene. */
  aspect?: number;

  private readonly lens = Object.assign(new PerspectiveCamera(), { matrixWorldAutoUpdate: false });
  /** After how many moves the lens was put in the camera's place. */
  private focused = -1;

  /**
   * Where a point of the world, or a node, is on the stage. `depth` is how far ahead it lies, below 0 behind the camera.
   * Who asks in every frame passes an object `into` which the answer goes.
   */
  toStage(at: Point3D | Node3D, into: StagePoint = { x: 0, y: 0, depth: 0 }): StagePoint {
    const { area } = this;
    const lens = this.focus(this.worldMatrix, area);
    point.copy(at instanceof Node3D ? at.worldPosition : at).applyMatrix4(lens.matrixWorldInverse);
    into.depth = -point.z;
    point.applyMatrix4(lens.projectionMatrix);
    const { x, y, width, height } = area;
    into.x = x + ((point.x + 1) / 2) * width;
    into.y = y + ((1 - point.y) / 2) * height;
    return into;
  }

  /** The same in the phone's own pixels. */
  toClient(at: Point3D | Node3D, into?: StagePoint): StagePoint {
    const seen = this.toStage(at, into);
    seen.x *= stage.clientScale;
    seen.y *= stage.clientScale;
    return seen;
  }

  /** From the camera through a point of the stage into the world. */
  rayFromStage(x: number, y: number): Ray {
    const lens = this.focus();
    const { x: left, y: top, width, height } = this.area;
    const through = new Vector3(((x - left) / width) * 2 - 1, 1 - ((y - top) / height) * 2, 0.5);
    const from = new Vector3().setFromMatrixPosition(lens.matrixWorld);
    const ahead = through.applyMatrix4(lens.projectionMatrixInverse).applyMatrix4(lens.matrixWorld).sub(from);
    return new Ray(from, ahead.normalize());
  }

  /** The same through one of the phone's own pixels. */
  rayFromClient(x: number, y: number): Ray {
    return this.rayFromStage(x / stage.clientScale, y / stage.clientScale);
  }

  /** The camera of three.js, set like this one and standing at `place`. */
  focus(place = this.worldMatrix, { width, height } = this.area): PerspectiveCamera {
    const { lens, fov, near, far } = this;
    const aspect = (this.aspect ?? width / height) || 1;
    if (lens.fov !== fov || lens.aspect !== aspect || lens.near !== near || lens.far !== far) {
      Object.assign(lens, { fov, aspect, near, far }).updateProjectionMatrix();
    }
    const moves = place === this.worldMatrix ? this.transform.moves : -1;
    if (moves < 0 || moves !== this.focused) {
      lens.matrixWorld.copy(place);
      lens.matrixWorldInverse.copy(place).invert();
      this.focused = moves;
    }
    return lens;
  }

  protected override copyFrom({ fov, near, far, aspect }: this): void {
    Object.assign(this, { fov, near, far, aspect });
  }

  private get area(): Omit<Area, 'alpha'> {
    return this.scene?.area ?? stage;
  }

  protected override wake(): void {
    const { scene } = this;
    if (scene && !scene.camera?.live) scene.camera = this;
    super.wake();
  }
}

export interface StagePoint {
  x: number;
  y: number;
  depth: number;
}

const point = new Vector3();
