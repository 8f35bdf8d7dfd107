/*
 * Plays the planned scenes in a headless game and checks what comes of them: people stay in view
 * and can be shot, the tips keep their word, props pass shots on to their riders, and the fallen
 * reach the floor. The hall and the game are prepared once, before any level is entered. Each
 * check then enters a level through one helper, lets simulated time run, and reads positions or
 * targets from the level. The cases come from the plans table itself, so a scene added there is
 * tested as well.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest';
import { castRay, FRAME, type Node3D, Ray, type Scene3D, stage, step, Vector3 } from '#engine';
import { openHall, runMs } from '#testing';
import { enterLevel, prepareGame } from '../../bots/headless';
import { MathTools, placeOf } from '../../core/mathTools';
import { SceneWorld } from '../../core/sceneWorld';
import type { LevelManager } from '../levelManager';
import { MISSIONS } from '../looks/missions';
import { LOOKS } from '../looks/visits';
import { NpcComponent } from '../npcComponent';
import { PLANS } from './plans';
import type { Prop } from './props';

beforeAll(async () => {
  await openHall('scope');
  await prepareGame();
  // With every random draw fixed at 0.5, a run that fails can be repeated.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
});

async function comeTo(scene: number, look: number) {
  // Scene and look go in through shared state rather than as arguments, so they are set before the
  // level is entered.
  Object.assign(SceneWorld, { lastRandomLevel: scene, lastLook: look, isSetBack: true });
  return enterLevel(16);
}

const headOf = (person: Node3D) => MathTools.getNodeByName(person, 'headCheck') as Node3D;

describe.each(Object.keys(PLANS).map(Number))('in scene %i', (scene) => {
  test.each([...Array(LOOKS + 1).keys()])('everybody can be found and hit, in look %i', async (look) => {
    const level = await comeTo(scene, look);
    const seen = level.npcArray.map(() => 0);
    const hit = level.npcArray.map(() => 0);
    const moments = 24;
    for (let moment = 0; moment < moments; moment += 1) {
      // 25 frames pass between samples, so the 24 samples spread over 600 frames and catch
      // different phases of a motion.
      for (let frame = 0; frame < 25; frame += 1) step(FRAME);
      for (const [i, person] of level.npcArray.entries()) {
        const { x, y } = level.scenePosToScreenPos(placeOf(headOf(person)));
        // Only the place of the head on the screen counts here, even if something covers it;
        // whether a shot gets through is measured separately below. Each sample adds 1/24, so the
        // sums are shares of the time.
        if (x > 20 && x < stage.width - 20 && y > 240 && y < stage.height * 0.66) seen[i] += 1 / moments;
        const others = level.npcArray.filter((other) => other !== person);
        // The others are switched off so that nobody standing in front takes the shot, and are
        // back on before the next step moves them.
        for (const other of others) other.active = false;
        if (level.playerComponent?.targetAt({ x, y })?.name === 'headCheck') hit[i] += 1 / moments;
        for (const other of others) other.active = true;
      }
    }
    for (const [i, person] of level.npcArray.entries()) {
      const id = person.getScript(NpcComponent)?.selfId;
      expect.soft(seen[i], `${id} in the rest view`).toBeGreaterThan(0.6);
      // More than 0.45 means at least 11 of 24 samples. The limit is below the one for being seen
      // because whoever hides in a tub is fully up for only about 0.52 of his cycle.
      expect.soft(hit[i], `${id} within reach`).toBeGreaterThan(0.45);
    }
  });
});

/** What a line on the screen names → what has to be there. */
const PROMISES: Record<string, Prop> = {
  木桶: 'tub',
  灌木: 'walking_bush',
  气球: 'balloons',
  蹦床: 'trampoline',
  滑板: 'skateboard',
  纸箱: 'carton',
  雪橇: 'sledge',
  扫帚: 'broom',
  踩球: 'circus_ball',
  吊篮: 'gondola',
};
/** Whom it names → the portrait in the target counter. */
const PEOPLE = { 老大: 'boss', 忍者: 'ninja', 海盗: 'pirate', 越狱犯: 'convict', 教授: 'professor' };

test('what the line about a level promises is there, and who is said to flee from a shot does', async () => {
  for (const [scene, casts] of Object.entries(PLANS)) {
    for (const [look, cast] of casts.entries()) {
      const [, tip] = MISSIONS[Number(scene)][look];
      const isSaid = ([word]: [string, string]) => tip.includes(word);
      const props = Object.values(cast).map(({ prop }) => prop);
      for (const [, prop] of Object.entries(PROMISES).filter(isSaid)) expect.soft(props, tip).toContain(prop);
      const flight = tip.includes('枪一响');
      const people = Object.entries(PEOPLE).filter(isSaid);
      // A tip that names nobody and promises no flight needs no level, only the check of props
      // above.
      if (!flight && !people.length) continue;
      const level = await comeTo(Number(scene), look);
      const faces = flight ? fleeing(level) : level.faces;
      // A tip may promise flight without saying whose, so somebody at least has to run.
      expect.soft(faces, tip).not.toEqual([]);
      for (const [, face] of people) expect.soft(faces, tip).toContain(face);
    }
  }
});

/** Who leaves his place after a shot into the sky, and would have stayed there without it. */
function fleeing(level: LevelManager): string[] {
  const places = () => level.npcArray.map((person) => placeOf(person));
  const whoMoves = () => {
    const before = places();
    runMs(1500);
    return places().map((place, i) => place.distanceTo(before[i]) > 0.5);
  };
  // This has to come before the shot: whoever glides or paces by himself moves here too, and is
  // left out of the answer. The 1500 ms also cover the 950 that a blinking person waits after a
  // shot.
  const restless = whoMoves();
  level.playerComponent?.roleFire({ point: { x: stage.width / 2, y: 10 } });
  const moved = whoMoves();
  return level.faces.filter((_, i) => moved[i] && !restless[i]);
}

test.each([
  ['the edge of a walking carton', 8, 'carton', 0.4, 0.9],
  ['a balloon that somebody hangs on', 9, 'balloon', 0, 0],
])('%s counts as his body', async (_, scene, name, right, up) => {
  const level = await comeTo(scene, 0);
  runMs(500);
  const { x, y, z } = placeOf(MathTools.getNodeByName(level.owner, name) as Node3D);
  const point = level.scenePosToScreenPos({ x: x + right, y: y + up, z });
  expect(level.playerComponent?.targetAt(point)?.name).toBe('bodyCheck');
  level.playerComponent?.roleFire({ point });
  expect(level.npcSurvivalArray).toHaveLength(3);
  // The carton flies off for 900 ms and shrinks for another 250 before it is destroyed, so it is
  // gone well within this time.
  runMs(2000);
  expect(MathTools.getNodeByName(level.owner, name) === null).toBe(true);
});

/** Above the ground or the water below. */
function heightOf(body: Node3D): number {
  const { x, y, z } = placeOf(body);
  // The ray starts 0.6 above the body, so a floor level with it or slightly over it is still met.
  // A hit at distance 1 means a height of 0.4.
  const down = new Ray(new Vector3(x, y + 0.6, z), new Vector3(0, -1, 0));
  const floor = castRay(body.scene as Scene3D, down).find(({ node }) => /ground|^water$/.test(node.name));
  // Without a floor the answer is NaN, which fails the comparison in the test below instead of
  // passing as low.
  return floor ? floor.distance - 0.6 : Number.NaN;
}

test('whoever has been hit comes down to his own floor, whatever he rode', async () => {
  for (const [scene, casts] of Object.entries(PLANS)) {
    for (const [look, cast] of casts.entries()) {
      const level = await comeTo(Number(scene), look);
      runMs(900);
      for (const person of level.npcArray) {
        const component = person.getScript(NpcComponent) as NpcComponent;
        const { motion } = cast[component.selfId] ?? {};
        // Only these two motions can lift somebody off his floor.
        if (motion?.how !== 'glide' && motion?.how !== 'hop') continue;
        component.Hit({ headHit: false, point: placeOf(person), isLast: true });
        // The fall itself takes 420 ms; the rest leaves room for the wait that bursting balloons
        // add.
        runMs(1500);
        const height = heightOf(MathTools.getNodeByName(person, 'hips') as Node3D);
        expect.soft(height, `${component.selfId} in scene ${scene}, look ${look}`).toBeLessThan(0.8);
      }
    }
  }
});
