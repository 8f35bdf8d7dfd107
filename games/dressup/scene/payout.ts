import { Box, Label, pop, tweens } from '#engine';

/** Lets the wheel tell what is paid. Without its multiplier, the wheel itself goes dim. */
export function showPayout(wheel: Box, amount: number, isMultiplied: boolean): void {
  const label = wheel.getChild('itemNum', Label);
  label.text = `+${amount}`;
  pop(label, LARGE, SETTLE);
  if (isMultiplied) return;
  for (const part of MULTIPLIER) tweens.to(wheel.getChild(part, Box), { alpha: DIM }, FADE);
}

const MULTIPLIER = ['wheel', 'pointer', 'btn_duobeilingqu', 'checkBox'];
const LARGE = 1.5;
const DIM = 0.3;
/** In ms. */
const SETTLE = 350;
const FADE = 150;
