import { Box, Label, pop, tweens } from '#engine';

/** Lets the wheel tell what is paid. Without its multiplier, the wheel itself goes dim. */
export function showPayout(wheel: Box, amount: number, isMultiplied: boolean): void {
  const label = wheel.getChild('itemNum', Label);
  label.text = `+${amount}`;
  pop(label, POP_SCALE, SETTLE_MS);
  if (isMultiplied) return;
  for (const part of MULTIPLIER) tweens.to(wheel.getChild(part, Box), { alpha: DIM_ALPHA }, FADE_MS);
}

const MULTIPLIER = ['wheel', 'pointer', 'btn_duobeilingqu', 'checkBox'];
const POP_SCALE = 1.5;
const DIM_ALPHA = 0.3;
const SETTLE_MS = 350;
const FADE_MS = 150;
