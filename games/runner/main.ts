import { boot, createLayout, files, loadLayout, needed, stage } from '#engine';
import { startSdk } from '#sdk';
import { GameConfig } from './script/Game/gameConfig';
import { GameResInit } from './script/Game/resources';
import { NameBase } from './vyn/scene';
import { CustomShader, FlowLightShader } from './vyn/shader2D';

/** Starts the engine and the SDK, and opens the start scene. */
class Main {
  constructor() {
    CustomShader.realizeShader();
    void this.initMain();
  }

  /** `boot` also reads the version manifest and the atlas map. */
  private async initMain(): Promise<void> {
    const { width, background, debug } = GameConfig;
    await boot({ width, background, debug, alertErrors: true });
    await this.onConfigLoaded();
  }

  private async onConfigLoaded(): Promise<void> {
    await startSdk();
    const { Image, Skeleton } = GameResInit;
    void files.loadAll([Image.ImgArr.url, Skeleton.load.url].flat()); // early, since the logo's 2.5 s count from their arrival
    const { startScene, exportSceneToJson } = GameConfig;
    const loading = needed(() => loadLayout(exportSceneToJson ? startScene.replace('.scene', '.json') : startScene));
    const { name, vs, ps, mainID } = FlowLightShader;
    CustomShader.InitShder(name, vs, ps, mainID); // compiles while the files are on their way
    stage.add(createLayout(await loading).set({ name: NameBase.Init }));
  }
}

// In a microtask, because a stack trace that reaches the top of the script makes the browser parse all of it again.
queueMicrotask(() => {
  GameConfig.init();
  new Main();
});
