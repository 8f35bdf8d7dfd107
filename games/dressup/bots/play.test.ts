/*
 * Plays the painting part of the real game in Node and checks how many seconds a garment takes.
 * One main scene serves all the tests, so each run calls `prepare` first to set up the garment and
 * the tool. Fixed seeds for the dice make the simulated fingers repeatable.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { withDice } from '#tools';
import { ModelData } from '../core/modelData';
import type { MainScene } from '../scene/MainScene';
import { loadGame } from './headless';
import { paint, prepare } from './play';
import { SKILLS } from './player';
import { MOTIONS, rub } from './rubbing';

let main: MainScene;

beforeAll(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  main = await loadGame();
});

test.each([
  [5, 'spray'],
  [10, 'roller'],
  [12, 'spray'],
] as const)('garment %i is finished by strokes, but not by a %s that is held still', (garment, tool) => {
  const { top, heigth } = ModelData[garment - 1];
  prepare(main, garment, tool);
  const { position } = tool === 'spray' ? main.room.spray : main.room.brush;
  position.x = 0.04;
  // Moves the tool by the distance between its paint point and the middle of the garment's height,
  // so the offset between tool and paint point needn't be known.
  position.y += top - heigth / 2 - main.painting.paintPoint.worldPosition.y;
  // Infinity means that the garment was never finished.
  expect(paint(main, { ...SKILLS.perfect, hand: 0.0001 }).enough).toBe(Number.POSITIVE_INFINITY);

  prepare(main, garment, tool);
  const { enough, almostAll } = withDice(1, () => paint(main, SKILLS.perfect));
  expect(enough).toBeLessThan(8);
  expect(almostAll).toBeLessThan(20);
});

test('garment 2, the widest, takes an average finger no longer than 12 seconds', () => {
  const seconds = [1, 2, 3, 4, 5].map((seed) =>
    withDice(seed, () => {
      prepare(main, 2, 'spray');
      return paint(main, SKILLS.average, ({ enough }) => enough < 60).enough;
    }),
  );
  // The slowest of the five seeds counts, not the average.
  expect(Math.max(...seconds)).toBeLessThan(12);
});

test.each([
  [1, 'roller', 'strokes'],
  [2, 'spray', 'circles'],
  [5, 'spray', 'circles'],
  [10, 'roller', 'strokes'],
] as const)(
  'garment %i is finished within 12 seconds by a %s that rubs in %s where it stands',
  (garment, tool, motion) => {
    prepare(main, garment, tool);
    expect(rub(main, MOTIONS[motion], false)).toBeLessThan(12);
  },
);

test.each([
  [2, 'spray'],
  [10, 'roller'],
  [12, 'spray'],
] as const)(
  'garment %i is finished by a %s within 30 seconds by any motion of a player who follows the hint',
  (garment, tool) => {
    const seconds = Object.values(MOTIONS).map((motion) => {
      // Every motion starts on a fresh garment; otherwise it would profit from the paint of the
      // one before.
      prepare(main, garment, tool);
      return rub(main, motion, true);
    });
    expect(Math.max(...seconds)).toBeLessThan(30);
  },
);
