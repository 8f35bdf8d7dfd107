import type { Texture } from 'pixi.js';
import type { QuadView } from '../render/quadView';
import { Picture } from './picture';

/**
 * A number in drawn digits. `picture` is a strip of equally wide characters and `characters` says which they are:
 * `new Digits().set({ picture: 'res/digits.png', value: 12 })`.
 */
export class Digits extends Picture {
  private shownValue = '';
  private strip = '0123456789+-x';
  private gap = 0;
  private side: 'left' | 'center' | 'right' = 'center';

  get value(): string {
    return this.shownValue;
  }
  set value(value: string | number) {
    const text = String(value);
    if (text === this.shownValue) return;
    this.shownValue = text;
    this.layOut();
  }

  /** What the strip shows, from the left. */
  get characters(): string {
    return this.strip;
  }
  set characters(characters: string) {
    this.strip = characters;
    this.layOut();
  }

  /** Between two digits; below 0, they overlap. */
  get spacing(): number {
    return this.gap;
  }
  set spacing(spacing: number) {
    this.gap = spacing;
    this.layOut();
  }

  /** Where the number stands in a node that is wider. */
  get align(): 'left' | 'center' | 'right' {
    return this.side;
  }
  set align(side: 'left' | 'center' | 'right') {
    this.side = side;
    this.layOut();
  }

  override paint(drawing: QuadView): void {
    if (!this.texture) return;
    drawing.texture = this.texture;
    const { width, height } = this.texture;
    const cell = width / this.strip.length;
    const free = this.width - this.widthOf(this.texture);
    let x = { left: 0, center: free / 2, right: free }[this.side];
    const y = (this.height - height) / 2;
    for (const character of this.shownValue) {
      const at = this.strip.indexOf(character) / this.strip.length;
      if (at >= 0) this.paintPart(this.texture, x, y, x + cell, y + height, at, 0, at + 1 / this.strip.length, 1);
      x += cell + this.gap;
    }
  }

  protected override takeSizeOf(texture: Texture): void {
    this.takeSize(this.widthOf(texture), texture.height);
  }

  private widthOf(texture: Texture): number {
    const count = this.shownValue.length;
    return (count * texture.width) / this.strip.length + Math.max(0, count - 1) * this.gap;
  }

  private layOut(): void {
    if (this.texture) this.takeSizeOf(this.texture);
    this.drawing.redraw();
  }
}
