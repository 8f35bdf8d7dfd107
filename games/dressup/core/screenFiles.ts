import { files, loadLayout } from '#engine';
import { layouts } from '../layouts';

/** What the loading screen loads. */
export const START_SCREENS: string[] = [layouts.Main];

/** The other screens of this app; further hosts have more. */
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

/** While she walks in: the offer, which the first tap opens, and the garments, which come after it. */
export async function fetchOffer(): Promise<void> {
  await loadLayout(layouts.TryUse);
  await files.load('select/y1.png'); // all lie on one sheet
}

let isFetched = false;

/** Loads the later screens during the first level, one after the other. One that is missing then is loaded when it is opened. */
export async function fetchLaterScreens(): Promise<void> {
  if (isFetched) return;
  isFetched = true;
  for (const path of LATER_SCREENS) await loadLayout(path);
}
