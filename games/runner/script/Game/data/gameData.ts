/*
 * Holds the tables as module variables that stay undefined until `Init` is constructed.
 * Constructing it again replaces all of them: reads through the module see the new tables, while a
 * reference taken earlier keeps the old one.
 */
import { GameRes } from '../resources';
import { ItemData, SkinData } from './items';
import { LevelData, RoadData, RoadsMsgData } from './levels';
import { CheckInData, LotteryData, LuckyWheelData, RewardData } from './rewards';
import { SkillData } from './skills';
import { SoundData } from './sounds';

/** The game's tables, with the values of the saved record. `Init` builds them from the loaded files. */
export let Level: LevelData;
export let RoadsMsg: RoadsMsgData;
export let Road: RoadData;
export let Item: ItemData;
export let Skin: SkinData;
export let Sound: SoundData;
export let Reward: RewardData;
export let CheckIn: CheckInData;
export let Lottery: LotteryData;
export let LuckyWheel: LuckyWheelData;
export let Skill: SkillData;

export class Init {
  constructor() {
    const { Json } = GameRes;
    // The order matters: levels look up their segments in `Road`, outfits are filtered out of
    // `Item`, and the reward lists need `Item` and, for draws, `Skin`.
    Road = new RoadData(Json.Road.dataArr);
    Level = new LevelData(Json.Level.dataArr ?? [], Road);
    RoadsMsg = new RoadsMsgData(Json.RoadsMsg.dataArr);
    Item = new ItemData(Json.Item.dataArr);
    Skin = new SkinData(Item.arr);
    Sound = new SoundData(Json.Sound.dataArr);
    const rewards = Json.Reward.dataArr ?? [];
    Reward = new RewardData(rewards, Item);
    CheckIn = new CheckInData(rewards, Item);
    Lottery = new LotteryData(rewards, Item, Skin);
    LuckyWheel = new LuckyWheelData(rewards, Item, Skin);
    Skill = new SkillData(Json.Skill.dataArr);
  }
}
