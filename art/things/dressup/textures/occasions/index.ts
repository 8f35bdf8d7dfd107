/*
 * What she dresses for, by the names of the game's table, each 144 by 204: seen through the window of her salon, and behind
 * her in the photo. She covers the middle of the lower part. The ground in the photo goes on in the colours of the lower edge.
 */
import { EXCURSIONS } from './excursions';
import { FESTIVITIES } from './festivities';
import * as places from './places';

export { OCCASION_BOX } from './motifs';

const { ball: _, ...firstPlaces } = places;

export const OCCASIONS: Record<string, string> = Object.fromEntries(
  Object.entries({ ...firstPlaces, ...FESTIVITIES, ...EXCURSIONS }).map(([name, draw]) => [name, draw().join('')]),
);
