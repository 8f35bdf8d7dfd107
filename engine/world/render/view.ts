import { Frustum, Matrix4, type PerspectiveCamera, type Sphere, Vector3 } from 'three';
import { clock } from '../../frame';
import { pace } from '../../start';
import type { Node3D } from '../node3d';
import { Poses } from './poses';

/** How a scene is looked at in this frame. */
export const view = {
  /** The step that the game has reached. */
  step: 0,
  /** How far the picture is from the step before to this one; always 1 on a 60 Hz screen. */
  between: 1,
  /** Where the camera stands. */
  eye: new Vector3(),

  open(): void {
    view.step = clock.frame;
    view.between = pace.between;
  },

  aim(camera: PerspectiveCamera): void {
    view.eye.setFromMatrixPosition(camera.matrixWorld);
    frustum.setFromProjectionMatrix(both.multiplyMatrices(camera.projectionMatrix, camera.matrixWorldInverse));
  },

  isNearer(one: Matrix4, other: Matrix4): boolean {
    return (
      view.eye.distanceToSquared(a.setFromMatrixPosition(one)) <
      view.eye.distanceToSquared(b.setFromMatrixPosition(other))
    );
  },

  /** Where a node is drawn: on a fast screen, between its last two poses. */
  placeOf(node: Node3D): Matrix4 {
    if (view.between === 1) return node.worldMatrix;
    node.poses ??= new Poses();
    return node.poses.between(node.worldMatrix, view);
  },

  /** Whether a ball that stands at a place in the world, and so much around it, could be in the picture. */
  sees(place: Matrix4, { center, radius }: Sphere, more: number): boolean {
    const e = place.elements;
    const x = e[0] * center.x + e[4] * center.y + e[8] * center.z + e[12];
    const y = e[1] * center.x + e[5] * center.y + e[9] * center.z + e[13];
    const z = e[2] * center.x + e[6] * center.y + e[10] * center.z + e[14];
    const reach = radius * place.getMaxScaleOnAxis() + more;
    for (let i = 0; i < 6; i += 1) {
      const { normal, constant } = frustum.planes[i];
      if (normal.x * x + normal.y * y + normal.z * z + constant < -reach) return false;
    }
    return true;
  },
};

const frustum = new Frustum();
const both = new Matrix4();
const a = new Vector3();
const b = new Vector3();
