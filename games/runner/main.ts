import { boot, createLayout, files, loadLayout, needed, stage } from '#engine';
import { startSdk } from '#sdk';
import { GameConfig } from './script/Game/gameConfig';
import { GameResInit } from './script/Game/resources';
import { registerClasses } from './script/Game/Views/classes';
import { NameBase } from './vyn/scene';
import { CustomShader, FlowLightShader } from './vyn/shader2D';

queueMicrotask(start); // a stack that is traced back to the top of the script has the browser read all of it again

async function start(): Promise<void> {
  registerClasses();
  CustomShader.realizeShader();
  CustomShader.InitShder(FlowLightShader.name, FlowLightShader.vs, FlowLightShader.ps, FlowLightShader.mainID);
  await boot({ ...GameConfig, alertErrors: true });
  await startSdk();
  const { Image, Skeleton } = GameResInit;
  void files.loadAll([Image.ImgArr.url, Skeleton.load.url].flat()); // the logo's time begins when they are there
  const layout = await needed(() => loadLayout(GameConfig.startScene));
  stage.add(createLayout(layout).set({ name: NameBase.Init })); // where the framework looks for it
}
