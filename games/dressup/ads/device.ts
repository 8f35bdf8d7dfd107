import { page } from '#sdk';

/** Whether the game runs in one of the maker's native shells, where it has no remote configuration. */
export function isNativeShell(): boolean {
  return Boolean(page.PlatformClass && page.PlatformSystem);
}

export function isMobile(): boolean {
  return /mobile|android|iphone|ipad/i.test(navigator.userAgent);
}

export function isAndroid(): boolean {
  return /android/i.test(navigator.userAgent);
}
