/*
 * Runs exhibits in a real browser and checks what reaches the GPU: pixels after a lost context,
 * uploads, readbacks, triangle counts and objects left behind. Each test opens an exhibit through
 * open, then steps the clock by hand, so the frames it compares are chosen and not left to timing.
 * The strings below are evaluated inside the page, where they drive the probe and agent or patch
 * WebGL methods.
 */
import sharp from 'sharp';
import { expect, onTestFinished, test } from 'vitest';
import { Tester } from '#testing/browser';

async function open(exhibit: string, skipsDrawCalls = false): Promise<Tester> {
  const tester = await Tester.open('gallery', { query: `show=${exhibit}`, skipsDrawCalls });
  // Registered before the wait, so the tester is closed even if the exhibit never appears.
  onTestFinished(() => tester.close());
  await tester.untilTrue('the exhibit', () => tester.page.evaluate(() => window.probe && document.body.dataset.shown));
  await tester.draw();
  return tester;
}

const FAIL_TO_LINK = `WebGL2RenderingContext.prototype.linkProgram = () => {
  throw new Error('Another shader is compiled.');
}`;
/**
 * The wrappers count and then call the original methods with the same context, so the page goes on
 * drawing. The braces keep the saved originals out of the global scope, while the counters sit on
 * window for the test to read.
 */
const COUNT_READINGS = `{
  const { getParameter, texSubImage2D } = WebGL2RenderingContext.prototype;
  window.readings = window.uploads = 0;
  WebGL2RenderingContext.prototype.getParameter = function (name) {
    readings += 1;
    return getParameter.call(this, name);
  };
  WebGL2RenderingContext.prototype.texSubImage2D = function (...image) {
    uploads += 1;
    return texSubImage2D.apply(this, image);
  };
  probe.drawsEachStep = true;
}`;
const LOSE = 'agent.loseContext()';
const RESTORE = 'agent.restoreContext()';
const PAUSE = 'probe.clock.pause()';
const RESUME = 'probe.clock.resume()';

test.each([
  ['glyphs and batched pictures', 'interface'],
  ['masks and cached boxes', 'masks'],
  ['large pictures', 'sheets'],
  ['2D photos', 'photos'],
  ['bones, shadows and outlines', 'highlights'],
  ['particles and trails', 'sparks'],
  ['3D scenes in fading screens', 'preview'],
  ['painted textures and 3D photos', 'painting'],
])('%s look the same after each loss of the graphics context', async (_, exhibit) => {
  const tester = await open(exhibit);
  await tester.step(100);
  await tester.page.waitForTimeout(300); // for pictures that are being decoded
  const pixels = async () =>
    sharp(await tester.screenshot())
      .raw()
      .toBuffer();
  const before = await pixels();
  // Counts distinct byte values; an empty screen has only a few, and comparing two of those would
  // prove nothing.
  expect(new Set(before).size).toBeGreaterThan(50);
  // The second round shows that what was rebuilt after one loss survives another.
  for (let loss = 0; loss < 2; loss += 1) {
    await tester.page.evaluate(LOSE);
    // Steps and draws while the context is gone. These must neither raise an error nor move time
    // on, or the picture would differ after the restore.
    await tester.step(10);
    await tester.draw();
    await tester.page.evaluate(RESTORE);
    const after = await pixels();
    expect(after.filter((value, i) => value !== before[i]).length).toBe(0);
  }
  expect(tester.errors).toEqual([]);
});

test('a picture looks the same whether none, a part or all of it was uploaded before it is shown', async () => {
  const tester = await open('sheets');
  // Without a draw at every step, the pictures added at frames 1 and 30 might not be drawn between
  // their different stages of upload.
  await tester.page.evaluate('probe.drawsEachStep = true');
  await tester.step(100);
  const screen = await tester.screenshot();
  // The pictures stand 192 apart, which is 240 pixels at 1.25 per unit, so each crop holds its
  // picture at the same offset and whole buffers can be compared.
  const part = (left: number) => sharp(screen).extract({ left, top: 100, width: 240, height: 740 }).raw().toBuffer();
  const [atOnce, ...others] = await Promise.all([0, 240, 480].map(part));
  expect(new Set(atOnce).size).toBeGreaterThan(50);
  expect(others.map((other) => other.equals(atOnce))).toEqual([true, true]);
});

test('a frame in which something is painted reads no setting back from the GPU', async () => {
  const tester = await open('painting', true);
  await tester.page.evaluate(COUNT_READINGS);
  await tester.step(80);
  // The uploads prove that something was painted; without them, zero readings would mean little.
  expect(await tester.page.evaluate('[uploads > 0, readings]')).toEqual([true, 0]);
});

test('bones, outlines and shadows are drawn', async () => {
  const tester = await open('highlights');
  await tester.step(100);
  const { data, info } = await sharp(await tester.screenshot())
    .raw()
    .toBuffer({ resolveWithObject: true });
  // Each channel may differ by up to 15, which leaves room for small differences in shading.
  const isAt = (x: number, y: number, color: number[]) =>
    color.every((value, i) => Math.abs(data[(y * info.width + x) * info.channels + i] - value) < 16);
  expect({
    skirt: isAt(520, 1100, [248, 64, 105]),
    outline: isAt(357, 790, [54, 49, 90]),
    shadow: isAt(380, 1100, [47, 152, 218]),
    light: isAt(340, 1200, [50, 178, 249]),
  }).toEqual({ skirt: true, outline: true, shadow: true, light: true });
});

test('a cloud of particles that grows is drawn whole', async () => {
  const tester = await open('sparks', true);
  const triangles: number[] = [];
  for (let second = 0; second < 5; second += 1) {
    await tester.step(60);
    await tester.draw();
    triangles.push(await tester.page.evaluate('probe.stats().triangles'));
  }
  // Bursts come and go, so the test takes the peak of the five samples.
  expect(Math.max(...triangles)).toBeGreaterThan(940); // 931 with a cloud that is cut off
});

test('time stands while the context is lost or the host has paused, whichever ends first', async () => {
  const tester = await open('interface', true);
  const frame = () => tester.page.evaluate<number>('probe.clock.frame');
  const steps: number[] = [];
  // RESUME at the third place yields 0 because the context is still lost, and the second RESTORE
  // yields 0 because the host is still paused. Time moves only once both causes have ended.
  for (const action of [LOSE, PAUSE, RESUME, RESTORE, PAUSE, LOSE, RESTORE, RESUME]) {
    await tester.page.evaluate(action);
    const before = await frame();
    await tester.step(1);
    steps.push((await frame()) - before);
  }
  expect(steps).toEqual([0, 0, 0, 1, 0, 0, 0, 1]);
});

test('twenty levels with new scenes, meshes and textures leave nothing on the GPU, and compile no shader again', async () => {
  const tester = await open('levels', true);
  const counts: Record<string, number>[] = [];
  for (let level = 0; level < 20; level += 1) {
    // From the fifth level on, linking any program throws, so every shader needed must come from
    // the first four.
    if (level === 4) await tester.page.evaluate(FAIL_TO_LINK);
    await tester.tap({ x: 180, y: 400 });
    counts.push(await tester.page.evaluate('probe.draw(); probe.step(40 * 60); probe.draw(); agent.gpuObjects()'));
  }
  // The fourth level is the baseline: by then the shared objects exist, and from there on the
  // counts must not grow.
  expect(counts[19]).toEqual(counts[3]);
  expect(counts[3].Texture).toBeGreaterThan(0);
  expect(tester.errors).toEqual([]);
});
