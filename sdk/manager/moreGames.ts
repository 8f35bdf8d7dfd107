import { Box, stage } from '#engine';
import { SdkCache } from '../core/cache';
import { SdkManager } from '../core/sdkManager';
import { hideSlot } from './adSlot';

/** Other games of the maker: boxes that a host has for them, and the SDK's own views. */
export const moreGames = {
  spotShowAppBox: true,
  _mgBoxType: 0,

  showBoxPortal(force = false): boolean | undefined {
    if (SdkManager.isOppo) {
      console.log('==========showBoxPortalOPPO=========');
      askAdapter('showGamePortalAd');
      return true;
    }
    const isDrawn = Math.random() < SdkManager.boxAD_display_rate / 100 && SdkManager.isStrengthen();
    const slot = SdkManager._adBPortal;
    if ((!force && !isDrawn) || !slot?.enable || SdkManager.hasShowType(SPOT)) return undefined;
    setTimeout(
      () => {
        if (SdkManager._adBPortal) SdkManager.addAdQueue(SdkManager._adBPortal, SPOT, PROMOTION_BOX);
      },
      force ? 0 : SdkManager.nativeDelayShowTime * 1000,
    );
    return true;
  },

  hideBoxPortal(): void {
    hideSlot(SdkManager._adBPortal);
    if (SdkManager.isVivo) askAdapter('closeBoxPortalAd');
  },

  /** Shows a drawer at the edge of the screen. */
  showBoxDrawer(options: DrawerPlace = {}): boolean | undefined {
    const slot = SdkManager._adBDrawer;
    if (!slot?.enable) return undefined;
    const { y = stage.height * 0.65, isRight, sideType_right } = options;
    const edge = sideType_right ? SdkManager.getSystemInfoSync().screenWidth - 40 : 0;
    const top = (stage.height - y) * SdkManager.screenScale;
    slot.errorCall = () => {
      slot.errorCall = undefined;
      queueMicrotask(() => {
        clearTimeout(slot._timeShow); // the slot has just hidden itself, which stops this timer
        slot._timeShow = setTimeout(() => SdkManager.showBoxDrawer(options), DRAWER_RETRY_MS);
      });
    };
    slot.show({ param: { style: { top, left: isRight ?? edge } } });
    SdkManager.addAdQueue(slot, BUTTON, PROMOTION_BOX);
    return true;
  },

  hideBoxDrawer: (): void => hideSlot(SdkManager._adBDrawer),
  showBoxPortalVIVO(_number?: number): void {},

  showAppBox(close?: () => void): boolean | undefined {
    const slot = SdkManager._adAppBox;
    if (!slot?.enable || !SdkManager.spotShowAppBox) return undefined;
    slot.show({ close });
    SdkManager.addAdQueue(slot, SPOT, PROMOTION_BOX);
    return true;
  },

  hideAppBox: (): void => hideSlot(SdkManager._adAppBox),

  showBlock(_options?: object): boolean | undefined {
    return SdkManager._adBlock?.enable || undefined;
  },

  hideBlock(): void {
    SdkManager._adBlock?.hide();
  },

  showBoxBanner: (node?: Box): unknown => SdkManager.showMoreGameBanner(node),
  hideBoxBanner: (): unknown => SdkManager.hideMoreGameBanner(),

  showMoreGameSpot: (): Promise<boolean> | undefined => SdkManager.Recom?.showMoreGameSpot(),

  hideMoreGameSpot(): void {
    SdkManager.hideNativeSpot();
    SdkManager.hideRecomSpot();
    SdkManager.hideBoxPortal();
    SdkManager.hideBoxBanner();
    SdkManager.hideAppBox();
  },

  showMoreGameBtn(place?: Place): unknown {
    const node = nodeOf(place);
    return node && SdkManager.Recom?.showMoreGameBtn(node);
  },

  showMoreGameIcon(place?: Place): unknown {
    const node = nodeOf(place);
    return node && SdkManager.Recom?.showMoreGameIcon(node);
  },

  hideMoreGameIcon(): void {
    SdkManager.hideNativeIcon();
    SdkManager.hideRecomIcon();
    SdkManager.hideCustom(0);
  },

  showMoreGameBanner: (node?: Box): unknown => SdkManager.Recom?.showMoreGameBanner(node),
  hideMoreGameBanner: (): unknown => SdkManager.Recom?.hideMoreGameBanner(),
  showMoreGameSide: (options?: object): unknown => SdkManager.Recom?.showMoreGameSide(options),
  hideMoreGameSide: (): unknown => SdkManager.Recom?.hideMoreGameSide(),

  hideMoreGameBox(): void {
    SdkManager.hideRecomBox();
    SdkManager.hideNativeBox();
    SdkManager.hideAppBox();
    SdkManager.hideBoxBanner();
  },

  /** Whether the second of the chat app's two kinds of boxes is next; they come in turn. */
  nextMgBoxType(): boolean {
    if (!SdkManager.isWx) return false;
    SdkManager._mgBoxType = (SdkManager._mgBoxType + 1) % 2;
    return SdkManager._mgBoxType === 1;
  },

  setMoreGameIcons(_active?: boolean): void {},

  // These do nothing: the SDK's own views of other games come through the members above
  showRecomBanner: (_options?: object): boolean => true,
  showRecomSpot: (): boolean => true,
  showRecomPage: (): boolean => true,
  showRecomIcon: (_options?: object): boolean => true,
  showRecomSide(_options?: object): void {},
  showAutoRecomPage(_number?: number): void {},
  showRecomBox(_options?: object): void {},

  hideRecomBanner: (): void => takeAway(SdkManager._tRecomBanner),
  hideRecomSpot: (): void => takeAway(SdkManager._tRecomSpot),
  hideRecomBox: (): void => takeAway(SdkManager._tRecomBox),
  hideRecomSide: (): void => takeAway(SdkManager._tRecomSide),

  /** Removes the icons on a node, or all of them. */
  hideRecomIcon(parent?: Box): void {
    const isGone = (icon: Box) => !parent || icon.parent === parent;
    const gone = SdkManager._tRecomIcons.filter(isGone);
    SdkManager._tRecomIcons = SdkManager._tRecomIcons.filter((icon) => !isGone(icon));
    for (const icon of gone) {
      icon.destroy();
      SdkManager.rmvAdQueue(icon);
    }
  },

  /** Keeps where the player has put the drawer of games. */
  setSideCache(y: number, isRight: boolean): void {
    SdkCache.setItem(SdkCache.MG_SIDE_CACHE, [y + SdkManager.sdkRoot.height / 2, isRight]);
  },
};

interface DrawerPlace {
  y?: number;
  isRight?: number;
  sideType_right?: boolean;
}

/** A node, or a record that has one. */
export type Place = Box | { node?: Box };

/** Kinds of `adShowType`, and one of `adSourceType`. */
const SPOT = 2;
const BUTTON = 6;
const PROMOTION_BOX = 4;

const DRAWER_RETRY_MS = 15_000;

export function nodeOf(place?: Place): Box | undefined {
  return place instanceof Box ? place : place?.node;
}

function takeAway(node: Box | undefined): void {
  if (!node?.parent) return;
  node.removeFromParent();
  SdkManager.rmvAdQueue(node);
}

/** Calls an operation that an adapter may add. The adapters of this SDK have neither of the two that are asked for. */
function askAdapter(operation: string): void {
  (SdkManager.sdk as unknown as Record<string, (() => void) | undefined>)[operation]?.();
}
