import { beforeAll, expect, test } from 'vitest';
import { Animator, type Model, Node3D, Ray, Vector3 } from '#engine';
import { openHall, runMs } from '#testing';
import { enterLevel, prepareGame } from '../bots/headless';
import { MathTools, placeOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import type { LevelManager } from './levelManager';
import { NpcComponent } from './npcComponent';

beforeAll(async () => {
  await openHall('scope');
  await prepareGame();
});

/** Shoots from the camera through a point of the world, past all that is no scenery. */
function shootAt(level: LevelManager, x: number, y: number, z: number): void {
  const eye = placeOf(SceneWorld.mainCamera);
  const ray = new Ray(eye, new Vector3(x, y, z).sub(eye).normalize());
  level.impacts.showMiss(ray, false);
}

test('a miss leaves a mark where the wall is seen, which faces the shooter', async () => {
  const level = await enterLevel(1);
  shootAt(level, -1.5, 4, -5.5);
  const mark = MathTools.getNodeByName(level.owner, 'mark') as Node3D;
  expect(mark.worldPosition.z).toBeCloseTo(-5.5, 0);
  expect(mark.forward.z).toBeLessThan(-0.9); // its face is at the back
});

test.each([
  [7, 'palm', 6.3, 'coconut'],
  [7, 'mover', 0.2, 'splash'], // the flamingo
  [4, 'water_tank', 2.5, 'splash'],
  [4, 'helicopter', 1, 'ping'],
  [4, 'gem', 0.4, 'glint'],
])('in scene %i, a shot at the %s is answered', async (scene, name, up, answer) => {
  const level = await enterLevel(scene);
  await SceneWorld.loadProps();
  const thing = MathTools.getNodeByName(level.owner, name) as Node3D;
  const { x, y, z } = thing.worldPosition;
  const rest = thing.scale.y;
  shootAt(level, x + (name === 'palm' ? 1.35 : 0), y + up, z);
  runMs(50);
  expect(MathTools.getNodeByName(level.owner, answer)).not.toBeNull();
  expect(thing.scale.y).not.toBe(rest);
  runMs(5000);
  expect([MathTools.getNodeByName(level.owner, answer), thing.scale.y]).toEqual([null, rest]);
});

test('a shot into the sky is answered by a duck, which is soon gone', async () => {
  const level = await enterLevel(7);
  await SceneWorld.loadProps();
  shootAt(level, 0, 40, -30);
  const duck = () => MathTools.getNodeByName(level.owner, 'bath_duck');
  expect(duck() !== null).toBe(true);
  runMs(1000);
  expect(duck() === null).toBe(true);
});

test('the sign over somebody who rides goes with him', async () => {
  const level = await enterLevel(4);
  await SceneWorld.loadProps();
  const rider = level.npcArray[2];
  rider.getScript(NpcComponent)?.startle();
  runMs(50);
  const distance = () => {
    const sign = MathTools.getNodeByName(level.owner, 'alarm') as Node3D;
    return Math.abs(sign.worldPosition.x - (MathTools.getNodeByName(rider, 'headCheck') as Node3D).worldPosition.x);
  };
  const start = rider.worldPosition.x;
  runMs(900);
  expect(Math.abs(rider.worldPosition.x - start)).toBeGreaterThan(0.5);
  expect(distance()).toBeLessThan(0.1);
});

/** How many vertices of a mesh have the colour of fair skin in the light. */
function fairVertices({ geometry }: Model['mesh']): number {
  const { color } = geometry.attributes;
  const isFair = (i: number) =>
    color.getX(i) > 0.8 && color.getY(i) > 0.5 && color.getY(i) < 0.8 && color.getZ(i) > 0.3;
  return Array.from({ length: color.count }, (_, i) => isFair(i)).filter(Boolean).length;
}

test('whoever is shot while he is sooty stays so, and only his clothes and hair change their colour', async () => {
  const level = await enterLevel(1);
  const [person] = level.npcArray;
  const component = person.getScript(NpcComponent) as NpcComponent;
  const skin = MathTools.getNodeByName(person, 'Stickman1') as Model;
  const clean = skin.mesh;
  component.singe();
  const soot = skin.mesh;
  expect(soot).not.toBe(clean);
  expect(MathTools.getNodeByName(person, 'soot')).not.toBeNull();
  expect(fairVertices(soot) / fairVertices(clean)).toBeGreaterThan(0.97);
  component.stopAction();
  runMs(7000); // the last bullet takes its time
  component.Hit({ headHit: true, point: placeOf(person), isLast: true });
  expect(skin.mesh).toBe(soot);
  expect(MathTools.getNodeByName(person, 'soot')).not.toBeNull();
});

test('dynamite goes up once; whoever stands in the blast sits down sooty, gets up again, and counts for nothing', async () => {
  const level = await enterLevel(1);
  const poses = () => level.npcArray.map((person) => person.find('npc', Node3D)?.getScript(Animator)?.state);
  const looks = () => level.npcArray.map((person) => MathTools.getNodeByName(person, 'Stickman1') as Model);
  const clean = looks().map(({ mesh }) => mesh);
  const crate = MathTools.getNodeByName(level.owner, 'tnt') as Node3D;
  const { x, y, z } = crate.worldPosition;
  shootAt(level, x, y + 0.3, z + 0.3);
  expect([crate.active, MathTools.getNodeByName(level.owner, 'boom')]).toEqual([false, expect.anything()]);
  expect(poses()).toEqual(['scared', 'singed', 'singed']);
  expect(looks().map(({ mesh }, i) => mesh === clean[i])).toEqual([true, false, false]);
  shootAt(level, x, y + 0.3, z + 0.3);
  runMs(7800);
  expect(looks().map(({ mesh }, i) => mesh === clean[i])).toEqual([true, true, true]);
  expect(poses()).toEqual(['brandish', 'gloat', 'phone']);
  expect([MathTools.getNodeByName(level.owner, 'boom'), level.npcSurvivalArray.length]).toEqual([null, 3]);
});
