import { beforeAll, expect, test } from 'vitest';
import { type Box, type Hit, Node3D, stage, Vector3 } from '#engine';
import { runFrames, runMs } from '#testing';
import { enterLevel } from '../bots/headless';
import { openScreens } from '../panels/testScreens';
import { bestZone, chooseTarget } from './shot';

beforeAll(openScreens);

/** "name@distance": a hit at that distance ahead of the camera, in the middle of its node. */
function hit(text: string): Hit {
  const [name, distance] = text.split('@');
  const point = new Vector3(0, 0, -Number(distance));
  const node = new Node3D().set({ name });
  node.position.copy(point);
  return { node, point } as Hit;
}

test.each([
  ['a wall stops nothing', 'wall@5 headCheck@20', 'headCheck'],
  ['ground in front of a person does', 'ground@19 bodyCheck@20', 'ground'],
  ['of equal distances the first one counts', 'headCheck@20 bodyCheck@20', 'headCheck'],
  ['the water is hit only by its exact name', 'watermill@5 water@9', 'water'],
  ['nothing is hit', 'wall@5', undefined],
])('%s', (_, hits, name) => {
  expect(chooseTarget(hits.split(' ').map(hit), new Vector3())?.name).toBe(name);
});

test('a hit box that is hit far from its middle is measured from there', () => {
  const far = hit('headCheck@40');
  far.point.z = -5;
  expect(chooseTarget([far, hit('ground@20')], new Vector3())?.name).toBe('ground');
});

test.each([
  ['biaoBa10 biaoBa30 biaoBa20', 'biaoBa30'],
  ['biaoBa', 'biaoBa'],
  ['biaoBaX', undefined],
])('of the zones %s the best one pays', (zones, name) => {
  expect(bestZone(zones.split(' ').map(hit))?.hit.node.name).toBe(name);
});

test.each([
  ['the face', 3, 'headCheck', 0, 0, 'a head shot'],
  ['the brim of the hat', 3, 'headCheck', 0.4, 0.35, 'a head shot'],
  ['the collar', 3, 'neck', 0, 0, 'a hit'],
  ['an outstretched arm', 3, 'rLowerArm', 0, 0, 'a hit'],
  ['the air beside the chin', 3, 'headCheck', 0.32, -0.27, 'a miss'],
  ['the front leg of one who sneaks', 2, 'lLowerLeg', 0, 0, 'a hit'],
  ['the sack on his back', 2, 'chest', -0.35, 0, 'a hit'],
  ['the end of a skateboard', 4, 'ride', 0.4, 0.25, 'a hit'],
])('a shot at %s is called by what it hits', async (_, number, part, right, up, result) => {
  const level = await enterLevel(number);
  const target = level.npcArray.map((person) => person.search(part)).find(Boolean) as Node3D;
  const { x, y, z } = target.worldPosition;
  level.playerComponent?.roleFire({ point: level.scenePosToScreenPos({ x: x + right, y: y + up, z }) });
  const { hits, heads } = level.score;
  expect(heads ? 'a head shot' : hits ? 'a hit' : 'a miss').toBe(result);
});

test('a wave of moles pays for its first hit only', async () => {
  const moles = (await enterLevel(15)).diShuComponent;
  runFrames(10);
  const [first, second] = (moles?.diShuData ?? []).map(({ obj }) => obj.getChild('Sphere', Node3D));
  expect(moles?.setDiShu(first)).toBe(30);
  expect(moles?.setDiShu(second)).toBeUndefined();
});

test('coins scatter, and fly to the counter only when the last one has landed', async () => {
  const level = await enterLevel(1);
  level.getGoldUi({ goldTipsPos: { x: 300, y: 900 } });
  const tips = stage.children[stage.children.length - 1] as Box;
  const farthest = () => Math.max(0, ...(tips.children as Box[]).map(({ y }) => -y));
  while (level.getGoldUiDataArray.length) {
    expect(farthest()).toBeLessThan(200);
    runFrames(1);
  }
  runMs(600);
  expect(farthest()).toBeGreaterThan(400);
  runMs(800);
  expect(tips.destroyed).toBe(true);
  expect(level.getFlyGoldUiDataArray).toEqual([]);
});
