import { Highlight, type Node3D } from '#engine';

/** Gives the nearest zombies an outline. */
export function outlineNearest(zombies: readonly Node3D[]): void {
  const byDistance = [...zombies].sort((a, b) => distanceOf(a) - distanceOf(b));
  for (const [i, zombie] of byDistance.entries()) {
    const highlight = zombie.getScript(Highlight);
    if (highlight) highlight.outline = i < MOST_DRAWN_COUNT - zombies.length ? OUTLINE_PIXELS : 0;
  }
}

/** How often zombies are drawn in a frame, if possible. An outline is one more drawing, so large crowds have few. */
const MOST_DRAWN_COUNT = 23;
const OUTLINE_PIXELS = 1.5;

function distanceOf({ position }: Node3D): number {
  return Math.hypot(position.x, position.z);
}
