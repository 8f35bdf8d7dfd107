import { storage } from '#engine';

/** How many looks each scene has besides the one in which the player has met it first. */
export const LOOKS = 3;
const KEY = 'scopeVisits';

/**
 * Which look a scene has when the player comes back, and remembers that he was there: first the others in turn, 1 to 3, then
 * those at another hour, 4 to 6, and at last the one he knows, 0.
 */
export function nextLook(scene: number): number {
  const visits = readVisits();
  visits[scene] = (visits[scene] ?? 0) + 1;
  storage.setJSON(KEY, visits);
  return visits[scene] % (2 * LOOKS + 1);
}

/** The model of a look, and whether it has another hour than its own. */
export function partsOf(look: number): { model: number; isAtOtherHour: boolean } {
  return { model: look > LOOKS ? look - LOOKS : look, isAtOtherHour: look > LOOKS };
}

function readVisits(): Record<string, number> {
  const stored = storage.getJSON<Record<string, number>>(KEY);
  if (typeof stored !== 'object' || !stored) return {};
  return Object.fromEntries(Object.entries(stored).filter(([, count]) => Number.isSafeInteger(count) && count >= 0));
}
