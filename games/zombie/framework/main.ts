import { Box, boot, createLayout, loadLayout, Node3D, needed, Scene3D, stage } from '#engine';
import { PlatformT, startSdk } from '#sdk';
import { layouts, type MainLayout } from '../layouts';
import { uiBase } from '../screens/uiBase';
import { uiBattle } from '../screens/uiBattle';
import { uiEnd } from '../screens/uiEnd';
import { uiGetCoin } from '../screens/uiGetCoin';
import { uiHome } from '../screens/uiHome';
import { uiInsert } from '../screens/uiInsert';
import { uiPause } from '../screens/uiPause';
import { uiSelect } from '../screens/uiSelect';
import { uiSeting } from '../screens/uiSeting';
import { uiShop } from '../screens/uiShop';
import { uiTryGun } from '../screens/uiTryGun';
import { GameConfig } from './gameConfig';
import { GameData } from './gameData';
import { Platform_Type, PlimsyCenter, plugins } from './plimsyCenter';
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
    GameData.scene = stage.add(new Scene3D());
    uiBase.root = stage.add(new Box().set({ name: 'screens', fillParent: true, touchThrough: true }));
    await startSdk({ version: 'v0.0.3.1', withoutBridge: true, consentInHall: false });
    await this.onUILoaded();
    await Promise.all(['3D', 'sound', 'ui'].map((name) => PlatformT.LoadSubPKG(name)));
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
    const { scene } = GameData;
    if (scene) {
      scene.fog = { color: 0x9585d1, start: 0, range: 300 };
      GameData.docker = scene.add(new Node3D().set({ name: 'Docker' }));
      GameData.ObjectList = scene.add(new Node3D().set({ name: 'Object' }));
      scene.ambient = { sky: 0xe6dbcc, ground: 0xe6dbcc, intensity: 1 };
    }
    plugins.arts.registerCallBackFun(() => this.onCloseLoading());
    plugins.arts.initPlugin();
  }

  /** The screens follow; the loading view goes when the first of them is ready. */
  private onCloseLoading(): void {
    GameData.init();
    plugins.ad.initPlugin();
    plugins.ui.initPlugin(
      new uiHome('Home'),
      new uiBattle('Battle'),
      new uiSelect('Select'),
      new uiEnd('End'),
      new uiSeting('Seting'),
      new uiPause('Pause'),
      new uiShop('Shop'),
      new uiInsert('Insert'),
      new uiGetCoin('GetCoin'),
      new uiTryGun('TryGun'),
    );
  }
}
