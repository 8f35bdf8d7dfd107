import type { UINameCmp } from './uiNameCmp';

/** Lifts tags off those of nearer racers, who are lower on the screen, so that they don't pile up. */
export function spreadTags(tags: UINameCmp[]): void {
  const shown = tags.filter(({ visible }) => visible).sort((a, b) => b.owner.y - a.owner.y);
  for (const [i, tag] of shown.entries()) {
    const { owner } = tag;
    let top = owner.y;
    for (let j = 0; j < i; j += 1) {
      const nearer = shown[j].owner;
      const reach = ((nearer.width + HEAD) * nearer.scaleX + (owner.width + HEAD) * owner.scaleX) / 2;
      if (Math.abs(nearer.x - owner.x) < reach) top = Math.min(top, nearer.y - HEIGHT * nearer.scaleY);
    }
    tag.liftTo(top);
  }
}

/** What a tag takes beside the name, and from its lower edge to its upper one. */
const HEAD = 50;
const HEIGHT = 66;
