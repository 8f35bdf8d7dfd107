/*
 * Puts each kind of mishap on one person of a headless level and checks, at 100, 600 and 4100 ms
 * of simulated time, whether its prop is in sight, where it ends up and how flat the person stays.
 */
import { beforeAll, expect, test } from 'vitest';
import type { Constructor, Node3D } from '#engine';
import { runMs } from '#testing';
import { enterLevel } from '../../bots/headless';
import { SceneWorld } from '../../core/sceneWorld';
import { openScreens } from '../../panels/testScreens';
import { Bounce, Crush, type Mishap, Roll, Wear } from './mishaps';
import type { Prop } from './props';

beforeAll(async () => {
  await openScreens();
  await SceneWorld.loadProps();
});

test.each<[Constructor<Mishap>, Prop, string]>([
  [Crush, 'safe', 'lies on him'],
  [Wear, 'bucket', 'lies on him'],
  [Bounce, 'bell', 'lies beside him'],
  [Roll, 'snowball', 'is gone'],
])('%o: what comes down %s', async (kind, what, end) => {
  const level = await enterLevel(1);
  const [person] = level.npcArray;
  const figure = person.search('npc') as Node3D;
  person.addScript(kind, { what, figure });
  const thing = () => level.owner.search(what);
  const distance = () => (thing() as Node3D).worldPosition.toVector3().distanceTo(person.worldPosition.toVector3());
  runMs(100);
  // Crush starts at tick 46 - 20 = 26, the others at tick 0 or 2.
  expect(thing() !== null).toBe(kind !== Crush); // he has to lie there first
  runMs(500);
  expect(thing()).not.toBeNull();
  runMs(3500);
  // Roll destroys its prop 13 metres past him, at tick 46 + 13 / 0.1 = 176.
  if (end === 'is gone') expect(thing()).toBeNull();
  else expect(distance() < 2.2).toBe(end === 'lies on him');
  // Crush leaves 0.3 of his height for good; Roll presses him to 0.15, but he springs back.
  expect(figure.scale.y).toBeGreaterThan(0.2); // the last one has to stay in view
});
