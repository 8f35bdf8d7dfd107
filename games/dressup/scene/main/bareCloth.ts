import type { Point } from '#engine';
import { type ModelInfo, textureH, textureW } from '../../core/modelData';

/** The place of a gap in the paint. */
export interface Gap {
  /** In degrees around the garment, as its texture runs. */
  around: number;
  /** How far down the garment, from 0 to 1. */
  depth: number;
}

/**
 * A gap that is large and close to a place on the side that the player sees; null if all is painted. The more `haste`,
 * from 0 to 1, the less its distance counts.
 */
export function nearestGap(
  garment: ModelInfo,
  marks: Uint8Array,
  hangerAngle: number,
  from: Point,
  haste: number,
): Gap | null {
  return gapBy(garment, marks, (gap) => {
    const turn = Math.abs(directionOf(gap.around, hangerAngle)) / 180;
    const { x, y } = placeOf(garment, gap, hangerAngle);
    const way = Math.hypot(x - from.x, y - from.y);
    if (garment.type === 1) return Math.max(0.05, 1.2 - turn - way / 2); // spread sleeves come and go with the turn
    return 1 / (CLOSE + haste + way + Math.max(0, turn - 0.5));
  });
}

/** Where a tool paints a gap, in the world; one at the back is reached from its side. */
export function placeOf({ top, heigth, width }: ModelInfo, { around, depth }: Gap, hangerAngle: number): Point {
  const direction = Math.max(-90, Math.min(directionOf(around, hangerAngle), 90));
  return { x: Math.sin((direction * Math.PI) / 180) * width * REACH, y: top - heigth * depth };
}

/** The largest gap on the side that the player sees while the hanger stands at an angle; null if that is finished. */
export function largestGap(garment: ModelInfo, marks: Uint8Array, hangerAngle: number): Gap | null {
  return gapBy(garment, marks, ({ around }) => (isSeen(around, hangerAngle) ? 1 : 0));
}

/** The unpainted part of the texels around one, as far as they take paint. */
export function barePart(
  { type, uvTop, uvHeigth }: ModelInfo,
  marks: Uint8Array,
  { column, row }: { column: number; row: number },
): number {
  const end = type === 0 ? uvTop + uvHeigth : textureH;
  let [bare, all] = [0, 0];
  for (let j = Math.max(uvTop, row - NEAR); j < Math.min(row + NEAR, end); j += SAMPLE) {
    for (let i = Math.max(0, column - NEAR); i < Math.min(column + NEAR, textureW); i += SAMPLE) {
      all += 1;
      if (!marks[j * textureW + i]) bare += 1;
    }
  }
  return bare / all;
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
/** In texels. */
const NEAR = 20;
/** How far beside the middle a tool paints, as a part of the garment's width. */
export const REACH = 0.35;
/** Gaps within this distance are as good as near, in the world. */
const CLOSE = 0.1;

function gapBy(garment: ModelInfo, marks: Uint8Array, weight: (gap: Gap) => number): Gap | null {
  const bare = countBare(garment, marks);
  let best: Gap | null = null;
  let most = 0;
  for (let sector = 0; sector < SECTORS; sector += 1) {
    for (let band = 0; band < BANDS; band += 1) {
      const gap = { around: ((sector + 0.5) * 360) / SECTORS, depth: (band + 0.5) / BANDS };
      const size = sizeAt(bare, sector, band) * weight(gap);
      if (size <= most) continue;
      most = size;
      best = gap;
    }
  }
  return best;
}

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
