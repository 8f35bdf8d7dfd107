import { boot } from '#engine';
import './framework/managers';
import { openScene } from './framework/scenes';
import { GameConfig } from './gameConfig';

/** Starts the engine and opens the start scene. */
class Main {
  constructor() {
    void this.start();
  }

  /** `boot` also reads the version manifest and the atlas map. */
  private async start(): Promise<void> {
    const { width, debug, stat, startScene } = GameConfig;
    await boot({ width, background: 0x4db8ff, debug: debug || stat });
    await openScene(startScene);
  }
}

GameConfig.init();
new Main();
