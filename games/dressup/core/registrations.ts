import { type Constructor, classes } from '#engine';
import { AboutMove } from '../commonUI/prefab/AboutMove';
import { AdGetDiamond } from '../scene/AdGetDiamond';
import { LoadingScene } from '../scene/LoadingScene';
import { MainScene } from '../scene/MainScene';
import { MysteryDialog } from '../scene/MysteryDialog';
import { PhotoDialog } from '../scene/PhotoDialog';
import { ResultDialog } from '../scene/ResultDialog';
import { SettingDialog } from '../scene/SettingDialog';
import { ShopDialog } from '../scene/ShopDialog';
import { SignDialog } from '../scene/SignDialog';
import { TryUseUI } from '../scene/TryUseUI';
import { UnlockDialog } from '../scene/UnlockDialog';
import { GoldSp } from '../scripts/GoldSpScript';
import { Shake } from '../scripts/Shake';

/** The scripts that layouts name, by their source paths. */
const SCRIPTS: Record<string, Constructor> = {
  'commonUI/prefab/AboutMove': AboutMove,
  'scene/LoadingScene': LoadingScene,
  'scene/MainScene': MainScene,
  'scene/AdGetDiamond': AdGetDiamond,
  'scene/MysteryDialog': MysteryDialog,
  'scene/PhotoDialog': PhotoDialog,
  'scene/ResultDialog': ResultDialog,
  'scene/SettingDialog': SettingDialog,
  'scene/ShopDialog': ShopDialog,
  'scene/SignDialog': SignDialog,
  'scene/TryUseUI': TryUseUI,
  'scene/UnlockDialog': UnlockDialog,
  'scripts/GoldSpScript': GoldSp,
  'scripts/Shake': Shake,
};

export function registerScripts(): void {
  for (const [name, type] of Object.entries(SCRIPTS)) classes.register(name, type);
}
