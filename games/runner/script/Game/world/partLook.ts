import { Node3D } from '#engine';
import { Grump, hop } from './grump';
import { LANDSCAPES, type Landscape } from './landscapes';
import { laterPrefab } from './laterPrefabs';

/* The look of obstacles and gates. */

/** Shows the child that is named for this landscape and hides its siblings. Returns it. */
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

/** Lets the figures of an obstacle make way. */
export function clearAway({ children }: Node3D): void {
  for (const looks of children) for (const figure of looks.children) figure.getScript(Grump)?.makeWay();
}

function showFigure(landscape: Landscape, looks: Node3D, isRival: boolean): void {
  const usual = showOnly(landscape, looks);
  const rival = isRival && laterPrefab('rivals')?.getChild(landscape, Node3D).clone();
  if (!rival) {
    usual.addScript(Grump, { move: hop });
    return;
  }
  usual.active = false;
  looks.add(rival).addScript(Grump, { move: LANDSCAPES[landscape].rivalMove });
}
