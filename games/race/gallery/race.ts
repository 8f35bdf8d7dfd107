import { clock } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig, RoadConfig } from '../framework/tables';
import { Pilot, SKILLS } from '../levels/pilot';
import { occasionAt } from '../simulation/occasions';

/** A whole race, steered by one of the bots: `?show=race&map=3&rank=5&skill=flyer&occasion=2`. With `team`, six against six. */
export function openRace(): void {
  const query = new URLSearchParams(location.search);
  const { dataManager, roadManager, gameManager } = GlobalUnit;
  dataManager.cupCount = RankConfig.data[Number(query.get('rank') ?? 1)].cup_count;
  roadManager.roadConifg = RoadConfig.data[Number(query.get('map') ?? 1)];
  roadManager.occasion = occasionAt(Number(query.get('occasion')));
  gameManager.StartMatch(!query.has('team'));
  let pilot: Pilot | undefined;
  clock.everyFrames(1, openRace, () => {
    if (!gameManager.isRunning) return;
    pilot ??= new Pilot(SKILLS[query.get('skill') ?? 'good'], GlobalUnit.mainPlayer);
    pilot.steer(clock.delta / 1000);
  });
}
