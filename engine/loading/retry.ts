import { tweens } from '../frame';
import { Box } from '../screen/box';
import { Label } from '../screen/nodes/label';
import { Shape } from '../screen/nodes/shape';
import { stage } from '../screen/stage';
import { swallowTouches } from '../screen/touch/swallowTouches';
import { eases } from '../time/eases';

/**
 * Loads something without which the game can't go on. While `load` gives null, or a list with a null in it, the player is
 * offered to try again; the promise resolves when all is loaded.
 *
 *     const shop = await needed(() => loadLayout(layouts.Shop));
 *     await needed(() => files.loadAll(paths, showProgress));
 */
export async function needed<Kind>(load: () => Promise<Kind | null>): Promise<Kind> {
  for (;;) {
    const loaded = await load();
    if (loaded !== null && !(Array.isArray(loaded) && loaded.includes(null))) return loaded;
    await askToRetry();
  }
}

/** Resolves when whatever has failed is worth another try: the player has tapped the retry overlay, or the network is back. */
export function nextRetry(): Promise<void> {
  next ??= new Promise((resolve) => {
    resolveNext = resolve;
    globalThis.addEventListener?.('online', retry);
  });
  return next;
}

let next: Promise<void> | undefined;
let resolveNext = () => {};
let overlay: Box | undefined;

/** Shows the retry overlay, a single one however many loads wait. A tap anywhere on it closes it. */
function askToRetry(): Promise<void> {
  if (!overlay) {
    overlay = stage.add(createOverlay());
    overlay.on('click', null, retry);
  }
  return nextRetry();
}

function retry(): void {
  globalThis.removeEventListener?.('online', retry);
  overlay?.destroy();
  overlay = undefined;
  next = undefined;
  resolveNext();
}

/** The retry overlay. It is drawn without any file, since files are what has failed. */
function createOverlay(): Box {
  const overlay = new Box().set({ name: 'Retry', zOrder: Number.MAX_SAFE_INTEGER, fillParent: true });
  swallowTouches(overlay);
  overlay.add(new Shape().set({ color: 0x1d1733, alpha: 0.72, fillParent: true }));
  const card = overlay.add(createCard());
  const scale = stage.width / DESIGN_WIDTH_UNITS;
  card.scale(scale * 0.9); // readable also while the host has paused the clock
  tweens.to(card, { scaleX: scale, scaleY: scale }, 220, { ease: eases.backOut });
  return overlay;
}

/** The stage width for which the card is drawn. */
const DESIGN_WIDTH_UNITS = 720;
const CARD = { width: 540, height: 540 };
const BUTTON = { width: 340, height: 104 };
const WHITE = 0xffffff;
const INK = 0x3a2f5b;
const PALE_INK = 0x7a7196;
const LILAC = 0xece6ff;
const PURPLE = 0x7a5cff;

function createCard(): Box {
  const card = new Shape().set({ ...CARD, anchor: 0.5, centerX: 0, centerY: -20 });
  card.rect(0, 12, CARD.width, CARD.height, 0xb9a8f0, 56).rect(0, 0, CARD.width, CARD.height, WHITE, 56);
  card.add(createSignalIcon()).set({ x: CARD.width / 2, y: 130 });
  card.add(new Label().set({ text: '网络不给力', size: 46, bold: true, color: INK, centerX: 0, y: 236 }));
  card.add(new Label().set({ text: '加载失败，请检查网络后重试', size: 30, color: PALE_INK, centerX: 0, y: 306 }));
  card.add(createButton()).set({ centerX: 0, y: 384 });
  return card;
}

/** Radio waves with a warning badge, around the origin. */
function createSignalIcon(): Box {
  const icon = new Shape().circle(0, 0, 88, LILAC);
  const waves = [
    [86, PURPLE],
    [70, LILAC],
    [56, PURPLE],
    [40, LILAC],
    [26, PURPLE],
  ];
  for (const [radius, color] of waves) icon.sector(0, 40, radius, 228, 312, color);
  icon.circle(62, 56, 32, WHITE).circle(62, 56, 26, 0xff4f6b);
  return icon.rect(58, 40, 8, 21, WHITE, 4).circle(62, 69, 4.5, WHITE);
}

function createButton(): Box {
  const { width, height } = BUTTON;
  const button = new Shape().set({ name: 'btnRetry', ...BUTTON });
  button.rect(0, 10, width, height, 0xe07b12, height / 2).rect(0, 0, width, height, 0xffb52e, height / 2);
  button.rect(36, 10, width - 72, 20, 0xffd678, 10);
  const style = { size: 44, bold: true, color: WHITE, outline: 6, outlineColor: 0xc26400 };
  button.add(new Label().set({ text: '点击重试', ...style, centerX: 0, centerY: 2 }));
  return button;
}
