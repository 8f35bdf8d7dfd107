/*
 * Holds the text and the mishaps for fifteen scenes, with four entries each: the original look
 * first, then the three others in the order of their numbers. A lookup turns the number of a look
 * into one of these four and returns the entry as it stands. The mishaps are classes paired with
 * the name of a prop; nothing is constructed here, that is left to whoever reads the entry.
 * `mishaps` is absent in scenes 5, 10 and 15 and in a few single looks elsewhere, so a reader must
 * cope with its being undefined.
 */
import type { Constructor } from '#engine';
import { Bounce, Crush, type Mishap, Roll, Wear } from '../mishaps/mishaps';
import type { Prop } from '../mishaps/props';
import { partsOf } from './looks';

/** The story of a scene in one of its looks. `art/things/scope` places its people. */
export interface Occasion {
  /** It names no hour, since a look comes back at another one. */
  title: string;
  /** The player's task, or a hint at what he is going to see. */
  task: string;
  /** The mishaps of the people, by their ids. */
  mishaps?: Record<string, [kind: Constructor<Mishap>, what: Prop]>;
}

/**
 * Looks 4 to 6 are looks 1 to 3 at another hour and have no entries of their own, so `partsOf`
 * first takes the hour away. Look 5 of scene 3 becomes model 2, the third entry, 大雪封镇. Scenes
 * count from 1 and looks from 0. A scene outside the table throws, as there is no array to index,
 * while a look above 6 gives undefined in spite of the return type.
 */
export function occasionOf(scene: number, look: number): Occasion {
  // The entry itself is returned, not a copy: looks 3 and 6 of scene 12 both give the same 闹鬼监狱
  // object, so a change made through one would show in the other. The table is a constant declared
  // further down, which works because it is read when the function is called; a call while this
  // module is still loading would throw. When adding mishaps, keep the ids of the right look:
  // those of the original have one digit, as in npc3, and those of look 1, 2 or 3 begin with that
  // digit, as in npc13, npc23 and npc33.
  return OCCASIONS[scene][partsOf(look).model];
}

/** The occasions of each scene, by its look. */
const OCCASIONS: Record<number, Occasion[]> = {
  1: [
    {
      title: '银行劫案',
      task: '打中他们，看谁被砸',
      mishaps: { npc2: [Crush, 'safe'], npc3: [Bounce, 'money_bag'] },
    },
    { title: '雪天劫案', task: '踩雪橇的、躲木桶的，都别放过', mishaps: { npc12: [Roll, 'snowball'] } },
    { title: '元宵大盗', task: '有个贼在蹦床上偷看', mishaps: { npc22: [Wear, 'bucket'] } },
    { title: '大鸭巡游', task: '抓气球的，也是贼', mishaps: { npc33: [Crush, 'bath_duck'] } },
  ],
  2: [
    { title: '美术馆大盗', task: '会走路的灌木，很可疑', mishaps: { npc1: [Wear, 'torn_painting'] } },
    { title: '樱花失窃', task: '兔子耳朵，蹦个不停', mishaps: { npc12: [Bounce, 'flower_pot'] } },
    { title: '冰雕失窃', task: '冰面很滑，在他前面等着', mishaps: { npc23: [Roll, 'snowball'] } },
    {
      title: '南瓜惊魂',
      task: '木桶里有人，桶可不防弹',
      mishaps: { npc31: [Wear, 'pumpkin_head'], npc33: [Wear, 'pumpkin_head'] },
    },
  ],
  3: [
    { title: '荒野酒馆', task: '老大躲进木桶，桶可不防弹', mishaps: { npc3: [Wear, 'flower_pot'] } },
    { title: '篝火拦路党', task: '跳舞的那个，也是拦路贼', mishaps: { npc13: [Crush, 'piano'] } },
    { title: '大雪封镇', task: '雪橇上的，想把礼物运走', mishaps: { npc23: [Roll, 'snowball'] } },
    { title: '草帽嘉年华', task: '蹦床上的，跳到最高再打', mishaps: { npc33: [Crush, 'cake'] } },
  ],
  4: [
    { title: '天台交易', task: '踩滑板的，等他滑进准星', mishaps: { npc3: [Crush, 'piano'] } },
    { title: '天台晒衣日', task: '那个纸箱，怎么长了腿' },
    { title: '屋顶圣诞帮', task: '木桶里有人，连桶一起打', mishaps: { npc23: [Crush, 'present'] } },
    { title: '热气球大盗', task: '抓着气球的，别让他飞走' },
  ],
  5: [
    { title: '气球大奖', task: '五发子弹，越小的越值钱' },
    { title: '飞鱼靶场', task: '五发子弹，越小的鱼越值钱' },
    { title: '蝙蝠气球', task: '五发子弹，越小的蝙蝠越值钱' },
    { title: '圣诞气球', task: '五发子弹，帽子下面有金币' },
  ],
  6: [
    { title: '工地淘金党', task: '打中吊车下那个，板子会掉', mishaps: { npc3: [Wear, 'bucket'] } },
    { title: '加班淘金队', task: '木桶里还有一个，隔着桶打', mishaps: { npc12: [Wear, 'bucket'] } },
    { title: '恐龙化石案', task: '纸箱长了腿，想偷化石', mishaps: { npc22: [Bounce, 'coconut'] } },
    { title: '企鹅盖冰屋', task: '滑冰的，等他滑进准星', mishaps: { npc33: [Crush, 'fish'] } },
  ],
  7: [
    {
      title: '老大的泳池',
      task: '老大在跳板上蹦，送他下水',
      mishaps: { npc2: [Crush, 'bath_duck'], npc3: [Bounce, 'coconut'] },
    },
    { title: '霓虹泳池派对', task: '蹦床上的，跳到最高再打', mishaps: { npc13: [Wear, 'bucket'] } },
    {
      title: '泳池结冰了',
      task: '溜冰的，等他滑进准星',
      mishaps: { npc23: [Roll, 'snowball'], npc24: [Crush, 'fish'] },
    },
    { title: '火把夏威夷', task: '会走路的灌木，也戴着花环', mishaps: { npc33: [Bounce, 'coconut'] } },
  ],
  8: [
    { title: '码头走私', task: '纸箱长了腿，打它', mishaps: { npc4: [Crush, 'fish'] } },
    { title: '雾锁码头', task: '雾里的木桶，藏着一个', mishaps: { npc14: [Wear, 'bucket'] } },
    { title: '烟花下走私', task: '别让他抓着气球飞走', mishaps: { npc24: [Crush, 'piano'] } },
    { title: '大黄鸭进港', task: '踩滑板的，想偷鸭子', mishaps: { npc34: [Crush, 'bath_duck'] } },
  ],
  9: [
    { title: '海盗宝藏', task: '越狱犯抓着气球，正要开溜', mishaps: { npc3: [Bounce, 'coconut'] } },
    { title: '篝火寻宝队', task: '会走路的灌木，在找宝藏', mishaps: { npc12: [Wear, 'bucket'] } },
    { title: '沙滩度假帮', task: '蹦床上的，跳到最高再打', mishaps: { npc23: [Bounce, 'bath_duck'] } },
    { title: '冰封海盗船', task: '溜冰的，等他滑进准星', mishaps: { npc33: [Bounce, 'fish'] } },
  ],
  10: [
    { title: '高山靶场', task: '五发子弹，正中金心五十' },
    { title: '花环靶场', task: '五发子弹，穿过花环' },
    { title: '向日葵靶场', task: '五发子弹，打中花心' },
    { title: '星星靶场', task: '五发子弹，射下星星' },
  ],
  11: [
    { title: '古寺忍者', task: '忍者藏在木桶里，桶不防弹', mishaps: { npc3: [Bounce, 'bell'] } },
    { title: '红叶夺宝', task: '会走路的灌木，不是红叶', mishaps: { npc11: [Wear, 'flower_pot'] } },
    { title: '雪地千灯', task: '溜冰的，等他滑进准星', mishaps: { npc24: [Roll, 'snowball'] } },
    { title: '风筝神偷', task: '抓着气球的，想学风筝飞走', mishaps: { npc31: [Bounce, 'bell'] } },
  ],
  12: [
    { title: '越狱之夜', task: '那个纸箱，也想越狱', mishaps: { npc4: [Wear, 'bucket'], npc5: [Bounce, 'bell'] } },
    { title: '越狱运动会', task: '蹦床上的，跳到最高再打', mishaps: { npc15: [Wear, 'bucket'] } },
    { title: '驯鹿越狱', task: '雪橇上的，不是驯鹿', mishaps: { npc22: [Crush, 'present'] } },
    {
      title: '闹鬼监狱',
      task: '鬼不用打，有逃犯在发抖',
      mishaps: { npc34: [Wear, 'pumpkin_head'], npc35: [Wear, 'pumpkin_head'] },
    },
  ],
  13: [
    { title: '极地火箭', task: '阻止教授，也别放过帮手', mishaps: { npc4: [Roll, 'snowball'] } },
    { title: '企鹅保卫战', task: '学企鹅蹦的那个，是假的', mishaps: { npc14: [Crush, 'fish'] } },
    { title: '外星人来了', task: '抓气球的，是假外星人', mishaps: { npc23: [Wear, 'bucket'] } },
    { title: '北极开花了', task: '会走路的灌木，北极没有', mishaps: { npc34: [Wear, 'flower_pot'] } },
  ],
  14: [
    { title: '火车大劫案', task: '车在动，手别抖', mishaps: { npc2: [Bounce, 'money_bag'] } },
    { title: '火把劫车', task: '车上蹦的，等他落地' },
    { title: '圣诞专列', task: '礼物要准时送到', mishaps: { npc23: [Bounce, 'present'] } },
    { title: '花海专列', task: '招手的那个，不是朋友', mishaps: { npc32: [Bounce, 'flower_pot'] } },
  ],
  15: [
    { title: '地鼠菜园', task: '五发子弹，挑贵的打' },
    { title: '圣诞地鼠', task: '五发子弹，挑贵的打' },
    { title: '兔耳地鼠', task: '五发子弹，长耳朵也是地鼠' },
    { title: '女巫地鼠', task: '五发子弹，破了她的魔法' },
  ],
};
