import { readdirSync, readFileSync } from 'node:fs';
import { Ajv2019 } from 'ajv/dist/2019';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { files } from '../../files/files';
import { stage } from '../../screen/stage';
import { classes } from '../../tree/classes';
import { Script } from '../../tree/script';
import { Animator } from '../animation/animator';
import type { Node3D } from '../node3d';
import { Model } from '../nodes/model';
import { Collider } from '../physics/collider';
import type { NodeData } from './nodeData';
import { Prefab } from './prefab';
import schema from './prefab.schema.json';

const served: Record<string, BodyInit> = {};

beforeEach(() => {
  vi.stubGlobal('fetch', async (path: string) => new Response(served[path]));
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

afterEach(() => stage.destroyChildren());

let number = 0;

/** Loads a prefab as a file of the folder "road". */
async function load(data: NodeData): Promise<Prefab> {
  number += 1;
  served[`road/${number}.prefab`] = JSON.stringify(data);
  const prefab = await files.load(`road/${number}.prefab`);
  expect(prefab).toBeInstanceOf(Prefab);
  return prefab as Prefab;
}

/** A binary glTF with one triangle, its colours in rows of bytes, on a node below the root; and a clip that moves it. */
function bubble(more = {}): ArrayBuffer {
  const numbers = new Float32Array([0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 4, 0]);
  const colors = new Uint8Array([255, 0, 0, 99, 0, 255, 0, 99, 0, 0, 255, 99]);
  const view = (byteOffset: number, byteLength: number) => ({ buffer: 0, byteOffset, byteLength });
  const text = JSON.stringify({
    scenes: [{ nodes: [1] }],
    nodes: [
      { name: 'pao01', mesh: 0 },
      { name: 'paopao01', children: [0], extras: { collider: { shape: 'sphere', radius: 2 } } },
    ],
    meshes: [{ primitives: [{ attributes: { POSITION: 0, COLOR_0: 1 } }] }],
    animations: [
      {
        name: 'hop',
        channels: [{ sampler: 0, target: { node: 0, path: 'translation' } }],
        samplers: [{ input: 2, output: 3 }],
      },
    ],
    accessors: [
      { bufferView: 0, componentType: 5126, count: 3, type: 'VEC3', min: [0, 0, 0], max: [1, 1, 0] },
      { bufferView: 1, componentType: 5121, normalized: true, count: 3, type: 'VEC3' },
      { bufferView: 0, byteOffset: 36, componentType: 5126, count: 2, type: 'SCALAR' },
      { bufferView: 0, byteOffset: 44, componentType: 5126, count: 2, type: 'VEC3' },
    ],
    bufferViews: [view(0, 68), { ...view(68, 12), byteStride: 4 }],
    ...more,
  });
  const json = new TextEncoder().encode(text.padEnd(Math.ceil(text.length / 4) * 4));
  const head = new Uint32Array([0x46546c67, 2, 0, json.length, 0x4e4f534a]);
  return new Uint8Array([...bytes(head), ...json, ...new Uint8Array(8), ...bytes(numbers), ...colors]).buffer;
}

function bytes(numbers: Uint32Array | Float32Array): Uint8Array {
  return new Uint8Array(numbers.buffer);
}

test('a model file brings nodes, shapes, clips and colliders', async () => {
  served['road/paopao01.glb'] = bubble();
  const node = ((await files.load<Prefab>('road/paopao01.glb')) as Prefab).create();
  const model = node.getChild('pao01', Model);
  expect(node.getScript(Collider)?.shapes).toEqual([{ shape: 'sphere', radius: 2 }]);
  expect([...model.mesh.geometry.getAttribute('color').array]).toEqual([
    255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255,
  ]);
  node.getScript(Animator)?.play('hop', 0.5);
  expect(model.worldPosition.y).toBe(2);
});

test('a prefab puts models together, changes them and says what they do', async () => {
  served['road/paopao01.glb'] = bubble();
  const woken: string[] = [];
  class Coin extends Script<Node3D> {
    declare worth: number;
    onAwake = () => woken.push(`${this.owner?.name} ${this.worth}`);
  }
  classes.register('script/Coin', Coin);
  const prefab = await load({
    name: 'row',
    children: [
      { name: 'first', prefab: 'paopao01', scale: 2, script: { class: 'script/Coin', worth: 3 } },
      {
        name: 'second',
        prefab: '/road/paopao01',
        overrides: { pao01: { material: { color: '#ff0000' }, active: false } },
      },
    ],
    fog: { color: '#ffffff', start: 1, range: 2 },
  });
  const [one, other] = [prefab.create(), prefab.createScene()];
  expect(woken).toEqual([]);
  stage.add(other);
  expect(woken).toEqual(['first 3']);
  expect(one.children.map(({ name }) => name)).toEqual(['first', 'second']);
  const [plain, red] = [one.find('first/pao01', Model), one.find('second/pao01', Model)];
  expect({ plain: plain?.material.color, red: red?.material.color, isActive: red?.active }).toEqual({
    plain: 0xffffff,
    red: 0xff0000,
    isActive: false,
  });
  if (red) red.ownMaterial.color = 0x00ff00;
  expect(other.find('second/pao01', Model)?.material.color).toBe(0xff0000);
});

test('a stretch of road is built in well under a frame', async () => {
  served['road/paopao01.glb'] = bubble();
  const bubbles = Array.from({ length: 60 }, (_, i): NodeData => ({ prefab: 'paopao01', position: [0, 0, i] }));
  const prefab = await load({ children: bubbles });
  const scene = stage.add((await load({})).createScene());
  const times = Array.from({ length: 9 }, () => {
    const start = performance.now();
    scene.add(prefab.create());
    return performance.now() - start;
  });
  expect(Math.min(...times)).toBeLessThan(4);
});

test('a model file gives its emissive colour and collider group, and there is a warning of what is ignored', async () => {
  const collider = { shape: 'sphere', radius: 1, group: 'item' };
  served['road/odd.glb'] = bubble({
    nodes: [{ mesh: 0, matrix: [2, 0, 0, 0, 0, 2, 0, 0, 0, 0, 2, 0, 0, 0, 0, 1], extras: { collider } }],
    scenes: [{ nodes: [0] }],
    meshes: [{ primitives: [{ attributes: { POSITION: 0 }, material: 0 }] }],
    materials: [{ emissiveFactor: [1, 0, 0] }],
    animations: [{ channels: [], samplers: [{ input: 2, output: 3, interpolation: 'STEP' }] }],
  });
  const model = (await files.load<Prefab>('road/odd.glb'))?.create() as Model;
  expect({ emissive: model.material.emissive, group: model.getScript(Collider)?.group }).toEqual({
    emissive: 0xff0000,
    group: 'item',
  });
  expect(console.warn).toHaveBeenCalledWith(
    'road/odd.glb uses what the engine ignores: node matrices, STEP interpolation.',
  );
});

const check = new Ajv2019({ strictTypes: false }).compile(schema);
const examples = new URL('../../gallery/prefabs/', import.meta.url);

test.each(readdirSync(examples))('%s is a prefab', (file) => {
  check(JSON.parse(readFileSync(new URL(file, examples), 'utf8')));
  expect(check.errors).toBe(null);
});

test.each([
  ['a misspelt field', { postion: [0, 0, 0] }],
  ['a place with two numbers', { children: [{ position: [0, 1] }] }],
  ['a fog without a colour', { children: [{ fog: { start: 1, range: 2 } }] }],
  ['a shape that there isn’t', { change: { box: { collider: { shape: 'cube' } } } }],
])('%s is found', (_, data) => {
  expect(check(data)).toBe(false);
});
