import { PlatformFlags } from '../../core/definitions';
import { SdkManager } from '../../core/sdkManager';

/** The differences between hosts in the life of an ad slot. `name` is that of the slot: the kind of its ads. */
export const slotRules = {
  /** Whether each request starts with a new ad, whatever became of the last one. */
  isFreshForEachRequest: (name: string) => name === 'spot' && isOn('wx'),

  /** Whether an ad that was made ahead loads only when it is wanted. */
  loadsWhenWanted: (name: string) => name === 'video' && isOn('vivo'),

  /** Whether the time to the next ad begins with the show, not with its end. */
  countsFromShow: (name: string) => name !== 'banner' || !isOn('huawei', 'vivo', 'oppo', 'tt'),

  /** Whether an ad is hidden before the same one is shown again. */
  hidesBeforeRefresh: (name: string) => isOn('vivo') && (name === 'banner' || name.startsWith('custom')),

  /** Whether the promise of a load counts as the load event. */
  loadsByPromise: (name: string) => name === 'box_portal' && isOn('qq'),

  /** Whether the host looks at the ad's size only when that changes. */
  needsNewLayout: (name: string) => name === 'banner' && isOn('tt'),

  /** Whether the portal comes back when the player has closed the ad. */
  bringsPortalBack: (name: string) => isOn('vivo') && ['box_banner', 'box_portal'].includes(name),

  /** Whether the next ad follows by itself, also after a failure. */
  goesOn: (name: string) => name === 'native' || (name === 'banner' && !isOn('oppo', 'vivo')),

  /** Whether what goes on needs a new ad object for that. */
  goesOnWithNewAd: () => isOn('huawei'),

  /** Whether a closed ad is of no more use: the next time takes a new one. */
  isSpentWhenClosed: (name: string) => /custom|spot/.test(name) && isOn('vivo', 'huawei'),

  /** Whether a template may take the place of a banner that has failed. */
  hasTemplateForBanner: () => !isOn('oppo'),

  bannerRetryMs: () => (isOn('oppo') ? 15_000 : 10_000),
};

function isOn(...hosts: (keyof typeof PlatformFlags)[]): boolean {
  return hosts.some((host) => SdkManager.isPlatform(PlatformFlags[host]));
}
