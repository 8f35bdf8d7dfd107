import type { ClipData, Key, LayoutData } from '#engine';
import type { Pictures } from '../interface/draw';

export interface Puppet {
  bones: LayoutData[];
  /** The clip named "play", which most puppets have alone. */
  clip?: ClipData;
  /** Further clips, by name. */
  clips?: Record<string, ClipData>;
  /** The pictures that are drawn for it, by path. */
  pictures?: Pictures;
}

/** A picture that turns about its middle. */
export function bone(name: string, picture: string, x: number, y: number, more: Partial<LayoutData> = {}): LayoutData {
  return { type: 'Picture', name, picture, x, y, anchorX: 0.5, anchorY: 0.5, ...more };
}

/** The same keys for both scales. */
export function sized(name: string, ...keys: Key[]): ClipData['tracks'] {
  return { [`${name}/scaleX`]: keys, [`${name}/scaleY`]: keys };
}

/** Up and down again, `height` points high. */
export function hop(ground: number, height: number, start: number, length: number): Key[] {
  return [
    [start, ground],
    [start + length / 2, ground - height, 'quadOut'],
    [start + length, ground, 'quadIn'],
  ];
}

/** There and back, again and again. */
export function sway(from: number, to: number, length: number, times = 1): Key[] {
  const swing = length / times;
  const there = (i: number): Key[] => [
    [(i + 0.5) * swing, to, 'sineInOut'],
    [(i + 1) * swing, from, 'sineInOut'],
  ];
  return [[0, from], ...Array.from({ length: times }, (_, i) => there(i)).flat()];
}
