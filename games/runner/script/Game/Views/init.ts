import {
  VynAdaptive,
  VynClick,
  VynCommon,
  VynControl,
  VynCurrency,
  VynPlatform,
  VynPreLoad,
  VynScene,
} from '../../../vyn/vyn';
import { ResType } from '../enums';
import { GameConfig } from '../gameConfig';
import { getReady } from '../readiness';
import { GameResInit } from '../resources';
import { GameSceneName as Name } from '../sceneNames';
import { sceneScript } from './screens';

/** The logo. Meanwhile the framework is told how this game wants it. */
export class Init extends VynPreLoad.PreLoadBase {
  override vynOnAwake(): void {
    new VynPlatform.InitBase(VynPlatform.EmType.TwoTwoThree);
    new VynControl.Init(LEVELS, [FIRST_AGAIN, -1], true, false);
    new VynPreLoad.Init(false);
    new VynScene.Init({ sceneScript });
    new VynCurrency.Init(currencies);
    new VynCommon.Init({ ReturnBtn: { appearScene: [] } });
    new VynClick.Init(VynClick.EmEffectType.Largen);
    new VynAdaptive.Init(GameConfig.width, GameConfig.height);
    this.lodeStart(GameResInit);
  }

  override lodeAllComplete(): number {
    void getReady();
    return 2500;
  }
}

/** Who has won the level before the last goes on with an earlier one. */
const LEVELS = 30;
const FIRST_AGAIN = 6;

const currencies: ConstructorParameters<typeof VynCurrency.Init>[0] = {
  Gold: { appearScene: [] },
  Diamond: {
    appearScene: [
      Name.Start,
      Name.Victory,
      Name.Lottery,
      Name.LuckyWheel,
      Name.Defeated,
      Name.GameManager,
      Name.Skin,
      Name.ADGetReward,
      Name.BeRewarded,
      Name.SpecialAwards,
    ],
  },
  Stamina: {
    appearScene: [Name.Start, Name.LuckyWheel, Name.ADGetReward, Name.BeRewarded, Name.GameManager],
    initialNum: 50,
    maxNum: 50,
    addNumByTime: 5,
    addOnceByTime: 5 * 60_000,
    btnAddClick: () => VynScene.openOverlayScene(Name.ADGetReward, { type: ResType.Stamina }),
  },
};
