import type { Texture } from 'pixi.js';
import type { QuadView } from '../render/quadView';
import { Picture } from './picture';

/**
 * A number in a bitmap font. `picture` is a strip of equally wide characters and `characters` says which they are:
 * `new Digits().set({ picture: 'res/digits.png', value: 12 })`.
 */
export class Digits extends Picture {
  private shownValue = '';
  private characterSet = '0123456789+-x';
  private currentSpacing = 0;
  private alignment: 'left' | 'center' | 'right' = 'center';

  get value(): string {
    return this.shownValue;
  }
  set value(value: string | number) {
    const text = String(value);
    if (text === this.shownValue) return;
    this.shownValue = text;
    this.layOut();
  }

  /** The characters of the strip, from the left. */
  get characters(): string {
    return this.characterSet;
  }
  set characters(characters: string) {
    this.characterSet = characters;
    this.layOut();
  }

  /** The gap between two digits; below 0, they overlap. */
  get spacing(): number {
    return this.currentSpacing;
  }
  set spacing(spacing: number) {
    this.currentSpacing = spacing;
    this.layOut();
  }

  /** The alignment in a node that is wider than the number. */
  get align(): 'left' | 'center' | 'right' {
    return this.alignment;
  }
  set align(side: 'left' | 'center' | 'right') {
    this.alignment = side;
    this.layOut();
  }

  override paint(drawing: QuadView): void {
    if (!this.texture) return;
    drawing.texture = this.texture;
    const { width, height } = this.texture;
    const cell = width / this.characterSet.length;
    const free = this.width - this.widthOf(this.texture);
    let x = { left: 0, center: free / 2, right: free }[this.alignment];
    const y = (this.height - height) / 2;
    for (const character of this.shownValue) {
      const at = this.characterSet.indexOf(character) / this.characterSet.length;
      if (at >= 0)
        this.paintQuad(this.texture, x, y, x + cell, y + height, at, 0, at + 1 / this.characterSet.length, 1);
      x += cell + this.currentSpacing;
    }
  }

  protected override fitToTexture(texture: Texture): void {
    this.setContentSize(this.widthOf(texture), texture.height);
  }

  private widthOf(texture: Texture): number {
    const count = this.shownValue.length;
    return (count * texture.width) / this.characterSet.length + Math.max(0, count - 1) * this.currentSpacing;
  }

  private layOut(): void {
    if (this.texture) this.fitToTexture(this.texture);
    this.drawing.redraw();
  }
}
