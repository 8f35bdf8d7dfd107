import { Frustum, Matrix4, type PerspectiveCamera, type Sphere, Vector3 } from 'three';
import { clock } from '../../frame';
import { pace } from '../../start';
import type { Node3D } from '../node3d';
import { PoseHistory } from './poses';

/** How a scene is looked at in this frame. */
export const view = {
  /** The step that the game has reached. */
  step: 0,
  /** How far the picture is from the step before to this one; always 1 on a 60 Hz screen. */
  between: 1,
  /** Where the camera stands. */
  eye: new Vector3(),

  beginFrame(): void {
    view.step = clock.frame;
    view.between = pace.between;
  },

  setCamera(camera: PerspectiveCamera): void {
    view.eye.setFromMatrixPosition(camera.matrixWorld);
    frustum.setFromProjectionMatrix(
      viewProjection.multiplyMatrices(camera.projectionMatrix, camera.matrixWorldInverse),
    );
  },

  isNearer(one: Matrix4, other: Matrix4): boolean {
    return (
      view.eye.distanceToSquared(a.setFromMatrixPosition(one)) <
      view.eye.distanceToSquared(b.setFromMatrixPosition(other))
    );
  },

  /** Where a node is drawn: on a fast screen, between its last two poses. */
  poseOf(node: Node3D): Matrix4 {
    if (view.between === 1) return node.worldMatrix;
    node.poseHistory ??= new PoseHistory();
    return node.poseHistory.between(node.worldMatrix, view);
  },

  /** Whether a ball that stands at a place in the world, and so much around it, could be in the picture. */
  isInFrustum(pose: Matrix4, { center, radius }: Sphere, margin: number): boolean {
    const e = pose.elements;
    const x = e[0] * center.x + e[4] * center.y + e[8] * center.z + e[12];
    const y = e[1] * center.x + e[5] * center.y + e[9] * center.z + e[13];
    const z = e[2] * center.x + e[6] * center.y + e[10] * center.z + e[14];
    const extent = radius * pose.getMaxScaleOnAxis() + margin;
    for (let i = 0; i < 6; i += 1) {
      const { normal, constant } = frustum.planes[i];
      if (normal.x * x + normal.y * y + normal.z * z + constant < -extent) return false;
    }
    return true;
  },
};

const frustum = new Frustum();
const viewProjection = new Matrix4();
const a = new Vector3();
const b = new Vector3();
