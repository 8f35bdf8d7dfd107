import { createLayout, type LayoutData, loadLayout, needed, type Scene3D } from '#engine';
import type { AIManager } from '../simulation/aiManager';
import type { AudioManager } from '../simulation/audioManager';
import type { EffectManager } from '../simulation/effectManager';
import type { FollowCamera } from '../simulation/followCamera';
import type { GameManager } from '../simulation/gameManager';
import type { ItemManager } from '../simulation/itemManager';
import type { MagnetManager } from '../simulation/magnetManager';
import type { PlayerCmp } from '../simulation/playerCmp';
import type { RoadManager } from '../simulation/roadManager';
import type { DataManager } from './dataManager';
import type { MapManager } from './mapManager';
import type { NameManager } from './nameManager';
import type { NoticeManager } from './noticeManager';
import type { SkinManager } from './skinManager';
import { UIRoot } from './uiRoot';
import { WKDictionary } from './wkDictionary';
import { WKUI } from './wkUI';

/**
 * Through it all parts of the game reach each other: the managers, the player's profile, the running race and the screens.
 * It knows only the managers' types; `managers.ts` gives it their classes.
 */
export class GlobalUnit {
  static dataManager: DataManager;
  static audioManager: AudioManager;
  static itemManager: ItemManager;
  static roadManager: RoadManager;
  static effectManager: EffectManager;
  static uiRoot: UIRoot;
  static gameManager: GameManager;
  static aiManager: AIManager;
  static nameManager: NameManager;
  static skinManager: SkinManager;
  static mapManager: MapManager;
  static noticeManager: NoticeManager;

  /** The scene of the lobby or of the race; the match flow sets it and the three below. */
  static s3d: Scene3D;
  static followCamera: FollowCamera;
  /** The player's racer. */
  static mainPlayer: PlayerCmp;
  static MagnetManager: MagnetManager;

  static managers: ManagerClasses;
  /** Every screen that was made from a prefab, by the prefab's path. */
  private static screens = new WKDictionary<string, WKUI>();
  /** Screens whose prefab is on its way, with the options of the last call. */
  private static readonly opening = new Map<string, object | null>();

  /** Makes all managers, once the tables are there. The profile comes first: others read the rank from it. */
  static InitAllManager(): void {
    const { managers } = GlobalUnit;
    GlobalUnit.dataManager = new managers.DataManager();
    GlobalUnit.dataManager.Init();
    GlobalUnit.audioManager = new managers.AudioManager();
    GlobalUnit.itemManager = new managers.ItemManager();
    GlobalUnit.roadManager = new managers.RoadManager();
    GlobalUnit.effectManager = new managers.EffectManager();
    GlobalUnit.uiRoot = new UIRoot();
    GlobalUnit.gameManager = new managers.GameManager();
    GlobalUnit.aiManager = new managers.AIManager();
    GlobalUnit.nameManager = new managers.NameManager();
    GlobalUnit.nameManager.Init();
    GlobalUnit.skinManager = new managers.SkinManager();
    GlobalUnit.skinManager.Init();
    GlobalUnit.mapManager = new managers.MapManager();
    GlobalUnit.mapManager.Init();
    GlobalUnit.noticeManager = new managers.NoticeManager();
    GlobalUnit.noticeManager.Init();
    GlobalUnit.screens = new WKDictionary();
  }

  /** Opens a prefab screen such as "ui_prefabs/ui_map.prefab", over those of its order. The first time, it loads. */
  static ShowUI(path: string, openData: object | null = null): void {
    if (!path) {
      console.error('错误的传入参数:', path);
      return;
    }
    const screen = GlobalUnit.GetUI(path);
    if (screen) insert(screen, openData);
    else void GlobalUnit.create(path, openData);
  }

  static HideUI(path: string): void {
    const screen = GlobalUnit.GetUI(path);
    if (screen) screen.HideUI();
    else console.error('ui未打开', path);
  }

  static GetUI(path: string): WKUI | null {
    return GlobalUnit.screens.Get(path);
  }

  /** A short vibration, if the player wants any. */
  static Shake(): void {
    if (GlobalUnit.dataManager.shakeOn && globalThis.VessikSdk) VessikSdk.vibrateShort();
  }

  /** The game's analytics events; nobody collects them. */
  static PostEvent(_eventId: string, _paramName: string, _paramValue: string | number): void {}

  static EnableBannerMove(): boolean {
    return true;
  }

  /** Two taps while a screen is loading open it once, with the options of the second. */
  private static async create(path: string, openData: object | null): Promise<void> {
    const { opening } = GlobalUnit;
    const isLoading = opening.has(path);
    opening.set(path, openData ?? opening.get(path) ?? null);
    if (isLoading) return;
    const layout = await needed(() => loadPrefab(path));
    const options = opening.get(path) ?? null;
    opening.delete(path);
    const instance = instantiate(layout, path);
    const screen = instance?.getScript(WKUI);
    if (screen) {
      GlobalUnit.screens.Add(path, screen);
      insert(screen, options);
    } else if (instance) {
      console.log('无UI组件,直接添加', instance);
      GlobalUnit.uiRoot.root.add(instance);
    }
  }
}

/** What `managers.ts` provides. */
export interface ManagerClasses {
  DataManager: new () => DataManager;
  AudioManager: new () => AudioManager;
  ItemManager: new () => ItemManager;
  RoadManager: new () => RoadManager;
  EffectManager: new () => EffectManager;
  GameManager: new () => GameManager;
  AIManager: new () => AIManager;
  NameManager: new () => NameManager;
  SkinManager: new () => SkinManager;
  MapManager: new () => MapManager;
  NoticeManager: new () => NoticeManager;
}

/** A ".prefab" screen is stored as the layout of the same name. */
async function loadPrefab(path: string): Promise<LayoutData | null> {
  const layout = await loadLayout(path.replace(/\.prefab$/, '.json'));
  if (!layout) console.error('加载的Prefab为空', path);
  return layout;
}

function instantiate(layout: LayoutData, path: string) {
  try {
    return createLayout(layout);
  } catch (error) {
    console.error('无法从prefab创建view', path, error);
    return null;
  }
}

/** Puts the screen below the first one of a higher order. */
function insert(screen: WKUI, openData: object | null): void {
  if (openData) screen.openData = openData;
  const { root } = GlobalUnit.uiRoot;
  screen.owner.removeFromParent();
  const above = root.children.findIndex((child) => (child.getScript(WKUI)?.sortOrder ?? 0) > screen.sortOrder);
  root.add(screen.owner, above < 0 ? root.children.length : above);
}
