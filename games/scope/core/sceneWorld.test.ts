/*
 * Drives `SceneWorld` through the real panels in one test hall that all tests share. The tests
 * cover which scene a level gets, what happens when its file fails to load, and how two panels
 * treat the switches. Spies and user data are reset before each test, but the fields of
 * `SceneWorld` carry over, so a test that depends on one sets it or relies on its initial value.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Box, files, sound, stage } from '#engine';
import { click, runMsWithTimers, settle, type TestHall, tap } from '#testing';
import { openLevel } from '../bots/headless';
import { hudLayout, openScreens } from '../panels/testScreens';
import { PanelManager } from './panelManager';
import { SceneWorld } from './sceneWorld';
import { UserDataStore } from './userDataStore';

let hall: TestHall;

beforeAll(async () => {
  hall = await openScreens();
});

beforeEach(() => {
  vi.restoreAllMocks();
  UserDataStore.userData = {};
});

const playedScene = () => SceneWorld.currentScene?.name;

test('after the last scene they come at random, never twice in a row, except for a restart', async () => {
  await openLevel(7);
  expect(playedScene()).toBe('Level7');
  // `lastRandomLevel` starts at 15, and level 7 has its own scene and leaves it alone, so level 16
  // must not get Level15.
  let last = 'Level15';
  for (let level = 16; level < 40; level += 1) {
    await openLevel(level);
    expect(playedScene()).not.toBe(last);
    last = playedScene() ?? '';
  }
  // Holds for one load only, since choosing a scene clears it.
  SceneWorld.isSetBack = true;
  await openLevel(40);
  expect(playedScene()).toBe(last);
});

test('a scene that fails to load is asked for again when the player says so', async () => {
  await openLevel(1);
  // Bound before the spy replaces it; otherwise the mock would call itself.
  const load = files.load.bind(files);
  let isOnline = false;
  const asked = vi.spyOn(files, 'load').mockImplementation(async (path) => {
    return path.includes('Level') && !isOnline ? null : load(path);
  });
  UserDataStore.setUserData('activeLevel', 2);
  await PanelManager.ShowUIPanel('GameRun');
  await settle();
  // The count must stay the same for five seconds: only the tap on Retry asks again.
  const requests = asked.mock.calls.length;
  await runMsWithTimers(5000);
  expect(asked).toHaveBeenCalledTimes(requests);
  isOnline = true;
  tap(stage.find('Retry') as Box);
  await runMsWithTimers(100);
  expect(playedScene()).toBe('Level2');
});

test('after a failed load, the HUD is that of the scene which has come in its place', async () => {
  await openLevel(1);
  const load = files.load.bind(files);
  SceneWorld.lastRandomLevel = 15;
  // Each attempt chooses anew: floor(4.5) + 1 gives scene 5, which fails, then floor(0.5) + 1
  // gives scene 1. The halves keep rounding errors away from whole numbers.
  vi.spyOn(Math, 'random')
    .mockReturnValueOnce(4.5 / 15)
    .mockReturnValue(0.5 / 15);
  let tries = 0;
  // `tries` grows only for level paths, so exactly the first level request fails.
  vi.spyOn(files, 'load').mockImplementation(async (path) => (path.includes('Level') && !tries++ ? null : load(path)));
  UserDataStore.setUserData('activeLevel', 16);
  await PanelManager.ShowUIPanel('GameRun');
  await runMsWithTimers(1000);
  const { zdUIRoot, adgetBtn } = hudLayout();
  expect(zdUIRoot.visible).toBe(true);
  tap(stage.find('Retry') as Box);
  await runMsWithTimers(100);
  expect(playedScene()).toBe('Level1');
  expect({ bullets: zdUIRoot.visible, radar: adgetBtn.visible }).toEqual({ bullets: false, radar: true });
});

test('the settings panel tells the hall and undoes the mute of the pause panel, which tells nobody', async () => {
  await openLevel(1);
  await runMsWithTimers(400);
  const flip = async (panel: string) => {
    await PanelManager.ShowUIPanel(panel, false);
    const { musicBtn, shakeBtn } = stage.find(panel) as Box & { musicBtn: Box; shakeBtn: Box };
    for (const button of [musicBtn, shakeBtn]) click(button);
    await hall.playAds();
    const { music, vibrate } = hall.host.settings;
    return { muted: sound.musicMuted, music, vibrate };
  };
  expect(await flip('Pause')).toEqual({ muted: true, music: true, vibrate: true });
  expect(UserDataStore.getUserData('shake')).toBe(false);
  const playing = sound.music;
  // Music stays off from the pause panel, so the next flip turns it on, while shake is set back to
  // on and flips off.
  UserDataStore.setUserData('shake', true);
  expect(await flip('Set')).toEqual({ muted: false, music: true, vibrate: false });
  expect(sound.music === playing).toBe(false); // it has started again
});
