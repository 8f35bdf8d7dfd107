import { afterEach, beforeEach, vi } from 'vitest';
import { type Box, FRAME, files, fingers, type Label, sound, stage, step } from '#engine';
import * as VynCurrency from '../currency';
import { AD, adapters, type EmType, System } from '../platform';
import * as VynScene from '../scene';

/* For tests: a game of empty screens. */

export const music = { isOn: true };

class Screen extends VynScene.SceneBase {}

const SCREENS = { Home: Screen, Shop: Screen, Run: Screen, Pause: Screen };

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout'] });
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(files, 'bytes').mockResolvedValue(null);
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(sound, 'play').mockReturnValue(null);
  vi.spyOn(sound, 'playMusic').mockImplementation(() => {
    music.isOn = true;
    return null;
  });
  vi.spyOn(sound, 'stopMusic').mockImplementation(() => Object.assign(music, { isOn: false }));
  for (const name of Object.keys(SCREENS)) files.put(`Views/${name}.json`, {});
  stage.fit(576, 360, 640, 2);
  new VynScene.Init({ sceneScript: SCREENS });
  const nowhere = { appearScene: [] };
  new VynCurrency.Init({
    Gold: nowhere,
    Diamond: nowhere,
    Stamina: { ...nowhere, initialNum: 5, maxNum: 5, addNumByTime: 1, addOnceByTime: 300_000 },
  });
});

afterEach(() => {
  for (const adapter of Object.keys(adapters)) delete adapters[Number(adapter) as EmType];
  AD.instance = System.instance = undefined;
  VynScene.closeAllExceptSelf('');
  stage.destroyChildren();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Lets promises that are settled have their turn. */
export function settle(): Promise<void> {
  return new Promise((done) => setImmediate(done));
}

/** Moves the wall clock alone. */
export function wait(ms: number): void {
  vi.setSystemTime(Date.now() + ms);
}

/** Moves the game alone. */
export async function run(ms: number): Promise<void> {
  for (let time = 0; time < ms; time += FRAME) {
    await settle();
    step(FRAME);
  }
}

export async function open(name: string, how = VynScene.openScene): Promise<Box> {
  how(name);
  await run(500);
  return VynScene.sceneControl[name];
}

export function openOverlay(name: string): Promise<Box> {
  return open(name, (overlay) => VynScene.openOverlayScene(overlay));
}

export async function close(overlay: Box): Promise<void> {
  VynScene.closeOverlayScene(overlay);
  await run(500);
}

export function tap(node: Box | null): void {
  if (!node) throw new Error('There is nothing to tap.');
  const { x, y } = node.toStage({ x: node.width / 2, y: node.height / 2 });
  fingers.press(1, x, y);
  fingers.lift(1, x, y);
}

/** The toasts since the last look. */
export function toasts(): string[] {
  return stage.children
    .filter(({ name }) => name === 'CommonTips')
    .map((band) => {
      band.removeFromParent();
      return (band.children[1] as Label).text;
    });
}
