/*
 * Brings the game up in one asynchronous chain: engine, world, SDK, loading screen, packages,
 * saved record, then models and tables. Each awaited step ends before the next begins. The last
 * step isn't awaited: the arts plugin calls back when it has finished, and only then are the
 * screens created.
 */
import { boot, createLayout, loadLayout, needed } from '#engine';
import { PlatformT, startSdk } from '#sdk';
import { layouts } from '../layouts';
import { createScreens } from '../screens/createScreens';
import { uiBase } from '../screens/uiBase';
import './downUrl';
import { GameConfig } from './gameConfig';
import { GameData } from './gameData';
import { Platform_Type, PlimsyCenter, plugins } from './plimsyCenter';
import { stage } from './stage';
import { createWorld } from './world';
import './plugins';

/** Starts the game. */
export class Main {
  constructor() {
    void this.start();
  }

  private async start(): Promise<void> {
    const { width, background, debug } = GameConfig;
    await boot({ width, background, debug, versioned: false });
    createWorld();
    await startSdk({ version: 'v0.0.3.1', withoutBridge: true, consentInHall: false });
    await this.onUILoaded();
    await PlatformT.needPackages('3D', 'sound', 'ui');
    // The record has to come before `readArts`, which picks the first arena by the saved level:
    // level 2 needs arena 4, but the default level 1 would load arena 3.
    this.onConfigLoad();
    this.downloadConfig();
    this.readArts();
  }

  /** Shows the loading screen, until the home screen is ready. */
  private async onUILoaded(): Promise<void> {
    const loading = uiBase.root.add(createLayout(await needed(() => loadLayout(layouts.Main))));
    void VessikSdk.showFastISBN(loading);
    loading.loadAni.play(0, true);
    stage.once('CloseLoading', this, () => loading.destroy());
  }

  /** Reads the saved record. */
  private onConfigLoad(): void {
    PlimsyCenter.getInstance().initPlimsy('aaa', '1', Platform_Type._Browser);
  }

  private downloadConfig(): void {
    globalThis.DownUrl = { resUrl: 'res/' };
  }

  /** Loads models, tables and layouts, and then creates the screens. */
  private readArts(): void {
    plugins.arts.registerCallBackFun(() => this.onCloseLoading());
    plugins.arts.initPlugin();
  }

  private onCloseLoading(): void {
    // Needs the camera and light that the arts plugin has made from its prefabs, so it can't run
    // before loading ends.
    GameData.init();
    plugins.ad.initPlugin();
    createScreens();
  }
}
