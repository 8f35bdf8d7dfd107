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

  /** Does nothing but go on: `boot` has read both manifests. */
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
