import type { Node3D } from '#engine';
import { create3D } from '../resources';
import type { Landscape } from './landscapes';
import { laterPrefab, prepareLater } from './laterPrefabs';

/*
 * What waits at the top of the stair, and what flies about her while she dances there. Each landscape has its own, and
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
  return laterPrefab(`summit_${summit}`)?.clone() ?? (create3D('summit_sweets') as Node3D);
}

export function createParty(summit: Summit): Node3D {
  return laterPrefab(`party_${summit}`)?.clone() ?? (create3D('effect_confetti') as Node3D);
}
