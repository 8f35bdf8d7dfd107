/*
 * Plays garments in a headless main scene and checks how long painting takes. Two cases drive the
 * bot's `paint`, first almost without movement and then with a brisk skill; the other sends finger
 * input frame by frame. The tests share one scene, so each starts with `prepare`.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { fingers, stage } from '#engine';
import { withDice } from '#tools';
import { ModelData } from '../data/modelData';
import type { MainScene } from '../scene/MainScene';
import { paint, prepare } from './bot';
import { openMain, run } from './headless';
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
  // Shifts the tool by the distance from its paint point to the garment's middle height, so the
  // paint point ends up there rather than the tool's origin.
  position.y += top - heigth / 2 - main.painting.paintPoint.worldPosition.y;
  expect(paint(main, { ...SKILLS.brisk, speed: 0.01 }).enough).toBe(Number.POSITIVE_INFINITY);

  prepare(main, garment, tool);
  const { enough, almostAll } = withDice(1, () => paint(main, SKILLS.brisk));
  expect(enough).toBeLessThan(8);
  expect(almostAll).toBeLessThan(20);
});

test.each([
  [3, 'spray'],
  [10, 'roller'],
] as const)('garment %i is finished by a finger that only rubs a %s to and fro', (garment, tool) => {
  prepare(main, garment, tool);
  const place = (frame: number) => {
    // At 60 frames a second, a sideways rub takes about 31 frames, half a second, while the slow
    // drift up and down takes about 377.
    const [x, y] = [Math.sin(frame / 5) * 150, Math.cos(frame / 60) * 300];
    return [stage.width / 2 + x, stage.height / 2 - y] as const;
  };
  fingers.press(1, ...place(0));
  let frame = 0;
  // The cap of 1800 frames is 30 seconds, so a garment that is never finished fails the limit of
  // 15 below instead of looping forever.
  for (; frame < 1800 && !main.owner.btn_next.visible; frame += 1) {
    fingers.move(1, ...place(frame));
    run(1);
  }
  fingers.lift(1, ...place(frame));
  expect(frame / 60).toBeLessThan(15);
});
