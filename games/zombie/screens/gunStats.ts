import type { Box } from '#engine';
import { GameData } from '../framework/gameData';
import { GUN_COUNT, type GunEntry, MAX_GUN_LEVEL, newGun, PlayerData } from '../framework/playerData';
import { GUN_PRICES } from '../framework/prices';
import { type GunStats, reloadFrames } from '../framework/tables';
import type { GunStatLayout, ShopLayout } from '../layouts';

/** Shows the stats of a gun. A white line on each bar marks the value of `own`, the equipped gun. */
export function showGunStats(view: ShopLayout, gun: GunEntry, own: GunEntry | null): void {
  const stats = GameData.getGunConfig(gun.id, gun.level);
  const ownStats = own && GameData.getGunConfig(own.id, own.level);
  for (const [i, row] of rowsOf(view).entries()) {
    const { title, color, of, text } = STATS[i];
    const value = of(stats);
    const ownValue = of(ownStats ?? stats);
    row.title.text = title;
    row.bar.set({ color, width: lengthOf(value, of) });
    row.own.x = BAR_UNITS.x + lengthOf(ownValue, of) - row.own.width / 2;
    row.own.visible = value !== ownValue;
    row.value.set({
      text: text(stats),
      color: value > ownValue ? BETTER_COLOR : value < ownValue ? WORSE_COLOR : SAME_COLOR,
    });
  }
}

/** A value of a gun before and after a change, such as "伤害 18→19". */
export function gainOf(stat: number, before: GunStats, after: GunStats): string {
  const { title, text } = STATS[stat];
  return `${title} ${text(before).replace(/\D+$/, '')}→${text(after)}`;
}

/** The values that upgrades have raised between two battles with the same gun. */
export function gainsOf(before: GunStats, after: GunStats): string[] {
  if (before.GunNum !== after.GunNum) return [];
  return TRACKS.filter((track) => STATS[track].of(after) > STATS[track].of(before)).map((track) =>
    gainOf(track, before, after),
  );
}

/** The name of the cheapest upgrade of the equipped gun, if the player can pay for it. */
export function payableUpgrade(tracks: readonly number[] = TRACKS): string | undefined {
  const gun = PlayerData.checkGun(PlayerData.GunNum);
  if (!gun) return undefined;
  const costs = GameData.getGunConfig(gun.id, gun.level).cost.map((cost, i) =>
    tracks.includes(i + 1) && gun.level[i] < MAX_GUN_LEVEL ? cost : Number.POSITIVE_INFINITY,
  );
  const least = Math.min(...costs);
  return Number.isFinite(least) && PlayerData.Gold >= least ? STATS[costs.indexOf(least) + 1].title : undefined;
}

/** The damage that a gun does in a second, such as "260/秒". */
export function firepowerOf({ id, level }: GunEntry): string {
  return STATS[0].text(GameData.getGunConfig(id, level));
}

/** A comparison of another gun with the equipped one at the same levels. For a weaker one, it adds that gun's best value. */
export function comparisonOf(id: number): string {
  const { id: ownId, level } = PlayerData.checkGun(PlayerData.GunNum) ?? newGun(PlayerData.GunNum);
  const own = GameData.getGunConfig(ownId, level);
  const other = GameData.getGunConfig(id, level);
  const times = STATS.map(({ of }) => of(other) / of(own));
  const firepowerText = `火力 ×${times[0].toFixed(1)}`;
  const most = Math.max(...times);
  return times[0] >= 1 || most <= 1 ? firepowerText : `${firepowerText}，${gainOf(times.indexOf(most), own, other)}`;
}

/** The praise for a gun that beats the equipped one even when it is new; empty for others. */
export function promiseOf(id: number): string {
  const times = timesAsStrong(id);
  return times > 1.05 ? `买来就强，火力 ×${times.toFixed(1)}` : '';
}

/**
 * The price of the gun that a player should save for, once upgrades of his own have become dear: the cheapest of those that
 * are much stronger even when new.
 */
export function goalPrice(): number | undefined {
  const own = PlayerData.checkGun(PlayerData.GunNum);
  if (!own) return undefined;
  const upgradePrice = Math.min(...GameData.getGunConfig(own.id, own.level).cost);
  const prices = Object.entries(GUN_PRICES)
    .filter(([id]) => !PlayerData.checkGun(Number(id)) && timesAsStrong(Number(id)) > MUCH_STRONGER_FACTOR)
    .map(([, price]) => price);
  const price = Math.min(...prices);
  return upgradePrice > DEAR_UPGRADE_FRACTION * price ? price : undefined;
}

/** The firepower of another gun when it is new, as a factor on that of the equipped one. */
function timesAsStrong(id: number): number {
  const own = PlayerData.checkGun(PlayerData.GunNum) ?? newGun(PlayerData.GunNum);
  return firepower(GameData.getGunConfig(id)) / firepower(GameData.getGunConfig(own.id, own.level));
}

/** The label with the value that an upgrade track raises. */
export function statOfTrack(view: ShopLayout, track: number): Box {
  return rowsOf(view)[track].value;
}

interface Stat {
  title: string;
  color: number;
  /** The value that the bar shows. More is better. */
  of(stats: GunStats): number;
  text(stats: GunStats): string;
}

function rowsOf({ stat0, stat1, stat2, stat3, stat4 }: ShopLayout): GunStatLayout[] {
  return [stat0, stat1, stat2, stat3, stat4];
}

/**
 * The length of a bar. It is shortest for the weakest new gun, and longest for the best of the guns at their highest level.
 * Doubling a value always adds the same length.
 */
function lengthOf(value: number, of: Stat['of']): number {
  const valuesAt = (level: number) =>
    Array.from({ length: GUN_COUNT }, (_, i) => of(GameData.getGunConfig(i + 1, [level, level, level])));
  const [least, best] = [1, MAX_GUN_LEVEL].map(valuesAt);
  const [from, to] = [Math.min(...least), Math.max(...best)];
  const { width, leastWidth } = BAR_UNITS;
  return leastWidth + ((width - leastWidth) * Math.log(value / from)) / Math.log(to / from);
}

/** The damage of a second of fire. */
function firepower(stats: GunStats): number {
  return stats.dmg * fireRate(stats);
}

/** The shots in a second. Each comes a frame after the gun has cooled down. */
function fireRate({ cd }: GunStats): number {
  return 1 / (cd + 1 / 60);
}

function secondsOfReload(stats: GunStats): string {
  return `${(reloadFrames(stats) / 60).toFixed(2)}秒`;
}

/** The values of a gun, in the order of the shop's rows. */
const STATS: Stat[] = [
  { title: '火力', color: 0xffe45c, of: firepower, text: (stats) => `${Math.round(firepower(stats))}/秒` },
  { title: '伤害', color: 0xff5c8a, of: ({ dmg }) => dmg, text: ({ dmg }) => String(dmg) },
  { title: '射速', color: 0x45b4ff, of: fireRate, text: (stats) => `${Math.round(60 * fireRate(stats))}/分` },
  { title: '换弹', color: 0x35cf6f, of: ({ reloadTime }) => reloadTime, text: secondsOfReload },
  { title: '弹匣', color: 0xffb52e, of: ({ bullets }) => bullets, text: ({ bullets }) => `${bullets}发` },
];
/** The upgrade tracks: damage, fire rate and reload. Each raises the value of its number in `STATS`. */
export const TRACKS = [1, 2, 3];
const BAR_UNITS = { x: 62, width: 116, leastWidth: 16 };
/** A new gun is worth saving for when its firepower is higher by this factor. */
const MUCH_STRONGER_FACTOR = 1.2;
/** An upgrade that costs more than this fraction of a new gun's price is dear: it adds less for its gold than that gun. */
const DEAR_UPGRADE_FRACTION = 0.08;
const SAME_COLOR = 0xffffff;
const BETTER_COLOR = 0x8dff9e;
const WORSE_COLOR = 0xff9c8f;
