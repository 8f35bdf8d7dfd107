import { expect, test, vi } from 'vitest';
import { runMsWithTimers } from '#testing';
import { GameManager } from '../core/gameManager';
import { UIManager } from '../core/uiManager';
import type { SettingLayout } from '../layouts';
import { act, events, hall, open, record, stored, useScreens } from './testScreens';

useScreens();

/** Makes the offer draw a level: one of 72, of which the last twelve are custom ones. */
function draw(level: number): void {
  vi.spyOn(Math, 'random').mockReturnValueOnce((level - 0.5) / 72);
}

test.each([
  ['declined', 7, ['btn_nothank', 'closeBtn'], [['START']], ['level', 40]],
  ['taken', 7, ['btn_free', 'video'], [['SKIP_LEVEL', 7], ['START']], ['try_level', 7]],
  ['taken, a custom level', 65, ['btn_free', 'video'], [['SKIP_SPECIAL', 5], ['START']], ['try_special', 5]],
  ['declined while a video is out', 7, ['btn_free', 'wait', 'closeBtn', 'wait', 'video'], [['START']], ['level', 40]],
])('an offer that is %s starts one level', async (_, drawn, acts, raised, report) => {
  const start = vi.spyOn(VessikSdk, 'onGameStart');
  hall.host.adEnding = 'late';
  GameManager.getIns().realLevel = 39; // a level that was tried ahead of the player's progress, and given up
  draw(drawn);
  const screen = await open(UIManager.TRYUSE);
  for (const step of acts) await (step === 'wait' ? runMsWithTimers(9000) : act(screen, step));
  await runMsWithTimers(500);
  expect({ events, reports: start.mock.calls }).toEqual({ events: raised, reports: [report] });
  expect({ realLevel: GameManager.getIns().realLevel, isScreenGone: screen.destroyed }).toEqual({
    realLevel: 39,
    isScreenGone: true,
  });
  start.mockRestore();
});

test('a switch is kept and told to the hall', async () => {
  const dialog = await open<SettingLayout>(UIManager.SETTING);
  for (const button of ['btnSound', 'btnRock', 'btnMusic', 'btnRock']) await act(dialog, button);
  expect(stored()).toMatchObject({ sound: false, shake: true, music: false });
  expect([dialog.btnSound, dialog.btnRock].map(({ picture }) => picture)).toEqual(['main/9-05.png', 'main/9-04.png']);
  expect(hall.host.calls.at(-1)).toMatchObject({ name: 'updateStatusInfo' });
  expect(record().music).toBe(false);
});
