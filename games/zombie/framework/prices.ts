/**
 * The gold for each zombie that the player kills. It decides which upgrades he can pay by each level, and the hit points of most
 * levels follow from that: after a change, run `npm run levels -- zombie`, which writes the tables again.
 */
export const KILL_GOLD = 35;

/** The price of each gun, by its id. The prices of upgrades are in the table of guns. */
export const GUN_PRICES: Record<number, number> = { 1: 1000, 2: 2000, 3: 3000, 4: 4000, 5: 5000 };
