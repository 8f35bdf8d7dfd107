import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { runFrames, runMsWithTimers, tap } from '#testing';
import * as effects from '../battle/effects';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { UiData } from '../framework/uiData';
import { openScreens } from './testScreens';

/* The changes from one screen to the next. */

beforeAll(async () => {
  await openScreens();
});

afterEach(() => {
  plugins.game.restart();
  UiData.uiGame.onHide();
});

async function startBattle(): Promise<void> {
  const { _view: view, curAniIndex } = UiData.uiHome;
  tap([view.level1, view.level2, view.level3, view.level4, view.level5][curAniIndex - 1]);
  await runMsWithTimers(1000);
}

test('the pause panel fades above the HUD, without its buttons, while the battle goes on', async () => {
  await startBattle();
  plugins.ui.uiOpenPause();
  await runMsWithTimers(1000);
  const { _view: view, isOpen } = UiData.uiPause;
  expect({ isOpen, order: view.zOrder }).toEqual({ isOpen: true, order: 10 });
  tap(view.continue);
  runFrames(2);
  const { isOpen: counts } = UiData.uiPause;
  expect({ counts, order: view.zOrder, isVisible: view.visible }).toEqual({
    counts: false,
    order: 10,
    isVisible: true,
  });
  await runMsWithTimers(1000);
  expect({ order: view.zOrder, isVisible: view.visible }).toEqual({ order: -10, isVisible: false });
});

test('the fireworks after a fifth level end when the next battle begins', async () => {
  PlayerData.Level = 5;
  UiData.uiHome.onEndToHome();
  PlayerData.Level = 6;
  UiData.uiHome.onEndToHome();
  await runMsWithTimers(1200);
  const played = vi.spyOn(effects, 'playEffect');
  await startBattle();
  played.mockClear();
  await runMsWithTimers(2000);
  expect(played.mock.calls.map(([name]) => name)).not.toContain('Firework');
});
