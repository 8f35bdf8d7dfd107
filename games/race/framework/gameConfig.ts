import { classes } from '#engine';
import { ButtonEff } from '../ui/buttonEff';
import '../ui/coverScreen';
import '../ui/fitScreen';
import { LoadScene } from '../ui/loadScene';
import { MainScene } from '../ui/mainScene';
import { MatchIconCmp } from '../ui/matchIconCmp';
import { UI_Dead } from '../ui/uiDead';
import { UI_End } from '../ui/uiEnd';
import { UI_EndRank } from '../ui/uiEndRank';
import { UI_Fight } from '../ui/uiFight';
import { UI_GetCoin } from '../ui/uiGetCoin';
import { UI_Load } from '../ui/uiLoad';
import { UI_Main } from '../ui/uiMain';
import { UI_Map } from '../ui/uiMap';
import { UI_Match } from '../ui/uiMatch';
import { UIMatchCmp } from '../ui/uiMatchCmp';
import { UI_Name } from '../ui/uiName';
import { UINameCmp } from '../ui/uiNameCmp';
import { UINoticeCmp } from '../ui/uiNoticeCmp';
import { UIRankCmp } from '../ui/uiRankCmp';
import { UIRankEndCmp } from '../ui/uiRankEndCmp';
import { UIRankIconCmp } from '../ui/uiRankIconCmp';
import { UIRankProgressCmp } from '../ui/uiRankProgressCmp';
import { UI_RankUpgrade } from '../ui/uiRankUpgrade';
import { UI_Ready } from '../ui/uiReady';
import { UIRebornCardTipCmp } from '../ui/uiRebornCardTipCmp';
import { UI_Set } from '../ui/uiSet';
import { UI_Settle } from '../ui/uiSettle';
import { UI_SIgn } from '../ui/uiSign';
import { UI_Skin } from '../ui/uiSkin';
import { UI_TryReborn } from '../ui/uiTryReborn';
import { UI_TrySkin } from '../ui/uiTrySkin';

/** The settings that the game starts with. */
export const GameConfig = {
  width: 750,
  height: 1334,
  /** The stage: upright, centred, and always as wide as the screen. The engine has no other modes. */
  scaleMode: 'fixedwidth',
  screenMode: 'none',
  alignV: 'middle',
  alignH: 'center',
  startScene: 'LoadScene.scene',
  /** Scenes are stored as layouts: "x.scene" is read from "x.json". */
  exportSceneToJson: true,
  /** Shows the engine's debug panel, as `debug=true` in the page's address does. */
  debug: false,
  /** Whether to show frame statistics, which are in the debug panel. */
  stat: false,
  /** Unused: the engine doesn't draw colliders. */
  physicsDebug: false,
  /** The clear colour, until the first picture has been drawn. */
  background: 0x4db8ff,

  /** Registers the classes that the game's layouts name. The SDK registers its own when it is imported. */
  init(): void {
    for (const [name, type] of Object.entries(CLASSES)) classes.register(`script/${name}`, type);
  },
} as const;

const CLASSES = {
  'scene/LoadScene': LoadScene,
  'scene/MainScene': MainScene,
  'utils/ButtonEff': ButtonEff,
  'ui/Cmp/UIRebornCardTipCmp': UIRebornCardTipCmp,
  'ui/Cmp/UIRankIconCmp': UIRankIconCmp,
  'ui/Cmp/UIRankProgressCmp': UIRankProgressCmp,
  'ui/UI_Main': UI_Main,
  'ui/Cmp/UINameCmp': UINameCmp,
  'ui/UI_Name': UI_Name,
  'ui/UI_Fight': UI_Fight,
  'ui/UI_Dead': UI_Dead,
  'ui/UI_Ready': UI_Ready,
  'ui/Cmp/UIRankEndCmp': UIRankEndCmp,
  'ui/UI_End': UI_End,
  'ui/Cmp/UINoticeCmp': UINoticeCmp,
  'ui/UI_Load': UI_Load,
  'ui/Cmp/UIRankCmp': UIRankCmp,
  'ui/UI_EndRank': UI_EndRank,
  'ui/UI_GetCoin': UI_GetCoin,
  'ui/UI_Map': UI_Map,
  'ui/Cmp/MatchIconCmp': MatchIconCmp,
  'ui/Cmp/UIMatchCmp': UIMatchCmp,
  'ui/UI_Match': UI_Match,
  'ui/UI_RankUpgrade': UI_RankUpgrade,
  'ui/UI_Set': UI_Set,
  'ui/UI_Settle': UI_Settle,
  'ui/UI_SIgn': UI_SIgn,
  'ui/UI_Skin': UI_Skin,
  'ui/UI_TrySkin': UI_TrySkin,
  'ui/UI_TryReborn': UI_TryReborn,
};
