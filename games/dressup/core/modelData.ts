/** The size of every garment texture. A texel is four bytes (R, G, B, A); rows run from the top. */
export const textureW = 512;
export const textureH = 512;

/** The position of a garment on the hanger, and the layout of its texture. Lengths are metres. */
export interface ModelInfo {
  id: number;
  /** The height of the upper edge of the band that takes paint. */
  top: number;
  width: number;
  /** The height of the band that takes paint. */
  heigth: number;
  /** The layout of the texture. 0: once around the garment. 1: the front in the upper rows, the back in the lower ones. */
  type: 0 | 1;
  /** The first texture row of the band, and the number of its rows (with type 1, of each half). */
  uvTop: number;
  uvHeigth: number;
}

/** The twelve garments, in the order of their numbers. */
export const ModelData: readonly Readonly<ModelInfo>[] = [
  { id: 1, top: 1.2, width: 0.27, heigth: 0.41, type: 0, uvTop: 70, uvHeigth: 340 },
  { id: 2, top: 1.23, width: 0.95, heigth: 0.43, type: 1, uvTop: 20, uvHeigth: 230 },
  { id: 3, top: 1.23, width: 0.42, heigth: 0.65, type: 0, uvTop: 78, uvHeigth: 320 },
  { id: 4, top: 1.2, width: 0.35, heigth: 0.68, type: 0, uvTop: 48, uvHeigth: 428 },
  { id: 5, top: 1.22, width: 0.48, heigth: 0.45, type: 0, uvTop: 138, uvHeigth: 267 },
  { id: 6, top: 1.19, width: 0.39, heigth: 0.38, type: 0, uvTop: 128, uvHeigth: 264 },
  { id: 7, top: 1.19, width: 0.48, heigth: 0.67, type: 0, uvTop: 106, uvHeigth: 310 },
  { id: 8, top: 1.19, width: 0.47, heigth: 0.67, type: 0, uvTop: 106, uvHeigth: 310 },
  { id: 9, top: 1.21, width: 0.47, heigth: 0.7, type: 0, uvTop: 72, uvHeigth: 375 },
  { id: 10, top: 1.1, width: 0.44, heigth: 0.63, type: 0, uvTop: 144, uvHeigth: 258 },
  { id: 11, top: 1.16, width: 0.39, heigth: 0.46, type: 0, uvTop: 8, uvHeigth: 480 },
  { id: 12, top: 1.2, width: 0.33, heigth: 0.55, type: 0, uvTop: 0, uvHeigth: 500 },
];

/** The point at which a ray meets the garment on the hanger, in the world. */
export interface GarmentHit {
  point: { y: number };
  normal: { x: number; z: number };
}

/** The texel under a hit while the hanger stands at an angle in degrees; null above and below the band. */
export function texelOfHit(
  { top, heigth, type, uvTop, uvHeigth }: ModelInfo,
  { point, normal }: GarmentHit,
  hangerAngle: number,
): { column: number; row: number } | null {
  const depth = top - point.y;
  if (depth < 0 || depth > heigth) return null;
  const direction = (Math.atan(normal.x / normal.z) * 180) / Math.PI;
  const around = (direction + 450 - hangerAngle) % 360;
  const row = (depth / heigth) * uvHeigth + uvTop;
  if (type === 0) return { column: Math.floor((around / 360) * textureW), row: Math.floor(row) };
  return {
    column: Math.floor(((around % 180) / 180) * textureW),
    row: Math.floor(around > 180 ? row + uvHeigth + uvTop : row),
  };
}
