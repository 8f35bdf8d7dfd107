import { Highlight, type Node3D } from '#engine';

export function outlineNearest(zombies: readonly Node3D[]): void {
  const byDistance = [...zombies].sort((a, b) => distanceOf(a) - distanceOf(b));
  for (const [i, zombie] of byDistance.entries()) {
    const highlight = zombie.getScript(Highlight);
    if (highlight) highlight.outline = i < MOST_DRAWN_COUNT - zombies.length ? OUTLINE_PIXELS : 0;
  }
}

function distanceOf({ position }: Node3D): number {
  return Math.hypot(position.x, position.z);
}

/** How many zombies and outlines are drawn at most, so that a large crowd has few outlines. */
const MOST_DRAWN_COUNT = 23;
const OUTLINE_PIXELS = 1.5;
