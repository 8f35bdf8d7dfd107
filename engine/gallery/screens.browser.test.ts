/*
 * Builds the gallery, serves the result and checks it in one phone-sized page that all tests
 * share. Most tests open an exhibit with show and then read draw calls, pixels or nodes through
 * the probe; the last one replaces the frame loop to measure memory. The server must be up before
 * the page opens, and each test leaves the page blank for the next.
 */
import type { Browser, Page } from 'playwright-core';
import sharp from 'sharp';
import { build, type PreviewServer, preview } from 'vite';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { openBrowser } from '../../hall/phone';
import { pageConfig } from '../../tools/buildPage';
import { settingsOf } from '../../tools/deployment';
import { findGame } from '../../tools/pages';
import { path } from '../../tools/project';

let server: PreviewServer;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  const config = { ...pageConfig(await findGame('gallery'), await settingsOf('local')), logLevel: 'warn' } as const;
  const outDir = path('.cache/gallery');
  // The output is kept apart from the normal build. Modules from node_modules go into a chunk
  // called libraries, a name on which the memory test relies to tell our code from theirs.
  await build({
    ...config,
    build: {
      outDir,
      emptyOutDir: true,
      target: 'chrome90',
      chunkSizeWarningLimit: 2000,
      minify: false,
      rollupOptions: {
        ...config.build?.rollupOptions,
        output: { manualChunks: (module) => (module.includes('node_modules') ? 'libraries' : undefined) },
      },
    },
  });
  // Port 0 takes any free port, so show reads the real address from resolvedUrls.
  server = await preview({ ...config, build: { outDir }, preview: { port: 0 } });
  browser = await openBrowser();
  page = await browser.newPage({ viewport: { width: 360, height: 780 }, deviceScaleFactor: 2, hasTouch: true });
});

afterEach(() => page.goto('about:blank')); // or it would go on drawing

afterAll(async () => {
  await browser.close();
  await server.close();
});

async function show(exhibit: string): Promise<void> {
  await page.goto(`${server.resolvedUrls?.local[0]}?show=${exhibit}&debug=true`);
  // Waits for a frame that drew something; the probe alone can exist before the exhibit is on the
  // screen.
  await page.waitForFunction(() => window.probe && window.probe.stats().drawCalls > 0);
}

test.each([
  ['a full screen of interface', 'interface', 1],
  ['300 moving stars in colours of their own, and two that a program draws', 'tinted', 2],
])('%s: draw calls', async (_, exhibit, calls) => {
  await show(exhibit);
  expect(await page.evaluate(() => window.probe?.stats().drawCalls)).toBe(calls);
});

/** Takes a screenshot; the result gives the colour at a point of the stage. */
async function readPixels(): Promise<(x: number, y: number) => string> {
  const { data, info } = await sharp(await page.screenshot())
    .raw()
    .toBuffer({ resolveWithObject: true });
  return (x, y) => {
    // The page is 360 wide at 2 pixels each, so 720 pixels cover a stage of 576: 1.25 per unit.
    // The point 52, 55 is read at pixel 65, 69.
    const start = (Math.round(y * 1.25) * info.width + Math.round(x * 1.25)) * info.channels;
    // Three bytes give the colour as six hex digits and leave out any alpha.
    return data.subarray(start, start + 3).toString('hex');
  };
}

test('pictures take on colours and lose them', async () => {
  await show('pictures');
  const at = await readPixels();
  expect([at(52, 55), at(272, 55), at(352, 55)]).toEqual(['ffc736', 'c8c8c8', 'ffff36']);
});

test('masks, holes and crops leave what they should', async () => {
  await show('masks');
  const at = await readPixels();
  const ground = 'f7f3ff';
  const veiled = '636166';
  // A comparison with ground stands where the exact colour does not matter: false means that
  // something is drawn there.
  expect({
    gauge: [at(70, 40), at(70, 330)],
    circle: [at(155, 25), at(240, 25) === ground],
    star: [at(365, 25), at(450, 110) === ground],
    veil: at(30, 800),
    holeOfCachedBox: [at(290, 920), at(130, 1000)],
  }).toEqual({
    gauge: ['d9ccff', 'ff4f7b'],
    circle: [ground, false],
    star: [ground, false],
    veil: veiled,
    holeOfCachedBox: ['ffffff', veiled],
  });
});

test('fingers drag, press and write', async () => {
  await show('touches');
  const before = await page.evaluate(() => window.probe?.find('star0'));
  const session = await page.context().newCDPSession(page);
  // Touches go through the DevTools protocol because Playwright's touchscreen can only tap, and
  // this test needs two fingers at once.
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { x: number; y: number; id: number }[]
  ) => session.send('Input.dispatchTouchEvent', { type, touchPoints });
  const { x, y } = before as { x: number; y: number };
  await touch('touchStart', { x, y, id: 1 });
  // Each event lists all fingers that are down, so finger 1 is repeated when finger 2 lands on the
  // button.
  await touch('touchStart', { x, y, id: 1 }, { x: 180, y: 715, id: 2 });
  await touch('touchMove', { x: x + 40, y: y + 200, id: 1 }, { x: 180, y: 715, id: 2 });
  // An empty list lifts both fingers: the star stays where it was dragged, and the button, whose
  // finger never moved, counts a click.
  await touch('touchEnd');
  const after = await page.evaluate(() => window.probe?.find('star0'));
  expect([after?.x, after?.y].map((place) => Math.round(place ?? 0))).toEqual([
    Math.round(x + 40),
    Math.round(y + 200),
  ]);
  expect(await page.evaluate(() => window.probe?.find('button')?.text)).toBe('1');

  await show('lists');
  const line = await page.evaluate(() => window.probe?.find('line'));
  await page.touchscreen.tap(line?.x ?? 0, line?.y ?? 0);
  await page.keyboard.type('Lee 2');
  await page.keyboard.press('Enter');
  expect(await page.evaluate(() => window.probe?.find('line')?.text)).toBe('Lee 2');
});

test('frames in which things only play on leave next to no garbage of ours', async () => {
  // Must be installed before the page loads, so that the engine's first requestAnimationFrame
  // already reaches the replacement. From then on a frame runs only when runFrames calls the
  // stored callback, which stores the next one in turn.
  await page.addInitScript(FRAMES_BY_HAND);
  await page.goto(`${server.resolvedUrls?.local[0]}?show=everything&idle`);
  await page.waitForLoadState('networkidle');
  await page.evaluate('runFrames(6000)'); // until the browser has compiled all as well as it can
  const session = await page.context().newCDPSession(page);
  // Without these two options the profile would leave out objects that were already collected,
  // which are the very garbage to be measured.
  await session.send('HeapProfiler.startSampling', {
    includeObjectsCollectedByMinorGC: true,
    includeObjectsCollectedByMajorGC: true,
  });
  const drawn = await page.evaluate('runFrames(1000)');
  const { profile } = await session.send('HeapProfiler.stopSampling');
  // Adds up the whole call tree, counting only functions from files in assets whose names do not
  // start with libraries. Their callees are still visited, so our code called from a library
  // counts too.
  const ours = ({ callFrame: { url }, selfSize, children }: typeof profile.head): number =>
    children.reduce((sum, child) => sum + ours(child), /assets.(?!libraries)/.test(url) ? selfSize : 0);
  // More than 10 draw calls a frame shows that the 1000 frames really ran; an idle page would pass
  // the memory limit without effort.
  expect(drawn).toBeGreaterThan(10_000);
  expect(ours(profile.head) / 1000).toBeLessThan(400); // bytes a frame; one number made for each of the 212 things is 2,500
});

/** `runFrames` returns how many draw calls they made. None is carried out: that would take minutes here. */
const FRAMES_BY_HAND = `{
  let [waiting, now, drawn] = [() => {}, 0, 0];
  const gl = WebGL2RenderingContext.prototype;
  gl.drawElements = gl.drawElementsInstanced = gl.drawArrays = () => { drawn += 1; };
  gl.clear = () => {};
  window.requestAnimationFrame = (frame) => { waiting = frame; };
  window.runFrames = async (count) => {
    drawn = 0;
    now ||= performance.now();
    for (let i = 0; i < count; i += 1) {
      now += 1000 / 60;
      waiting(now);
      if (i % 100 === 0) await new Promise((done) => setTimeout(done));
    }
    return drawn;
  };
}`;
