import { expect, test } from 'vitest';
import { step } from '../../frame';
import { createLayout } from '../layout/layout';
import { stage } from '../stage';
import { fingers } from './touch';

test('a button shrinks under the finger and ends at its own size, however fast it is tapped', () => {
  stage.fit(720, 360, 640, 2);
  const button = stage.add(createLayout({ width: 100, height: 100, anchor: 0.5, scale: 2, script: 'PressEffect' }));
  for (let tap = 0; tap < 3; tap += 1) {
    fingers.press(1, 5, 5);
    step(70);
    expect({ scaleX: button.scaleX, fingers: fingers.count }).toEqual({ scaleX: 1.84, fingers: 1 });
    fingers.lift(1, 5, 5);
    step(20);
  }
  step(200);
  expect({ scaleX: button.scaleX, scaleY: button.scaleY, fingers: fingers.count }).toEqual({
    scaleX: 2,
    scaleY: 2,
    fingers: 0,
  });
});
