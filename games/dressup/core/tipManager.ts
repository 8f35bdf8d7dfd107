import { type Box, Label, pool, stage, tweens } from '#engine';

/** Overrides the look of one toast. Colours are "#rrggbb". */
export interface TipStyle {
  color?: string;
  fontSize?: number;
  strokeColor?: string;
  font?: string;
}

/** Shows toasts: a line of text that rises and goes. */
export class TipManager {
  private static instance?: TipManager;

  static get Ins(): TipManager {
    TipManager.instance ??= new TipManager();
    return TipManager.instance;
  }

  /** Shows a toast in the middle of the parent, unless a position is given. */
  showMsgTip(text: string, parent?: Box | null, x?: number, y?: number, style: TipStyle = {}): void {
    const home = parent ?? stage;
    const label = pool.acquire(POOL_NAME, createLabel);
    const { color = '#ffffff', fontSize = 30, strokeColor = '#ff0000', font } = style;
    label.set({ text, x: x ?? home.width / 2, y: y ?? home.height / 2, size: fontSize });
    label.set({ color: colorOf(color), outlineColor: colorOf(strokeColor) });
    if (font) label.font = font;
    home.add(label);
    const done = () => pool.release(POOL_NAME, label);
    tweens.to(label, { y: label.y - RISE_UNITS }, RISE_MS, { replace: true, done });
  }
}

const POOL_NAME = 'tiptxt';
const RISE_UNITS = 100;
const RISE_MS = 1000;

function createLabel(): Label {
  return new Label().set({
    name: POOL_NAME,
    width: 300,
    height: 100,
    anchor: 0.5,
    bold: true,
    wrap: true,
    align: 'center',
    valign: 'middle',
    outline: 3,
    touchable: false,
  });
}

function colorOf(text: string): number {
  return Number.parseInt(text.slice(1), 16);
}
