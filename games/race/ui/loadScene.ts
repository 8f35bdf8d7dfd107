import { classes, loadBareLayout, preload } from '#engine';
import { PlatformT, startSdk } from '#sdk';
import { ConfigManager } from '../framework/configManager';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { openScene, Scene } from '../framework/scenes';
import { CharactorConfig, TABLES } from '../framework/tables';
import { WKUtils } from '../framework/wkUtils';
import { type LoadSceneLayout, layouts } from '../layouts';
import { applyHallSettings } from './hallSettings';

/** The script of the layout "LoadScene". */
export class LoadSceneUI extends Scene<LoadSceneLayout> {}
classes.register('ui.LoadSceneUI', LoadSceneUI);

/** The first screen: loads the tables, the profile and the lobby, starts the SDK, and opens the main scene. */
export class LoadScene extends LoadSceneUI {
  private fullWidth = 0;
  /** How much of the start-up files and of the lobby's screen has been loaded, 0 to 1. */
  private filesPart = 0;
  private scenePart = 0;

  override onOpened(): void {
    this.fullWidth = this.owner.bar.width;
    this.showProgress();
    for (const table of TABLES) ConfigManager.AddConfig(table);
    void ConfigManager.StartLoad(() => this.onTablesLoaded());
  }

  private async onTablesLoaded(): Promise<void> {
    GlobalUnit.InitAllManager();
    const files = startUpFiles();
    await startSdk({ sameNoticeEverywhere: true });
    VessikSdk.showFastISBN(this.owner);
    const onProgress = (part: number) => {
      this.filesPart = part;
      this.showProgress();
    };
    WKUtils.DownLoadFiles(files, () => void this.openMainScene(), onProgress);
  }

  /** The pictures of a race's screens come behind the lobby; matchmaking waits for them. */
  private async openMainScene(): Promise<void> {
    GlobalUnit.gameManager.CreateMainScene(true);
    await preload({ layouts: [layouts.UI_Main] });
    this.scenePart = 1;
    this.showProgress();
    PlatformT.readHallSettings(applyHallSettings);
    void openScene('MainScene.scene', loadBareLayout);
  }

  private showProgress(): void {
    const progress = (this.filesPart + this.scenePart) / 2;
    this.owner.bar.width = this.fullWidth * progress;
    this.owner.percentTxt.text = `${Math.floor(progress * 100)}%`;
  }
}

/** The lobby of the player's rank, and what stands in it or is shown first. */
function startUpFiles(): string[] {
  const files: string[] = [];
  GlobalUnit.roadManager.PreLoad(files);
  const { model_path } = CharactorConfig.data[GlobalUnit.dataManager.currentSkinId];
  const names = [model_path, Resdefine.cameraPath, Resdefine.kingObjPath, Resdefine.pifu_scene];
  return [...files, ...names.map(modelFile)];
}
