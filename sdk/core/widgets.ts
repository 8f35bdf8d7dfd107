import { type Box, classes, createLayout, type LayoutPath, loadLayout, type Script } from '#engine';

/**
 * The SDK's views and widgets, as the facade uses them. They import the facade, so it can't import them: each
 * registers itself here when its module is loaded.
 */
export const widgets: Partial<Widgets> = {};

export interface Widgets {
  recommend: Recommend;
  chances: ChanceButtons;
  /** The content of the side-bar page. */
  sideBar: { sliderBarConfig?: SliderBarConfig };
  /** Runs when the real-name check has passed. */
  realName: { callback(): void };
}

/** Other games of the maker. */
export interface Recommend {
  init(onlineData: object): void;
  canShowRecom(): boolean;
  showRecomSpot(isAuto?: boolean): Promise<boolean>;
  hideRecomSpot(): unknown;
  showRecomBanner(): Promise<boolean>;
  hideRecomBanner(): unknown;
  showRecomBox(line?: number): Promise<boolean>;
  hideRecomBox(): unknown;
  showRecomSide(options?: object): Promise<boolean>;
  hideRecomSide(): unknown;
  showRecomIcon(node: Box): Promise<boolean>;
  hideRecomIcon(parent?: Box): unknown;
  showRecomBtn(parent: Box, isRun?: boolean): Promise<boolean>;
  // These ask the host's adapter, which may have views of its own
  showMoreGameSpot(isAuto?: boolean): Promise<boolean> | undefined;
  showMoreGameBanner(node?: Box): Promise<boolean> | undefined;
  hideMoreGameBanner(): unknown;
  showMoreGameSide(options?: object): Promise<boolean> | undefined;
  hideMoreGameSide(): unknown;
  showMoreGameIcon(node: Box): Promise<boolean> | undefined;
  showMoreGameBtn(parent: Box, isRun?: boolean): Promise<boolean> | undefined;
}

/** Buttons that sometimes play a video. */
export interface ChanceButtons {
  create(tag: string, node: Box): void;
  reset(tag: string): void;
  remove(tag: string): void;
  /** Whether the button plays a video now; a yes counts as played. */
  canShowVideo(tag: string): boolean;
}

export interface SliderBarConfig {
  gameIcon: string;
  gameName: string;
  rewardIcon: string;
  rewardNum: number;
  videoMultiple?: number;
  callback(multiple: number): void;
}

/** Makes a node from a prefab, with all pictures in it; null when the file can't be loaded. */
export async function createWidget<Root extends Box = Box>(path: LayoutPath<Root>): Promise<Root | null> {
  const prefab = await loadLayout(path);
  return prefab && createLayout(prefab);
}

/** The script of a widget, known only by the name under which it is registered. */
export function scriptOf<Kind>(widget: Box, name: string): (Kind & Script) | null {
  const type = classes.find(name);
  return type ? widget.getScript(type) : null;
}
