import { boot } from '#engine';
import { GameConfig } from './core/gameConfig';
import { PanelManager } from './core/panelManager';
import './core/views';
import './level/levelManager';

/** Starts the engine and opens the loading panel. */
class Main {
  constructor() {
    void this.start();
  }

  private async start(): Promise<void> {
    const { width, debug } = GameConfig;
    await boot({ width, background: SKY, debug, alertErrors: true });
    this.onVersionLoaded();
  }

  /** `boot` has read the version manifest, and the atlas map with it. */
  private onVersionLoaded(): void {
    this.onConfigLoaded();
  }

  private onConfigLoaded(): void {
    void PanelManager.ShowUIPanel('LoadView');
  }
}

/** The top of the loading panel, until its picture is there. */
const SKY = 0x3f9df7;

GameConfig.init();
new Main();
