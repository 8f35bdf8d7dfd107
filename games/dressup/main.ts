import { boot } from '#engine';
import { startSdk } from '#sdk';
import { GameConfig } from './core/gameConfig';
import { screens } from './core/screens';

/** Starts the engine and the SDK, and opens the loading screen. */
class Main {
  constructor() {
    void this.start();
  }

  private async start(): Promise<void> {
    const { width, background, debug, stat } = GameConfig;
    await boot({ width, background, debug: debug || stat, alertErrors: true });
    await this.onVersionLoaded();
  }

  /** `boot` has read the version manifest, and the atlas map with it. */
  private onVersionLoaded(): Promise<void> {
    return this.onConfigLoaded();
  }

  private async onConfigLoaded(): Promise<void> {
    await startSdk();
    screens.open(GameConfig.startScene);
  }
}

GameConfig.init();
new Main();
