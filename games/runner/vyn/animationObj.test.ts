/*
 * Checks that the scaling which starts on waking outlasts a press and another tween.
 */
import { expect, test } from 'vitest';
import { fingers, stage, tweens } from '#engine';
import { runFrames } from '#testing';
import { AnimationObj } from './animationObj';

test('a button breathes on under the finger, beside its other tweens, until it is taken away', () => {
  const button = stage.add(new AnimationObj().set({ width: 100, height: 100 }));
  const breathes = () => {
    const before = button.scaleX;
    runFrames(3);
    return button.scaleX !== before;
  };
  tweens.to(button, { x: 20 }, 200);
  fingers.press(1, 50, 50);
  expect(breathes()).toBe(true);
  runFrames(30);
  expect({ breathes: breathes(), x: button.x }).toEqual({ breathes: true, x: 20 });
  // No frame runs between the two switches, so even a moment of being inactive has to end the
  // breathing.
  button.active = false;
  button.active = true;
  expect(breathes()).toBe(false);
});
