import { boot } from '#engine';
import { GameConfig } from './core/gameConfig';
import { PanelManager } from './core/panelManager';
import './core/views';
import './level/levelManager';

/** Starts the game. */
class Main {
  constructor() {
    void this.start();
  }

  private async start(): Promise<void> {
    const { width, background, debug } = GameConfig;
    await boot({ width, background, debug, alertErrors: true });
    this.onVersionLoaded();
  }

  /** Has nothing left to load: `boot` has read the atlas map together with the version manifest. */
  private onVersionLoaded(): void {
    this.onConfigLoaded();
  }

  /** Opens the loading panel. */
  private onConfigLoaded(): void {
    void PanelManager.ShowUIPanel('LoadView');
  }
}

GameConfig.init();
new Main();
