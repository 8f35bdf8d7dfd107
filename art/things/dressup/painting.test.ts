/*
 * Checks the built models against the game's own data and its mapping from a hit to a texel. The
 * files are read while the tests are being collected; geometryOf turns a named node into a
 * three.js geometry, missesOf shoots rays at it, and texelsOf reduces it to the texels it uses.
 */
import { type Node, NodeIO } from '@gltf-transform/core';
import { ALL_EXTENSIONS } from '@gltf-transform/extensions';
import { BufferAttribute, BufferGeometry, DoubleSide, MathUtils, Ray, type Vector2, Vector3 } from 'three';
import { MeshBVH } from 'three-mesh-bvh';
import { describe, expect, test } from 'vitest';
import { LevelData } from '../../../games/dressup/core/levelData';
import { ModelData, type ModelInfo, texelOfHit, textureH, textureW } from '../../../games/dressup/core/modelData';
import { occasionOf } from '../../../games/dressup/core/occasions';
import { path } from '../../../tools/project';

/**
 * A file that requires an extension which isn't registered here can't be read.
 */
const io = new NodeIO().registerExtensions(ALL_EXTENSIONS);
const rootOf = async (name: string) => (await io.read(path(`art/made/things/dressup/${name}.glb`))).getRoot();
const nodesOf = async (name: string) => (await rootOf(name)).listNodes();
const girl = await nodesOf('MM2');

test('she has a pose for the photo of each occasion', async () => {
  const clips = (await rootOf('MM2')).listAnimations().map((clip) => clip.getName());
  const names = LevelData.map((_, level) => occasionOf(level).pose);
  // Compares the missing names with an empty list, so a failure shows which poses are absent.
  expect(names.filter((name) => !clips.includes(name))).toEqual([]);
});

describe.each(ModelData)('garment $id', async (model) => {
  const hung = await nodesOf(`yifu${model.id}`);
  const cloth = geometryOf(hung, 'yifu');

  test('takes paint where the ray meets it, however the hanger is turned', () => {
    const misses = missesOf(model, cloth, geometryOf(hung, 'collider'));
    // Without enough hits, the share below would say little.
    expect(misses.length).toBeGreaterThan(3000);
    expect(misses.filter((texels) => texels <= 10).length / misses.length).toBeGreaterThan(0.95);
  });

  test('is worn with the texels that it shows on the hanger', () => {
    const worn = girl.find((node) => node.getName() === `renwu${model.id}`)?.listChildren() ?? [];
    expect(texelsOf(geometryOf(worn, 'yifu'))).toEqual(texelsOf(cloth));
  });
});

/** For the rays of a tool all over the garment: the number of texels between the one painted and the one seen. */
function missesOf(model: ModelInfo, cloth: BufferGeometry, collider: BufferGeometry): number[] {
  // With indirect, the tree leaves the index of the geometry as it is instead of sorting it.
  const [seen, solid] = [cloth, collider].map((geometry) => new MeshBVH(geometry, { indirect: true }));
  const misses: number[] = [];
  // From -350 to 340 degrees in 31 steps, so turns in both directions are covered.
  for (let angle = -350; angle < 360; angle += 23) {
    const turn = MathUtils.degToRad(angle);
    for (let x = -0.5; x < 0.5; x += 0.017) {
      for (let y = model.top - model.heigth; y < model.top; y += 0.021) {
        // The garment stays still and the ray turns the opposite way, which comes to the same and
        // lets one tree serve all angles.
        const ray = new Ray(
          new Vector3(x, y, REACH).applyAxisAngle(UP, -turn),
          new Vector3(0, 0, -1).applyAxisAngle(UP, -turn),
        );
        // The ray ends at the axis, so the far side of the collider is out of reach.
        const hit = solid.raycastFirst(ray, DoubleSide, 0, REACH);
        // The point stays in the garment's own space, but the normal is turned to where it faces
        // on the turned hanger.
        const texel =
          hit?.normal && texelOfHit(model, { point: hit.point, normal: hit.normal.applyAxisAngle(UP, turn) }, angle);
        if (!texel) continue;
        // Counts on cloth along the ray wherever the collider was hit and a texel found; without
        // it, reading uv.x throws and the test fails.
        const uv = seen.raycastFirst(ray, DoubleSide)?.uv as Vector2;
        // The shorter way around the body: a difference of textureW - 5 becomes -5. Rows don't
        // wrap.
        const across =
          MathUtils.euclideanModulo(uv.x * textureW - texel.column + textureW / 2, textureW) - textureW / 2;
        misses.push(Math.hypot(across, uv.y * textureH - texel.row));
      }
    }
  }
  return misses;
}

const UP = new Vector3(0, 1, 0);
/** From the tool to the hanger's axis. */
const REACH = 0.67;

/**
 * A set, so the order and the doubling of vertices don't matter. Columns wrap: u = -0.25 and u =
 * 0.75 both give 1536, and u = 1 gives 0.
 */
function texelsOf({ attributes: { uv } }: BufferGeometry): Set<string> {
  return new Set(
    Array.from(
      { length: uv.count },
      (_, i) => `${Math.round(uv.getX(i) * 2048 + 2048) % 2048} ${Math.round(uv.getY(i) * 2048)}`,
    ),
  );
}

/**
 * Takes only the first primitive and ignores the node's transform. If the name isn't found, the
 * geometry comes back without attributes.
 */
function geometryOf(nodes: Node[], name: string): BufferGeometry {
  const primitive = nodes
    .find((node) => node.getName() === name)
    ?.getMesh()
    ?.listPrimitives()[0];
  const geometry = new BufferGeometry().setIndex([...(primitive?.getIndices()?.getArray() ?? [])]);
  for (const [attribute, semantic] of Object.entries({ position: 'POSITION', normal: 'NORMAL', uv: 'TEXCOORD_0' })) {
    const data = primitive?.getAttribute(semantic);
    // Reads by element, which also decodes normalized integers to floats; each call gets a fresh
    // array, because getElement writes into the one it is given.
    const values = Array.from({ length: data?.getCount() ?? 0 }, (_, i) => data?.getElement(i, [0]) ?? []);
    if (data)
      geometry.setAttribute(attribute, new BufferAttribute(new Float32Array(values.flat()), data.getElementSize()));
  }
  return geometry;
}
