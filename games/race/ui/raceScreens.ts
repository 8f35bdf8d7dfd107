import { drawLettersAhead, type Handler } from '#engine';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { GlobalUnit } from '../framework/globalUnit';
import type { RaceEvents } from '../simulation/raceEvents';

/** Connects the main scene's screens to the events of races. What changes in every frame, the screens read themselves. */
export function showRaces(): void {
  for (const type of Object.keys(SCREENS) as (keyof RaceEvents)[]) listen(type);
}

function listen<Type extends keyof RaceEvents>(type: Type): void {
  DispatcherMrg.ins.on(type, null, SCREENS[type]);
}

const SCREENS: { [Type in keyof RaceEvents]: Handler<[RaceEvents[Type]]> } = {
  matchDrawn: (options) => GlobalUnit.ShowUI('ui_prefabs/ui_match.prefab', options),

  raceBuilt() {
    const { gameManager, uiRoot } = GlobalUnit;
    const { ui_main, ui_name, ui_ready, ui_fight } = uiRoot;
    ui_main.visible = false;
    GlobalUnit.HideUI('ui_prefabs/ui_match.prefab');
    for (const racer of gameManager.aiPlayers) {
      ui_name.GenNewName(racer);
      racer.UpdateHeadInfo();
    }
    ui_name.visible = true;
    ui_name.UpdateAllUIPos();
    ui_ready.visible = true;
    ui_ready.StartReady();
    for (const node of [ui_name.owner, ui_fight.owner.img_hint, ui_fight.owner.leap]) drawLettersAhead(node);
  },

  raceStarted() {
    GlobalUnit.uiRoot.ui_fight.visible = true;
    GlobalUnit.uiRoot.ui_end_rank.ClearData();
  },

  cameraMoved: () => GlobalUnit.uiRoot.ui_name.UpdateAllUIPos(),
  placeChanged: (racer) => GlobalUnit.uiRoot.ui_name.showPlace(racer),
  teamsScored: () => GlobalUnit.uiRoot.ui_fight.UpdateTeamScore(),
  coinTaken: (position) => GlobalUnit.uiRoot.ui_fight.ShowCoin(position),
  killRewarded: (coins) => GlobalUnit.uiRoot.ui_fight.ShowHint(coins),
  leapLanded: (passed) => GlobalUnit.uiRoot.ui_fight.praiseLeap(passed),
  endNear: (seconds) => GlobalUnit.uiRoot.ui_fight.ShowEnd(seconds),
  racerDone: (racer) => GlobalUnit.uiRoot.ui_end_rank.PushData(racer),

  playerLeapt() {
    GlobalUnit.uiRoot.ui_fight.visible = false;
  },

  playerDone() {
    GlobalUnit.uiRoot.ui_fight.visible = false;
    GlobalUnit.uiRoot.ui_end_rank.visible = true;
  },

  playerOut({ canReturn }) {
    const { ui_fight, ui_dead, ui_end } = GlobalUnit.uiRoot;
    ui_fight.visible = false;
    if (canReturn) ui_dead.visible = true;
    else ui_end.ShowEnd(true);
  },

  playerRevived() {
    GlobalUnit.uiRoot.ui_dead.visible = false;
    GlobalUnit.uiRoot.ui_fight.visible = true;
  },

  raceLeft() {
    const { ui_fight, ui_dead, ui_end, ui_load } = GlobalUnit.uiRoot;
    ui_fight.ClearRace();
    ui_dead.visible = ui_end.visible = false;
    ui_load.visible = true;
  },

  lobbyBuilt() {
    const { ui_name, ui_main, ui_load } = GlobalUnit.uiRoot;
    ui_name.visible = false;
    ui_main.visible = true;
    ui_load.visible = false;
  },
};
