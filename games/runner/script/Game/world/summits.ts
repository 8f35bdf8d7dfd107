import type { Node3D } from '#engine';
import { copy3D } from '../resources';
import type { Landscape } from './landscapes';
import { laterPrefab, prepareLater } from './laterPrefabs';

/*
 * The stage at the top of the stair, and the party around her while she dances there. Each landscape has its own, and
 * so has every tenth level. Those of the first level are part of the start.
 */

export type Summit = Landscape | 'jubilee';

export function summitOf(level: number, landscape: Landscape): Summit {
  return level % 10 ? landscape : 'jubilee';
}

export function prepareSummit(summit: Summit): Promise<void> {
  return prepareLater(`summit_${summit}`, `party_${summit}`);
}

export function createSummit(summit: Summit): Node3D {
  return laterPrefab(`summit_${summit}`)?.clone() ?? copy3D('summit_sweets');
}

export function createParty(summit: Summit): Node3D {
  return laterPrefab(`party_${summit}`)?.clone() ?? copy3D('effect_confetti');
}
