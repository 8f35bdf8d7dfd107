/* The names of prefabs in `res/3D/` of which there are several of a kind. */

/** The arenas, by their numbers from 1 on. */
export const GROUNDS = numbered('Ground', 5);

/** The zombies, by their types from 1 on. */
export const ZOMBIES = [
  ...numbered('Zombie', 6),
  ...numbered('ZombieSwat', 2),
  ...numbered('ZombieNurse', 2),
  ...numbered('ZombieFat', 2),
];

/** The guns, by their ids from 1 on. */
export const GUNS = numbered('Gun', 5);

/** The upgraded looks of the guns from 2 on. Gun 1 has none. */
export const UPGRADED_GUNS = ['Gun2_1', 'Gun3_1', 'Gun4_1', 'Gun5_1'];

export const BLOOD = numbered('Blood', 3);

function numbered(name: string, count: number): string[] {
  return Array.from({ length: count }, (_, i) => `${name}${i + 1}`);
}
