import { vi } from 'vitest';
import { type Box, stage } from '#engine';
import { openHall, runMsWithTimers, type TestHall, tap } from '#testing';
import '../framework/managers';
import { GameConfig } from '../framework/gameConfig';
import { GlobalUnit } from '../framework/globalUnit';
import { openScene } from '../framework/scenes';

/** Opens the game's home screen, on a phone in the hall. */
export async function openScreens(): Promise<TestHall> {
  stage.fit(750, 360, 780, 2);
  const hall = await openHall('race');
  GameConfig.init();
  void openScene(GameConfig.startScene);
  await vi.waitUntil(async () => {
    await runMsWithTimers(200);
    return GlobalUnit.uiRoot?.ui_main?.visible;
  }, 20_000);
  return hall;
}

/** Taps a button twice, as impatient players do. */
export async function press(button: Box): Promise<void> {
  await runMsWithTimers(700); // before, it would be a double tap with the last one
  tap(button);
  tap(button);
  await runMsWithTimers(100);
}
