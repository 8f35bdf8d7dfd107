import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { files, Node3D, stage, storage } from '#engine';
import { openHall, runMs } from '#testing';
import { enterLevel, hudLayout, openLevel, prepareGame } from '../../bots/headless';
import { MathTools, placeOf } from '../../core/mathTools';
import { SceneWorld } from '../../core/sceneWorld';
import { UserDataStore } from '../../core/userDataStore';
import { NpcComponent } from '../npcComponent';
import { EndState } from '../states';
import { MISSIONS } from './missions';
import { LOOKS, nextLook } from './visits';

beforeAll(async () => {
  await openHall('scope');
  await prepareGame();
});

beforeEach(() => {
  vi.restoreAllMocks();
  storage.clear();
  UserDataStore.userData = {};
  Object.assign(SceneWorld, { lastRandomLevel: 15, lastLook: 0, isSetBack: false });
});

/** The next levels come in this scene and look. */
async function comeBack(scene: number, look: number): ReturnType<typeof enterLevel> {
  Object.assign(SceneWorld, { lastRandomLevel: scene, lastLook: look, isSetBack: true });
  return enterLevel(16);
}

test('a scene that comes back is another one six times, also after the page was closed', () => {
  const seen = Array.from({ length: 8 }, () => nextLook(7));
  expect(seen).toEqual([1, 2, 3, 4, 5, 6, 0, 1]);
  expect(nextLook(8)).toBe(1);
});

test.each(['rubbish', '[]', '{"7":"x"}', '{"7":-3}', 'null'])('visits stored as %s count as none', (text) => {
  storage.set('scopeVisits', text);
  expect(nextLook(7)).toBe(1);
});

test('levels have their own look first; a restart keeps the look of a level that came back', async () => {
  await openLevel(7);
  expect([SceneWorld.lastLook, hudLayout().missionTitle.text]).toEqual([0, MISSIONS[7][0][0]]);
  await openLevel(16);
  const { lastRandomLevel: scene, lastLook } = SceneWorld;
  expect([lastLook, hudLayout().missionTitle.text]).toEqual([1, MISSIONS[scene][1][0]]);
  SceneWorld.isSetBack = true;
  await openLevel(16);
  expect([SceneWorld.lastRandomLevel, SceneWorld.lastLook]).toEqual([scene, 1]);
});

test('a level whose other look does not load is played in its own', async () => {
  const load = files.load.bind(files);
  vi.spyOn(files, 'load').mockImplementation(async (path) => (path.includes('Look') ? null : load(path)));
  const level = await comeBack(1, 2);
  expect([SceneWorld.currentScene?.name, level.faces]).toEqual(['Level1', ['burglar', 'boss', 'burglar']]);
});

test('others play the parts, with their own portraits, and fall as the level says', async () => {
  const level = await comeBack(3, 1); // they belong to buildings
  expect(level.faces).toEqual(['pirate', 'convict', 'wrecker']);
  for (const person of level.npcArray.slice(0, 2)) {
    const { y } = person.worldPosition;
    person.getScript(NpcComponent)?.Hit({ headHit: false, point: placeOf(person), isLast: true });
    runMs(1400);
    expect(person.worldPosition.y).toBeLessThan(y - 2);
  }
});

test('every look of every scene can be played, and every costume has somebody to wear it', async () => {
  for (let scene = 1; scene <= UserDataStore.levelMax; scene += 1) {
    expect(MISSIONS[scene]).toHaveLength(LOOKS + 1);
    for (let look = 1; look <= LOOKS; look += 1) {
      const level = await comeBack(scene, look);
      expect(level.leveEndState).toBe(EndState.none);
      expect(level.owner.find('props', Node3D), `${scene}, ${look}`).not.toBeNull();
      const hasCostume = MathTools.getAllNodeByName(level.owner, 'costume', true).length > 0;
      expect.soft(hasCostume, `costumes in look ${look} of scene ${scene}`).toBe(true);
      stage.find('GameRun')?.destroy();
    }
  }
}, 60_000);
