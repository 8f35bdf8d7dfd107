/** What she dresses for. Its model `occasion_<name>` has the place and a guest, and the girl has a clip of that name, a pose that suits it. */
export interface Occasion {
  name: string;
  /** Below the photo. */
  title: string;
  /** What others say to a perfect outfit. */
  comment: string;
}

/**
 * One after the other, level by level. As there are fifteen of them and twelve garments, each garment comes to five: those
 * three places apart, which is how they are chosen to suit it.
 */
const OCCASIONS: readonly Occasion[] = [
  { name: 'birthday', title: '生日派对', comment: '生日快乐' },
  { name: 'blossoms', title: '樱花树下', comment: '人比花美' },
  { name: 'lanterns', title: '灯会之夜', comment: '闪闪发光' },
  { name: 'undersea', title: '海底漫游', comment: '像美人鱼' },
  { name: 'jungle', title: '丛林探险', comment: '带我一起' },
  { name: 'harbour', title: '扬帆出海', comment: '好帅气' },
  { name: 'concert', title: '星光舞台', comment: '全场最亮' },
  { name: 'tea', title: '花园下午茶', comment: '好优雅' },
  { name: 'fairyland', title: '精灵森林', comment: '小仙女' },
  { name: 'ball', title: '宫廷舞会', comment: '公主驾到' },
  { name: 'beach', title: '海边假日', comment: '好清凉' },
  { name: 'camp', title: '星空露营', comment: '比星星美' },
  { name: 'fair', title: '烟花游乐园', comment: '好开心' },
  { name: 'picnic', title: '秋日野餐', comment: '秋天真美' },
  { name: 'snow', title: '第一场雪', comment: '好温暖' },
];

/** A place that comes back is seen from its other side, and she has another pose. */
export function isMirrored(level: number): boolean {
  return Math.floor(level / OCCASIONS.length) % 2 === 1;
}

/** Her pose in the photo of a level. */
export function poseOf(level: number): string {
  const round = Math.floor(level / OCCASIONS.length);
  return occasionOf(level + round * POSES_ON).name;
}

const POSES_ON = 4;

/** The occasion of a level, by its number from 0. */
export function occasionOf(level: number): Occasion {
  return OCCASIONS[level % OCCASIONS.length];
}
