import { openHall, type TestHall } from '#testing';
import { prepareGame } from '../bots/headless';
import { PanelManager } from '../core/panelManager';
import type { GameRunLayout } from '../layouts';
import type { PanelGameRun } from '../panels/panelGameRun';

/** Loads the game in Node, without the loading panel, but with the SDK on the stand-in host. */
export async function openScreens(): Promise<TestHall> {
  const hall = await openHall('scope');
  await prepareGame();
  return hall;
}

/** The HUD's layout, once a level has been opened. */
export function hudLayout(): GameRunLayout {
  return (PanelManager.gameUI as PanelGameRun).owner;
}
