/*
 * Encodes an image with sharp in several PNG colour types and compares what `decodePng` makes of
 * each with sharp's own decoding.
 */
import sharp, { type Sharp } from 'sharp';
import { expect, test } from 'vitest';
import { decodePng } from './pixels';

/** Gradients with noise, so that the encoder uses all its filters. */
function image(): Sharp {
  // A row has 148 bytes, and values above 255 wrap: the last byte, at 5919, is 147 * 11 + 3 =
  // 1620, stored as 84.
  const data = Uint8Array.from({ length: 37 * 40 * 4 }, (_, i) => (i % 148) * (i >> 9) + ((i * i) % (1 + (i >> 10))));
  return sharp(data, { raw: { width: 37, height: 40, channels: 4 } });
}

test.each<[string, (image: Sharp) => Sharp]>([
  ['RGBA', (image) => image.png({ adaptiveFiltering: true })],
  ['RGB', (image) => image.removeAlpha().png({ adaptiveFiltering: true })],
  ['grey', (image) => image.removeAlpha().toColourspace('b-w').png()],
  ['grey with alpha', (image) => image.toColourspace('b-w').png()],
  ['a palette of 256', (image) => image.png({ palette: true })],
  ['a palette of 4', (image) => image.png({ palette: true, colours: 4 })],
])('a PNG file in %s gives its exact bytes', async (_, encode) => {
  const file = await encode(image()).toBuffer();
  // Taken from the encoded file, not from `image()`, since a palette or grey loses colours.
  const expected = await sharp(file).toColourspace('srgb').ensureAlpha().raw().toBuffer();
  expect(await decodePng(file)).toEqual({ width: 37, height: 40, data: new Uint8Array(expected) });
});

test('a file that is cut off is refused', async () => {
  const file = await image().png().toBuffer();
  // The cut reaches into the compressed data, since the closing chunk has only 12 bytes.
  await expect(decodePng(file.subarray(0, file.length - 100))).rejects.toThrow();
});
