/*
 * Boots the game under Node, with stubs for browser globals, resources read from disk and null for
 * each picture. Order matters: globals and file readers are in place before the preloader runs,
 * and game data and 3D control start only once it reports completion.
 */
import { existsSync, readFileSync } from 'node:fs';
import { Box, FRAME, files, stage, step } from '#engine';
import { pages } from '../../../tools/pages';
import { path } from '../../../tools/project';
import * as Control3D from '../script/Game/control3D';
import * as GameData from '../script/Game/data/gameData';
import { GameRes } from '../script/Game/resources';
import * as VynControl from '../vyn/control';
import * as VynCurrency from '../vyn/currency';
import { PreLoadBase } from '../vyn/preLoad';

/** Loads the game as it is delivered, but for its pictures and screens. Whoever plays it steps it. */
export async function loadGame(): Promise<void> {
  const host = {
    fetch: async (name: string) => new Response(readFileSync(sourceOf(name))),
    createImageBitmap: async () => ({}),
    VessikSdk: { vibrateShort() {} },
    devicePixelRatio: 2,
  };
  Object.assign(globalThis, host);
  for (const ending of ['.png', '.webp']) files.reader(ending, async () => null);
  stage.fit(576, 360, 780, 2);
  new VynControl.Init(30, [6, -1], false, false);
  const counter = { appearScene: [], maxNum: 0, addNumByTime: 0, addOnceByTime: 0 };
  new VynCurrency.Init({ Gold: counter, Diamond: counter, Stamina: counter });
  await new Promise<void>((loaded) => {
    class Loading extends PreLoadBase {
      override onAwake = () => this.lodeStart({ ...GameRes, Views: {} });
      /**
       * `loaded()` gives undefined, which `Number` turns into NaN, so the override still returns a
       * number while it settles the promise.
       */
      override lodeAllComplete = () => Number(loaded());
    }
    stage.add(new Box()).addScript(Loading);
    step(FRAME);
  });
  new GameData.Init();
  Control3D.Init();
}

/** Where the project keeps a file that the game asks for. */
function sourceOf(name: string): string {
  const from = Object.entries(pages.find(({ folder }) => folder === 'runner')?.resources?.from ?? {});
  const fitting = from.filter(([, start]) => name.startsWith(start));
  // Swaps the matched prefix for its source folder: with source `a/` and start `res/`,
  // `res/x.json` becomes `a/x.json`. Where several prefixes fit, the first path that exists wins.
  return fitting.map(([source, start]) => path(source + name.slice(start.length))).find(existsSync) ?? '';
}
