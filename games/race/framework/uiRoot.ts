import type { MainSceneLayout } from '../layouts';
import type { UI_Dead } from '../ui/uiDead';
import type { UI_End } from '../ui/uiEnd';
import type { UI_EndRank } from '../ui/uiEndRank';
import type { UI_Fight } from '../ui/uiFight';
import type { UI_Load } from '../ui/uiLoad';
import type { UI_Main } from '../ui/uiMain';
import type { UI_Name } from '../ui/uiName';
import type { UI_Ready } from '../ui/uiReady';

/** The main scene and the screens that are part of it. Each registers itself in `onAwake`. */
export class UIRoot {
  /** The open main scene, the parent of all screens. */
  root!: MainSceneLayout;
  ui_main!: UI_Main;
  ui_load!: UI_Load;
  ui_name!: UI_Name;
  ui_fight!: UI_Fight;
  ui_dead!: UI_Dead;
  ui_ready!: UI_Ready;
  ui_end!: UI_End;
  ui_end_rank!: UI_EndRank;
}
