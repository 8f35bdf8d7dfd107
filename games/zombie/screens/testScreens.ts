import { openHall, runMsWithTimers, type TestHall } from '#testing';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import '../framework/plugins';
import { UiData } from '../framework/uiData';
import { createWorld } from '../framework/world';
import { createScreens } from './createScreens';

/** Builds all screens, with the real SDK and the hall's host behind them. */
export async function openScreens(): Promise<TestHall> {
  const hall = await openHall('zombie');
  globalThis.DownUrl = { resUrl: 'res/' };
  createWorld();
  plugins.arts.registerCallBackFun(() => {
    GameData.init();
    createScreens();
  });
  plugins.arts.initPlugin();
  while (!UiData.uiTryGun?._view) await runMsWithTimers(100);
  return hall;
}
