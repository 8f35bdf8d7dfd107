import { Highlight, type Node3D } from '#engine';

export function outlineNearest(zombies: readonly Node3D[]): void {
  const byDistance = [...zombies].sort((a, b) => distanceOf(a) - distanceOf(b));
  for (const [i, zombie] of byDistance.entries()) {
    const highlight = zombie.getScript(Highlight);
    if (highlight) highlight.outline = i < MOST_DRAWN_COUNT - zombies.length ? OUTLINE_PX : 0;
  }
}

function distanceOf({ position }: Node3D): number {
  return Math.hypot(position.x, position.z);
}

/** The largest number of zombies and outlines together, so that a large crowd has few outlines. */
const MOST_DRAWN_COUNT = 23;
const OUTLINE_PX = 1.5;
