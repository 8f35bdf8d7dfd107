import { beforeAll, expect, test, vi } from 'vitest';
import { castRay, fingers, Ray, Vector3 } from '#engine';
import { withDice } from '#tools';
import { ModelData } from '../core/modelData';
import type { MainScene } from '../scene/MainScene';
import { openMain, run } from './headless';
import { paint, prepare } from './play';
import { SKILLS } from './player';
import { PLACES, rub, WAYS } from './rubbing';

let main: MainScene;
/** Half as wide as the tip of a thumb, and a little more, in stage units. */
const THUMB = 60;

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

test.each([
  [2, 'spray'],
  [10, 'roller'],
  [12, 'spray'],
] as const)('garment %i is finished within 15 seconds by a %s, however and wherever one rubs', (garment, tool) => {
  const seconds = Object.values(WAYS).flatMap((way) => {
    return PLACES.map((place) => {
      prepare(main, garment, tool);
      return rub(main, way, place);
    });
  });
  expect(Math.max(...seconds)).toBeLessThan(15);
});

test.each([
  ['on the bodice', 330, 470],
  ['on the skirt', 400, 760],
  ['at the hem', 290, 840],
])('the paint lands under a finger that is put down %s', (_, x, y) => {
  prepare(main, 3, 'spray');
  fingers.press(1, x, y);
  run(20);
  const { paintPoint } = main.painting;
  const [hit] = castRay(main.room.mScene, new Ray(new Vector3().copy(paintPoint.worldPosition), new Vector3(0, 0, -1)));
  const paint = main.room.mCamera.toStage(hit.point);
  fingers.lift(1, x, y);
  expect(Math.hypot(paint.x - x, paint.y - y)).toBeLessThan(THUMB);
});
