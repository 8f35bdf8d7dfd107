/*
 * Prepares the race to run in Node: the tables first, then the managers, then the models of the
 * skins and two fixed ones.
 */
import { files } from '#engine';
import { useGameFiles } from '#tools';
import '../framework/managers';
import { ConfigManager } from '../framework/configManager';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { CharactorConfig, TABLES } from '../framework/tables';

/** Loads the game in Node, without its screens. The caller steps the engine. */
export async function loadGame(): Promise<void> {
  await useGameFiles('race');
  for (const table of TABLES) ConfigManager.AddConfig(table);
  await new Promise<void>((loaded) => void ConfigManager.StartLoad(loaded));
  GlobalUnit.InitAllManager();
  // Progress stays in memory, as calls to this method now write nothing.
  GlobalUnit.dataManager.Save = () => {};
  GlobalUnit.dataManager.musicOn = GlobalUnit.dataManager.soundOn = false;
  // The skins come from their table, so this must wait until StartLoad has called back.
  const models = CharactorConfig.dataList.map(({ model_path }) => model_path);
  await files.loadAll([...models, Resdefine.cameraPath, Resdefine.kingObjPath].map(modelFile));
}
