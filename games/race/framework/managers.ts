import { AIManager } from '../simulation/aiManager';
import { EffectManager } from '../simulation/effectManager';
import { GameManager } from '../simulation/gameManager';
import { ItemManager } from '../simulation/itemManager';
import { RoadManager } from '../simulation/roadManager';
import { AudioManager } from './audioManager';
import { DataManager } from './dataManager';
import { GlobalUnit } from './globalUnit';
import { MapManager } from './mapManager';
import { NameManager } from './nameManager';
import { NoticeManager } from './noticeManager';
import { SkinManager } from './skinManager';

/** Import this module before `GlobalUnit.InitAllManager()`. Nothing else imports all managers, so no imports run in circles. */
GlobalUnit.managers = {
  DataManager,
  AudioManager,
  ItemManager,
  RoadManager,
  EffectManager,
  GameManager,
  AIManager,
  NameManager,
  SkinManager,
  MapManager,
  NoticeManager,
};
