/*
 * Checks that the size of a mesh, not its distance, puts a large transparent surface behind small
 * ones.
 */
import { PlaneGeometry } from 'three';
import { afterEach, expect, test } from 'vitest';
import { stage } from '../../screen/stage';
import { Material } from '../assets/material';
import { Mesh3D } from '../assets/mesh3d';
import { Model } from '../nodes/model';
import { Scene3D } from '../scene3d';

afterEach(() => stage.destroyChildren());

test('a river is drawn before a translucent swimmer on it, wherever its origin lies', () => {
  const scene = stage.add(new Scene3D());
  const orderOf = (size: number, material: Material) => {
    const model = scene.add(new Model().set({ mesh: new Mesh3D(new PlaneGeometry(size, size)), material }));
    return model.batch?.object.renderOrder;
  };
  // The river's bounding radius is about 354, over the limit of 20, so it gets -1; the swimmer's
  // is about 0.7, which gives 0.
  const river = orderOf(500, new Material({ transparent: true }));
  expect(river).toBeLessThan(orderOf(1, new Material({ opacity: 0.5 })) as number);
});
