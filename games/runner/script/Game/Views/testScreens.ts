import { readdirSync, readFileSync } from 'node:fs';
import { vi } from 'vitest';
import { type Box, FRAME, files, stage, step, type Touch } from '#engine';
import { path } from '#tools';
import { VynScene } from '../../../vyn/vyn';
import { GameRes } from '../resources';
import { registerClasses } from './classes';
import { sceneScript } from './screens';

/** Loads the screens as they are delivered, without their pictures, and all tables. */
export function loadScreens(): void {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(files, 'bytes').mockResolvedValue(new TextEncoder().encode('{}'));
  for (const ending of ['.png', '.jpg', '.sk']) files.reader(ending, async () => null);
  const views = path('games/runner/assets/Views/');
  for (const name of readdirSync(views, { recursive: true, encoding: 'utf8' })) {
    if (name.endsWith('.json')) files.put(`Views/${name}`, JSON.parse(readFileSync(views + name, 'utf8')));
  }
  for (const table of Object.values(GameRes.Json)) {
    table.dataArr = JSON.parse(readFileSync(path(`games/runner/assets/GameData/${table.url}.json`), 'utf8')).RECORDS;
  }
  registerClasses();
  stage.fit(576, 360, 780, 2);
  new VynScene.Init({ sceneScript });
}

/** Opens a screen and lets it come to rest. */
export async function open(name: string, data?: VynScene.OpenData): Promise<AnyScreen> {
  VynScene.openScene(name, null, data);
  await run(400);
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

export function tap(box: Box): void {
  const touch = { currentTarget: box, stopPropagation() {} } as unknown as Touch;
  for (const type of ['down', 'up', 'click']) box.emit(type, touch);
}

export async function run(ms: number): Promise<void> {
  for (let time = 0; time < ms; time += FRAME) {
    await new Promise(setImmediate); // files are answered between frames
    step(FRAME);
  }
}
