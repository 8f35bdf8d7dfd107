import { readdirSync } from 'node:fs';
import { vi } from 'vitest';
import { type Box, files, loadLayout } from '#engine';
import { runMsAsync } from '#testing';
import { path, useGameFiles } from '#tools';
import { VynControl, VynCurrency, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { GameConfig } from '../gameConfig';
import { GameRes } from '../resources';
import { LEVEL_LOOP, LOOP_START } from '../rules';
import { sceneScript } from './screens';

/** Loads all screens and tables from the game's real files. */
export async function openScreens(): Promise<void> {
  vi.spyOn(console, 'log').mockReturnValue();
  await useGameFiles('runner');
  const views = readdirSync(path('games/runner/assets/Views'), { recursive: true, encoding: 'utf8' });
  await Promise.all(views.filter((name) => name.endsWith('.json')).map((name) => loadLayout(`Views/${name}`)));
  for (const table of Object.values(GameRes.Json)) {
    table.dataArr = (await files.load<{ RECORDS: typeof table.dataArr }>(`GameData/${table.url}.json`))?.RECORDS ?? [];
  }
  GameConfig.init();
  new VynScene.Init({ sceneScript });
}

/** Starts as a new player, without widgets for the currencies. */
export function newPlayer(): void {
  new VynControl.Init(LEVEL_LOOP, [LOOP_START, -1], false, false);
  const counter = { appearScene: [], maxNum: 50, addNumByTime: 0, addOnceByTime: 0 };
  new VynCurrency.Init({ Gold: counter, Diamond: counter, Stamina: counter });
  new GameData.Init();
}

/** Opens a screen and waits for its transition. */
export async function open(name: string, data?: VynScene.OpenData): Promise<AnyScreen> {
  VynScene.openScene(name, null, data);
  await runMsAsync(400);
  return screenNamed(name);
}

/** A screen whose members a table of cases names. */
// biome-ignore lint/suspicious/noExplicitAny: a wrong member fails the test that uses it
export type AnyScreen = Box & Record<string, any>;

export function screenNamed(name: string): AnyScreen {
  return VynScene.sceneControl[name];
}

/** The open screens and overlays. */
export function shown(): string[] {
  return VynScene.getCurShowSceneArr().map(({ name }) => name);
}
