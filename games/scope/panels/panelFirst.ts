import { clock, files, type Prefab, preload, Script } from '#engine';
import { startSdk } from '#sdk';
import { ConfigData } from '../core/configData';
import { PanelManager } from '../core/panelManager';
import { RIFLES } from '../core/rifles';
import { MODELS, SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { type LoadViewLayout, layouts } from '../layouts';

/** The loading panel: loads the game, and stays on top until the first level has been loaded. */
export class PanelFirst extends Script<LoadViewLayout> {
  declare owner: LoadViewLayout;

  /** Whether the model library has been loaded. */
  isComplete = false;
  /** The bar's progress in frames. It fills again and again, since it doesn't measure anything. */
  frameTime = 0;
  frameTimeMax = 240;

  onEnable(): void {
    clock.everyFrames(1, this, this.moveBar);
    void this.load();
  }

  onDestroy(): void {
    clock.stopAll(this);
  }

  private async load(): Promise<void> {
    const sdk = startSdk().then(() => VessikSdk.showFastISBN(this.owner));
    const tables = ConfigData.loadConfig();
    UserDataStore.getData();
    SceneWorld.loadAhead();
    await tables; // the tables and the files below may both offer a retry, but not at the same time
    await preload({ files: [...FONTS, MODEL_LIBRARY], layouts: [layouts.GameRun] });
    // not sooner: the music would hold up what the first screen needs
    void files.loadAll(SOUNDS.map(SoundPlayer.path)).then(() => console.log('load sound success'));
    await sdk;
    this.finish();
  }

  private moveBar = (): void => {
    this.frameTime += 1;
    if (this.frameTime > this.frameTimeMax) this.frameTime -= this.frameTimeMax;
    this.owner.barValue.width = (FULL_BAR_WIDTH_UNITS * this.frameTime) / this.frameTimeMax;
  };

  private finish(): void {
    for (const path of [...FONTS, MODEL_LIBRARY]) files.lock(path);
    SceneWorld.models = (files.get<Prefab>(MODEL_LIBRARY) as Prefab).create();
    this.isComplete = true;
    clock.stop(this, this.moveBar);
    this.owner.barValue.width = FULL_BAR_WIDTH_UNITS;
    this.owner.zOrder = Z_ABOVE_HUD;
    void PanelManager.ShowUIPanel('GameRun', false, null, () => clock.everyFrames(1, this, this.closeWhenCovered));
  }

  /** Closes the panel when the HUD has hidden its own cover, which it does once the level has been loaded. */
  private closeWhenCovered = (): void => {
    if (PanelManager.gameUI?.owner.loadPanel.visible) return;
    this.owner.destroy();
    void PanelManager.loadAhead();
  };
}

const SOUNDS = [
  ...RIFLES.map(({ shotSound }) => shotSound),
  ...['BGM', 'Btn', 'groundPoint', 'huanDan', 'lastFire', 'npcNull', 'siWang', 'waterPoint', 'Win', 'zdFly', 'thud'],
];
const FONTS = ['First/Font/font01.png', 'First/Font/font02.png'];
const MODEL_LIBRARY = `${MODELS}Model.glb`;
const Z_ABOVE_HUD = 100;
const FULL_BAR_WIDTH_UNITS = 500;
