import { clock, type PaintTexture } from '#engine';
import { textureH, textureW } from '../../core/modelData';

/** Once enough is painted, the rest of the garment takes its colour by itself, from top to bottom. */
export class Finish {
  private target: Uint8Array | null = null;
  /** How many rows of the texture are done. */
  private rows = 0;

  constructor(private readonly texture: PaintTexture) {}

  begin(target: Uint8Array): void {
    this.target = target;
    this.rows = 0;
  }

  /** From 0 to 1. */
  get part(): number {
    return this.rows / textureH;
  }

  stop(): void {
    this.target = null;
  }

  update(): void {
    const { target, texture, rows } = this;
    if (!target) return;
    this.rows = Math.min(textureH, rows + Math.ceil((clock.delta / DURATION) * textureH));
    const stride = textureW * 4;
    texture.pixels.set(target.subarray(rows * stride, this.rows * stride), rows * stride);
    texture.invalidate(0, rows, textureW, this.rows - rows);
    if (this.rows === textureH) this.stop();
  }
}

/** In ms. */
const DURATION = 450;
