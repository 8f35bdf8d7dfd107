import type { QuadView } from '../render/quadView';
import { stage } from '../stage';
import { Label } from './label';

/**
 * A single-line text input. While it is edited, an HTML input lies over it, so that the phone's keyboard, selection and
 * suggestions work as everywhere.
 */
export class Input extends Label<InputEvents> {
  maxLength = 1000;
  promptColor = 0x999999;

  private placeholder = '';
  private element?: HTMLInputElement;

  constructor() {
    super();
    this.valign = 'middle';
    this.on('click', this, this.edit);
  }

  /** The placeholder, shown while the text is empty. */
  get prompt(): string {
    return this.placeholder;
  }
  set prompt(prompt: string) {
    this.placeholder = prompt;
    this.layOut();
  }

  edit(): void {
    if (this.element) return;
    const field = document.body.appendChild(document.createElement('input'));
    this.element = field;
    Object.assign(field, { value: this.text, placeholder: this.prompt, maxLength: this.maxLength });
    Object.assign(field.style, this.elementStyle());
    field.addEventListener('input', () => this.onInput(field.value));
    field.addEventListener('keydown', ({ key }) => key === 'Enter' && field.blur());
    field.addEventListener('blur', () => this.close());
    field.focus();
    this.drawing.redraw();
    this.emit('focus');
  }

  override paint(drawing: QuadView): void {
    if (!this.element) super.paint(drawing);
  }

  protected override get shownText(): string {
    return this.text || this.placeholder;
  }

  protected override get textColor(): number {
    return this.text ? this.color : this.promptColor;
  }

  protected override dispose(): void {
    this.close();
    super.dispose();
  }

  private onInput(text: string): void {
    this.text = text;
    this.emit('input', text);
  }

  private close(): void {
    const { element: field } = this;
    if (!field) return;
    this.element = undefined; // removing the focused element fires "blur" again
    field.remove();
    this.drawing.redraw();
    this.emit('blur');
  }

  private elementStyle(): Partial<CSSStyleDeclaration> {
    const unit = innerWidth / stage.width;
    const start = this.toStage();
    const end = this.toStage({ x: this.width, y: this.height });
    const scale = ((end.x - start.x) / this.width) * unit;
    return {
      position: 'fixed',
      left: `${start.x * unit}px`,
      top: `${start.y * unit}px`,
      width: `${this.width * scale}px`,
      height: `${this.height * scale}px`,
      boxSizing: 'border-box',
      padding: this.padding.map((side) => `${side * scale}px`).join(' '),
      border: '0',
      outline: '0',
      background: 'transparent',
      font: `${this.bold ? 'bold ' : ''}${this.size * scale}px ${this.font}`,
      color: `#${this.color.toString(16).padStart(6, '0')}`,
      textAlign: this.align,
    };
  }
}

export interface InputEvents {
  /** The player begins to edit the text. */
  focus: [];
  /** The player has changed the text. */
  input: [text: string];
  /** The player has finished writing. */
  blur: [];
}
