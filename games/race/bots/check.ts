/*
 * Reads the race's tables from their JSON files and looks for values that contradict each other or
 * point to rows or models that don't exist. All the tables are filled before the first check,
 * since a rank refers to opponents and maps in other tables. The faults of ranks, of maps and of
 * whole tables are then gathered and handed over together, so that one run reports them all. Each
 * check pairs a message with the condition under which it applies.
 */
import { existsSync } from 'node:fs';
import { listOf, path, readText, throwFaults } from '#tools';
import { fill } from '../framework/configManager';
import { EItemType } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { modelFile } from '../framework/resdefine';
import {
  AiConfig,
  CharactorConfig,
  HeadConfig,
  RankConfig,
  type RankRow,
  RankSpeedConfig,
  RoadConfig,
  type RoadRow,
  SpeedupConfig,
  TABLES,
} from '../framework/tables';
import { FIRST_UNUSED_ID } from '../simulation/mapChoice';

/** Throws an error that lists what is wrong in the tables, if a race on them might crash or never end. */
export function checkTables(): void {
  for (const table of TABLES) fill(table, read(`games/race/assets/${table.path}`));
  // Ranks are numbered by their position, so a row with a wrong id can still be found. The negated
  // comparisons also catch an empty table: undefined <= 1 is false, which counts as a fault.
  const faults = [
    ...RankConfig.dataList.flatMap((rank, i) => faultsOfRank(rank, i).map((fault) => `Rank ${i + 1} ${fault}`)),
    ...RoadConfig.dataList.flatMap((road) => faultsOfRoad(road).map((fault) => `Map ${road.id} ${fault}`)),
    ...listOf({
      'There are fewer heads than racers': HeadConfig.dataList.length < GameConst.totalPlayerCount,
      'No speed is given for the first place': !(RankSpeedConfig.dataList[0]?.rank_count <= 1),
      'No speed pads are given for the first place': !(SpeedupConfig.dataList[0]?.rank_count <= 1),
      'Skin 1 is missing': !CharactorConfig.data[1],
    }),
  ];
  throwFaults('The tables of the race', faults);
}

function faultsOfRank(rank: RankRow, i: number): string[] {
  // An unknown id stays in the list as undefined. The comparisons of distances below are then
  // false, so such an opponent is reported as unknown and not for its distances too.
  const rivals = rank.ai_ids.map((id) => AiConfig.data[id]);
  const before = RankConfig.dataList[i - 1];
  // A missing number makes this NaN, which fails the test for more than 0 just as a zero does: 12,
  // 0 and 5 give 0, a fault.
  const lowest = Math.min(rank.itemGenDistance[0], rank.coin_step, rank.coin_unit_step[0]);
  return listOf({
    [`has the id ${rank.id}`]: rank.id !== i + 1,
    'takes no more cups than the one before': before && rank.cup_count <= before.cup_count,
    'takes cups away, and the player may have none': i === 0 && Math.min(...rank.reward_cups, ...rank.team_rewards) < 0,
    'has unknown opponents': !rivals.length || rivals.includes(undefined as never),
    // or a late opponent would be put back on one spot for ever, once the player is in the pool
    'lets opponents return too far from the end': rivals.some((ai) => ai?.behind_distance <= rank.safe_distance),
    'lets opponents return further back than they were': rivals.some(
      (ai) => ai?.move_distance[0] <= -ai?.behind_distance,
    ),
    'has an unknown map': rank.scene_ids.some((id) => !RoadConfig.data[id]),
    'has no map': !rank.scene_ids.some((id) => id < FIRST_UNUSED_ID),
    'has items or coins without a distance between them': !(lowest > 0),
    'has unknown items': rank.road_item_ids.some((id) => !OBSTACLES.includes(id)),
    "has items and weights that don't match": rank.road_item_ids.length !== rank.road_item_weight.length,
  });
}

function faultsOfRoad({ start_path, scene_path, start_scene, end_scene, sky_scene, map_broken }: RoadRow): string[] {
  const models = [start_path, scene_path, `${scene_path}_collider`, start_scene, end_scene, sky_scene];
  const missing = models.filter((model) => !existsSync(path(modelFile(model).replace('res/models', KIT))));
  const { broken } = read<{ broken: number[] }>(`art/made/things/raceRes/animData/${scene_path}.json`);
  // Two arrays would differ by identity, so their text is compared: [120, 340] becomes 120,340.
  // The same gaps in another order count as a fault.
  return listOf({
    [`needs ${missing.join(', ')}`]: missing.length > 0,
    [`has gaps at ${broken}, not at ${map_broken}`]: String(broken) !== String(map_broken),
  });
}

function read<Content = Record<number, object>>(file: string): Content {
  return JSON.parse(readText(file));
}

const KIT = 'art/made/things/race';
/** The items that can be obstacles. */
const OBSTACLES = [EItemType.Block, EItemType.CircleWall, EItemType.XiaoJiaoPi, EItemType.Boom];
