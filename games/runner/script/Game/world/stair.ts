import { eases, Model, Node3D, type Scene3D } from '#engine';
import * as VynAni3D from '../../../vyn/tween3d';
import type { Summit } from './summits';

/* The look of the finish stair. */

/** Gives the steps, and the bubbles on them, the colours of the summit. */
export function paintStair<Stair extends Node3D>(stair: Stair, summit: Summit): Stair {
  const colors = COLORS[summit];
  const treads = stair.children.filter(({ name }) => name === 'tread') as Model[];
  for (const [i, tread] of treads.entries()) tread.ownMaterial.color = colors[i % colors.length];
  const rows = stair.children.filter(({ name }) => name.startsWith('step'));
  for (const [i, row] of rows.entries()) {
    for (const bubble of row.children.filter(({ name }) => name.startsWith('paopao'))) {
      const dome = bubble.getChild('pao01', Model).ownMaterial;
      dome.color = colors[Math.max(i - 2, 0) % colors.length];
      dome.linearColor.multiplyScalar(1 - PALE).addScalar(PALE);
    }
  }
  return stair;
}

/** Chosen one by one: a mix of yellow and green is olive. */
const COLORS: Record<Summit, string[]> = {
  sweets: ['#ff5c8a', '#ff8a4c', '#ffc22e', '#3fd67f', '#22cfd0', '#3f9bff', '#8a6bff', '#e066f0'],
  fair: ['#ff4f6e', '#fff0d8', '#ffb92e', '#fff0d8', '#28b8b0', '#fff0d8'],
  lagoon: ['#1f9fe0', '#28c4dc', '#4fe0cc', '#9af0d6', '#ffd9a8', '#ff9f88'],
  winter: ['#dff4ff', '#a8dcff', '#74b4ff', '#7f8cf5', '#a98cf0', '#d9c4ff'],
  garden: ['#58c45a', '#9adb4e', '#ffe05a', '#ff9ec8', '#ff6f9f', '#c08af0'],
  desert: ['#f0b04a', '#ffd27a', '#e8875a', '#c95f5a', '#22b8a8', '#7fe0c8'],
  stars: ['#5b3fd6', '#7f5cf5', '#b06cf5', '#f07ad6', '#ff9fb8', '#ffd36b'],
  jubilee: ['#ffb81f', '#ffd45c', '#fff0c2', '#ffd45c'],
};
/** The part of white in the colour of a bubble. */
const PALE = 0.55;

/** Lets the signs beside the steps sink into them: they would stand behind the interface of the victory screen. */
export function sinkSigns(scene: Scene3D): void {
  for (const step of scene.getChild('roadParent', Node3D).find('Road_999')?.children ?? []) {
    const sign = step.find('sign', Node3D);
    if (sign) VynAni3D.moveY(sign, -HEIGHT, TIME, null, eases.backIn, () => sign.set({ active: false }));
  }
}

/** The height of a sign, and how long it takes to sink, in ms. */
const HEIGHT = 13;
const TIME = 500;
