/** The praise at the end of a level, for a number of stars. */
export interface Praise {
  /** The text on the result screen's ribbon. A lost level has a ribbon of its own. */
  headline: string;
  /** The others' comment on the photo. */
  comment: string;
  /** The number of likes below the photo. */
  likes: string;
  /** The number of streamers and hearts that fly behind her in a second. */
  ribbons: number;
  /** The number of pieces of confetti that fall over the result. */
  paper: number;
}

export function praiseFor(score: number): Praise {
  return PRAISES[Math.min(score, MOST_STARS)];
}

/** By the number of stars, from 0. */
const PRAISES: readonly Praise[] = [
  { headline: '', comment: '再想想', likes: '6', ribbons: 0, paper: 0 },
  { headline: '有点特别', comment: '挺特别', likes: '66', ribbons: 5, paper: 0 },
  { headline: '搭配不错', comment: '真好看', likes: '520', ribbons: 18, paper: 20 },
  { headline: '完美搭配', comment: '好漂亮', likes: '999+', ribbons: 44, paper: 46 },
];

/** The largest number of stars that is shown. A score can be higher. */
export const MOST_STARS = 3;
export const FULL_STAR = 'main/4-03.png';
export const EMPTY_STAR = 'main/4-02.png';
