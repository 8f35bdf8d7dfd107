import { hasUpgradedLook, newGun, PlayerData, UPGRADED_LEVEL } from '../framework/playerData';
import type { ShopItemLayout } from '../layouts';
import { payableUpgrade, TRACKS } from './gunStats';
import { gunPicture } from './packagePicture';

/* The items in the shop's list of guns. The first is gun 1. */

/** Shows a gun's picture, its price or its progress, and the hint that its look changes at level 20. */
export function showGunItem(item: ShopItemLayout, id: number, goldPrice: number): void {
  const { n1, tips, tipsTxt, offer, price, growth, bar, progress } = item;
  const owned = PlayerData.checkGun(id);
  n1.picture = gunPicture(owned ?? newGun(id));
  tips.visible = tipsTxt.visible = id !== 1 && !(owned && hasUpgradedLook(owned));
  offer.visible = !owned;
  price.text = String(goldPrice);
  growth.visible = tips.visible && owned !== null;
  if (!owned) return;
  const steps = owned.level.reduce((sum, level) => sum + Math.min(level, UPGRADED_LEVEL), 0);
  const allSteps = TRACKS.length * UPGRADED_LEVEL;
  progress.text = `${steps}/${allSteps}`;
  bar.width = Math.max(LEAST_BAR_UNITS, (FULL_BAR_UNITS * steps) / allSteps);
}

export function tickGunInUse(items: ShopItemLayout[]): void {
  for (const [i, { inUse }] of items.entries()) inUse.visible = i + 1 === PlayerData.GunNum;
}

/** Colours the price tags. A dot marks the equipped gun if it can be upgraded, while the shop shows another one. */
export function showPayableItems(items: ShopItemLayout[], prices: Record<number, number>, shownId: number): void {
  const isMarked = shownId !== PlayerData.GunNum && payableUpgrade() !== undefined;
  for (const [i, { dot, tag }] of items.entries()) {
    dot.visible = isMarked && i + 1 === PlayerData.GunNum;
    tag.color = PlayerData.Gold >= prices[i + 1] ? TAG_COLORS.payable : TAG_COLORS.dear;
  }
}

/** The background colours of prices that the player can pay, and of the others. */
export const TAG_COLORS = { payable: 0x1fa85a, dear: 0x2c2358 };

/** The width of a full bar, which shows that a gun has its upgraded look. */
const FULL_BAR_UNITS = 96;
const LEAST_BAR_UNITS = 12;
