import { eases, Model, Node3D } from '#engine';
import * as VynAni3D from '../../../vyn/tween3d';
import { LANDSCAPES } from './landscapes';
import { isBubble, STAIR_ROAD } from './partNames';
import type { Piece } from './sceneBase';
import type { Summit } from './summits';

/* The look of the finish stair. */

/** Gives the steps, and the bubbles on them, the colours of the summit. */
export function paintStair<Stair extends Node3D>(stair: Stair, summit: Summit): Stair {
  const colors = summit === 'jubilee' ? JUBILEE_COLORS : LANDSCAPES[summit].stair;
  const treads = stair.children.filter(({ name }) => name === 'tread') as Model[];
  for (const [i, tread] of treads.entries()) tread.ownMaterial.color = colors[i % colors.length];
  const rows = stair.children.filter(({ name }) => name.startsWith('step'));
  for (const [i, row] of rows.entries()) {
    for (const bubble of row.children.filter(isBubble)) {
      const dome = bubble.getChild('pao01', Model).ownMaterial;
      dome.color = colors[Math.max(i - 2, 0) % colors.length];
      dome.linearColor.multiplyScalar(1 - WHITE_FRACTION).addScalar(WHITE_FRACTION);
    }
  }
  return stair;
}

const JUBILEE_COLORS = ['#ffb81f', '#ffd45c', '#fff0c2', '#ffd45c'];
const WHITE_FRACTION = 0.55;

/** Sinks the signs beside the steps, which would stand behind the interface of the victory screen. */
export function sinkSigns(segments: Piece[]): void {
  for (const step of segments.find(({ name }) => name === STAIR_ROAD)?.children ?? []) {
    const sign = step.find('sign', Node3D);
    if (sign) VynAni3D.moveY(sign, -SIGN_METRES, SINKING_MS, null, eases.backIn, () => sign.set({ active: false }));
  }
}

const SIGN_METRES = 13;
const SINKING_MS = 500;
