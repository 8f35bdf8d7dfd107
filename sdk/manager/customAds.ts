import { Box, onStageResize, stage } from '#engine';
import { SdkConfig } from '../core/config';
import { PlatformFlags, SpotKind } from '../core/definitions';
import { SdkManager } from '../core/sdkManager';
import type { AdStyle } from '../platforms/runtimes/common';
import type { AdSlot } from './adSlot';
import { hideWith } from './ads';

/** Ads that a host draws from a template, in one of three sizes. Style 0 is a banner, 1 lies in the middle. */
export const customAds = {
  showCustom(type = 0, style = 0, closeCall?: () => void, isAuto = false): boolean | undefined {
    if (SdkManager.isWx)
      return type === 2 ? SdkManager.showCustomIconWx(addInMiddle()) : SdkManager.showCustomWx(style);
    if (style === 0 && SdkManager.isOppo) {
      SdkManager.sdk.showBanner();
      return undefined;
    }
    if (style !== 0 && !isAuto && isTooSoon()) return false;
    const { slot, aspect } = templateFor(type);
    if (!canQueue(slot, style)) return false;
    slot.refresh = style === 0 ? SdkManager.refreshBannerTime : 999;
    if (style === 0 && SdkManager.isVivo) slot.loop = false;
    const options = { close: closeCall, param: placeOf(style, aspect) };
    prepare(slot, style, options);
    const show = () => showTemplate(slot, style, options, isAuto);
    SdkManager.addAdQueue(slot, kindOf(style), TEMPLATE_SOURCE, { show });
    return true;
  },

  /** Shows a template ad on the chat app's host. */
  showCustomWx(style = 0): boolean {
    if (!SdkManager.isWx) return false;
    if (style === 0) SdkManager.hideBanner();
    else if (isTooSoon()) return false;
    const slot = SdkManager._adCustoms[style];
    if (!canQueue(slot, style)) return false;
    if (style === 0) slot.loop = false;
    const options = { param: { style: chatPlaceOf(style) } };
    prepare(slot, style, options);
    const hide = () => SdkManager.hideCustom(style);
    const show = () => {
      if (style !== 0) SdkManager.lastSpotTime = SdkManager.time;
      setTimeout(() => slot.show(options), style === 0 ? 0 : SdkManager.nativeDelayShowTime * 1000);
    };
    SdkManager.addAdQueue(slot, kindOf(style), TEMPLATE_SOURCE, { show, close: hide, hide });
    return true;
  },

  /** Puts an icon that leads to an ad where a node of the game is. */
  showCustomIconWx(node?: Box): boolean {
    const slot = SdkManager._adCustoms[2];
    if (!SdkManager.isPlatform(PlatformFlags.wx | PlatformFlags.qq) || !slot || !node) return false;
    const rate = stage.width / SdkManager.getSystemInfoSync().screenWidth;
    const { x = 0, y = 0 } = SdkManager.getWorldPos(node, { x: 0, y: 0 });
    const [left, top] = [x - 36 * rate, stage.height - y - 53 * rate];
    hideWith(node, () => SdkManager.hideCustom(2));
    if (!slot.enable) return false;
    const options = { param: { style: { top: top / rate, left: left / rate } } };
    slot.loop = false;
    if (slot.checkOptChange(options)) slot.close();
    const hide = () => SdkManager.hideCustom(2);
    SdkManager.addAdQueue(slot, ICON, TEMPLATE_SOURCE, { show: () => slot.show(options), close: hide, hide });
    return true;
  },

  showCustomRecom(type: number): boolean {
    const slot = SdkManager._adCustoms[type];
    if (!slot?.enable || SdkManager.hasShowType(1)) return false;
    SdkManager.addAdQueue(slot, type !== 0 ? GRID : ICON, TEMPLATE_SOURCE);
    return true;
  },

  hideCustom(_number?: number): void {},
};

/** Kinds of `adShowType`, and one of `adSourceType`. */
const [BANNER, SPOT, GRID, ICON] = [1, 2, 3, 5];
const TEMPLATE_SOURCE = 6;

function kindOf(style: number): number {
  return style === 0 ? BANNER : SPOT;
}

function addInMiddle(): Box {
  const middle = SdkManager.sdkRoot.add(new Box());
  onStageResize(middle, () => middle.set({ x: stage.width / 2, y: stage.height / 2 }));
  return middle;
}

function isTooSoon(): boolean {
  if (!SdkConfig.isSpotInterval(SpotKind.result)) return false;
  SdkManager.logInfo('插屏间隔中');
  return true;
}

/** Hosts have several templates, each for a place of its own. `aspect` is the height for a width of 1. */
function templateFor(type: number): { slot?: AdSlot; aspect: number } {
  const slots = SdkManager._adCustoms;
  const either = (one: number) => slots[Math.random() < 0.5 ? one : one + 1];
  if (SdkManager.isVivo) {
    if (type === 0) return { slot: either(2), aspect: 300 / 720 };
    return type === 1 ? { slot: slots[4], aspect: 525 / 720 } : { slot: either(0), aspect: 630 / 720 };
  }
  if (!SdkManager.isOppo) return { slot: slots[0], aspect: 0 };
  return type === 0 ? { slot: slots[0], aspect: 1 / 4 } : { slot: either(1), aspect: 525 / 720 };
}

/** The place of an ad in the middle; a banner stands where the host puts it. */
function placeOf(style: number, aspect: number): { style: AdStyle } | undefined {
  if (style !== 1) return undefined;
  const { screenWidth, screenHeight } = SdkManager.sdk.getSystemInfoSync();
  const width = Math.min(screenWidth, screenHeight, 1280);
  const top = (screenHeight - width * aspect) / 2;
  return { style: SdkManager.isOppo ? { top } : { top, left: (screenWidth - width) / 2 } };
}

/** The place of an ad in the chat app, where the game places all of them. */
function chatPlaceOf(style: number): AdStyle {
  const { screenWidth, screenHeight } = SdkManager.getSystemInfoSync();
  if (style === 0) return { top: screenHeight - 106, left: (screenWidth - 360) / 2 };
  return { top: (screenHeight - (screenWidth / 360) * 352) / 2, left: 0 };
}

function canQueue(slot: AdSlot | undefined, style: number): slot is AdSlot {
  return slot?.enable === true && !SdkManager.hasShowType(kindOf(style));
}

/** Closes a slot that was shown elsewhere, so that it starts again. If the slot fails, another ad takes its place, once. */
function prepare(slot: AdSlot, style: number, options: object): void {
  if (slot.checkOptChange(options)) slot.close();
  slot.errorCall = () => {
    slot.errorCall = undefined;
    if (style === 0) return SdkManager.showBanner();
    SdkManager.lastSpotTime = 0;
    SdkManager.showSpot();
  };
}

function showTemplate(slot: AdSlot, style: number, options: object, isAuto: boolean): void {
  if (style === 1 && !isAuto) SdkManager.lastSpotTime = SdkManager.time;
  SdkManager.isCustomFast = false;
  setTimeout(
    () => {
      slot.show(options);
      if (style === 1 && isAuto) closeByItself();
    },
    style === 1 ? SdkManager.nativeDelayShowTime * 1000 : 0,
  );
}

function closeByItself(): void {
  const { autoCloseTime = 0 } = SdkManager.opSpotNew;
  if (!(autoCloseTime > 0)) return;
  SdkManager.logInfo('自动模板调用成功, 设置自动关闭');
  setTimeout(() => {
    SdkManager.logInfo('自动模板调用成功, 自动关闭');
    SdkManager.hideCustom();
  }, autoCloseTime * 1000);
}
