import type { StagePoint } from '#engine';
import type { UINameCmp } from './uiNameCmp';

/**
 * Lifts tags a little off those of nearer racers, who are lower on the screen. Where that isn't enough, the farther tag
 * fades, so that a crowd keeps only the tags that can be read. None lies on the player's `head`.
 */
export function spreadTags(tags: UINameCmp[], head: StagePoint): void {
  const shown = tags.filter(({ visible }) => visible).sort((a, b) => b.owner.y - a.owner.y);
  const placed: UINameCmp['owner'][] = [];
  for (const tag of shown) {
    const { owner } = tag;
    let top = owner.y;
    for (const nearer of placed) {
      const reach = ((nearer.width + HEAD) * nearer.scaleX + (owner.width + HEAD) * owner.scaleX) / 2;
      if (Math.abs(nearer.x - owner.x) < reach) top = Math.min(top, nearer.y - HEIGHT * nearer.scaleY);
    }
    const isOnHead =
      Math.abs(owner.x - head.x) < (owner.width * owner.scaleX) / 2 + HEAD && Math.abs(top - head.y) < HEIGHT;
    const isReadable =
      !isOnHead && placed.length < MOST && owner.y - top < LONGEST_LIFT * owner.scaleY && owner.scaleY > SMALLEST;
    tag.show(isReadable, isReadable ? top : owner.y);
    if (isReadable) placed.push(owner);
  }
}

/** What a tag takes beside the name, and from its lower edge to its upper one. */
const HEAD = 50;
const HEIGHT = 66;
/** In the tag's own size. */
const LONGEST_LIFT = 12;
/** So many tags are read at a glance; smaller ones aren't. */
const MOST = 2;
const SMALLEST = 0.6;
