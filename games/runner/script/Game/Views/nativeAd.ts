import type { Box } from '#engine';
import { VynPlatform, type VynScene } from '../../../vyn/vyn';

/** Some hosts have ads that look like a part of the game; there, a button for them stands beside that for the video. */
export function offerNativeAd(screen: VynScene.SceneBase<Box & { btnADNative: Box; btnADGet: Box }>): void {
  const { btnADNative, btnADGet } = screen.owner;
  const { type, EmType, AD } = VynPlatform;
  btnADNative.visible = type === EmType.OPPO || type === EmType.VIVO;
  if (!btnADNative.visible) return;
  btnADGet.centerX = 140;
  screen.btnOnUp(btnADNative, () => AD.showNativeByManual());
}
