import { type Constructor, classes } from '#engine';
import { ElectItem } from '../ads/commonUI/prefab/ElectItem';
import { MoreGameDialog } from '../ads/scene/MoreGameDialog';
import { MoreGame1 } from '../ads/scripts/MoreGameScript';
import { NativeAdDialog } from '../ads/scripts/views/common/NativeAdDialog';
import { FullScreeAdView } from '../ads/yk/FullScreeAdView';
import { HomeFloatAdView } from '../ads/yk/HomeFloatAdView';
import { AboutMove } from '../commonUI/prefab/AboutMove';
import { TryUseDialog } from '../commonUI/TryUseDialog';
import { UnlockNewDialog } from '../commonUI/UnlockNewDialog';
import { AdGetDiamond } from '../scene/AdGetDiamond';
import { GiftDialog } from '../scene/GiftDialog';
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
import { UIAdwardBox } from '../script/view/UIAdwardBox';
import { UIAdwardEnergy } from '../script/view/UIAdwardEnergy';
import { GoldSp } from '../scripts/GoldSpScript';
import { Shake } from '../scripts/Shake';

export function registerScripts(): void {
  for (const [name, type] of Object.entries(SCRIPTS)) classes.register(name, type);
}

/** The scripts that layouts name. Their names are kept, wherever the files lie. */
const SCRIPTS: Record<string, Constructor> = {
  'commonUI/TryUseDialog': TryUseDialog,
  'commonUI/UnlockNewDialog': UnlockNewDialog,
  'commonUI/prefab/ElectItem': ElectItem,
  'scene/GiftDialog': GiftDialog,
  'scene/MoreGameDialog': MoreGameDialog,
  'script/view/UIAdwardBox': UIAdwardBox,
  'script/view/UIAdwardEnergy': UIAdwardEnergy,
  'scripts/MoreGameScript': MoreGame1,
  'scripts/views/common/NativeAdDialog': NativeAdDialog,
  'yk/FullScreeAdView': FullScreeAdView,
  'yk/HomeFloatAdView': HomeFloatAdView,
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
