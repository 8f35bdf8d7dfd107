import { type ModelInfo, textureW } from '../../data/modelData';

/** The place of the largest gap in the paint. */
export interface Gap {
  /** In degrees around the garment, as its texture runs. */
  around: number;
  /** How far down the garment, from 0 to 1. */
  depth: number;
}

/** The largest gap on the side that the player sees while the hanger stands at an angle; null if that is finished. */
export function largestGap(garment: ModelInfo, marks: Uint8Array, hangerAngle: number): Gap | null {
  const bare = countBare(garment, marks);
  let gap: Gap | null = null;
  let most = 0;
  for (let sector = 0; sector < SECTORS; sector += 1) {
    const around = ((sector + 0.5) * 360) / SECTORS;
    if (!isSeen(around, hangerAngle)) continue;
    for (let band = 0; band < BANDS; band += 1) {
      const size = sizeAt(bare, sector, band);
      if (size <= most) continue;
      most = size;
      gap = { around, depth: (band + 0.5) / BANDS };
    }
  }
  return gap;
}

/** The way a place of the garment faces: 0 is to the player, 90 to the right, from -180 to 180. */
export function directionOf(around: number, hangerAngle: number): number {
  const direction = around - 90 + hangerAngle;
  return direction - 360 * Math.round(direction / 360);
}

export function isSeen(around: number, hangerAngle: number): boolean {
  return Math.abs(directionOf(around, hangerAngle)) < 70;
}

const SECTORS = 24;
const BANDS = 8;
/** Every so many texels are looked at, in both directions. */
const SAMPLE = 4;

/** The unmarked texels of each band of each sector. */
function countBare({ type, uvTop, uvHeigth }: ModelInfo, marks: Uint8Array): number[][] {
  const bare = Array.from({ length: SECTORS }, () => new Array<number>(BANDS).fill(0));
  const parts = type === 0 ? [uvTop] : [uvTop, 2 * uvTop + uvHeigth]; // once around, or front and back
  for (const [part, top] of parts.entries()) {
    for (let row = 0; row < uvHeigth; row += SAMPLE) {
      const band = Math.floor((row / uvHeigth) * BANDS);
      for (let column = 0; column < textureW; column += SAMPLE) {
        const sector = Math.floor(((part + column / textureW) / parts.length) * SECTORS);
        if (!marks[(top + row) * textureW + column]) bare[sector][band] += 1;
      }
    }
  }
  return bare;
}

/** What is bare there and right beside it. */
function sizeAt(bare: number[][], sector: number, band: number): number {
  let size = 0;
  for (const beside of [sector + SECTORS - 1, sector, sector + 1]) {
    const bands = bare[beside % SECTORS];
    size += bands[band] + (bands[band - 1] ?? 0) + (bands[band + 1] ?? 0);
  }
  return size;
}
