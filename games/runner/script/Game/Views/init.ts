/*
 * Hands the framework all its settings as the scene wakes: platform, levels, screens, currencies,
 * click effect and design size. Only then does it start loading the resources.
 */
import {
  VynAdaptive,
  VynClick,
  VynCommon,
  VynControl,
  VynCurrency,
  VynInit,
  VynPlatform,
  VynPreLoad,
  VynScene,
} from '../../../vyn/vyn';
import { DESIGN_SIZE } from '../designSize';
import { ResType } from '../gameEnum';
import { getReady } from '../readiness';
import { GameResInit } from '../resources';
import { LEVEL_LOOP, LOOP_START } from '../rules';
import { GameSceneName as Name } from '../sceneNames';
import { sceneScript } from './screens';

/** The start scene: shows the logo and configures the framework. */
export class Init extends VynPreLoad.PreLoadBase {
  override vynOnAwake(): void {
    new VynInit.InitBase(
      new VynPlatform.InitBase(VynPlatform.EmType.TwoTwoThree),
      new VynControl.Init(LEVEL_LOOP, [LOOP_START, -1], true, false),
      new VynPreLoad.Init(false),
      new VynScene.Init({ sceneScript }),
      new VynCurrency.Init(currencies),
      new VynCommon.Init({
        ReturnBtn: { appearScene: [] },
        BtnGameManager: { appearScene: [Name.Start, Name.Levels] },
      }),
      new VynClick.Init(VynClick.EmEffectType.Largen),
      new VynAdaptive.Init(DESIGN_SIZE.width, DESIGN_SIZE.height),
    );
    this.lodeStart(GameResInit);
  }

  override lodeAllComplete(): number {
    // Not awaited: the number is returned at once, whether or not the game is ready by then.
    void getReady();
    return 2500;
  }
}

/**
 * Each currency names the screens that show its balance, so Gold, with an empty list, appears on
 * none. Stamina starts at its maximum of 50 and comes back by 5, the price of one round, every
 * 300,000 ms; from 0 it takes ten such additions to fill up.
 */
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
    // The type is needed, as the offer screen chooses its pictures and amount by it.
    btnAddClick: () => VynScene.openOverlayScene(Name.ADGetReward, { type: ResType.Stamina }),
  },
};
