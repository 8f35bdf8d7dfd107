import { classes, clock, loadBareLayout, preload } from '#engine';
import { PlatformT, startSdk } from '#sdk';
import { ConfigManager } from '../framework/configManager';
import { GlobalUnit } from '../framework/globalUnit';
import { applyHallSettings } from '../framework/hallSettings';
import { modelFile, Resdefine } from '../framework/resdefine';
import { openScene, Scene } from '../framework/scenes';
import { CharactorConfig, TABLES } from '../framework/tables';
import { WKUtils } from '../framework/wkUtils';
import { type LoadSceneLayout, layouts } from '../layouts';

/** The script of the layout "LoadScene". */
export class LoadSceneUI extends Scene<LoadSceneLayout> {}
classes.register('ui.LoadSceneUI', LoadSceneUI);

/** The loading screen: loads tables, saved record and home screen, starts the SDK, and opens the main scene. */
export class LoadScene extends LoadSceneUI {
  private fullWidth = 0;
  /** The fractions of the start-up files and of the main scene that have been loaded. */
  private readonly loaded = { files: 0, scene: 0 };

  override onOpened(): void {
    this.fullWidth = this.owner.bar.width;
    this.showProgress({});
    for (const table of TABLES) ConfigManager.AddConfig(table);
    void ConfigManager.StartLoad(() => this.onTablesLoaded());
  }

  private async onTablesLoaded(): Promise<void> {
    GlobalUnit.InitAllManager();
    const files = startUpFiles();
    await startSdk({ sameNoticeEverywhere: true });
    VessikSdk.showFastISBN(this.owner);
    const onComplete = () => void this.loadMainScene();
    WKUtils.DownLoadFiles(files, onComplete, (fraction) => this.showProgress({ files: fraction }));
  }

  /** Loads the main scene and the home screen. The pictures of a race's screens come later; matchmaking waits for them. */
  private async loadMainScene(): Promise<void> {
    await this.barDrawn();
    GlobalUnit.gameManager.CreateMainScene(true);
    const { s3d } = GlobalUnit;
    void this.barDrawn().then(() => (s3d.visible = false)); // it has been uploaded, and lies below this screen
    await preload({
      files: [layouts.MainScene],
      layouts: [layouts.UI_Main],
      progress: (fraction) => this.showProgress({ scene: fraction }),
    });
    await this.barDrawn();
    s3d.visible = true;
    const { musicOn, soundOn, shakeOn } = GlobalUnit.dataManager;
    PlatformT.readHallSettings(applyHallSettings, { music: musicOn, sound: soundOn, vibrate: shakeOn });
    void openScene('MainScene.scene', loadBareLayout);
  }

  /** Waits until the bar has been drawn, since building a scene blocks the page. */
  private barDrawn(): Promise<void> {
    return new Promise((resolve) => clock.onceFrames(2, this, resolve));
  }

  private showProgress(change: Partial<typeof this.loaded>): void {
    const { files, scene } = Object.assign(this.loaded, change);
    const progress = (files + scene) / 2;
    this.owner.bar.width = this.fullWidth * progress;
    this.owner.percentTxt.text = `${Math.floor(progress * 100)}%`;
  }
}

/** The files of the home screen's 3D scene, and of the skin shop's turntable. */
function startUpFiles(): string[] {
  const files: string[] = [];
  GlobalUnit.roadManager.PreLoad(files);
  const { model_path } = CharactorConfig.data[GlobalUnit.dataManager.currentSkinId];
  const names = [model_path, Resdefine.cameraPath, Resdefine.kingObjPath, Resdefine.pifu_scene];
  return [...files, ...names.map(modelFile)];
}
