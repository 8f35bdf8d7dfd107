import { beforeAll, expect, test, vi } from 'vitest';
import { withDice } from '#tools';
import { ModelData } from '../data/modelData';
import type { MainScene } from '../scene/MainScene';
import { paint, prepare } from './bot';
import { openMain } from './headless';
import { SKILLS } from './painter';

let main: MainScene;

beforeAll(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  main = await openMain();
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
  position.y += top - heigth / 2 - main.painting.paintPoint.worldPosition.y;
  expect(paint(main, { ...SKILLS.brisk, speed: 0.01 }).enough).toBe(Number.POSITIVE_INFINITY);

  prepare(main, garment, tool);
  const { enough, almostAll } = withDice(1, () => paint(main, SKILLS.brisk));
  expect(enough).toBeLessThan(8);
  expect(almostAll).toBeLessThan(20);
});
