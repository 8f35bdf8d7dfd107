import { files, loadLayout } from '#engine';
import { layouts } from '../layouts';

/** The screens that the loading screen loads. */
export const START_SCREENS: string[] = [layouts.Main];

/** Loads the offer, which the first tap opens, and the tiles of the garments, which come next. */
export async function fetchOffer(): Promise<void> {
  await loadLayout(layouts.TryUse);
  await files.load('select/y1.png'); // the other garments' pictures are on the same sheet
}

let isFetched = false;

/** Loads the later screens, one after the other. A screen that can't be loaded is tried again when it is opened. */
export async function fetchLaterScreens(): Promise<void> {
  if (isFetched) return;
  isFetched = true;
  for (const path of LATER_SCREENS) await loadLayout(path);
}

/** The screens that are loaded during the first level. Other hosts open more than these. */
const LATER_SCREENS: string[] = [
  layouts.Mystery,
  layouts.Photo,
  layouts.Result,
  layouts.Sign,
  layouts.Shop,
  layouts.Unlock,
  layouts.Setting,
  layouts.AdGetDiamond,
];
