import { clock } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { CharactorConfig, RankConfig } from '../framework/tables';
import { PlayerCmp } from '../simulation/playerCmp';
import { drawReadyPlayers } from '../simulation/readyPlayers';
import { openRace } from './race';

/** What each exhibit opens, as if a race had led there. The lobby stands behind it. */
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
  listTeams: () => openList(false, 4),
  resultsWon: () => openResults(true, 1),
  resultsTeamWon: () => openResults(false, 1),
  resultsTeamLost: () => openResults(false, 11),
  resultsOut: () => openResults(true, 9, true),
  wheel: () => openWheel(true),
  wheelLost: () => openWheel(false),
  rankUp: () => {
    GlobalUnit.ShowUI('ui_prefabs/ui_rank_upgrade.prefab', { rankInfo: RankConfig.data[2] });
  },
};

/** Twelve racers who have all finished but the last two; the player has the place that is given. */
function setUpRace(isSingle: boolean, place = 4): void {
  const { gameManager, mainPlayer, roadManager, dataManager, uiRoot } = GlobalUnit;
  uiRoot.ui_main.visible = false;
  gameManager.isSigleModel = isSingle;
  gameManager.startTime = clock.now;
  gameManager.readyPlayers = drawReadyPlayers(CharactorConfig.data[1]);
  roadManager.totalDistance = 1400;
  dataManager.matchCoin = 86;
  const others = gameManager.readyPlayers.filter(({ isSelf }) => !isSelf);
  gameManager.allPlayers = Array.from({ length: 12 }, (_, i) => {
    const isSelf = i === place - 1;
    const { name, iconUrl } = isSelf
      ? { name: '你', iconUrl: 'ui_main/default_icon.png' }
      : (others.pop() ?? others[0]);
    return Object.assign(isSelf ? mainPlayer : new PlayerCmp(), {
      name,
      iconUrl,
      rankCount: i + 1,
      teamId: i % 2,
      finishTime: i < 10 ? 58.214 + i * 5.37 : 10066,
      killCount: (i * 5) % 4,
      teamScore: [20, 16, 13, 10, 8, 7, 6, 5, 4, 3, 2, 1][i],
      moveDistance: 1400 - i * 70,
    });
  });
  [gameManager.firstPlayer] = gameManager.allPlayers;
  const isAhead = mainPlayer.teamId === 0;
  [gameManager.blueTeam, gameManager.redTeam] = isAhead ? [53, 42] : [42, 53];
}

function openMatch(isSingle: boolean): void {
  GlobalUnit.gameManager.PreStart = () => {}; // it stays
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
