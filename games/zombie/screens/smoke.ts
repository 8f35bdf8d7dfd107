import { Box, clock, eases, Shape, stage, tweens } from '#engine';
import { uiBase } from './uiBase';

/** Smoke rises behind the screens. While it covers the scene, `change` runs; then it clears. */
export function changeInSmoke(change: () => void): void {
  const smoke = uiBase.root.add(new Box().set({ zOrder: BEHIND_SCREENS, touchable: false }));
  const size = Math.max(stage.width / COLUMNS, stage.height / ROWS);
  const puffs = Array.from({ length: COLUMNS * ROWS }, (_, i) => addPuff(smoke, i, size));
  for (const [i, puff] of puffs.entries()) {
    puff.scale(0);
    tweens.to(puff, { scaleX: 1, scaleY: 1 }, GROWTH_MS, { delay: lagOf(i), ease: eases.quadOut });
  }
  clock.once(GROWTH_MS + ROW_LAG_MS * (ROWS - 1), smoke, () => {
    change();
    for (const [i, puff] of puffs.entries()) {
      tweens.to(puff, { scaleX: 0, scaleY: 0, y: puff.y - size / 2 }, DECAY_MS, {
        delay: lagOf(i),
        ease: eases.sineInOut,
      });
    }
    clock.once(DECAY_MS + ROW_LAG_MS * ROWS, smoke, () => smoke.destroy());
  });
}

/** Above the 3D scene and below all open screens. */
const BEHIND_SCREENS = -20;
const COLUMNS = 3;
const ROWS = 6;
const COLOURS = [0x7a55d0, 0x8f6ce4, 0x6a48bc];
const SHINE = 0xab90f4;
/** How long a puff grows and shrinks, and how much later each row above it begins. */
const GROWTH_MS = 220;
const DECAY_MS = 300;
const ROW_LAG_MS = 30;

/** The puffs overlap so far that nothing is seen between them. */
function addPuff(smoke: Box, index: number, size: number): Shape {
  const [column, row] = [index % COLUMNS, Math.floor(index / COLUMNS)];
  const x = ((column + 0.5 + (row % 2 ? 0.12 : -0.12)) * stage.width) / COLUMNS;
  const y = ((row + 0.5) * stage.height) / ROWS;
  const color = COLOURS[(column + 2 * row) % COLOURS.length];
  const radius = size * (0.8 + 0.05 * ((7 * index) % 5));
  const puff = smoke.add(new Shape().set({ x, y })).circle(0, 0, radius, color);
  return puff.circle(-0.1 * radius, -0.12 * radius, 0.82 * radius, SHINE).circle(0, 0, 0.84 * radius, color);
}

/** It rises from the ground. */
function lagOf(index: number): number {
  return ROW_LAG_MS * (ROWS - 1 - Math.floor(index / COLUMNS));
}
