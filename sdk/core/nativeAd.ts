import { createLayout, type LayoutData } from '#engine';
import type { NativeSpot } from '../res/native/NativeSpot';
import { SdkManager } from './sdkManager';
import { scriptOf } from './widgets';

/** Interstitials that a host delivers as texts and pictures, and leaves to the game to draw. */
export const SdkNativeAD = {
  /** Puts a new, empty view over everything. */
  async getSpot(): Promise<NativeSpot | null> {
    const prefab = (await SdkManager.loadNativeRes('sdkPref/native/NativeSpot.json')) as LayoutData | null;
    if (!prefab) return null;
    const view = createLayout(prefab);
    view.zOrder = 9999;
    SdkManager.sdkRoot.add(view);
    return scriptOf<NativeSpot>(view, 'SDK/res/native/NativeSpot');
  },
};
