import { Rectangle, Texture } from 'pixi.js';
import { LateFile } from './lateFile';
import '../../files/pictures';
import { files } from '../../files/files';
import type { QuadView } from '../render/quadView';
import { Drawable } from './drawable';

/**
 * A picture, as large as its file unless a size is set. Swap it at any time; until its file is loaded, it draws nothing but
 * keeps its size and its touches.
 */
export class Picture extends Drawable {
  private source: string | Texture | null = null;
  protected texture: Texture | null = null;
  private wholeTexture: Texture | null = null;
  private lateFile?: LateFile<Texture>;
  private stateCount = 1;
  private shownState = 0;
  private borders?: Borders;
  private isTiled = false;

  /** The path of the picture, or a texture. */
  get picture(): string | Texture | null {
    return this.source;
  }
  set picture(picture: string | Texture | null) {
    if (picture === this.source) return;
    this.source = picture;
    this.lateFile?.cancel();
    if (typeof picture === 'string') this.open(picture);
    else this.show(picture);
  }

  /** The texture of `picture`; null while its file is loading. */
  get loadedTexture(): Texture | null {
    return this.wholeTexture;
  }

  /** The number of equally high states in the picture, one below the other: 2 for a tab that is plain or selected. */
  get states(): number {
    return this.stateCount;
  }
  set states(count: number) {
    this.stateCount = count;
    this.show(this.wholeTexture);
  }

  /** The state that is shown, of `states`; 0 is the top one. */
  get state(): number {
    return this.shownState;
  }
  set state(index: number) {
    if (index === this.shownState) return;
    this.shownState = index;
    this.show(this.wholeTexture);
  }

  /**
   * The nine-slice borders, which keep their size when the picture is stretched: top, right, bottom, left. A picture that
   * was drawn as stretchable brings its own in its atlas.
   */
  get grid(): Borders | undefined {
    return this.borders;
  }
  set grid(borders: Borders | undefined) {
    this.borders = borders;
    this.drawing.redraw();
  }

  /** Repeats the picture over the size of the node in place of stretching it. */
  get repeat(): boolean {
    return this.isTiled;
  }
  set repeat(repeat: boolean) {
    this.isTiled = repeat;
    this.drawing.redraw();
  }

  paint(drawing: QuadView): void {
    if (!this.texture) return;
    drawing.texture = this.texture;
    const own = this.texture.defaultBorders;
    if (this.borders) this.paintNineSlice(this.texture, this.borders);
    else if (this.isTiled) this.paintTiles(this.texture);
    else if (own) this.paintNineSlice(this.texture, [own.top, own.right, own.bottom, own.left]);
    else this.paintQuad(this.texture, 0, 0, this.width, this.height, 0, 0, 1, 1);
  }

  protected override wake(): void {
    super.wake();
    this.lateFile?.retry();
  }

  private open(path: string): void {
    const loaded = files.get<Texture>(path);
    this.show(loaded);
    if (!path || files.has(path)) return;
    this.lateFile = new LateFile(
      this,
      () => files.load<Texture>(path),
      (texture) => this.show(texture),
    );
  }

  private show(whole: Texture | null): void {
    this.wholeTexture = whole;
    this.texture = whole && this.stateCount > 1 ? rowOf(whole, this.shownState, this.stateCount) : whole;
    if (this.texture) this.fitToTexture(this.texture);
    this.drawing.redraw();
  }

  protected fitToTexture(texture: Texture): void {
    this.setContentSize(texture.width, texture.height);
  }

  /** Draws the nine slices. Borders that don't fit into the node are scaled down. */
  private paintNineSlice(texture: Texture, [top, right, bottom, left]: Borders): void {
    const { width, height } = this;
    const fitX = Math.min(1, width / (left + right));
    const fitY = Math.min(1, height / (top + bottom));
    const xs = [0, left * fitX, width - right * fitX, width];
    const ys = [0, top * fitY, height - bottom * fitY, height];
    const us = [0, left / texture.width, 1 - right / texture.width, 1];
    const vs = [0, top / texture.height, 1 - bottom / texture.height, 1];
    for (let row = 0; row < 3; row += 1) {
      for (let column = 0; column < 3; column += 1) {
        if (xs[column + 1] <= xs[column] || ys[row + 1] <= ys[row]) continue;
        this.paintQuad(
          texture,
          xs[column],
          ys[row],
          xs[column + 1],
          ys[row + 1],
          us[column],
          vs[row],
          us[column + 1],
          vs[row + 1],
        );
      }
    }
  }

  /** Repeats the picture from the top left; the last tiles are cut off. */
  private paintTiles(texture: Texture): void {
    const { width, height } = this;
    for (let y = 0; y < height; y += texture.height) {
      for (let x = 0; x < width; x += texture.width) {
        const right = Math.min(x + texture.width, width);
        const bottom = Math.min(y + texture.height, height);
        this.paintQuad(texture, x, y, right, bottom, 0, 0, (right - x) / texture.width, (bottom - y) / texture.height);
      }
    }
  }

  /** Draws a part of the picture: `u` and `v` go from 0 to 1 over it, wherever it lies in its atlas. */
  protected paintQuad(
    { uvs }: Texture,
    x: number,
    y: number,
    right: number,
    bottom: number,
    u: number,
    v: number,
    u2: number,
    v2: number,
  ): void {
    const across = uvs.x2 - uvs.x0;
    const down = uvs.y2 - uvs.y0;
    const { x0, y0 } = uvs;
    this.drawing.rect(x, y, right, bottom, x0 + u * across, y0 + v * down, x0 + u2 * across, y0 + v2 * down);
  }
}

/** One of `count` equally high rows of a texture. Rows are cached, since a texture's source keeps them alive. */
function rowOf(whole: Texture, index: number, count: number): Texture {
  const { source, frame, orig } = whole;
  const height = frame.height / count;
  const cutRow = (_: unknown, row: number) =>
    new Texture({
      source,
      frame: new Rectangle(frame.x, frame.y + row * height, frame.width, height),
      orig: new Rectangle(0, 0, orig.width, orig.height / count),
    });
  const cached = rowCache.get(whole);
  const rows = cached?.length === count ? cached : Array.from({ length: count }, cutRow);
  rowCache.set(whole, rows);
  return rows[index] ?? rows[0];
}

const rowCache = new WeakMap<Texture, Texture[]>();

type Borders = [top: number, right: number, bottom: number, left: number];
