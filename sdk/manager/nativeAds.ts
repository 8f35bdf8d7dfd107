import { Box, createLayout, type LayoutData, type Picture, type Texture } from '#engine';
import { SdkManager } from '../core/sdkManager';
import { modelOf, type NativeModel } from './nativeModel';

/**
 * Native ads: a host delivers their texts and pictures, nodes of the SDK draw them. They come from a pool, in which each is
 * used twice before older ones come again.
 */
export const nativeAds = {
  _nativeArr0: [] as NativeItem[],
  _nativeArr1: [] as NativeItem[],
  _hasNativeData: false,
  /** Pictures that a game has for the buttons of native ads. */
  AdBtnImgCustom: [] as Texture[],
  /** A button of the game that leads to the banner's ad. */
  nativeBannerBtn: null as Box | null,
  _nativeBannerTo: undefined as ReturnType<typeof setTimeout> | undefined,
  _nativeBoxTo: undefined as ReturnType<typeof setTimeout> | undefined,
  _nativeIconTo: undefined as ReturnType<typeof setTimeout> | undefined,

  canShowNative(): boolean {
    if (SdkManager.isHuawei || !SdkManager._adNative?.enable) return false;
    const isRealHost = SdkManager.getPlatform() !== 4 || SdkManager.isFakeAd;
    return !SdkManager.isShenhe() && SdkManager._hasNativeData && isRealHost;
  },

  showNativeModel(_data?: unknown): boolean {
    return false;
  },

  /** Shows an ad from the pool on a node. */
  showNativeCustom(native: Box, model: NativeModel, data: NativePlace): boolean | undefined {
    if (!SdkManager.canShowNative()) return undefined;
    const { delayShow, delayClose, vec = {}, scale = 1, type } = data;
    Object.assign(model, { delayShow, delayClose, track: model.track || data.track || 'native_custom' });
    model.closeCall ??= () => native.destroy();
    if (!SdkManager.setNativeData(native, model)) {
      SdkManager.hideNative(native);
      return undefined;
    }
    native.set({ x: vec.x ?? 0, y: vec.y ?? 0, scaleX: scale, scaleY: scale });
    SdkManager.addAdQueue(native, type, NATIVE_SOURCE, { close: () => SdkManager.hideNative(native) });
    return true;
  },

  setNativeData(_node: Box, _model: NativeModel): boolean | undefined {
    return SdkManager.getNativeData() ? true : undefined;
  },

  /** Takes the newest of the ads that a host has sent, and fetches its pictures ahead. */
  addNativeData({ adList }: { adList?: NativeItem[] }): void {
    const item = adList?.pop();
    if (!item) return;
    item.usedCount = 0;
    SdkManager._nativeArr0.push(item);
    const pictures = [item.imgUrlList, item.icon, item.iconUrlList].flat();
    for (const address of new Set(pictures)) if (address) void SdkManager.loadUrl(address);
    SdkManager._hasNativeData = true;
  },

  getNativeData(): NativeItem | undefined {
    const { _nativeArr0: fresh, _nativeArr1: used } = SdkManager;
    const isFresh = fresh.length > 0;
    const item = isFresh ? fresh.shift() : used.shift();
    if (!item) return undefined;
    if (isFresh) item.usedCount += 1;
    (isFresh && item.usedCount < 2 ? fresh : used).push(item);
    if (SdkManager.isHuawei) fresh.length = used.length = 0;
    return item;
  },

  needLoadNative(): boolean {
    return SdkManager._nativeArr0.length < 4;
  },

  reportAdClick(adId: unknown): void {
    const current = SdkManager._adNative?.curAd;
    if (current) {
      current.reportAdClick?.({ adId });
      SdkManager.logInfo('原生广告点击：', adId);
    }
    const fresh = SdkManager._nativeArr0;
    const at = fresh.map((item) => item.adId).lastIndexOf(adId);
    if (at >= 0) SdkManager._nativeArr1.push(...fresh.splice(at, 1));
  },

  hideNative(node?: Box): void {
    const model = node && modelOf(node);
    if (!model) return;
    if (node === SdkManager._tNativeBanner) clearTimeout(SdkManager._nativeBannerTo);
    model.closeCall?.();
    for (const button of model.clickBtns ?? []) button.active = false;
    SdkManager.rmvAdQueue(node);
  },

  hideNativeBanner: (): void => SdkManager.hideNative(SdkManager._tNativeBanner),
  hideNativeSpot: (): void => SdkManager.hideNative(SdkManager._tNativeSpot),
  hideNativeBox: (): void => SdkManager.hideNative(SdkManager._tNativeBox),
  hideNativeCustomBox: (): void => SdkManager.hideNative(SdkManager._tNativeCustomBox),
  hideNativeIcon: (): void => SdkManager.hideNative(SdkManager._tNativeIcon),

  refreshNativeBanner(): void {
    clearTimeout(SdkManager._nativeBannerTo);
    const { refreshBannerTime, refreshNativeBanner } = SdkManager;
    SdkManager._nativeBannerTo = refreshLater(SdkManager._tNativeBanner, refreshBannerTime, refreshNativeBanner);
  },

  refreshNativeBox(): void {
    clearTimeout(SdkManager._nativeBoxTo);
    const { Native_icon_refresh_interval: seconds, refreshNativeBox } = SdkManager;
    SdkManager._nativeBoxTo = refreshLater(SdkManager._tNativeBox, seconds, refreshNativeBox);
  },

  refreshNativeIcon(): void {
    clearTimeout(SdkManager._nativeIconTo);
    const { Native_icon_refresh_interval: seconds, refreshNativeIcon } = SdkManager;
    SdkManager._nativeIconTo = refreshLater(SdkManager._tNativeIcon, seconds, refreshNativeIcon);
  },

  /** Gives the button of an ad its text or picture, and the mark that says that it is an ad. */
  renderNativeBtn(model: NativeModel, button: Box): void {
    const [text] = button.children as Box[];
    model.clickBtnTxt = text;
    model.clickBtnImg = text ? undefined : button;
    if (!text && SdkManager.AdBtnImg !== 0) showButtonPicture(button as Picture);
    if (model.logo && !model.logo.destroyed) model.logo.alpha = SdkManager.AdBtnFlag / 255;
    void markAsAd(text ?? button);
  },

  setAdBtnImgCustom(pictures: Texture[] = []): void {
    SdkManager.AdBtnImgCustom = pictures;
  },

  showNativeBanner(_options?: object): void {},
  showNativeCustomBox(_options?: object): void {},

  showNativeBox(_options?: object): false | undefined {
    return SdkManager.isVivo && SdkManager.isShenhe() ? false : undefined;
  },

  showNativeIcon(_options?: object): false | undefined {
    return SdkManager.closeIconNative ? false : undefined;
  },

  setNativeBannerBtn(_node?: Box): void {},
  clearNativeBannerBtn(): void {},

  /** The channel through which a native shell is delivered. */
  getNativeSys(): string {
    return SdkManager.getStringValue('channel');
  },
};

/** An ad as the host sends it. */
export interface NativeItem {
  adId: unknown;
  imgUrlList?: string | string[];
  icon?: string | string[];
  iconUrlList?: string | string[];
  usedCount: number;
}

interface NativePlace {
  delayShow?: number;
  delayClose?: number;
  track?: string;
  vec?: { x?: number; y?: number };
  scale?: number;
  /** A kind of `adShowType`. */
  type: number;
}

/** Native ads in `adSourceType`. */
const NATIVE_SOURCE = 5;

/** Gives a node the next ad after a while, and then calls `again`, for as long as the node is shown. */
function refreshLater(node: Box | undefined, seconds: number, again: () => void) {
  if (!node || SdkManager.isHuawei) return undefined;
  return setTimeout(() => {
    const model = modelOf(node);
    if (!node.live || !model) return;
    SdkManager.adTrackPust('request', model.track, model.adId);
    SdkManager.setNativeData(node, model);
    SdkManager.adTrackPust('show', model.track, model.adId);
    again();
  }, seconds * 1000);
}

function showButtonPicture(button: Picture): void {
  const { width, height } = button;
  const path = `sdkRes/native/adBtnImg/text_${SdkManager.AdBtnImg}`;
  button.picture = SdkManager.AdBtnImgCustom[SdkManager.AdBtnImg - 1] ?? `${path}.png`;
  button.set({ width, height });
  SdkManager.logInfo(path);
}

async function markAsAd(button: Box): Promise<void> {
  const alpha = SdkManager.AdBtnFlag / 255;
  const mark = button.find(AD_MARK, Box);
  if (mark) {
    mark.alpha = alpha;
    return;
  }
  const prefab = (await SdkManager.loadNativeRes(`sdkPref/native/${AD_MARK}`)) as LayoutData | null;
  if (prefab && !button.destroyed) button.add(createLayout(prefab).set({ name: AD_MARK, alpha }));
}

const AD_MARK = 'NativeBoxBtnLogo';
