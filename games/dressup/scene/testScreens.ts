import { afterEach, beforeAll, beforeEach, vi } from 'vitest';
import { type Box, storage } from '#engine';
import { openHall, runMsWithTimers, type TestHall, tap } from '#testing';
import { gSdk } from '../ads/gSdk';
import { EventManager } from '../core/eventManager';
import { GameConfig } from '../core/gameConfig';
import { GameManager } from '../core/gameManager';
import type { SavedRecord } from '../core/savedRecord';
import { screens } from '../core/screens';
import { UIManager } from '../core/uiManager';
import { SignDialog } from './SignDialog';

export let hall: TestHall;

/** The game's events since the test began, with their arguments. */
export const events: unknown[][] = [];

/** Starts the game for the tests of a file, on the real SDK. Each test begins with a new record. */
export function useScreens(): void {
  beforeAll(async () => {
    hall = await openScreens();
    for (const event of ['INIT', 'START', 'SKIP_LEVEL', 'SKIP_SPECIAL', 'SHOW_NATIVE'] as const)
      EventManager.getIns().on(`EVENT_${event}`, events, (...details: unknown[]) => events.push([event, ...details]));
  });
  beforeEach(() => {
    storage.clear();
    Object.assign(GameManager.getIns(), { record: undefined, specialLevel: 0, realLevel: 0, score: 0, isTrail: false });
    SignDialog.signData = null;
    events.length = 0;
  });
  afterEach(async () => {
    await hall.playAds();
    await runMsWithTimers(2500); // late rewards arrive, and screens that close by themselves do so
    for (const url of Object.values(UIManager)) screens.close(url);
    await runMsWithTimers(500);
  });
}

/** Starts the game without its screens, on a low phone. */
export async function openScreens(): Promise<TestHall> {
  vi.stubGlobal('innerWidth', 360);
  vi.stubGlobal('innerHeight', 640);
  const opened = await openHall('dressup');
  GameConfig.init();
  gSdk.init();
  return opened;
}

export function record(): SavedRecord {
  return GameManager.getIns().gameInfo;
}

/** The record in the storage, which must not lag behind. */
export function stored(): SavedRecord {
  return JSON.parse(storage.get('mmCloth_wnt') ?? 'null');
}

/** Opens a screen and waits until it has popped up. */
export async function open<Layout extends Box>(url: string, param?: unknown): Promise<Layout> {
  let screen: Box | undefined;
  screens.open(url, false, param, (box) => {
    screen = box;
  });
  await runMsWithTimers(500);
  return screen as Layout;
}

/** Taps the node of that name; "video" ends the one that is playing. */
export async function act(screen: Box, what: string): Promise<void> {
  if (what === 'video') await hall.playAds();
  else if (!screen.destroyed) tap(nodeNamed(screen, what));
  await runMsWithTimers(50);
}

function nodeNamed(root: Box, name: string): Box | null {
  if (root.name === name) return root;
  for (const child of root.children as Box[]) {
    const found = nodeNamed(child, name);
    if (found) return found;
  }
  return null;
}
