/*
 * Starts the game's data and 3D control in Node, in a fixed order: game files, level and currency
 * settings, a loading script whose completion the promise awaits, then the game's own data and
 * scene control.
 */
import { Box, FRAME, stage, step } from '#engine';
import { useGameFiles } from '#tools';
import * as Control3D from '../script/Game/control3D';
import * as GameData from '../script/Game/data/gameData';
import { GameRes } from '../script/Game/resources';
import { LEVEL_LOOP, LOOP_START } from '../script/Game/rules';
import * as VynControl from '../vyn/control';
import * as VynCurrency from '../vyn/currency';
import { PreLoadBase } from '../vyn/preLoad';

/** Loads the game in Node, without its pictures and screens. The caller steps the engine. */
export async function loadGame(): Promise<void> {
  await useGameFiles('runner');
  new VynControl.Init(LEVEL_LOOP, [LOOP_START, -1], false, false);
  // All three currencies get this same object, so a change made through one would show in the
  // others.
  const counter = { appearScene: [], maxNum: 0, addNumByTime: 0, addOnceByTime: 0 };
  new VynCurrency.Init({ Gold: counter, Diamond: counter, Stamina: counter });
  await new Promise<void>((loaded) => {
    class Loading extends PreLoadBase {
      /**
       * The later key wins in the spread, so the loader gets everything in GameRes but an empty
       * Views.
       */
      override onAwake = () => this.lodeStart({ ...GameRes, Views: {} });
      override lodeAllComplete = () => Number(loaded());
    }
    stage.add(new Box()).addScript(Loading);
    step(FRAME);
  });
  new GameData.Init();
  Control3D.Init();
}
