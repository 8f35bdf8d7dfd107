/** What the end of a level shows for a number of stars. */
export interface Praise {
  /** The text on the result screen's ribbon. A lost level has a ribbon of its own. */
  headline: string;
  /** What others say about the photo. */
  comment: string;
  /** How many like the photo. */
  likes: string;
  /** How many streamers and hearts fly behind her in a second. */
  ribbons: number;
  /** How many pieces of paper fall over the result. */
  paper: number;
}

/** By the number of stars, from 0. */
const PRAISES: readonly Praise[] = [
  { headline: '', comment: '再想想', likes: '6', ribbons: 0, paper: 0 },
  { headline: '有点特别', comment: '挺特别', likes: '66', ribbons: 5, paper: 0 },
  { headline: '搭配不错', comment: '真好看', likes: '520', ribbons: 18, paper: 20 },
  { headline: '完美搭配', comment: '好漂亮', likes: '999+', ribbons: 44, paper: 46 },
];

/** No more stars are shown, even if the score is higher. */
export const MOST_STARS = 3;
export const FULL_STAR = 'main/4-03.png';
export const EMPTY_STAR = 'main/4-02.png';

export function praiseFor(score: number): Praise {
  return PRAISES[Math.min(score, MOST_STARS)];
}
