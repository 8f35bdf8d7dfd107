import { boot } from '#engine';
import { startSdk } from '#sdk';
import { GameConfig } from './core/gameConfig';
import { screens } from './core/screens';

/** Starts the game. */
class Main {
  constructor() {
    void this.start();
  }

  private async start(): Promise<void> {
    const { width, background, debug, stat } = GameConfig;
    await boot({ width, background, debug: debug || stat, alertErrors: true });
    await this.onVersionLoaded();
  }

  /** Does nothing but go on: `boot` has read both manifests. */
  private async onVersionLoaded(): Promise<void> {
    await this.onConfigLoaded();
  }

  /** Starts the SDK and opens the loading screen. */
  private async onConfigLoaded(): Promise<void> {
    await startSdk();
    screens.open(GameConfig.startScene);
  }
}

GameConfig.init();
new Main();
