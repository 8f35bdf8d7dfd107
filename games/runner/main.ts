import { boot, createLayout, engineVersion, files, loadLayout, needed, stage } from '#engine';
import { startSdk } from '#sdk';
import { GameConfig } from './script/Game/gameConfig';
import { GameResInit } from './script/Game/resources';
import { NameBase } from './vyn/scene';
import { CustomShader, FlowLightShader } from './vyn/shader2D';

/** Starts the game. */
class Main {
  constructor() {
    console.log('引擎版本', engineVersion);
    CustomShader.realizeShader();
    void this.initMain();
    const { name, vs, ps, mainID } = FlowLightShader;
    CustomShader.InitShder(name, vs, ps, mainID);
  }

  /** Starts the engine, which also reads the version manifest and the atlas map. */
  private async initMain(): Promise<void> {
    const { width, background, debug } = GameConfig;
    await boot({ width, background, debug, alertErrors: true });
    await this.onVersionLoaded();
  }

  /** Begins to fetch the logo, since its 2.5 s count from the arrival of its files. */
  private async onVersionLoaded(): Promise<void> {
    const { Image, Skeleton } = GameResInit;
    void files.loadAll([Image.ImgArr.url, Skeleton.load.url].flat());
    await this.onConfigLoaded();
  }

  /** Starts the SDK and opens the start scene. */
  private async onConfigLoaded(): Promise<void> {
    await startSdk();
    const { startScene, exportSceneToJson } = GameConfig;
    const layout = await needed(() =>
      loadLayout(exportSceneToJson ? startScene.replace('.scene', '.json') : startScene),
    );
    stage.add(createLayout(layout).set({ name: NameBase.Init }));
  }
}

GameConfig.init();
new Main();
