/*
 * Shrinks a model for the phone: `npx tsx art/kit/pack.ts IN.glb OUT.glb` (both may be the same file).
 *
 * Nothing has to be decoded at run time. Nodes keep their names, places and scales, empty ones too. Texture
 * coordinates stay only where the material has a texture: give a mesh that the game will paint a plain one.
 */
import { readFile, stat } from 'node:fs/promises';
import { Accessor, type Document, Logger, NodeIO, type Primitive } from '@gltf-transform/core';
import { ALL_EXTENSIONS, KHRMeshQuantization } from '@gltf-transform/extensions';
import { dedup, prune, quantize, resample, weld } from '@gltf-transform/functions';
import { gltfErrors } from './validate';

const [from, to] = process.argv.slice(2);
if (!from || !to) throw new Error('usage: npx tsx art/kit/pack.ts IN.glb OUT.glb');

const before = await size(from);
const io = new NodeIO().registerExtensions(ALL_EXTENSIONS);
const model = await io.read(from);
model.setLogger(new Logger(Logger.Verbosity.WARN));
await model.transform(
  mendNormals,
  weld(),
  resample({ cleanup: false }),
  // Positions stay as they are: packing them would put a scale on the nodes that games turn and stretch.
  quantize({
    pattern: /^(NORMAL|TEXCOORD|COLOR|JOINTS|WEIGHTS)/,
    quantizeNormal: 8,
    quantizeColor: 8,
    quantizeWeight: 8,
    cleanup: false,
  }),
  mendRoundedNormals,
  declareQuantization,
  turnsAsShorts,
  plainNames,
  truthValues,
  dedup({ keepUniqueNames: true }),
  prune({ keepLeaves: true, keepSolidTextures: true }),
);
await io.write(to, model);
const errors = await gltfErrors(await readFile(to));
if (errors.length) throw new Error(`${to} is not valid glTF:\n${errors.join('\n')}`);
console.log(`${to}: ${before} KB -> ${await size(to)} KB, ${triangles(model)} triangles`);

/** Points normals of length 0 upwards: glTF forbids them, and the corners of triangles without area have them. */
function mendNormals(model: Document): void {
  for (const primitive of primitives(model)) {
    const normals = primitive.getAttribute('NORMAL');
    for (let i = 0; normals && i < normals.getCount(); i += 1) {
      if (Math.hypot(...normals.getElement(i, [])) < 0.5) normals.setElement(i, [0, 1, 0]);
    }
  }
}

/**
 * Mends the rare normals that rounding to 8 bits leaves too long or short for glTF: their largest component takes one step.
 */
function mendRoundedNormals(model: Document): void {
  for (const primitive of primitives(model)) {
    const normals = primitive.getAttribute('NORMAL');
    for (let i = 0; normals && i < normals.getCount(); i += 1) {
      const normal: number[] = normals.getElement(i, []);
      const excess = Math.hypot(...normal) - 1;
      if (Math.abs(excess) <= 0.00674) continue;
      const largest = normal.map(Math.abs).indexOf(Math.max(...normal.map(Math.abs)));
      normal[largest] -= Math.sign(excess * normal[largest]) / 127;
      normals.setElement(i, normal);
    }
  }
}

/** Normals of 8 bits need this extension; the library declares it only when it quantizes positions. */
function declareQuantization(model: Document): void {
  if (model.getRoot().listMeshes().length) model.createExtension(KHRMeshQuantization).setRequired(true);
}

/** Stores the keyframes of rotations in 16 bits a number, which is enough. */
function turnsAsShorts(model: Document): void {
  for (const clip of model.getRoot().listAnimations()) {
    for (const channel of clip.listChannels()) {
      const turns = channel.getTargetPath() === 'rotation' ? channel.getSampler()?.getOutput() : null;
      if (turns?.getComponentType() !== Accessor.ComponentType.FLOAT) continue;
      const shorts = Int16Array.from(turns.getArray() as Float32Array, (turn) => Math.round(turn * 32767));
      turns.setArray(shorts).setNormalized(true);
    }
  }
}

/** Removes the numbers that Blender adds to equal names ("yifu.001"). A name that is a number ("0.350") stays. */
function plainNames(model: Document): void {
  for (const node of model.getRoot().listNodes()) node.setName(node.getName().replace(/(?<!^\d+)\.\d{3}$/, ''));
}

/** Restores true and false, which Blender writes as 1 and 0. */
function truthValues(model: Document): void {
  for (const node of model.getRoot().listNodes()) {
    const { visible, ...extras } = node.getExtras();
    if (visible !== undefined) node.setExtras({ ...extras, visible: Boolean(visible) });
  }
}

function primitives(model: Document): Primitive[] {
  return model
    .getRoot()
    .listMeshes()
    .flatMap((mesh) => mesh.listPrimitives());
}

function triangles(model: Document): number {
  return primitives(model).reduce((sum, piece) => sum + (piece.getIndices()?.getCount() ?? 0) / 3, 0);
}

async function size(path: string): Promise<number> {
  return Math.ceil((await stat(path)).size / 1024);
}
