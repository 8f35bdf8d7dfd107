import type { VynScene } from '../../../vyn/vyn';
import { Defeated } from './defeated';
import { DialogHint } from './dialogHint';
import { EndLessSettle } from './endLessSettle';
import { Levels } from './levels';
import { PreLoad } from './preLoad';
import { PreLoadCutIn } from './preLoadCutIn';
import { PropTry } from './propTry';
import { Resurgence } from './resurgence';
import { SkinTry } from './skinTry';
import { SpecialAwards } from './specialAwards';
import { Start } from './start';
import { Victory } from './victory';

/** The script of each screen, by the screen's name. */
export const sceneScript: VynScene.SceneSettings['sceneScript'] = {
  PreLoad,
  PreLoadCutIn,
  DialogHint,
  Start,
  Levels,
  Defeated,
  Victory,
  SkinTry,
  EndLessSettle,
  SpecialAwards,
  Resurgence,
  PropTry,
};
