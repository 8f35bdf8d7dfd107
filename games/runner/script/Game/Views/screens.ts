import type { VynScene } from '../../../vyn/vyn';
import { ADGetReward } from './adGetReward';
import { BeRewarded } from './beRewarded';
import { CheckIn } from './checkIn';
import { Defeated } from './defeated';
import { DialogHint } from './dialogHint';
import { EndLessSettle } from './endLessSettle';
import { GameManager } from './gameManager';
import { Guide } from './guide';
import { Levels } from './levels';
import { Lottery } from './lottery';
import { LuckyWheel } from './luckyWheel';
import { PreLoad } from './preLoad';
import { PreLoadCutIn } from './preLoadCutIn';
import { Probabilitypublicity } from './probabilitypublicity';
import { PropTry } from './propTry';
import { Resurgence } from './resurgence';
import { Skin } from './skin';
import { SkinTry } from './skinTry';
import { SpecialAwards } from './specialAwards';
import { Start } from './start';
import { Victory } from './victory';

/** The script of each screen, by the screen's name. */
export const sceneScript: VynScene.SceneSettings['sceneScript'] = {
  PreLoad,
  PreLoadCutIn,
  Guide,
  GameManager,
  DialogHint,
  Start,
  Levels,
  Defeated,
  Victory,
  LuckyWheel,
  Probabilitypublicity,
  BeRewarded,
  CheckIn,
  Lottery,
  ADGetReward,
  Skin,
  SkinTry,
  EndLessSettle,
  SpecialAwards,
  Resurgence,
  PropTry,
};
