import { castRay, type Hit, type Node3D, type Point3D, Ray, type Scene3D, Vector3 } from '#engine';
import { ModelData, type ModelInfo, texelOfHit, textureH, textureW } from '../../core/modelData';
import { type Area, Marks } from './texels';

/** A place without paint, at the point in its middle at which a tool reaches it. */
export interface BarePatch extends Point3D {
  height: number;
}

/** The garment on the hanger: finds the cloth before a tool, and measures the painted part of it. */
export class Garment {
  readonly info: Readonly<ModelInfo>;
  readonly marks = new Marks();

  constructor(
    modelId: number,
    private readonly hanger: Node3D,
  ) {
    this.info = ModelData[modelId - 1];
  }

  /** The hit on the cloth straight ahead of a tool; undefined if the tool is beside the garment. */
  hitFrom({ x, y, z }: Point3D): Hit | undefined {
    ray.origin.set(x, y, z + RAY_START_METRES);
    return castRay(this.hanger.scene as Scene3D, ray, { maxDistance: z + RAY_START_METRES })[0];
  }

  /** The texels around a hit that take paint; null if there are none. */
  areaAround(hit: Hit, radius: number): (Area & { column: number; row: number }) | null {
    const texel = texelOfHit(this.info, hit, this.hanger.angles.y);
    if (!texel) return null;
    const { column, row } = texel;
    const left = Math.max(column - radius, 0);
    const top = Math.max(row - radius, this.info.uvTop);
    const right = Math.min(column + radius, textureW);
    const bottom = Math.min(row + radius, this.info.uvTop + this.rows);
    return right > left && bottom > top ? { column, row, left, top, right, bottom } : null;
  }

  get paintedFraction(): number {
    return this.marks.count / (textureW * this.rows);
  }

  /** The largest bare patch that a tool reaches, now or when the garment has turned; null if all is painted. */
  findBarePatch(): BarePatch | null {
    const { top, heigth, width } = this.info;
    if (!this.marks.count) return this.ontoCloth({ x: 0, y: top - heigth / 2, z: width, height: heigth });
    const bare = this.countBare();
    let patch: BarePatch | null = null;
    let largest = 0;
    for (let sector = 0; sector < SECTORS; sector += 1) {
      const direction = this.directionOf(sector);
      const isSeen = Math.abs(direction) < SEEN_DEGREES;
      const x = Math.sin((Math.max(-90, Math.min(direction, 90)) * Math.PI) / 180) * width * HALF_WIDTH_FRACTION;
      for (let band = 0; band < BANDS; band += 1) {
        const y = top - (heigth * (band + 0.5)) / BANDS;
        let size = sizeAt(bare, sector, band) * (isSeen ? SEEN_FACTOR : 1);
        if (size > largest && !this.hitFrom({ x, y, z: width })) size *= NARROW_FACTOR;
        if (size <= largest) continue;
        largest = size;
        const [first, end] = bareBandsAround(bare, sector, band);
        patch = {
          x,
          y: top - (heigth * (first + end)) / 2 / BANDS,
          z: width,
          height: (heigth * (end - first)) / BANDS,
        };
      }
    }
    return patch && this.ontoCloth(patch);
  }

  /** Moves a patch inwards until it is on the cloth, but not quite to the middle, where a tool would only rock the hanger. */
  private ontoCloth({ x, y, z, height }: BarePatch): BarePatch {
    const side = Math.sign(x) || 1;
    const columns = [1, 0.6, 0.3].map((fraction) => side * Math.max(Math.abs(x) * fraction, LEAST_SIDE_METRES));
    const hit = columns.map((column) => this.hitFrom({ x: column, y, z })).find(Boolean);
    const point = hit?.point ?? { x: side * LEAST_SIDE_METRES, y, z: 0 };
    return { x: point.x, y: point.y, z: point.z, height };
  }

  /** The number of texture rows that take paint. */
  private get rows(): number {
    const { type, uvTop, uvHeigth } = this.info;
    return type === 0 ? uvHeigth : textureH - uvTop;
  }

  /** The direction that a sector of the garment faces, from -180 to 180 degrees: 0 is towards the player, 90 to the right. */
  private directionOf(sector: number): number {
    const direction = ((sector + 0.5) * 360) / SECTORS - 90 + this.hanger.angles.y;
    return direction - 360 * Math.round(direction / 360);
  }

  /** The unpainted texels in each band of each sector. */
  private countBare(): number[][] {
    const { type, uvTop, uvHeigth } = this.info;
    const bare = Array.from({ length: SECTORS }, () => new Array<number>(BANDS).fill(0));
    const parts = type === 0 ? [uvTop] : [uvTop, 2 * uvTop + uvHeigth]; // the rows of the whole garment, or of its front and its back
    for (const [part, top] of parts.entries()) {
      for (let row = 0; row < uvHeigth; row += SAMPLE_TEXELS) {
        const band = Math.floor((row / uvHeigth) * BANDS);
        for (let column = 0; column < textureW; column += SAMPLE_TEXELS) {
          const sector = Math.floor(((part + column / textureW) / parts.length) * SECTORS);
          if (!this.marks.marks[(top + row) * textureW + column]) bare[sector][band] += 1;
        }
      }
    }
    return bare;
  }
}

/** The number of bare texels in a band of a sector and right beside it. */
function sizeAt(bare: number[][], sector: number, band: number): number {
  let size = 0;
  for (const beside of [sector + SECTORS - 1, sector, sector + 1]) {
    const bands = bare[beside % SECTORS];
    size += bands[band] + (bands[band - 1] ?? 0) + (bands[band + 1] ?? 0);
  }
  return size;
}

/** The first band of the bare ones that lie above and below a band in a sector, and the one after the last. */
function bareBandsAround(bare: number[][], sector: number, band: number): [number, number] {
  const least = sizeAt(bare, sector, band) / 2;
  let [first, end] = [band, band + 1];
  while (first > 0 && sizeAt(bare, sector, first - 1) > least) first -= 1;
  while (end < BANDS && sizeAt(bare, sector, end) > least) end += 1;
  return [first, end];
}

/** The number of sectors around the garment that are searched for bare patches. */
const SECTORS = 24;
/** The number of bands, from the garment's top to its hem, that are searched for bare patches. */
const BANDS = 8;
/** The distance between the texels that are checked for paint. */
const SAMPLE_TEXELS = 4;
/** The largest angle by which a sector faces away from the player and is still in sight. */
const SEEN_DEGREES = 70;
/** The factor by which a patch in sight counts more than one on the far side. */
const SEEN_FACTOR = 4;
/** The factor by which a patch counts less where the garment is narrow, and a tool mostly beside it. */
const NARROW_FACTOR = 0.3;
/** The distance from the hanger's axis to the garment's side, as a fraction of its width. */
const HALF_WIDTH_FRACTION = 0.35;
/** The distance from the middle at which a tool turns the hanger steadily. */
const LEAST_SIDE_METRES = 0.05;

/** The ray from a tool to the cloth: straight ahead. */
const ray = new Ray(new Vector3(), new Vector3(0, 0, -1));
/** The distance before the tool at which the ray to the cloth starts. */
const RAY_START_METRES = 0.2;
