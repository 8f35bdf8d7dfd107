import { loadLayout, warmUp } from '#engine';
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

/** Loads the offer, which the first tap opens, while she walks in. */
export async function fetchOffer(): Promise<void> {
  await loadLayout(layouts.TryUse);
  warmUp([]);
}

let isFetched = false;

/** Loads the later screens during the first level. One that is missing then is loaded when it is opened. */
export async function fetchLaterScreens(): Promise<void> {
  if (isFetched) return;
  isFetched = true;
  await Promise.all(LATER_SCREENS.map((path) => loadLayout(path)));
  warmUp([]); // their pictures go to the graphics card before they are shown
}
