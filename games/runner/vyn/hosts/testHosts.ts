/*
 * Importing this registers hooks that build a game of four bare screens before each test and take
 * it down afterwards, so a test file gets them even if it uses a single helper. The helpers open
 * and close screens and let 500 ms pass before they hand back control. The sound mocks switch
 * `music`, from which tests read whether music would be playing.
 */
import { afterEach, beforeEach, vi } from 'vitest';
import { type Box, files, type Label, sound, stage } from '#engine';
import { runMsAsync } from '#testing';
import * as VynCurrency from '../currency';
import { AD, adapters, type EmType, System } from '../platform';
import * as VynScene from '../scene';

/* For tests: a game of empty screens. */

export const music = { isOn: true };

class Screen extends VynScene.SceneBase {}

const SCREENS = { Home: Screen, Shop: Screen, Run: Screen, Pause: Screen };

beforeEach(() => {
  // Other timers and microtasks stay real, so awaited promises still settle while the clock stands
  // still.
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
  // Object keys come back as strings, so each is turned into the number of its enum member again.
  for (const adapter of Object.keys(adapters)) delete adapters[Number(adapter) as EmType];
  AD.instance = System.instance = undefined;
  VynScene.closeAllExceptSelf('');
  stage.destroyChildren();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Moves the wall clock alone. */
export function wait(ms: number): void {
  vi.setSystemTime(Date.now() + ms);
}

export async function open(name: string, how = VynScene.openScene): Promise<Box> {
  how(name);
  await runMsAsync(500);
  return VynScene.sceneControl[name];
}

export function openOverlay(name: string): Promise<Box> {
  return open(name, (overlay) => VynScene.openOverlayScene(overlay));
}

export async function close(overlay: Box): Promise<void> {
  VynScene.closeOverlayScene(overlay);
  await runMsAsync(500);
}

/** The toasts since the last look. */
export function toasts(): string[] {
  return stage.children
    .filter(({ name }) => name === 'CommonTips')
    .map((band) => {
      // `filter` has made an array of its own, so taking bands off the stage does not upset the
      // walk. The next look then finds newer toasts alone.
      band.removeFromParent();
      return (band.children[1] as Label).text;
    });
}
