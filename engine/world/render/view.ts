import { Frustum, Matrix4, type PerspectiveCamera, type Sphere, Vector3 } from 'three';
import { clock } from '../../frame';
import { pace } from '../../start';
import type { Node3D } from '../node3d';
import { PoseHistory } from './poses';

/** The camera and the moment of the scene that is being drawn. */
export const view = {
  /** The step that the game has reached. */
  step: 0,
  /** The interpolation factor from the previous step to this one; always 1 on a 60 Hz screen. */
  between: 1,
  /** The engine time that the picture shows. */
  seconds: 0,
  /** The world position of the camera. */
  eye: new Vector3(),

  /** Takes the moment that is drawn. While the clock stands, that is the latest pose: interpolated, it would tremble. */
  beginFrame(interpolates = clock.isRunning): void {
    view.step = clock.frame;
    view.between = interpolates ? pace.between : 1;
    view.seconds = (clock.now - (1 - view.between) * pace.length) / 1000;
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

  isWithin({ elements: e }: Matrix4, distance: number): boolean {
    const { x, y, z } = view.eye;
    return (e[12] - x) ** 2 + (e[13] - y) ** 2 + (e[14] - z) ** 2 <= distance * distance;
  },

  /** The world matrix to draw a node with: interpolated between its last two steps, unless the screen has 60 Hz. */
  poseOf(node: Node3D): Matrix4 {
    if (view.between === 1) return node.worldMatrix;
    node.poseHistory ??= new PoseHistory();
    return node.poseHistory.between(node.worldMatrix, view);
  },

  /** Whether a bounding sphere, transformed by `pose` and grown by `margin`, may be in view. */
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
