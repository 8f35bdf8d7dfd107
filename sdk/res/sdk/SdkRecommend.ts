import { Box, createLayout, type LayoutData, loadLayout, onStageResize, Picture, stage } from '#engine';
import { SdkCache } from '../../core/cache';
import { SdkManager } from '../../core/sdkManager';
import { SdkUtils } from '../../core/utils';
import { asNumber } from '../../core/values';
import { type Recommend, widgets } from '../../core/widgets';
import { Slide } from '../slide';
import { MoreGameBoxComponent } from './MoreGameBoxComponent';

/**
 * The maker's other games, as the online parameters recommend them, and the views that show them. Only the box and the icon
 * have a prefab here; the other views appear in games that bring one ("sdkPref/recom/MoreGameBanner.json" and so on).
 */
export const SdkRecommend = {
  mainSwitch: false,
  dataPlay: [] as RecomGameEntry[],
  isRun: true,
  showGameNum: 7,
  refreshTime: 3,
  iconPlay: false,
  bannerPlay: false,
  morePlay: false,
  MoreGameBox: undefined as typeof MoreGameBoxComponent | undefined,
  _recomIcons: [] as Box[],

  /** Takes the online parameters; what they don't say stays as it is. */
  init({ recommendGameData, crossSwitch }: RecommendData): void {
    SdkRecommend.MoreGameBox = MoreGameBoxComponent;
    if (recommendGameData) takeGames(recommendGameData);
    if (!crossSwitch) return;
    for (const name of ['mainSwitch', 'iconPlay', 'bannerPlay', 'morePlay'] as const) {
      SdkRecommend[name] = Boolean(crossSwitch[name]);
    }
    SdkRecommend.showGameNum = Math.max(SdkRecommend.showGameNum, asNumber(crossSwitch.showGameNum) || 0);
    SdkRecommend.refreshTime = asNumber(crossSwitch.refreshTime);
  },

  canShowRecom(): boolean {
    return SdkRecommend.mainSwitch && SdkRecommend.dataPlay.length > 0;
  },

  /** The games in random order; those that the player has already looked at come last. */
  getRecomDatas(): RecomGameEntry[] {
    const known = SdkRecommend.dataPlay.filter(isKnown);
    const fresh = SdkRecommend.dataPlay.filter((game) => !known.includes(game));
    return [...SdkUtils.radomSort(fresh), ...SdkUtils.radomSort(known)];
  },

  async load(name: string): Promise<LayoutData | null> {
    const prefab = await loadLayout(`sdkPref/recom/${name}.json`);
    if (!prefab) console.error('recom 加载失败:', name);
    return prefab;
  },

  async createNode(name: string): Promise<Box | null> {
    const prefab = await SdkRecommend.load(name);
    return prefab && createLayout(prefab);
  },

  async showRecomBtn(parent: Box | undefined, isRun = false): Promise<boolean> {
    const button = parent && (await SdkRecommend.createNode('MoreGameBtn'));
    if (!button) return false;
    parent.add(button.set({ x: 0, y: 0 }));
    if (isRun) SdkManager.wobbleAni(button);
    return true;
  },

  async showRecomBanner(): Promise<boolean> {
    const banner = await showOnly('banner');
    const { width, height } = SdkManager.sdkRoot;
    banner?.set({ x: -width / 2, y: -height / 2 + (banner?.height ?? 0) + 10 });
    return banner !== null;
  },

  showRecomSpot: async (_isAuto = false): Promise<boolean> => (await showOnly('spot')) !== null,
  showRecomSide: async (_options?: object): Promise<boolean> => (await showOnly('side')) !== null,

  showRecomBox: async (_line = 1): Promise<boolean> => (await showOnly('box')) !== null,

  hideRecomBanner: (): Promise<void> => hideOnly('banner'),
  hideRecomSpot: (): Promise<void> => hideOnly('spot'),
  hideRecomSide: (): Promise<void> => hideOnly('side'),
  hideRecomBox: (): Promise<void> => hideOnly('box'),

  showRecomPage(): void {},
  hideRecomPage(): void {},

  async showRecomIcon(node: Box): Promise<boolean> {
    if (!SdkRecommend.canShowRecom()) return false;
    const icon = await createIcon(SdkRecommend.getRecomDatas()[0]);
    if (!icon) {
      console.error('recom icon 加载失败');
      return false;
    }
    node.add(icon);
    SdkRecommend._recomIcons.push(icon);
    return true;
  },

  /** Takes away the icons of one node, or all of them. */
  hideRecomIcon(parent?: Box): void {
    const isHidden = (icon: Box) => !parent || icon.parent === parent;
    const hidden = SdkRecommend._recomIcons.filter(isHidden);
    SdkRecommend._recomIcons = SdkRecommend._recomIcons.filter((icon) => !hidden.includes(icon));
    for (const icon of hidden) icon.destroy();
  },

  // These ask the host, which may have views of its own
  showMoreGameBtn: (parent: Box, isRun = false) => SdkManager.sdk.showMoreGameBtn(parent, isRun),
  showMoreGameSpot: (isAuto = false) => SdkManager.sdk.showMoreGameSpot(isAuto),
  hideMoreGameSpot: () => SdkManager.sdk.hideMoreGameSpot(),
  showMoreGameBanner: (node?: Box) => SdkManager.sdk.showMoreGameBanner(node),
  hideMoreGameBanner: () => SdkManager.sdk.hideMoreGameBanner(),
  showMoreGameBox: () => SdkManager.sdk.showMoreGameBox(),
  hideMoreGameBox: () => SdkManager.sdk.hideMoreGameBox(),
  showMoreGameSide: (options?: object) => SdkManager.sdk.showMoreGameSide(options),
  hideMoreGameSide: () => SdkManager.sdk.hideMoreGameSide(),
  showMoreGameIcon: (node: Box) => SdkManager.sdk.showMoreGameIcon(node),
  hideMoreGameIcon: () => SdkManager.sdk.hideMoreGameIcon(),
} satisfies Recommend & Record<string, unknown>;

export interface RecomGameEntry {
  id: string | number;
  /** The address of the game's picture. */
  uri: string;
  /** The data that the host needs to go there. */
  jumpData?: unknown;
}

interface RecommendData {
  recommendGameData?: { dataPlay?: RecomGameEntry[]; baseUrl?: string; isRun?: unknown };
  crossSwitch?: Partial<Record<string, unknown>>;
}

/** The views of which there is only one at a time. */
const VIEWS = {
  banner: () => SdkRecommend.createNode('MoreGameBanner'),
  spot: () => SdkRecommend.createNode('MoreGameMore'),
  side: () => SdkRecommend.createNode('MoreGameSide'),
  box: createBox,
};

const shown: Partial<Record<keyof typeof VIEWS, Promise<Box | null>>> = {};

async function showOnly(view: keyof typeof VIEWS): Promise<Box | null> {
  if (!SdkRecommend.canShowRecom()) return null;
  shown[view] ??= VIEWS[view]();
  const request = shown[view];
  const node = await request;
  if (!node) console.error(`recom ${view} 加载失败`);
  if (!node && shown[view] === request) shown[view] = undefined; // the next show tries again
  return node && !node.destroyed ? SdkManager.sdkRoot.add(node) : null;
}

/** Takes away a view of which there is only one. The next show makes a new one. */
async function hideOnly(view: keyof typeof VIEWS): Promise<void> {
  const node = shown[view];
  shown[view] = undefined;
  (await node)?.destroy();
}

/** Ten games at most, with the whole addresses of their pictures. */
function takeGames({ dataPlay, baseUrl, isRun }: NonNullable<RecommendData['recommendGameData']>): void {
  const base = String(baseUrl ?? '').replace(/^http:/, 'https:');
  const listed = Array.isArray(dataPlay) ? dataPlay.filter((game) => typeof game?.uri === 'string' && game.uri) : [];
  const games = SdkUtils.radomSort(listed).slice(0, 10);
  for (const game of games) if (!game.uri.startsWith('http')) game.uri = base + game.uri;
  SdkRecommend.dataPlay = games;
  SdkRecommend.isRun = Boolean(isRun);
  SdkRecommend.showGameNum = Math.max(SdkRecommend.showGameNum, games.length);
}

function isKnown({ id }: RecomGameEntry): boolean {
  return SdkCache.getItem(SdkCache.MG_ICON_CLICK + id, false);
}

/** Makes a game's icon. A red dot marks a game that the player hasn't looked at. */
async function createIcon(game: RecomGameEntry): Promise<Box | null> {
  const icon = await SdkRecommend.createNode('MoreGameIcon');
  icon?.find('mask/icon', Picture)?.set({ picture: game.uri });
  const dot = icon?.find('red', Box)?.set({ visible: !isKnown(game) });
  icon?.on('click', icon, () => {
    dot?.set({ visible: false });
    SdkCache.setItem(SdkCache.MG_ICON_CLICK + game.id, true);
    void SdkManager.jumpApp({ jumpData: game.jumpData, id: game.id });
  });
  return icon;
}

/** All games, four in a row, in the middle of the screen; a finger scrolls to those that don't fit. */
async function createBox(): Promise<Box | null> {
  const box = await SdkRecommend.createNode('MoreGameBox');
  const content = box?.find('scroll/view/content', Box);
  if (!box || !content) return box;
  const icons = await Promise.all(SdkRecommend.getRecomDatas().map(createIcon));
  for (const [i, icon] of icons.entries()) {
    if (icon) content.add(icon.set({ x: 12 + (i % 4) * 142, y: 12 + Math.floor(i / 4) * 138 }));
  }
  content.height = Math.max(content.height, 16 + Math.ceil(icons.length / 4) * 138);
  const slide = new Slide(content, content.parent as Box);
  content.on('down', slide, slide.OnBackDown);
  onStageResize(box, () => box.set({ x: stage.width / 2, y: stage.height / 2 }));
  return box;
}

widgets.recommend = SdkRecommend;
