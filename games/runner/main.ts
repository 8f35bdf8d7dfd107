import { type Atlases, createLayout, files, loadLayout, stage, startEngine, type Versions } from '#engine';
import { startSdk } from '#sdk';
import { GameConfig } from './script/Game/gameConfig';
import { GameResInit } from './script/Game/resources';
import { registerClasses } from './script/Game/Views/classes';
import { askToRetry } from './vyn/retry';
import { NameBase } from './vyn/scene';
import { CustomShader, FlowLightShader } from './vyn/shader2D';

queueMicrotask(start); // a stack that is traced back to the top of the script has the browser read all of it again

async function start(): Promise<void> {
  files.fetchAhead();
  registerClasses();
  CustomShader.realizeShader();
  CustomShader.InitShder(FlowLightShader.name, FlowLightShader.vs, FlowLightShader.ps, FlowLightShader.mainID);
  addEventListener('error', ({ message }) => alert(message));
  await startEngine(GameConfig);
  files.useVersions(await needed(() => files.load<Versions>('version.json')));
  files.useAtlases(await needed(() => files.load<Atlases>('fileconfig.json')));
  await startSdk();
  const { Image, Skeleton } = GameResInit;
  void files.loadAll([Image.ImgArr.url, Skeleton.load.url].flat()); // the logo's time begins when they are there
  const layout = await needed(() => loadLayout(GameConfig.startScene));
  stage.add(createLayout(layout).set({ name: NameBase.Init })); // where the framework looks for it
}

/** Without it, the game can't start: the player is asked to try again. */
async function needed<Kind>(load: () => Promise<Kind | null>): Promise<Kind> {
  for (;;) {
    const loaded = await load();
    if (loaded) return loaded;
    await askToRetry();
  }
}
