import {
  Box,
  clock,
  createLayout,
  engineVersion,
  type LayoutData,
  loadBareLayout,
  onStageResize,
  stage,
  swallowTouches,
  type Touch,
} from '#engine';
import { SdkAD } from '../core/ad';
import { SdkCache } from '../core/cache';
import { SdkConfig } from '../core/config';
import { launchTime } from '../core/definitions';
import { DotManager } from '../core/dotManager';
import { SdkEvent } from '../core/events';
import { SdkNativeUtils } from '../core/nativeUtils';
import { gameOptions, type SdkOptions } from '../core/options';
import { page } from '../core/page';
import { PlatformBase } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import { waitAtMost } from '../core/timeouts';
import { SdkUser } from '../core/user';
import { SdkUtils } from '../core/utils';
import { type Recommend, scriptOf, widgets } from '../core/widgets';
import type { GameSdk } from '../gameSdk';
import { type Adapter, findHost } from './hosts';

const ending = SdkUtils.withResolvers<void>();

/** The start of the SDK. A game calls `init` once and doesn't wait for it. */
export const startUp = {
  _inited: false,
  _launchTime: 0,
  /** Resolves when the start has ended: after the login, the online parameters and the player's consent. */
  started: ending.promise,
  /** The time until the start, that for the start, and both together, in ms. */
  costTime: { sdkInit: 0, sdkCost: 0, total: 0 },

  Event: SdkEvent,
  SdkCache,
  DotManager,
  Recom: undefined as Recommend | undefined,

  /** Lies over the game and takes all touches while it is visible. */
  _block: undefined as Box | undefined,
  _sdkDebugDev: null as object | null,
  /** Whether the analytics service was started. */
  geOpen: false,

  _recomLoader: undefined as PrefabLoader | undefined,
  _nativeLoader: undefined as PrefabLoader | undefined,
  _sdkLoader: undefined as PrefabLoader | undefined,
  _privacyLoader: undefined as PrefabLoader | undefined,

  /**
   * Finds the host and starts everything. When the call returns, all members can be used; the host's login, the online
   * parameters and the player's consent follow, one after the other, while the game goes on.
   */
  async init(options: SdkOptions = {}): Promise<void> {
    if (SdkManager._inited) return console.error('SDK 已经初始化过了');
    SdkManager._inited = true;
    Object.assign(gameOptions, options);
    const start = SdkManager.time;
    SdkManager._launchTime = start;
    SdkManager.costTime.sdkInit = start - launchTime;
    Object.assign(globalThis, { VessikSdk: SdkManager satisfies GameSdk });
    SdkManager.Recom = widgets.recommend;
    openHost(options);
    SdkManager.initSdkRoot();
    DotManager.init();
    SdkUser.init();
    SdkConfig.init();
    SdkAD.init();

    await SdkManager.sdk.login();
    await SdkManager.initGe();
    await SdkManager.initResUtil();
    await SdkManager.initOnlineData();
    SdkManager.costTime.sdkCost = SdkManager.time - start;
    SdkManager.costTime.total = SdkManager.time - launchTime;
    await SdkManager.initFirstYinSi();
    SdkUtils.getActivateNum(true);
    ending.resolve();
  },

  getLaunchTime(): number {
    return SdkManager._launchTime;
  },

  _parsePlatform(options: SdkOptions): Adapter {
    const { adapter, needsConsent } = findHost(options);
    if (needsConsent) SdkManager.isProtocol = 0;
    return adapter;
  },

  initSdkRoot(): void {
    SdkManager._sdkRoot = new Box().set({ name: 'sdkRoot', zOrder: TOP, touchThrough: true });
    stage.add(SdkManager._sdkRoot);
  },

  /** Starts the analytics service on the hosts that have it. */
  async initGe(): Promise<void> {
    const { ptAdConfig } = SdkManager.sdk;
    if (ptAdConfig.geAccessToken) page.geAccessToken = ptAdConfig.geAccessToken;
    const { isKuaishou, isAlipay, isHuawei, isTt, isWx } = SdkManager;
    const isKnownThere = isKuaishou || isAlipay || isHuawei || isTt || isWx;
    if (!isKnownThere || !page.GEAPI || !page.geAccessToken || !SdkManager.getOpenid()) return;
    SdkManager.geOpen = true;
    const started = page.GEAPI.init({ accessToken: page.geAccessToken, openid: SdkManager.getOpenid() });
    await waitAtMost(Promise.resolve(started), ANALYTICS_TIMEOUT_MS, 'the analytics service');
  },

  async initResUtil(): Promise<void> {
    SdkManager._recomLoader = loaderFor('recom');
    SdkManager._nativeLoader = loaderFor('native');
    SdkManager._sdkLoader = loaderFor('sdk');
    SdkManager._privacyLoader = loaderFor('privacy');
    await waitForFirstScreen(); // the menu has a hundred nodes
    await SdkManager.initSdkDebug();
    SdkManager._block = createBlock();
    SdkManager.sdkRoot.add(SdkManager._block);
    SdkManager.logInfo('完成SDK加载器初始化');
  },

  /** Adds the developer menu. */
  async initSdkDebug(): Promise<void> {
    const menu = await addToRoot('sdkPref/sdk/SdkDebugDev.json', TOP);
    SdkManager._sdkDebugDev = menu && scriptOf(menu, 'SDK/res/sdk/SdkDebugDev');
    SdkManager.logInfo(menu ? 'init sdkDebug' : 'init sdkDebug fail');
  },

  /** Opens the log panel. */
  async initSdkDebug2(): Promise<void> {
    const panel = await addToRoot('sdkPref/sdk/SdkDebug.json', TOP);
    if (panel) SdkManager._sdkDebug = scriptOf(panel, 'SDK/res/sdk/SdkDebug');
    SdkManager.logInfo(panel ? 'init sdkDebug2' : 'init sdkDebug fail');
  },

  async initSdkForceMoveToNative(): Promise<void> {
    const view = await addToRoot('prefab/SdkForceMoveToNative', TOP - 1);
    SdkManager.logInfo(view ? 'init SdkForceMoveToNative' : 'init SdkForceMoveToNative fail');
  },

  /** Runs the consent panel and the real-name check, where they are required. */
  initFirstYinSi(): Promise<void> {
    const asksNoConsent = SdkNativeUtils.isNative || SdkManager.isWebsub;
    if (!gameOptions.consentInHall && asksNoConsent) return Promise.resolve();
    console.log('===============initFirstYinSi=================');
    const asksConsent = SdkManager.isProtocol !== 1 && !SdkNativeUtils.isNative;
    return new Promise((resolve) => {
      if (asksConsent) SdkManager.showYinsixieyi(resolve);
      else SdkManager.Verified(resolve);
    });
  },
};

/** Loads a prefab of one of the SDK's folders and hands over what makes its nodes. */
type PrefabLoader = (url: string, type?: unknown, complete?: (create: () => Box) => void) => void;

const TOP = 9999;

const ANALYTICS_TIMEOUT_MS = 5000;
/** The frames in which a game draws its first screen. */
const FIRST_FRAMES = 3;
const LONGEST_DRAWING_MS = 2000;

/** Lets the game draw its first screen before the start goes on. */
function waitForFirstScreen(): Promise<void> {
  const drawn = new Promise<void>((resolve) => clock.onceFrames(FIRST_FRAMES, startUp, resolve));
  return waitAtMost(drawn, LONGEST_DRAWING_MS, 'the first screen');
}

function openHost(options: SdkOptions): void {
  const Platform = SdkManager._parsePlatform(options);
  if (Platform === PlatformBase) {
    if (SdkNativeUtils.isNative) options.isPure = true;
    SdkManager.testMode();
  }
  const adapter = new Platform();
  adapter.init(options);
  SdkManager._initPlatformSdk(adapter);
  SdkManager.logInfo('平台 ', adapter.ptName);
  SdkManager.logInfo('sdk版本 ', SdkManager.SDKVersionString);
  SdkManager.logInfo('引擎版本 ', engineVersion);
  SdkManager.isPure = Boolean(options.isPure);
  SdkManager.initPlatform();
}

function loaderFor(folder: string): PrefabLoader {
  return async (url, type, complete) => {
    const prefab = (await SdkManager.loadRes(`sdkPref/${folder}/${url}.json`, type)) as LayoutData | null;
    if (prefab) complete?.(() => createLayout(prefab));
  };
}

/** Adds a prefab to the SDK's root. Its pictures come later: the start doesn't wait for those of a menu that is hidden. */
async function addToRoot(path: string, zOrder: number): Promise<Box | null> {
  const prefab = await loadBareLayout(path);
  return prefab && SdkManager.sdkRoot.add(createLayout(prefab).set({ zOrder }));
}

/** The blocking layer. It keeps touches from the stage too, except the release of a finger that was down before. */
function createBlock(): Box {
  const block = new Box().set({ zOrder: TOP, visible: false });
  onStageResize(block, () => block.set({ width: stage.width, height: stage.height }));
  const blocked = new WeakSet<Touch>();
  block.on('down', block, (touch) => blocked.add(touch));
  block.on('up', block, (touch) => blocked.has(touch) && touch.stopPropagation());
  swallowTouches(block, ['down', 'move', 'click']);
  return block;
}
