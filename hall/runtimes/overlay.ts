import type { View } from './device';
import { BANNER_HEIGHT_PX } from './playingAd';

/** Draws a view of the host over the game's page. Tests find it as `[data-stand-in=<kind>]`. */
export function drawOverlay({ kind, text, style = {}, buttons = {} }: View): () => void {
  const view = document.createElement('div');
  view.dataset.standIn = kind;
  view.style.cssText = BASE + LOOKS[kind];
  view.append(text, ...Object.entries(buttons).map(([label, onclick]) => button(label, onclick)));
  if (kind !== 'video' && kind !== 'interstitial') place(view, style);
  document.documentElement.append(view);
  return () => view.remove();
}

function place(view: HTMLElement, { left, top, width, realWidth = width }: NonNullable<View['style']>): void {
  if (left !== undefined) Object.assign(view.style, { left: `${left}px`, right: 'auto' });
  if (top !== undefined) Object.assign(view.style, { top: `${top}px`, bottom: 'auto' });
  if (realWidth) view.style.width = `${realWidth}px`;
  if (!realWidth && left !== undefined && view.dataset.standIn === 'template') view.style.cssText += STRIP;
}

function button(label: string, onclick: () => void): HTMLElement {
  const element = Object.assign(document.createElement('button'), { textContent: label, onclick });
  element.style.cssText = BUTTON + (label === '✕' ? CLOSE : '');
  return element;
}

const BASE = `position: fixed; z-index: 9999; box-sizing: border-box; display: flex; flex-direction: column; gap: 12px;
  align-items: center; justify-content: center; margin: auto; overflow: hidden; overflow-wrap: anywhere;
  color: #fff; font: 700 15px sans-serif, "Noto Sans SC"; text-align: center; white-space: pre-line;`;
const WARM = 'background: linear-gradient(160deg, #ff8fb3, #ffb35c);';
const COOL = 'background: linear-gradient(160deg, #6a5cff, #4fc3f7);';
const CARD = 'inset: 0; width: 290px; height: 250px; border-radius: 16px; box-shadow: 0 6px 30px #0006;';
const BOTTOM = `inset: auto 0 0; height: ${BANNER_HEIGHT_PX}px;`;
const STRIP = 'max-width: 100%; width: 360px; height: 106px;';

const LOOKS: Record<View['kind'], string> = {
  video: `${WARM} inset: 0; font-size: 20px;`,
  interstitial: `${WARM} inset: 0; font-size: 20px;`,
  banner: `${BOTTOM} background: linear-gradient(90deg, #fff, #ffe9c2); color: #3a2f5b;`,
  template: WARM + CARD,
  native: '',
  box: COOL + BOTTOM,
  portal: COOL + CARD,
  icon: `${COOL} inset: 40% 0 auto auto; width: 76px; height: 76px; border-radius: 14px; font-size: 11px;
    justify-content: end; padding: 8px 2px;`,
  dialog: `${CARD} background: #fff; color: #3a2f5b; box-shadow: 0 0 0 100vh #0008;`,
  toast: `inset: auto 0 120px; width: fit-content; padding: 10px 18px; border-radius: 10px; background: #000b;
    pointer-events: none;`,
};

const BUTTON = 'border: 0; padding: 10px 28px; border-radius: 20px; background: #6a5cff; color: #fff; font: inherit;';
const CLOSE = 'position: absolute; top: 4px; right: 4px; width: 28px; height: 28px; padding: 0; background: #3a2f5b55;';
