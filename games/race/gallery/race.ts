import { clock } from '#engine';
import { Player, SKILLS, type SkillName } from '../bots/player';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig, RoadConfig } from '../framework/tables';
import { occasionOf } from '../simulation/occasions';

/** Opens a race that a bot steers: `?show=race&map=3&rank=5&skill=flyer&occasion=2`. With `team`, six against six. */
export function openRace(): void {
  const query = new URLSearchParams(location.search);
  const { dataManager, roadManager, gameManager } = GlobalUnit;
  dataManager.cupCount = RankConfig.data[Number(query.get('rank') ?? 1)].cup_count;
  roadManager.roadConifg = RoadConfig.data[Number(query.get('map') ?? 1)];
  roadManager.occasion = occasionOf(Number(query.get('occasion')));
  gameManager.StartMatch(!query.has('team'));
  let bot: Player | undefined;
  clock.everyFrames(1, openRace, () => {
    if (!gameManager.isRunning) return;
    bot ??= new Player(SKILLS[(query.get('skill') ?? 'perfect') as SkillName], GlobalUnit.mainPlayer);
    bot.steer();
  });
}
