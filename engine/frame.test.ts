/*
 * Runs single steps by hand to check that the clock's scale reaches timers and tweens alike.
 */
import { afterEach, expect, test } from 'vitest';
import { clock, step, tweens } from './frame';

afterEach(() => {
  clock.scale = 1;
});

test('at half speed timers and tweens take twice as long', () => {
  const ball = { x: 0 };
  let rings = 0;
  clock.scale = 0.5;
  clock.once(100, ball, () => (rings += 1));
  tweens.to(ball, { x: 10 }, 100);
  // 100 ms at scale 0.5 make a step of 50, half of what the timer needs.
  step(100);
  expect({ x: ball.x, rings, delta: clock.delta }).toEqual({ x: 5, rings: 0, delta: 50 });
  step(100);
  expect({ x: ball.x, rings }).toEqual({ x: 10, rings: 1 });
});
