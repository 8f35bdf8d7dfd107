import type { Box } from '#engine';
import { VynPlatform, type VynScene } from '../../../vyn/vyn';

/** Shows the native-ad button beside the video button, on hosts that have native ads. */
export function offerNativeAd(screen: VynScene.SceneBase<Box & { btnADNative: Box; btnADGet: Box }>): void {
  const { btnADNative, btnADGet } = screen.owner;
  const { type, EmType, AD } = VynPlatform;
  btnADNative.visible = type === EmType.OPPO || type === EmType.VIVO;
  if (!btnADNative.visible) return;
  btnADGet.centerX = 140;
  screen.btnOnUp(btnADNative, () => AD.showNativeByManual());
}
