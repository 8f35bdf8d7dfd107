/*
 * Opens levels headlessly and checks that a scene comes in the look its level number asks for,
 * with that look's people, rides and costumes. Most tests go through `comeBack`, which fixes the
 * scene and picks a level number for the look. The state lies in module-wide objects,
 * `SceneWorld`, `UserDataStore` and `storage`, so it is reset before each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { files, Node3D, type Prefab, storage } from '#engine';
import { runMs } from '#testing';
import { enterLevel, openLevel } from '../../bots/headless';
import { MathTools } from '../../core/mathTools';
import { MODELS, SceneWorld } from '../../core/sceneWorld';
import { TUNING } from '../../core/tuning';
import { UserDataStore } from '../../core/userDataStore';
import { hudLayout, openScreens } from '../../panels/testScreens';
import { NpcComponent } from '../npcComponent';
import { LOOKS, levelOf, lookOf } from './looks';

beforeAll(openScreens);

// Restoring the mocks matters most after the test that replaces `files.load`: with that spy still
// in place, no later test could load a look.
beforeEach(() => {
  vi.restoreAllMocks();
  storage.clear();
  UserDataStore.userData = {};
  Object.assign(SceneWorld, { lastRandomLevel: 15, isSetBack: false });
});

/**
 * Opens a chosen scene in a chosen look. The scene comes from `lastRandomLevel`, which `isSetBack`
 * keeps, and the look from the level number: look 2 gives level 17, and look 0 gives 22, the first
 * level after a full round of seven.
 */
async function comeBack(scene: number, look: number): ReturnType<typeof enterLevel> {
  Object.assign(SceneWorld, { lastRandomLevel: scene, isSetBack: true });
  return enterLevel(levelOf(look));
}

// Level 17 is two past the fifteen with scenes of their own, hence look 2; level 22 is seven past,
// and 7 % 7 is 0 again.
test('the number of a level says in which look its scene comes; nothing but the record is stored', async () => {
  expect([1, 15, 16, 17, 21, 22, 23].map(lookOf)).toEqual([0, 0, 1, 2, 6, 0, 1]);
  await openLevel(17);
  UserDataStore.saveData();
  expect(SceneWorld.look).toBe(2);
  expect(storage.get('scopeVisits')).toBeNull();
  const title = hudLayout().missionTitle.text;
  SceneWorld.isSetBack = true;
  await openLevel(17);
  expect(hudLayout().missionTitle.text).toBe(title);
});

test('a level whose other look does not load is played in the original one', async () => {
  // Bound before the spy takes its place, or the mock would call itself for the other paths.
  const load = files.load.bind(files);
  vi.spyOn(files, 'load').mockImplementation(async (path) => (path.includes('Look') ? null : load(path)));
  const level = await comeBack(1, 2);
  expect(SceneWorld.currentScene?.name).toBe('Level1');
  expect(level.faces).toEqual(['burglar', 'boss', 'burglar']);
});

test('each look has its own people, also on a moving train and in buildings', async () => {
  expect((await comeBack(3, 1)).faces).toEqual(['pirate', 'convict', 'wrecker']);
  const level = await comeBack(14, 2);
  expect(level.faces).toEqual(['burglar', 'hacker', 'minder']);
  const [rider] = level.npcArray;
  // A number, not the position object, so that the later comparison has a fixed start.
  const before = rider.worldPosition.x;
  runMs(1000);
  expect(Math.abs(rider.worldPosition.x - before)).toBeGreaterThan(0.05);
});

test('a person who is hit loses the thing that he rides, and lies on his own floor', async () => {
  const level = await comeBack(4, 3); // on balloons over a terrace
  const person = level.npcArray[2];
  expect(person.search('ride')).not.toBeNull();
  person.getScript(NpcComponent)?.Hit({ headHit: false, point: person.worldPosition.toVector3(), isLast: true });
  runMs(1500);
  expect(level.owner.search('ride')).toBeNull();
  const hips = person.search('hips') as Node3D;
  expect(hips.worldPosition.y - person.worldPosition.y).toBeLessThan(0.6);
});

test('every look of every scene can be played, and every ride and costume has somebody', async () => {
  for (let scene = 1; scene <= TUNING.levelMax; scene += 1) {
    for (let look = 0; look <= LOOKS; look += 1) {
      const level = await comeBack(scene, look);
      const model = await files.load<Prefab>(`${MODELS}${look ? `Look${scene}_${look}` : `Level${scene}`}.glb`);
      const rides = (root?: Node3D) => (root ? MathTools.getAllNodeByName(root, 'ride', true).length : 0);
      const ridden = level.npcArray.reduce((sum, person) => sum + rides(person), 0);
      // A ride whose wearer has no matching id is dropped when the costumes are hung, which makes
      // the sum too low. The soft check lets the loop go on, so one run names every faulty look.
      expect.soft(ridden, `rides in look ${look} of scene ${scene}`).toBe(rides(model?.template));
      if (!look) continue;
      expect(level.owner.find('props', Node3D), `${scene}, ${look}`).not.toBeNull();
      const hasCostume = MathTools.getAllNodeByName(level.owner, 'costume', true).length > 0;
      expect.soft(hasCostume, `costumes in look ${look} of scene ${scene}`).toBe(true);
    }
  }
}, 60_000);
