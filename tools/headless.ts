import './nodeGlobals';
import { readFileSync } from 'node:fs';
import { Texture, TextureSource } from 'pixi.js';
import { files, stage } from '#engine';
import { gameFiles, scaleOf } from './gameFiles';
import { findGame } from './pages';
import { path } from './project';
import { silentSdk } from './silentSdk';

/**
 * Sets up the engine to run a game in Node: `files` reads the game's real files from the project, and the stage has the size
 * that it has on a phone of 360 x 780. Nothing is drawn or heard; pictures have their sizes but no pixels. A file is
 * answered without waiting for timers, so it has arrived after `await`. `VessikSdk` does nothing, unless the caller has set
 * one of his own before. The caller steps the engine.
 */
export async function useGameFiles(name: string): Promise<void> {
  const { game, home } = await findGame(name);
  const sources = gameFiles(home, game.resources ?? {});
  files.bytes = async (file) => {
    const source = sources.get(file);
    if (source) return new Uint8Array(readFileSync(path(source)));
    return MANIFESTS.includes(file) ? new TextEncoder().encode('{}') : null;
  };
  for (const ending of ['.png', '.jpg', '.webp'])
    files.reader(ending, async (bytes, file) => blankTexture(bytes, scaleOf(sources.get(file) ?? file)));
  Object.assign(globalThis, {
    createImageBitmap: async () => ({ width: 1, height: 1, close() {} }),
    devicePixelRatio: 2,
    VessikSdk: globalThis.VessikSdk ?? silentSdk,
  });
  stage.fit(game.stageWidth, 360, 780, 2);
}

/** The manifests, which are empty without atlases and versions. */
const MANIFESTS = ['version.json', 'fileconfig.json'];

/**
 * A texture without pixels, as large as a PNG's header says; pictures of other formats are backgrounds, whose sizes layouts
 * give.
 */
function blankTexture(bytes: Uint8Array, resolution: number): Texture {
  const header = Buffer.from(bytes.subarray(0, 24));
  const isPng = header.toString('latin1', 1, 4) === 'PNG';
  const size = isPng
    ? { width: header.readUInt32BE(16) / resolution, height: header.readUInt32BE(20) / resolution }
    : {};
  return new Texture({ source: new TextureSource(size) });
}
