import { BufferImageSource, Rectangle, Texture } from 'pixi.js';
import { canvas } from '../../start';

/**
 * A texture that was rendered once, for a `Picture`. Its pixels are kept in memory, so it survives a lost graphics context.
 * Call `destroy` when it isn't needed any more.
 */
export class Photo extends Texture<BufferImageSource> {
  /**
   * The size is in stage units, and `resolution` is pixels for each. `render` returns premultiplied RGBA rows from the
   * top; it runs at once or, while the context is lost, when that is back. Without a canvas the photo stays empty.
   */
  constructor(width: number, height: number, resolution: number, render: (width: number, height: number) => Bytes) {
    const [columns, rows] = [width, height].map((units) => Math.max(1, Math.round(units * resolution)));
    const pixels = new Uint8Array(columns * rows * 4);
    const source = new BufferImageSource({ resource: pixels, width: columns, height: rows, ...FORMAT });
    super({ source, orig: new Rectangle(0, 0, width, height) });
    canvas?.whenReady(() => {
      if (this.destroyed) return;
      pixels.set(render(columns, rows));
      this.source.update();
    });
  }

  /** The photo as the data URL of a PNG file. */
  toPng(quality?: number): string {
    const { pixelWidth: width, pixelHeight: height } = this.source;
    const pixels = this.source.resource as Uint8Array;
    const image = new ImageData(width, height);
    for (let i = 0; i < pixels.length; i += 4) {
      const alpha = pixels[i + 3];
      for (let channel = i; channel < i + 3; channel += 1) image.data[channel] = (pixels[channel] * 255) / alpha;
      image.data[i + 3] = alpha;
    }
    const element = Object.assign(document.createElement('canvas'), { width, height });
    element.getContext('2d', { willReadFrequently: true })?.putImageData(image, 0, 0);
    return element.toDataURL('image/png', quality);
  }

  override destroy(): void {
    super.destroy(true);
  }
}

type Bytes = ArrayLike<number>;

const FORMAT = { format: 'rgba8unorm', alphaMode: 'premultiplied-alpha' } as const;
