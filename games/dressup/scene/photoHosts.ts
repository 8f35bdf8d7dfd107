import { DataModule } from '../ads/dataModule';
import { gSdk } from '../ads/gSdk';
import { nativePicture } from '../ads/nativePicture';
import type { NativeData } from '../ads/sdkBase';
import type { PhotoLayout } from '../layouts';
import { moveToRight } from '../scripts/GoldSpScript';

/** The behaviour of the photo screen on one of the other hosts. */
export interface PhotoHost {
  /** The distance by which the photo, and all below it, lies lower than in the hall. */
  shift?: number;
  adjustLargeUI?(screen: PhotoLayout): void;
  enable?(screen: PhotoLayout): void;
  opened?(screen: PhotoLayout): void;
  disable?(): void;
  /** Runs before the screen closes by a tap on the native advertisement's button. */
  showAd?(): void;
  /** Runs before the screen closes by a tap on the native advertisement's picture. */
  nativeAdClick?(): void;
}

export function photoHost(): PhotoHost {
  if (gSdk.isTT) return toutiao;
  if (gSdk.isOP) return oppo();
  if (gSdk.isVV) return vivo;
  if (gSdk.isQQ) return qq;
  return gSdk.isWX ? weChat : {};
}

const toutiao: PhotoHost = {
  shift: 60,
  adjustLargeUI({ spGold, btnShare, btnSkip, btnClose, spNativeAD }) {
    for (const node of [spGold, btnShare, btnSkip, btnClose]) node.visible = true;
    spNativeAD.visible = false;
    spGold.y += 60;
  },
};

const vivo: PhotoHost = {
  shift: 80,
  adjustLargeUI({ spGold, spoldphoto }) {
    spGold.set({ visible: true, y: 20 });
    spoldphoto.rotation = 0;
  },
};

const qq: PhotoHost = {
  enable: () => gSdk.sdk.hideBlockAd(),
  disable: () => void gSdk.sdk.showBlockAd(),
};

const weChat: PhotoHost = {
  adjustLargeUI: ({ spGold }) => moveToRight(spGold),
};

/** OPPO shows a native advertisement, with the buttons that close the screen on its panel. */
function oppo(): PhotoHost {
  let nativeData: NativeData | null = null;
  const nativeAdClick = () => gSdk.sdk.reportAdClick(nativeData);
  return {
    shift: -70,
    adjustLargeUI({ spGold, btnShare, btnSkip, btnClose, spNativeAD, txtShowAD }) {
      for (const node of [spGold, btnShare, btnSkip, btnClose, spNativeAD]) node.visible = false;
      txtShowAD.text = DataModule.Ins.yk_native_click_switch_oppo() ? '查看广告' : '跳过广告';
    },
    enable({ btnContinue, btnShowAD }) {
      if (!DataModule.Ins.yk_tool_video() || !DataModule.Ins.getnativebtnswitch()) return;
      [btnContinue.x, btnShowAD.x] = [btnShowAD.x, btnContinue.x];
    },
    opened({ ImgNative, spNativeAD, btnSkip }) {
      if (DataModule.Ins.yk_click_award_num()) nativeData = gSdk.sdk.getNativeData();
      if (nativeData) {
        ImgNative.picture = nativePicture(nativeData);
        gSdk.sdk.reportAdShow(nativeData);
      }
      spNativeAD.visible = nativeData !== null;
      btnSkip.visible = nativeData === null;
    },
    showAd: () => DataModule.Ins.yk_native_click_switch_oppo() && nativeAdClick(),
    nativeAdClick,
  };
}
