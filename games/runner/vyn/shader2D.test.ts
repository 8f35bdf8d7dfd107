/*
 * Tests the sprites with custom programs without a GPU, running the engine's mesh and drawing
 * pipes against a mocked target. `build` turns pictures into batches; `draw` submits one batch and
 * returns the program that reached `target.draw`. Pipes, instruction set and registered programs
 * are shared by the tests, so batches and their values carry over from one build to the next. Both
 * programs are registered again before each test, which empties their compiled variants.
 */
import { type Batch, DOMAdapter, InstructionSet, Matrix, type Shader, Texture, TextureSource } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  Box,
  clock,
  DrawingPipe,
  FRAME,
  MAX_VERTICES,
  MeshPipe,
  Picture,
  type QuadView,
  type SubmittedBatch,
  type Target,
} from '#engine';
import * as VynShader2D from './shader2D';

/**
 * Vitest moves `vi.mock` above the imports, so what its factory reads has to be hoisted too. The
 * getter looks up `engine.canvas` at each access; while that is undefined, registering a program
 * compiles nothing.
 */
const engine = vi.hoisted(() => ({ canvas: undefined as object | undefined }));
vi.mock('#engine', async (original) => ({
  ...(await original<object>()),
  get canvas() {
    return engine.canvas;
  },
}));

const { CustomShader, FlowLightShader, FlowLightSprite } = VynShader2D;
const { name, vs, ps, mainID } = FlowLightShader;
/** An id that differs only in the bits of a define. */
const OTHER = mainID & ~VynShader2D.CUSTOMTEXTURE2D;

DOMAdapter.set({ ...DOMAdapter.get(), createCanvas: () => ({ getContext: () => null }) as never });

const [LOGO, STAR] = [1, 2].map(() => new Texture({ source: new TextureSource({ width: 40, height: 20 }) }));

const renderer = { limits: { maxBatchableTextures: 8 }, runners: { prerender: new Set() }, renderPipes: {} };
const meshes = new MeshPipe(renderer as never, {} as never);
const drawings = new DrawingPipe(Object.assign(renderer, { renderPipes: { batch: meshes } }) as never);
const instructions = new InstructionSet();

/** Builds the batches of some nodes, as PixiJS does when the tree has changed. */
function build(nodes: Picture[]): SubmittedBatch[] {
  instructions.reset();
  meshes.buildStart(instructions);
  for (const { view } of nodes) drawings.addRenderable(view as QuadView, instructions);
  meshes.buildEnd(instructions);
  // Resetting a PixiJS instruction set only puts its size back to 0, so entries of a longer
  // earlier build may still follow. The slice cuts them off.
  return instructions.instructions.slice(0, instructions.instructionSize) as SubmittedBatch[];
}

const quads = (batches: Batch[]) => batches.map(({ size }) => size / 6);
const valueIn = ({ submit }: SubmittedBatch) => (submit as VynShader2D.CustomSubmitTexture).shaderValue;

const sweep = (picture: Texture | null = LOGO) => new FlowLightSprite().set({ picture });
const plain = () => new Picture().set({ picture: LOGO });
const cropped = (...nodes: Picture[]) => {
  const box = new Box().set({ crop: true });
  return nodes.map((node) => box.add(node));
};

function byProgram(id: number): Picture {
  const sprite = sweep();
  sprite.customRender = (context, x, y) => context.drawMesh(id, LOGO, x, y);
  return sprite;
}

let target: Target & { fault?: string };

/** Draws a batch, and returns by which program, if not plainly. */
function draw(batch: SubmittedBatch): Shader | undefined {
  batch.submit.renderSubmit(batch, target);
  return vi.mocked(target.draw).mock.lastCall?.[1];
}

beforeEach(() => {
  // The spies come first because registering a known name warns, as it does here from the second
  // test on. Those warnings are cleared at the end, so tests count just their own.
  for (const log of ['warn', 'error'] as const) vi.spyOn(console, log).mockReturnValue();
  const projection = new Matrix(2 / 720, 0, 0, -2 / 1280, -1, 1);
  target = { world: new Matrix(), projection, draw: vi.fn(), compileError: () => target.fault };
  CustomShader.realizeShader();
  CustomShader.InitShder(name, vs, ps, mainID);
  CustomShader.InitShder('other', vs, `${ps} // other`, OTHER);
  vi.mocked(console.warn).mockClear();
});

afterEach(() => vi.restoreAllMocks());

// The numbers are the quads of each batch. A sprite without an image paints nothing, so its
// neighbours join into one batch of 2. Another program alone does not split a batch, but a
// different crop does, even with the same image.
test.each<[string, () => Picture[], number[]]>([
  ['the same image', () => [sweep(), sweep()], [2]],
  ['another image between', () => [sweep(), sweep(STAR), sweep()], [1, 1, 1]],
  ['plain pictures around', () => [plain(), plain(), sweep(), sweep(), plain()], [2, 2, 1]],
  ['a sprite between whose image is not there', () => [sweep(), sweep(null), sweep()], [2]],
  ['another program', () => [sweep(), byProgram(OTHER)], [2]],
  ['crops', () => [sweep(), ...cropped(sweep(), sweep()), ...cropped(sweep())], [1, 2, 1]],
])('batches with %s, all in one mesh', (_, nodes, counts) => {
  const batches = build(nodes());
  expect(quads(batches)).toEqual(counts);
  expect(new Set(batches.map(({ batcher }) => batcher)).size).toBe(1);
});

test('a full mesh ends the batch; the next mesh is kept for the next time', () => {
  // A quad takes four vertices, so the plain pictures leave room for exactly one more. The first
  // sweep fills the mesh; the second would otherwise share its batch, but has to open another mesh
  // at index 0.
  const nodes = [...Array.from({ length: MAX_VERTICES / 4 - 1 }, plain), sweep(), sweep()];
  const batches = build(nodes);
  const [first, second, third] = batches.map(({ batcher }) => batcher);
  expect(quads(batches)).toEqual([MAX_VERTICES / 4 - 1, 1, 1]);
  expect(second).toBe(first);
  expect(third).not.toBe(first);
  expect({ start: batches[2].start, indexBytes: first.indexBuffer.BYTES_PER_ELEMENT }).toEqual({
    start: 0,
    indexBytes: 2,
  });
  expect(build(nodes)[2].batcher).toBe(third);
});

test.each<[string, (sprite: Picture) => unknown, boolean]>([
  ['size', (sprite) => sprite.set({ width: 90 }), false],
  ['image', (sprite) => sprite.set({ picture: STAR }), true],
  ['crop', (sprite) => sprite.set({ crop: true }), true],
])('whether a new %s has the batches rebuilt', (_, change, isBuiltAnew) => {
  const sprite = sweep();
  build([sweep(), sprite]);
  change(sprite);
  expect(drawings.validateRenderable(sprite.view as QuadView)).toBe(isBuiltAnew);
});

test('batches and values are used again, each with its own phase', () => {
  const nodes = [sweep(), sweep(STAR)];
  const used = (batches: SubmittedBatch[]) => batches.flatMap((batch) => [batch.submit, valueIn(batch)]);
  const batches = build(nodes);
  const before = used(batches);
  // Just the second value gets a phase, so finding 1 there after the rebuild shows that it was
  // neither reset nor swapped with the first.
  valueIn(batches[1])._sinTime = 1;
  const again = build(nodes);
  expect(used(again).map((thing) => before.indexOf(thing))).toEqual([0, 1, 2, 3]);
  expect(valueIn(again[1])._sinTime).toBe(1);
});

// A sweep ends with the first step past 700 ms. Steps of 230 ms reach 690 after three, so a fourth
// is needed and the length is 920.
test.each([
  [FRAME, 717],
  [2 * FRAME, 733],
  [230, 920],
])('in steps of %i ms, each drawn twice, a sweep takes %i ms', (step, length) => {
  const [batch] = build([sweep()]);
  const value = Object.assign(valueIn(batch), { _sinTime: 0 });
  const start = clock.now;
  do {
    clock.tick(step);
    draw(batch);
    // The second draw comes without a tick. If it moved the phase as well, the sweep would end
    // sooner than the expected length.
    expect(draw(batch)?.resources.values.uniforms._sinTime).toBe(value._sinTime);
  } while (value._sinTime > 0);
  expect(Math.round(clock.now - start)).toBe(length);
});

test('a program is compiled once for each set of defines, and again when it is replaced', () => {
  const sprite = sweep();
  // The plain picture keeps the two sprites apart. Side by side they would share one batch, and so
  // one program, since their image is the same.
  const [batch, , other] = build([sprite, plain(), byProgram(OTHER)]);
  const definesOf = (shader?: Shader) => shader?.glProgram.vertex?.match(/(?<=#define )[A-Z_2]+$/gm);
  const first = draw(batch);
  expect({ defines: definesOf(first), size: [...(first?.resources.values.uniforms.size ?? [])] }).toEqual({
    defines: ['CUSTOMTEXTURE2D'],
    size: [720, 1280],
  });
  expect(draw(other)?.glProgram.fragment).toContain('// other');
  target.world.scale(2, 2);
  sprite.addColor = 0x202020;
  // World matrix and added colour are taken into account at the draw, without a new build. The
  // defines appear in the order of the `defineNames` map, where `CUSTOMTEXTURE2D` is entered last.
  expect(definesOf(draw(batch))).toEqual(['WORLDMAT', 'COLOR_FILTER', 'CUSTOMTEXTURE2D']);
  target.world.identity();
  sprite.addColor = 0;
  expect(draw(batch)).toBe(first);
  CustomShader.InitShder(name, vs, `${ps} // second`, mainID);
  expect(vi.mocked(console.warn).mock.calls).toEqual([[`this custom shader named ${name} has be registered !`]]);
  expect(draw(batch)?.glProgram.fragment).toContain('// second');
});

test('an unknown id keeps the program that the value had; a faulty program is logged once, and the picture stays', () => {
  // This build leaves `mainID` in the value of the first batch. The next build uses that value
  // again, and the unregistered id 7 does not overwrite it.
  build([sweep()]);
  const [batch] = build([byProgram(7)]);
  expect(valueIn(batch).mainID).toBe(mainID);
  target.fault = 'syntax error';
  expect(draw(batch)).toBeUndefined();
  expect(draw(batch)).toBeUndefined();
  expect(vi.mocked(console.error).mock.calls).toEqual([
    ["can't find id : ", 7],
    ['customshader compile fail !\nsyntax error'],
  ]);
});

test('once the engine runs, registering compiles every program, and a faulty one stops no other', () => {
  const compileError = vi.fn(({ glProgram }: Shader) => (glProgram.fragment?.includes('typo') ? 'typo?' : undefined));
  engine.canvas = { renderer2D: { renderPipes: { batch: { compileError } } } };
  CustomShader.InitShder(name, vs, `${ps} typo`, mainID);
  // Cleared before the expectations, so that a failing one cannot leave a canvas behind for the
  // setup of later tests.
  engine.canvas = undefined;
  expect(compileError.mock.results.map(({ value }) => value)).toEqual(['typo?', undefined]);
  expect(vi.mocked(console.error).mock.calls).toEqual([['customshader compile fail !\ntypo?']]);
});
