import { clock } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig } from '../framework/tables';
import { setUpRace } from './madeUpRace';
import { openRace } from './race';

/** The functions that open the exhibits, as after a race. The home screen lies behind them. */
export const exhibits: Record<string, () => void> = {
  race: openRace,
  match: () => openMatch(true),
  matchTeams: () => openMatch(false),
  hud: () => openHud(true),
  hudTeams: () => openHud(false),
  ready: () => {
    setUpRace(true);
    GlobalUnit.uiRoot.ui_ready.visible = true;
  },
  revive: () => openRevive(0),
  reviveCard: () => openRevive(3),
  list: () => openList(true, 4),
  listLast: () => openList(true, 12),
  listTeams: () => openList(false, 4),
  resultsWon: () => openResults(true, 1),
  resultsTeamWon: () => openResults(false, 1),
  resultsTeamLost: () => openResults(false, 8),
  resultsLate: () => openResults(true, 11),
  resultsOut: () => openResults(true, 9, true),
  wheel: () => openWheel(true),
  wheelLost: () => openWheel(false),
  rankUp: () => openRankUp(2),
  rankUpSkin: () => openRankUp(4),
};

function openRankUp(rank: number): void {
  GlobalUnit.ShowUI('ui_prefabs/ui_rank_upgrade.prefab', { rankInfo: RankConfig.data[rank] });
}

function openMatch(isSingle: boolean): void {
  GlobalUnit.gameManager.PreStart = () => {}; // matchmaking stays open
  GlobalUnit.gameManager.StartMatch(isSingle);
}

function openHud(isSingle: boolean): void {
  setUpRace(isSingle);
  const { uiRoot } = GlobalUnit;
  const { ui_fight } = uiRoot;
  ui_fight.visible = true;
  ui_fight.UpdateTeamScore();
  clock.every(4000, uiRoot, () => ui_fight.ShowEnd(5));
  clock.every(1500, ui_fight, () => ui_fight.ShowHint(10));
}

function openRevive(cards: number): void {
  setUpRace(true);
  GlobalUnit.dataManager.rebornCardCount = cards;
  GlobalUnit.uiRoot.ui_dead.visible = true;
}

function openList(isSingle: boolean, place: number): void {
  setUpRace(isSingle, place);
  const { ui_end_rank } = GlobalUnit.uiRoot;
  ui_end_rank.ClearData();
  ui_end_rank.visible = true;
  const racers = [...GlobalUnit.gameManager.allPlayers];
  for (const racer of racers.splice(0, place)) ui_end_rank.PushData(racer);
  clock.every(400, ui_end_rank, () => {
    const [racer] = racers.splice(0, 1);
    if (racer) ui_end_rank.PushData(racer);
  });
}

function openResults(isSingle: boolean, place: number, isOut = false): void {
  setUpRace(isSingle, place);
  if (isOut) GlobalUnit.mainPlayer.finishTime = -1;
  GlobalUnit.uiRoot.ui_end.ShowEnd(isOut);
}

function openWheel(isWin: boolean): void {
  setUpRace(true);
  GlobalUnit.ShowUI('ui_prefabs/ui_Settle.prefab', { isWin });
}
