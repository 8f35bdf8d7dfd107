/*
 * Returns the stored id, or makes one of 32 hexadecimal digits. If reading throws, a fixed id is
 * returned that doesn't count as new, so devices without storage share it.
 */
import { attempt } from '../core/calls';
import type { WxRuntime } from '../core/runtimes';

/** The random id of this installation. The first start on a device makes and stores it. */
export function loadInstallId(wx: WxRuntime): { id: string; isNew: boolean } {
  try {
    const stored = wx.getStorageSync(STORAGE_KEY);
    if (stored && typeof stored === 'string') return { id: stored, isNew: false };
  } catch {
    return { id: ID_WITHOUT_STORAGE, isNew: false };
  }
  const id = Array.from({ length: 8 }, fourRandomDigits).join('');
  try {
    wx.setStorageSync(STORAGE_KEY, id);
  } catch {
    // This start still returns its random id; if this second attempt works, later starts find the
    // fixed one.
    attempt(() => wx.setStorageSync(STORAGE_KEY, ID_WITHOUT_STORAGE));
  }
  return { id, isNew: true };
}

const STORAGE_KEY = 'h_stat_uuid';
const ID_WITHOUT_STORAGE = 'uuid_getstoragesync';

/**
 * Adding 1 keeps leading zeros: 0.5 gives 0x18000, and without its first digit "8000"; 0 gives
 * "0000".
 */
function fourRandomDigits(): string {
  return Math.floor((1 + Math.random()) * 0x10000)
    .toString(16)
    .slice(1);
}
