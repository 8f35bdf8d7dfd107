/*
 * Samples the percentage text on each frame while the screens open, then checks that two figures
 * were among those drawn.
 */
import { expect, test } from 'vitest';
import { clock, stage } from '#engine';
import { LoadScene } from './loadScene';
import { openScreens } from './testScreens';

test('the loading bar is seen half full and full before the home screen opens', async () => {
  const seen = new Set<string>();
  clock.everyFrames(1, seen, () => {
    const screen = stage.children.find((child) => child.getScript(LoadScene))?.getScript(LoadScene);
    if (screen) seen.add(String(screen.owner.percentTxt.text)); // as the last frame has drawn it
  });
  await openScreens();
  // Files done with the scene still at zero give (1 + 0) / 2, hence 50%.
  expect([...seen]).toEqual(expect.arrayContaining(['50%', '100%']));
}, 30_000);
