import { clock, files, frames, Label, loadLayout, type Prefab, sound, warmUp } from '#engine';
import { VynPath } from '../../vyn/path';
import { layoutOf } from '../../vyn/scene';
import { GameRes } from './resources';
import { GameSceneName as Name } from './sceneNames';

/**
 * While the logo stands, the phone has time for whatever is slow the first time: reading models, sending them and the
 * pictures to the graphics card, making programs, finding letters, opening the sound. The loading screen then finds all
 * ready, and nothing stops the first run.
 */
export async function getReady(): Promise<void> {
  const { Scene3D, Prefab3D } = GameRes;
  const { longest } = frames;
  frames.longest = 1500; // slow frames must not keep the logo longer
  const layouts = [Name.PreLoad, Name.Start, Name.Levels].map(layoutOf).map(loadLayout);
  const prefabs: (Prefab | null)[] = [];
  let breathed = performance.now();
  for (const { url } of [...Object.values(Prefab3D), ...Object.values(Scene3D)]) {
    prefabs.push(await files.load<Prefab>(`${url}.prefab`));
    if (performance.now() - breathed < 30) continue;
    await new Promise((done) => setTimeout(done)); // the logo goes on moving
    breathed = performance.now();
  }
  await Promise.all(layouts);
  const letters = new Label().set({ text: '第1关', bold: true, outline: 4 });
  warmUp([letters, ...prefabs.flatMap((prefab) => prefab?.create() ?? [])]);
  clock.onceFrames(1, sound, () => setTimeout(() => sound.open())); // while the graphics card is at work
  clock.onceFrames(3, frames, () => (frames.longest = longest));
}

/** The large sheets of all other screens come once the home screen stands. */
export function loadOtherScreens(): void {
  for (const { url } of Object.values(GameRes.Views)) void loadLayout(`${VynPath.Views}${url}.json`);
}
