/*
 * Compresses a model of the project and compares it with its source, by size and by content. As
 * compression may reorder triangles and vertices, `trianglesOf` brings both files into a form that
 * doesn't depend on order.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { GlbData, type GltfBuffers } from '../engine/world/assets/glbData';
import { compressModel } from './models';
import { path } from './project';

test('a compressed model is smaller, and has the same triangles', async () => {
  const file = readFileSync(path('art/made/things/dressup/yifu1.glb'));
  const compressed = await compressModel(file);
  expect(compressed.length).toBeLessThan(0.6 * file.length);
  // The decoder must be ready before the compressed file is read.
  await GlbData.ready;
  expect(trianglesOf(compressed)).toEqual(trianglesOf(file));
});

/** Each mesh as a sorted list of its triangles, with all that their corners have. */
function trianglesOf(file: Buffer): string[][] {
  const length = file.readUInt32LE(12);
  const gltf: { meshes: { primitives: Primitive[] }[] } & GltfBuffers = JSON.parse(
    file.toString('utf8', 20, 20 + length),
  );
  // The binary data begins after the 20 bytes in front of the JSON, the JSON itself and the 8
  // bytes of the next chunk's header.
  const data = new GlbData(gltf, new Uint8Array(file).buffer, 28 + length);
  return gltf.meshes.flatMap(({ primitives }) =>
    primitives.map(({ attributes, indices }) => {
      const { index, attributes: columns } = data.geometry(attributes, indices);
      const ordered = Object.keys(columns)
        .sort()
        .map((name) => columns[name]);
      // Corners are compared by their values, in the order of the attributes' names, since vertex
      // numbers change.
      const corners = Array.from(index?.array ?? [], (vertex) =>
        ordered.map(({ array, itemSize }) => array.slice(vertex * itemSize, (vertex + 1) * itemSize)).join(),
      );
      // Each third corner begins a triangle: i = 3 takes corners 3, 4 and 5.
      return corners.flatMap((a, i) => (i % 3 ? [] : [turned(a, corners[i + 1], corners[i + 2])])).sort();
    }),
  );
}

interface Primitive {
  attributes: Record<string, number>;
  indices: number;
}

/** A triangle may begin with any of its corners. */
function turned(a: string, b: string, c: string): string {
  // Only rotations count as equal: "a c b" stays different from "a b c", so a flipped triangle is
  // noticed.
  return [[a, b, c].join(' '), [b, c, a].join(' '), [c, a, b].join(' ')].sort()[0];
}
