import { storage } from '#engine';

/** How many looks each scene has besides the one in which the player has met it first. */
export const LOOKS = 3;
const KEY = 'scopeVisits';

/** Which look a scene has when the player comes back: the others in turn, and then the first again. Remembers that he was there. */
export function nextLook(scene: number): number {
  const visits = readVisits();
  visits[scene] = (visits[scene] ?? 0) + 1;
  storage.setJSON(KEY, visits);
  return visits[scene] % (LOOKS + 1);
}

function readVisits(): Record<string, number> {
  const stored = storage.getJSON<Record<string, number>>(KEY);
  if (typeof stored !== 'object' || !stored) return {};
  return Object.fromEntries(Object.entries(stored).filter(([, count]) => Number.isSafeInteger(count) && count >= 0));
}
