import { beforeAll, expect, test } from 'vitest';
import { sound, storage } from '#engine';
import { runMsWithTimers, type TestHall, tap } from '#testing';
import { applyHallSettings } from '../framework/hallSettings';
import { plugins } from '../framework/plimsyCenter';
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

test('a switch is heard at once, stored, and told to the hall', async () => {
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

test("the hall's switches go before the game's own", () => {
  applyHallSettings({ music: true, sound: false, vibrate: true });
  expect(switches()).toEqual({
    musicMuted: false,
    effectsMuted: true,
    stored: { music: '1', effects: '0', vibration: '1' },
  });
});
