import { createLayout, type LayoutData, loadLayout, needed, type Scene3D } from '#engine';
import type { AIManager } from '../simulation/aiManager';
import type { EffectManager } from '../simulation/effectManager';
import type { FollowCamera } from '../simulation/followCamera';
import type { GameManager } from '../simulation/gameManager';
import type { ItemManager } from '../simulation/itemManager';
import type { MagnetManager } from '../simulation/magnetManager';
import type { PlayerCmp } from '../simulation/playerCmp';
import type { RoadManager } from '../simulation/roadManager';
import type { AudioManager } from './audioManager';
import type { DataManager } from './dataManager';
import type { MapManager } from './mapManager';
import type { NameManager } from './nameManager';
import type { NoticeManager } from './noticeManager';
import { layoutOf } from './scenes';
import type { SkinManager } from './skinManager';
import { UIRoot } from './uiRoot';
import { WKDictionary } from './wkDictionary';
import { WKUI } from './wkUI';

/**
 * Gives all parts of the game access to the managers, the saved record, the running race and the screens. It knows only
 * the managers' types; `managers.ts` gives it their classes.
 */
class Locator {
  dataManager!: DataManager;
  audioManager!: AudioManager;
  itemManager!: ItemManager;
  roadManager!: RoadManager;
  effectManager!: EffectManager;
  uiRoot!: UIRoot;
  gameManager!: GameManager;
  aiManager!: AIManager;
  nameManager!: NameManager;
  skinManager!: SkinManager;
  mapManager!: MapManager;
  noticeManager!: NoticeManager;

  /** The 3D scene of the home screen or of the race. */
  s3d!: Scene3D;
  followCamera!: FollowCamera;
  /** The player's racer. */
  mainPlayer!: PlayerCmp;
  MagnetManager!: MagnetManager;

  managers!: ManagerClasses;
  /** Every screen that was made from a prefab, by the prefab's path. */
  private screens = new WKDictionary<string, WKUI>();
  /** Screens whose prefab is being loaded, with the options of the last call. */
  private readonly opening = new Map<string, object | null>();

  /** Makes all managers, once the tables are loaded: first the saved record, from which others read the rank. */
  InitAllManager(): void {
    const { managers } = this;
    this.dataManager = new managers.DataManager();
    this.dataManager.Init();
    this.audioManager = new managers.AudioManager();
    this.itemManager = new managers.ItemManager();
    this.roadManager = new managers.RoadManager();
    this.effectManager = new managers.EffectManager();
    this.uiRoot = new UIRoot();
    this.gameManager = new managers.GameManager();
    this.aiManager = new managers.AIManager();
    this.nameManager = new managers.NameManager();
    this.nameManager.Init();
    this.skinManager = new managers.SkinManager();
    this.skinManager.Init();
    this.mapManager = new managers.MapManager();
    this.mapManager.Init();
    this.noticeManager = new managers.NoticeManager();
    this.noticeManager.Init();
    this.screens = new WKDictionary();
  }

  /** Opens a prefab screen such as "ui_prefabs/ui_map.prefab" over those of its order. The first time, it is loaded. */
  ShowUI(path: string, openData: object | null = null): void {
    if (!path) {
      console.error('错误的传入参数:', path);
      return;
    }
    const screen = this.GetUI(path);
    if (screen) insert(screen, openData);
    else void this.create(path, openData);
  }

  /** Whether a prefab screen is still being loaded. */
  get isOpeningUI(): boolean {
    return this.opening.size > 0;
  }

  HideUI(path: string): void {
    const screen = this.GetUI(path);
    if (screen) screen.HideUI();
    else console.error('ui未打开', path);
  }

  GetUI(path: string): WKUI | null {
    return this.screens.Get(path);
  }

  /** Vibrates briefly, if the player wants that. */
  Shake(): void {
    if (this.dataManager.shakeOn && globalThis.VessikSdk) VessikSdk.vibrateShort();
  }

  /** Does nothing: nobody collects the game's analytics events. */
  PostEvent(_eventId: string, _paramName: string, _paramValue: string | number): void {}

  /** Whether the results may make room for the banner. Their layout always does. */
  EnableBannerMove(): boolean {
    return true;
  }

  /** Loads a screen and opens it: once, and with the latest options, if it is asked for again meanwhile. */
  private async create(path: string, openData: object | null): Promise<void> {
    const { opening } = this;
    const isLoading = opening.has(path);
    opening.set(path, openData ?? opening.get(path) ?? null);
    if (isLoading) return;
    const layout = await needed(() => loadPrefab(path));
    const options = opening.get(path) ?? null;
    opening.delete(path);
    const instance = instantiate(layout, path);
    const screen = instance?.getScript(WKUI);
    if (screen) {
      this.screens.Add(path, screen);
      insert(screen, options);
    } else if (instance) {
      console.log('无UI组件,直接添加', instance);
      this.uiRoot.root.add(instance);
    }
  }
}

export const GlobalUnit = new Locator();

/** The classes that `managers.ts` provides. */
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

async function loadPrefab(path: string): Promise<LayoutData | null> {
  const layout = await loadLayout(layoutOf(path));
  if (!layout) console.error('加载的Prefab为空', path); // `needed` asks the player to try again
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
