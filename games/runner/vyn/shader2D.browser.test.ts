import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openPhone, type Phone } from '#testing/browser';

let phone: Phone;

/** Frames come only when the test asks for them; time passes only with them. */
const HOLD_FRAMES = `{
  let waiting = [], now = 0;
  performance.now = () => now;
  window.requestAnimationFrame = (callback) => waiting.push(callback);
  window.nextFrame = (elapsed) => {
    now += elapsed;
    for (const callback of waiting.splice(0)) callback(now);
  };
}`;

beforeAll(async () => {
  phone = await openPhone();
  await phone.page.addInitScript(HOLD_FRAMES);
  await phone.open('effects/?show=flowLight&debug=true');
  // the ground; four sprites; a mask, and the quad that puts it together with its sprite
  await phone.page.waitForFunction('nextFrame(0.001), window.probe?.stats().triangles === 14', null, {
    polling: 100,
    timeout: 100_000,
  });
});
afterAll(() => phone.close());

test('two sprites with one image are one draw call', async () => {
  expect(await phone.page.evaluate(() => window.probe?.stats().drawCalls)).toBe(6);
  expect(phone.errors).toEqual([]);
});

/** Red, green and blue along a row of the first sprite, some frames later. */
async function rowAfter(frames: number): Promise<Buffer> {
  await phone.page.evaluate(`for (let i = 0; i < ${frames}; i += 1) nextFrame(1000 / 60)`);
  const row = { left: 110, top: 175, width: 500, height: 1 };
  return sharp(await phone.page.screenshot())
    .extract(row)
    .removeAlpha()
    .raw()
    .toBuffer();
}

test('a narrow band makes the picture 2.55 times as bright, and is back after 43 frames', async () => {
  const rows = [await rowAfter(0), await rowAfter(14), await rowAfter(14)];
  const unlit = rows[0].map((_, i) => Math.min(...rows.map((row) => row[i])));
  const bands = rows.map((row) => [...row.keys()].filter((i) => row[i] > unlit[i] + 2));
  for (const [n, band] of bands.entries()) {
    if (band.length) expect((band[band.length - 1] - band[0]) / 3).toBeLessThan(0.15 * 500 + 1);
    const right = band.filter((i) => Math.abs(rows[n][i] - Math.min(255, unlit[i] * 2.55)) < 4);
    expect(right.length).toBeGreaterThanOrEqual(band.length * 0.7); // the rest is where the picture is half clear
  }
  expect(bands.filter((band) => band.length > 30).length).toBeGreaterThanOrEqual(2);
  expect(await rowAfter(15)).toEqual(rows[0]);
});
