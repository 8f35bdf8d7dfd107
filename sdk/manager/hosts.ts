import { SdkNativeUtils } from '../core/nativeUtils';
import type { SdkOptions } from '../core/options';
import { page } from '../core/page';
import { PlatformBase } from '../core/platformBase';
import { AndroidPlatform, IOSPlatform } from '../core/shellPlatforms';
import { WebSubPlatform } from '../core/webSubPlatform';

export type Adapter = new () => PlatformBase;

/**
 * The adapters of the hosts below. Those of quick-game and mini-game hosts are entered by `platforms/adapters.ts`, which is
 * fetched on demand; a host whose adapter is missing is passed over.
 */
export const adapters: Partial<Record<HostName, Adapter>> = { ios: IOSPlatform, android: AndroidPlatform };

type HostName = (typeof HOSTS)[number]['name'];

/** The runtimes of other hosts, in the order in which they are looked for. */
const HOSTS = [
  { name: 'oppo', isHere: () => page.qg?.getProvider?.() === 'OPPO', needsConsent: true },
  { name: 'vivo', isHere: () => navigator.userAgent.includes('VVGame'), needsConsent: true },
  { name: 'huawei', isHere: () => 'hbs' in page, needsConsent: true },
  { name: 'kuaishou', isHere: () => Boolean(page.ks), needsConsent: false },
  { name: 'tt', isHere: () => 'tt' in page, needsConsent: false },
  { name: 'qq', isHere: () => 'qq' in page, needsConsent: false },
  { name: 'wx', isHere: () => Boolean(page.wx?.getSystemInfoSync), needsConsent: false },
  { name: 'ios', isHere: () => SdkNativeUtils.isNative && SdkNativeUtils.isIOS, needsConsent: false },
  { name: 'android', isHere: () => SdkNativeUtils.isNative && SdkNativeUtils.isAndroid, needsConsent: false },
] as const;

/** Finds the host of this page; without any, the game is on a plain web page. */
export function findHost({ isWebSub }: SdkOptions): { adapter: Adapter; needsConsent: boolean } {
  for (const { name, isHere, needsConsent } of HOSTS) {
    const adapter = adapters[name];
    if (adapter && isHere()) return { adapter, needsConsent };
  }
  const isInHall = isWebSub && !SdkNativeUtils.isNative;
  return { adapter: isInHall ? WebSubPlatform : PlatformBase, needsConsent: false };
}

/** Whether the page has the runtime of a host whose adapter hasn't been fetched. */
export function lacksAdapter(): boolean {
  return HOSTS.some(({ name, isHere }) => !adapters[name] && isHere());
}
