/*
 * Starts the game, from the first download to the first screen. Classes, the shader and sound
 * loops are registered before the engine starts; the version and atlas lists are loaded after it,
 * one after the other, and handed to `files` before the first layout is requested. A list that
 * can't be loaded counts as empty.
 */
import loops from '../../art/made/sound/loops.json';
import { sound } from '../../engine/device/sound';
import { files } from '../../engine/files/files';
import { createLayout, loadLayout } from '../../engine/screen/layout';
import { stage } from '../../engine/screen/stage';
import { startEngine } from '../../engine/start';
import { SdkManager } from '../../sdk/sdk';
import { GameConfig } from './script/Game/gameConfig';
import { registerClasses } from './script/Game/Views/classes';
import { askToRetry } from './vyn/retry';
import { NameBase } from './vyn/scene';
import { CustomShader, FlowLightShader } from './vyn/shader2D';

// Not awaited, so the download runs alongside the setup below.
files.fetchAhead('start.pack');
registerClasses();
CustomShader.InitShder(FlowLightShader.name, FlowLightShader.ps, FlowLightShader.mainID);
sound.loops = { 'Game/Sound/audio_bgm.mp3': loops['runner/audio_bgm.mp3'] };
addEventListener('error', ({ message }) => alert(message));

await startEngine(GameConfig);
files.useVersions((await files.load<Record<string, string>>('version.json')) ?? {});
files.useAtlases((await files.load<Record<string, [string, string[]]>>('fileconfig.json')) ?? {});
// Nor does the first screen wait for the SDK.
void SdkManager.init({ isWebSub: true });
await openFirstScene();

/** The framework expects it on the stage itself, and takes it away when the home screen stands. */
async function openFirstScene(): Promise<void> {
  // A missing layout leads to the retry prompt as often as needed; nothing is added to the stage
  // until one has loaded.
  let layout = await loadLayout(GameConfig.startScene);
  while (!layout) {
    await askToRetry();
    layout = await loadLayout(GameConfig.startScene);
  }
  stage.add(Object.assign(createLayout(layout), { name: NameBase.Init }));
}
