import { Node3D } from '#engine';
import { Grump, hop, type Move } from './grump';
import { laterPrefab } from './laterPrefabs';
import type { Landscape } from './themes';

/** Of nodes that are named for landscapes, shows only the one of this landscape. Returns it. */
export function showOnly(landscape: Landscape, { children }: Node3D): Node3D {
  for (const child of children) child.active = child.name === landscape;
  return children.find(({ active }) => active) as Node3D;
}

/** Gives an obstacle or a gate the look that it has in a landscape. `isRival` asks for the figure of the second cast. */
export function dressFor(landscape: Landscape, part: Node3D, isRival = false): void {
  for (const looks of part.children as Node3D[]) {
    if (looks.name === 'arches') showOnly(landscape, looks);
    if (looks.name === 'obstacles') showFigure(landscape, looks, isRival);
  }
}

function showFigure(landscape: Landscape, looks: Node3D, isRival: boolean): void {
  const usual = showOnly(landscape, looks);
  const rival = isRival && laterPrefab('rivals')?.getChild(landscape, Node3D).clone();
  if (!rival) {
    usual.addScript(Grump, { move: hop });
    return;
  }
  usual.active = false;
  looks.add(rival).addScript(Grump, { move: RIVAL_MOVES[landscape] });
}

const wave = (part: number) => Math.sin(part * Math.PI * 2);

/** How the figures of the second cast move on the spot. */
const RIVAL_MOVES: Record<Landscape, Move> = {
  sweets: (part) => ({ stretch: wave(part * 2) * 0.1 }), // a pudding that wobbles
  fair: (part) => ({ lean: part < 0.5 ? wave(part * 6) * 6 : 0, stretch: part < 0.5 ? 0.05 : 0 }), // popcorn that pops
  lagoon: (part) => ({ aside: wave(part) * 0.8 }), // a crab that walks sideways
  winter: (part) => ({ lean: wave(part) * 9, lift: Math.abs(wave(part)) * 0.5 }), // a penguin that waddles
  garden: (part) => ({ nod: Math.max(wave(part), 0) * 16 }), // a plant that snaps
  desert: (part) => ({ lean: wave(part) * 8, stretch: wave(part * 2) * 0.04 }), // a snake that sways
  stars: (part) => ({ lift: 0.9 + wave(part) * 0.7 }), // a saucer that hovers
};
