import { boot } from '#engine';
import './framework/managers';
import { GameConfig } from './framework/gameConfig';
import { openScene } from './framework/scenes';

/** Starts the game. */
class Main {
  constructor() {
    void this.start();
  }

  /** Starts the engine, which also reads the version manifest and the atlas map, and opens the start scene. */
  private async start(): Promise<void> {
    const { width, background, debug, stat, startScene } = GameConfig;
    await boot({ width, background, debug: debug || stat });
    await openScene(startScene);
  }
}

GameConfig.init();
new Main();
