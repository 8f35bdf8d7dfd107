import { files } from './files';

/** An image as bytes: R, G, B, A of each pixel, row after row from the top. */
export interface Pixels {
  width: number;
  height: number;
  data: Uint8Array;
}

/**
 * Loads the exact pixels of a PNG file, neither premultiplied nor colour-converted; null when it can't be loaded. The file
 * must be `exact` in the game's description. Nothing is cached: keep the result.
 *
 *     const pattern = await needed(() => loadPixels('res/skin/huawen_3.png'));
 */
export async function loadPixels(path: string): Promise<Pixels | null> {
  const bytes = await files.bytes(path);
  try {
    if (bytes) return await decodePng(bytes);
    console.warn(`${path} could not be loaded.`);
  } catch (error) {
    console.warn(path, error);
  }
  return null;
}

/**
 * Decodes a PNG file that is not interlaced and has up to 8 bits a channel. A 2D canvas would round the colours of
 * translucent pixels, and bots have none.
 */
export async function decodePng(bytes: Uint8Array): Promise<Pixels> {
  const chunks = readChunks(bytes);
  const [header] = chunks.IHDR ?? [];
  if (!header) throw new Error('This is not a PNG file.');
  const [width, height] = [uint32(header, 0), uint32(header, 4)];
  const [depth, colorType, , , isInterlaced] = header.subarray(8);
  if (depth > 8 || isInterlaced) throw new Error('Interlaced and 16-bit PNG files are not supported.');
  const bitsPerPixel = depth * CHANNELS[colorType];
  const rows = unfilter(await inflate(chunks.IDAT), Math.ceil((width * bitsPerPixel) / 8), Math.ceil(bitsPerPixel / 8));
  if (rows.length !== height) throw new Error('The PNG file is incomplete.');
  const data = new Uint8Array(width * height * 4);
  const palette = CHANNELS[colorType] === 1 ? paletteOf(chunks, depth, colorType) : undefined;
  const pixels = new Uint32Array(data.buffer);
  for (const [y, row] of rows.entries()) {
    if (palette) expandIndexed(row, depth, palette, pixels.subarray(y * width, (y + 1) * width));
    else expandChannels(row, CHANNELS[colorType], data.subarray(y * width * 4, (y + 1) * width * 4));
  }
  return { width, height, data };
}

const [GREY, RGB, INDEXED, GREY_ALPHA, RGBA] = [0, 2, 3, 4, 6];
const CHANNELS: Record<number, number> = { [GREY]: 1, [RGB]: 3, [INDEXED]: 1, [GREY_ALPHA]: 2, [RGBA]: 4 };
const SIGNATURE_BYTES = 8;

type Chunks = Record<string, Uint8Array[] | undefined>;

/** Reads the chunks. Each is its length, its type, its data and a checksum. */
function readChunks(bytes: Uint8Array): Chunks {
  const chunks: Chunks = {};
  for (let offset = SIGNATURE_BYTES; offset + 12 <= bytes.length; offset += 12 + uint32(bytes, offset)) {
    const type = String.fromCharCode(...bytes.subarray(offset + 4, offset + 8));
    chunks[type] = [...(chunks[type] ?? []), bytes.subarray(offset + 8, offset + 8 + uint32(bytes, offset))];
  }
  return chunks;
}

function uint32(bytes: Uint8Array, offset: number): number {
  return new DataView(bytes.buffer, bytes.byteOffset).getUint32(offset);
}

async function inflate(parts: Uint8Array[] = []): Promise<Uint8Array> {
  const stream = new Blob(parts as BlobPart[]).stream().pipeThrough(new DecompressionStream('deflate'));
  return new Uint8Array(await new Response(stream).arrayBuffer());
}

/** Undoes the filter that the first byte of each row names, in place. */
function unfilter(bytes: Uint8Array, rowBytes: number, pixelBytes: number): Uint8Array[] {
  const rows: Uint8Array[] = [];
  let above: Uint8Array = new Uint8Array(rowBytes);
  for (let start = 0; start + rowBytes < bytes.length; start += rowBytes + 1) {
    const row = bytes.subarray(start + 1, start + 1 + rowBytes);
    UNFILTERS[bytes[start]](row, above, pixelBytes);
    rows.push(row);
    above = row;
  }
  return rows;
}

/**
 * The functions that undo a filter, by its number. A picture has a million bytes, so each has a plain loop; `step` is the
 * size of a pixel.
 */
const UNFILTERS: ((row: Uint8Array, above: Uint8Array, step: number) => void)[] = [
  function none() {},
  function left(row, _, step) {
    for (let i = step; i < row.length; i += 1) row[i] += row[i - step];
  },
  function up(row, above) {
    for (let i = 0; i < row.length; i += 1) row[i] += above[i];
  },
  function average(row, above, step) {
    for (let i = 0; i < step; i += 1) row[i] += above[i] >> 1;
    for (let i = step; i < row.length; i += 1) row[i] += (row[i - step] + above[i]) >> 1;
  },
  function paeth(row, above, step) {
    for (let i = 0; i < step; i += 1) row[i] += above[i];
    for (let i = step; i < row.length; i += 1) {
      const left = row[i - step];
      const up = above[i];
      const upLeft = above[i - step];
      const fromLeft = Math.abs(up - upLeft);
      const fromUp = Math.abs(left - upLeft);
      const fromUpLeft = Math.abs(left + up - 2 * upLeft);
      if (fromLeft <= fromUp && fromLeft <= fromUpLeft) row[i] += left;
      else row[i] += fromUp <= fromUpLeft ? up : upLeft;
    }
  },
];

/** R, G, B, A for each index, as one number. Grey levels are treated as a palette, too. */
function paletteOf({ PLTE, tRNS }: Chunks, depth: number, colorType: number): Uint32Array {
  const size = 2 ** depth;
  const palette = new Uint8Array(size * 4).fill(255);
  for (let i = 0; i < size; i += 1) {
    if (colorType === GREY) palette.fill((i * 255) / (size - 1), i * 4, i * 4 + 3);
    else palette.set([...(PLTE?.[0].subarray(i * 3, i * 3 + 3) ?? []), tRNS?.[0][i] ?? 255], i * 4);
  }
  return new Uint32Array(palette.buffer);
}

function expandIndexed(row: Uint8Array, depth: number, palette: Uint32Array, out: Uint32Array): void {
  if (depth === 8) {
    for (let i = 0; i < out.length; i += 1) out[i] = palette[row[i]];
    return;
  }
  const mask = (1 << depth) - 1;
  for (let i = 0, bit = 0; i < out.length; i += 1, bit += depth) {
    out[i] = palette[(row[bit >> 3] >> (8 - depth - (bit & 7))) & mask];
  }
}

function expandChannels(row: Uint8Array, channels: number, out: Uint8Array): void {
  if (channels === 4) {
    out.set(row);
    return;
  }
  const colorStep = channels === 3 ? 1 : 0;
  for (let from = 0, to = 0; to < out.length; from += channels, to += 4) {
    out[to] = row[from];
    out[to + 1] = row[from + colorStep];
    out[to + 2] = row[from + 2 * colorStep];
    out[to + 3] = channels === 2 ? row[from + 1] : 255;
  }
}
