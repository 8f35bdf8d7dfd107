import { sound } from '../device/sound';
import { files } from '../files/files';
import { clock } from '../frame';
import { loadLayout } from '../screen/layout/loader';
import { Label } from '../screen/nodes/label';
import { frames } from '../start';
import { Prefab } from '../world/assets/prefab';
import { warmUp } from '../world/warmUp';
import { needed } from './retry';

export interface PreloadOptions {
  /** Models, prefabs, pictures, tables and sounds. */
  files?: string[];
  /** Layouts and puppets, with all that they name. */
  layouts?: string[];
  /** Gets the fraction that has been loaded, 0 to 1. */
  progress?: (fraction: number) => void;
}

/**
 * The work of a loading screen: loads files, with an offer to try again when one fails, and then does what is slow the
 * first time: uploads, shader programs, glyphs, the audio context. Frames are drawn meanwhile. Sounds may stay missing.
 *
 *     await preload({ files: models, layouts: [layouts.Home], progress: (fraction) => (bar.width = 400 * fraction) });
 */
export async function preload(options: PreloadOptions): Promise<void> {
  frames.areLoading = true;
  await needed(() => loadEverything(options));
  const prefabs = (options.files ?? []).map((path) => files.get(path)).filter((file) => file instanceof Prefab);
  warmUp([new Label().set({ text: '第1关', bold: true, outline: 4 }), ...prefabs.map((prefab) => prefab.create())]);
  clock.onceFrames(1, sound, () => setTimeout(() => sound.open())); // while the graphics card is at work
  clock.onceFrames(3, frames, () => (frames.areLoading = false));
}

/** After so much parsing, the page gets to draw a frame. */
const PARSING_SLICE_MS = 30;
const SOUND_FILE = /\.(mp3|wav|ogg)$/;

/**
 * Loads files and layouts; null when something is missing. Files come one after the other: parsed all at once, they would
 * freeze the screen.
 */
async function loadEverything({ files: paths = [], layouts = [], progress }: PreloadOptions): Promise<true | null> {
  let missing = paths.length + layouts.length;
  const countLoaded = () => {
    missing -= 1;
    progress?.(1 - missing / (paths.length + layouts.length));
  };
  const loadingLayouts = Promise.all(layouts.map(async (path) => (await loadLayout(path)) && countLoaded()));
  let sliceStart = performance.now();
  for (const path of paths) {
    await files.load(path);
    if (!files.has(path) && !SOUND_FILE.test(path)) break; // the offer to retry doesn't wait for the rest to fail
    countLoaded();
    if (performance.now() - sliceStart < PARSING_SLICE_MS) continue;
    await new Promise((resolve) => setTimeout(resolve));
    sliceStart = performance.now();
  }
  await loadingLayouts;
  return missing === 0 || null;
}
