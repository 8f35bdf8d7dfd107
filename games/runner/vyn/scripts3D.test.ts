/*
 * Checks how a 3D script's lookups remember the nodes they find, and what they log when a node or
 * component is missing.
 */
import { expect, test, vi } from 'vitest';
import { Model, Node3D } from '#engine';
import { Vyn3D } from './vyn';

class Thing extends Vyn3D.Object3D {}

test('a part is found by its name once; a part that is missing is logged each time', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const root = new Node3D();
  const inner = root.add(new Node3D().set({ name: 'arm' })).add(new Model().set({ name: 'hand' }));
  const thing = root.addScript(Thing);
  expect(thing.childTrans('hand')).toBeUndefined();
  expect(thing.findTrans('hand')).toBe(inner);
  // `findTrans` has stored `inner` under `hand.transform`, the key that `childTrans` reads too, so
  // this nearer node is passed over there. `child` uses the key `hand` and still has to look.
  const near = root.add(new Node3D().set({ name: 'hand' }));
  expect(thing.childTrans('hand')).toBe(inner);
  expect(thing.child('hand')).toBe(near);
  expect([thing.childMRenderer('hand'), thing.find('foot'), thing.findMRenderer('arm')]).toEqual(
    Array(3).fill(undefined),
  );
  expect(log.mock.calls.flat()).toEqual([
    '不存在子节点hand',
    'hand子节点没有meshRenderer组件',
    '不存在节点foot',
    'arm场景内节点没有meshRenderer组件',
  ]);
  log.mockRestore();
});
