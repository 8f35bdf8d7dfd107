/** An occasion for which the girl dresses. */
export interface Occasion {
  /** The name of its picture, `places/<name>.jpg`. */
  name: string;
  /** The text below the photo. */
  title: string;
  /** The others' comment on a perfect outfit. */
  comment: string;
  /** The clip with which she poses for the photo. */
  pose: string;
  /** The guest who comes along: the model `guest_<guest>`. */
  guest: string;
}

/** The occasion of a level, by its number from 0. */
export function occasionOf(level: number): Occasion {
  return OCCASIONS[level % OCCASIONS.length];
}

/** Whether a level shows its place as a mirror image. Every second pass through the occasions does. */
export function isMirrored(level: number): boolean {
  return Math.floor(level / OCCASIONS.length) % 2 === 1;
}

/** The occasions in the order of the levels. Each suits the outfit that its level asks for. */
const OCCASIONS: readonly Occasion[] = [
  ['birthday', '生日派对', '生日快乐', 'birthday', 'rabbit'],
  ['blossoms', '樱花树下', '人比花美', 'blossoms', 'fox'],
  ['lanterns', '灯会之夜', '闪闪发光', 'lanterns', 'panda'],
  ['undersea', '海底漫游', '像美人鱼', 'undersea', 'octopus'],
  ['jungle', '丛林探险', '带我一起', 'jungle', 'parrot'],
  ['harbour', '扬帆出海', '好帅气', 'harbour', 'gull'],
  ['concert', '星光舞台', '全场最亮', 'concert', 'singer'],
  ['tea', '花园下午茶', '好优雅', 'tea', 'mouse'],
  ['fairyland', '精灵森林', '小仙女', 'fairyland', 'mushrooms'],
  ['costumeBall', '化装舞会', '野性十足', 'ball', 'tiger'],
  ['beach', '海边假日', '好清凉', 'beach', 'swimmer'],
  ['camp', '星空露营', '比星星美', 'camp', 'raccoon'],
  ['fair', '烟花游乐园', '好开心', 'fair', 'bear'],
  ['picnic', '秋日野餐', '秋天真美', 'picnic', 'squirrel'],
  ['snow', '第一场雪', '好温暖', 'snow', 'snowman'],
  ['poolParty', '泳池派对', '夏日女王', 'birthday', 'frog'],
  ['tulips', '郁金香花田', '美得像画', 'blossoms', 'rabbit'],
  ['dragonBoat', '龙舟竞渡', '乘风破浪', 'harbour', 'panda'],
  ['shipwreck', '沉船宝藏', '发现宝贝', 'undersea', 'octopus'],
  ['afterRain', '雨后彩虹', '心情放晴', 'tea', 'parrot'],
  ['pirates', '海盗来了', '船长你好', 'camp', 'gull'],
  ['flamenco', '弗拉门戈', '热情似火', 'ball', 'singer'],
  ['sweetsByNight', '星光甜品会', '甜到心里', 'birthday', 'mouse'],
  ['berryForest', '草莓森林', '大丰收', 'fairyland', 'mushrooms'],
  ['palaceSweets', '宫廷甜点', '甜美公主', 'tea', 'prince'],
  ['sunsetBeach', '落日海滩', '好温柔', 'beach', 'swimmer'],
  ['aurora', '极光之夜', '如梦如幻', 'lanterns', 'deer'],
  ['waterPark', '水上乐园', '真会玩', 'fair', 'frog'],
  ['lakeside', '湖边小憩', '好惬意', 'picnic', 'raccoon'],
  ['iceRink', '冰上圆舞曲', '好轻盈', 'concert', 'penguin'],
  ['gardenBirthday', '花园生日会', '永远快乐', 'birthday', 'bear'],
  ['maples', '枫叶正红', '秋日女神', 'blossoms', 'fox'],
  ['newYearLanterns', '新年灯会', '新年快乐', 'lanterns', 'panda'],
  ['dragonPalace', '龙宫做客', '龙女驾到', 'undersea', 'octopus'],
  ['fruitJungle', '热带果园', '鲜甜可口', 'jungle', 'parrot'],
  ['volcano', '恐龙时代', '真勇敢', 'harbour', 'tiger'],
  ['meadowConcert', '草地音乐节', '好青春', 'concert', 'singer'],
  ['moonTea', '月下茶会', '花好月圆', 'tea', 'rabbit'],
  ['wonderland', '梦游仙境', '奇妙之旅', 'fairyland', 'mouse'],
  ['seaBall', '海洋舞会', '海的女儿', 'ball', 'prince'],
  ['butterflyBay', '蝴蝶海湾', '翩翩起舞', 'beach', 'gull'],
  ['morningCamp', '湖畔晨光', '元气满满', 'camp', 'raccoon'],
  ['circus', '马戏之夜', '掌声响起', 'fair', 'tiger'],
  ['orchard', '苹果园', '红红火火', 'picnic', 'squirrel'],
  ['christmas', '圣诞之夜', '最美礼物', 'snow', 'deer'],
  ['giantCake', '巨型蛋糕节', '太甜了', 'birthday', 'bear'],
  ['nightBlossoms', '夜樱如梦', '星光相伴', 'blossoms', 'fox'],
  ['wishingNight', '七夕许愿', '愿望成真', 'lanterns', 'rabbit'],
  ['deepSea', '深海奇遇', '自带光芒', 'undersea', 'octopus'],
  ['bamboo', '熊猫竹林', '萌翻全场', 'jungle', 'panda'],
  ['cruise', '豪华邮轮', '海上明珠', 'harbour', 'gull'],
  ['disco', '迪斯科之夜', '舞池焦点', 'concert', 'singer'],
  ['greenhouse', '玻璃花房', '绿意盎然', 'tea', 'frog'],
  ['halloween', '万圣之夜', '又酷又萌', 'fairyland', 'pumpkin'],
  ['valentine', '情人节舞会', '心动了', 'ball', 'prince'],
  ['beachFireworks', '海滩烟火', '绚烂一夏', 'beach', 'swimmer'],
  ['sunflowers', '向日葵花海', '阳光女孩', 'picnic', 'squirrel'],
  ['balloonFestival', '热气球节', '飞起来了', 'fair', 'bear'],
  ['lavender', '薰衣草田', '紫色梦境', 'camp', 'mouse'],
  ['polar', '极地探险', '可爱暴击', 'snow', 'penguin'],
].map(([name, title, comment, pose, guest]) => ({ name, title, comment, pose, guest }));
