import { boot, createLayout, loadLayout, needed } from '#engine';
import { PlatformT, startSdk } from '#sdk';
import { layouts, type MainLayout } from '../layouts';
import { createScreens } from '../screens/createScreens';
import { uiBase } from '../screens/uiBase';
import './downUrl';
import { GameConfig } from './gameConfig';
import { GameData } from './gameData';
import { Platform_Type, PlimsyCenter, plugins } from './plimsyCenter';
import { stage } from './stage';
import { createWorld } from './world';
import './plugins';

/** Starts the engine, the SDK, the plugins and the screens, behind a loading view. */
export class Main {
  private loading!: MainLayout;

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
    this.onConfigLoad();
  }

  private async onUILoaded(): Promise<void> {
    this.loading = uiBase.root.add(createLayout(await needed(() => loadLayout(layouts.Main))));
    void VessikSdk.showFastISBN(this.loading);
    this.loading.loadAni.play(0, true);
    stage.once('CloseLoading', this, () => this.loading.destroy());
  }

  /** The player record is there before anything else of the game. */
  private onConfigLoad(): void {
    PlimsyCenter.getInstance().initPlimsy('aaa', '1', Platform_Type._Browser);
    this.downloadConfig();
  }

  private downloadConfig(): void {
    globalThis.DownUrl = { resUrl: 'res/' };
    this.readArts();
  }

  private readArts(): void {
    plugins.arts.registerCallBackFun(() => this.onCloseLoading());
    plugins.arts.initPlugin();
  }

  /** The loading view goes when the home screen is ready. */
  private onCloseLoading(): void {
    GameData.init();
    plugins.ad.initPlugin();
    createScreens();
  }
}
