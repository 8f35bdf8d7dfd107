import { beforeAll, expect, test, vi } from 'vitest';
import { sound, storage } from '#engine';
import { runMsWithTimers, type TestHall, tap } from '#testing';
import { applyHallSettings } from '../framework/hallSettings';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { UiData } from '../framework/uiData';
import { openScreens } from './testScreens';

let hall: TestHall;

beforeAll(async () => {
  hall = await openScreens();
});

const switches = () => {
  const [music, effects, vibration] = ['Music', 'Sound', 'Shock'].map((key) => storage.get(key));
  const { musicMuted, effectsMuted } = sound;
  return { musicMuted, effectsMuted, stored: { music, effects, vibration } };
};

test('a switch takes effect at once, is stored, and the hall is told', async () => {
  plugins.ui.uiOpenSeting();
  await runMsWithTimers(1000);
  await hall.playAds();
  const { music, sound: effects, shock } = UiData.uiSeting._view;
  for (const track of [music, effects, shock]) tap(track);
  expect(switches()).toEqual({
    musicMuted: true,
    effectsMuted: true,
    stored: { music: '0', effects: '0', vibration: '0' },
  });
  await hall.playAds();
  expect(hall.host.settings).toEqual({ music: false, sound: false, vibrate: false });
});

test("the hall's switches replace the game's own", () => {
  applyHallSettings({ music: true, sound: false, vibrate: true });
  expect(switches()).toEqual({
    musicMuted: false,
    effectsMuted: true,
    stored: { music: '1', effects: '0', vibration: '1' },
  });
});

test('effects and music are played only while their switches are on; switching music on starts it', () => {
  const asked = vi.spyOn(sound, 'play').mockReturnValue(null);
  const music = vi.spyOn(sound, 'playMusic').mockReturnValue(null);
  const callsWith = (value: number) => {
    Object.assign(PlayerData, { sound: value, music: value });
    PlimsyTools.playBtnSound();
    PlimsyTools.playMusic();
    return { effects: asked.mock.calls.length, music: music.mock.calls.length };
  };
  expect(callsWith(0)).toEqual({ effects: 0, music: 0 });
  expect(callsWith(1)).toEqual({ effects: 1, music: 1 });
  sound.musicMuted = false;
  plugins.data.updateMusic();
  expect(music).toHaveBeenCalledTimes(2);
  vi.restoreAllMocks();
});
