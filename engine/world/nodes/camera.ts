import { PerspectiveCamera, Ray, Vector3 } from 'three';
import { stage } from '../../screen/stage';
import { Node3D } from '../node3d';
import type { Area } from '../scene3d';
import type { Point3D } from '../vectors';

/**
 * A perspective camera that looks along its -z. A scene is drawn through the first that became live, or through
 * `scene.camera`.
 */
export class Camera extends Node3D {
  /** The vertical field of view in degrees. */
  fov = 60;
  near = 0.3;
  far = 900;
  /** The aspect ratio; without it, that of the scene. */
  aspect?: number;
  /** Lens shift: moves the picture down by this fraction of its height, without turning the camera. */
  shift = 0;

  private readonly projection = Object.assign(new PerspectiveCamera(), { matrixWorldAutoUpdate: false });
  /** The version of the transform that `projection` has. */
  private projectedVersion = -1;

  /**
   * Projects a world point, or a node, to the stage. `depth` is how far ahead it lies, negative behind the camera. Pass
   * `out` to avoid an allocation in every frame.
   */
  toStage(target: Point3D | Node3D, out: StagePoint = { x: 0, y: 0, depth: 0 }): StagePoint {
    const { area } = this;
    const projection = this.project(this.worldMatrix, area);
    point.copy(target instanceof Node3D ? target.worldPosition : target).applyMatrix4(projection.matrixWorldInverse);
    out.depth = -point.z;
    point.applyMatrix4(projection.projectionMatrix);
    const { x, y, width, height } = area;
    out.x = x + ((point.x + 1) / 2) * width;
    out.y = y + ((1 - point.y) / 2) * height;
    return out;
  }

  /** The position of a world point on the screen, in the phone's physical pixels. */
  toClient(target: Point3D | Node3D, out?: StagePoint): StagePoint {
    const screen = this.toStage(target, out);
    screen.x *= stage.clientScale;
    screen.y *= stage.clientScale;
    return screen;
  }

  /** The world ray from the camera through a point of the stage. */
  rayFromStage(x: number, y: number): Ray {
    const projection = this.project();
    const { x: left, y: top, width, height } = this.area;
    const ndc = new Vector3(((x - left) / width) * 2 - 1, 1 - ((y - top) / height) * 2, 0.5);
    const origin = new Vector3().setFromMatrixPosition(projection.matrixWorld);
    const direction = ndc
      .applyMatrix4(projection.projectionMatrixInverse)
      .applyMatrix4(projection.matrixWorld)
      .sub(origin);
    return new Ray(origin, direction.normalize());
  }

  /** The ray from the camera through one of the phone's physical pixels. */
  rayFromClient(x: number, y: number): Ray {
    return this.rayFromStage(x / stage.clientScale, y / stage.clientScale);
  }

  /** The three.js camera with these settings, at `pose`. */
  project(pose = this.worldMatrix, { width, height }: Pick<Area, 'width' | 'height'> = this.area): PerspectiveCamera {
    const { projection, fov, near, far, shift } = this;
    const aspect = (this.aspect ?? width / height) || 1;
    const isSameLens = projection.fov === fov && projection.aspect === aspect && projection.view?.offsetY === -shift;
    if (!isSameLens || projection.near !== near || projection.far !== far) {
      Object.assign(projection, { fov, near, far }).setViewOffset(aspect, 1, 0, -shift, aspect, 1);
    }
    const version = pose === this.worldMatrix ? this.transform.version : -1;
    if (version < 0 || version !== this.projectedVersion) {
      projection.matrixWorld.copy(pose);
      projection.matrixWorldInverse.copy(pose).invert();
      this.projectedVersion = version;
    }
    return projection;
  }

  protected override copyFrom({ fov, near, far, aspect, shift }: this): void {
    Object.assign(this, { fov, near, far, aspect, shift });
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
