import { Highlight, type Node3D } from '#engine';

export function outlineNearest(zombies: readonly Node3D[]): void {
  const byDistance = [...zombies].sort((a, b) => distanceOf(a) - distanceOf(b));
  for (const [i, zombie] of byDistance.entries()) {
    const highlight = zombie.getScript(Highlight);
    if (highlight) highlight.outline = i < MOST_DRAWN - zombies.length ? OUTLINE : 0;
  }
}

/** An outline draws a zombie twice. The more there are, the fewer get one: the nearest. */
const MOST_DRAWN = 23;
const OUTLINE = 1.5;

function distanceOf({ position }: Node3D): number {
  return Math.hypot(position.x, position.z);
}
