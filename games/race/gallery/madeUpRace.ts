import { clock } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { CharactorConfig } from '../framework/tables';
import { PlayerCmp } from '../simulation/playerCmp';
import { drawReadyPlayers } from '../simulation/readyPlayers';

/** Sets up a race of twelve, of whom all but the last two have finished. The player is at `place`. */
export function setUpRace(isSingle: boolean, place = 4): void {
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
