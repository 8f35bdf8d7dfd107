/**
 * The game's tables, as they lie in `assets/res/config/`: a row is found by its id in `data`, or in the order of the ids in
 * `dataList`. `ConfigManager` fills them. Distances are metres along the slide, rates percent, times seconds.
 */
export interface Table<Row> {
  readonly path: string;
  data: Record<number, Row>;
  dataList: Row[];
}

/** A range from the first number up to the second one. */
export type Range = [number, number];

/** The behaviour of an opponent. */
export interface AiRow {
  /** The chance to steer around a block ahead. A hit breaks the block, so low rates help a player who never steers. */
  doge_wall: number;
  /** The chance to steer onto a speed pad ahead. */
  eat_speedup: number;
  /** The turning speed, in degrees a second. */
  turn_speed: number;
  /** The time between two new lanes. */
  change_time: number;
  /** The chance that an opponent dashes off the side of the slide, and that it is boosted after a catch-up. */
  force_speedup_rate: number;
  /** The time for which an opponent stays beside the player before it tries to ram him. */
  hit_player_time: number;
  /** The distance behind the player from which an opponent may catch up. */
  behind_distance: number;
  /** The time between two chances to catch up. */
  check_fly_time: number;
  /** The chance to catch up. */
  fly_rate: number;
  /** The chance that a catch-up ends `fly_down_distance` from the player, and not `move_distance`. */
  forward_rate: number;
  fly_down_distance: Range;
  move_distance: Range;
}

/** A skin. The order of the rows is that of the shop. */
export interface CharactorRow {
  id: number;
  name: string;
  model_path: string;
  /** The picture's file below "roleicon/". */
  icon_path: string;
  /** The texture of the body in the player's team. */
  blue_tex: string;
  /** The texture of the body in the other team. */
  red_tex: string;
  /** The weight of the skin when opponents draw theirs. */
  ai_weight: number;
  can_try: boolean | number;
  /** The number of trial races after which the skin is the player's. Below 0 it never is. */
  try_count: number;
  /** An `EUnlockType`. */
  unlock_type: number;
  unlock_value: number;
  /** The ids of the skin's rows in `ProertyConfig`. */
  prop_ids: number[];
  intro_str1: string;
  intro_str2: string;
  fly_prop: number;
  hit_prop: number;
  speed_prop: number;
}

/** A property of a skin: an `EPropType` and its value. */
export interface ProertyRow {
  prop_type: number;
  pro_value: number;
}

/** A rank of the ladder. */
export interface RankRow {
  id: number;
  /** The cups that the rank takes. */
  cup_count: number;
  rank_name: string;
  rank_count_name: string;
  /** The file of the badge below "ui_rank/". */
  rank_icon: string;
  /** The file of the step's picture on the badge, below "ui_rank/". */
  rank_count_icon: string;
  /** `AiConfig` rows of the opponents in their start order; the last one serves for the rest. */
  ai_ids: number[];
  /** `RoadConfig` rows; the first is played after the rank-up. */
  scene_ids: number[];
  safe_distance: number;
  /** The distance from one item to the next. */
  itemGenDistance: Range;
  /** The obstacles on the slide, as `EItemType`s. */
  road_item_ids: number[];
  /** The weights of the obstacles in `road_item_ids`. */
  road_item_weight: number[];
  /** The number of groups of coins in a unit; the upper end is never drawn. */
  coin_units: Range;
  /** The number of coins in a group; the upper end is never drawn. */
  coin_small_count: Range;
  coin_step: number;
  coin_unit_step: Range;
  /** The cups won or lost, by place. */
  reward_cups: number[];
  /** The cups won or lost in team races, by the number of teammates ahead: six for the winners, six for the losers. */
  team_rewards: number[];
  /** The rewards of the rank, as `ERankUnlock`s. Each has its map or skin in `unlock_value`. */
  unlock_type: number[];
  unlock_value: number[];
  notice_str: string;
  notice_icon: string;
  unlock_str: string;
}

/** The factor on the lane speed of racers in place `rank_count` and behind. */
export interface RankSpeedRow {
  rank_count: number;
  speed_scale: number;
}

/** The chance and the distance of speed pads ahead of a player in place `rank_count` or behind. */
export interface SpeedupRow {
  rank_count: number;
  gen_rate: number;
  gen_distance: number;
}

/** A map. Rows that share a `scene_key` are variants of it; the map list shows the first. */
export interface RoadRow {
  id: number;
  scene_key: number;
  scene_name: string;
  icon_path: string;
  intro_str: string;
  /** The 3D file of the home screen's slide. */
  start_path: string;
  /** The 3D file of the race track. */
  scene_path: string;
  start_scene: string;
  end_scene: string;
  sky_scene: string;
  /** Pairs of distances between which the slide is broken. */
  map_broken: number[];
}

/** A day of the sign-in: its gift, and the extra one for a video. Types are `EGiftType`s. */
export interface SignRow {
  id: number;
  gift_type: number;
  gift_value: number;
  add_type: number;
  add_value: number;
}

export const AiConfig = table<AiRow>('AiConfig');
export const AiNameBehind = table<{ name_str: string }>('AiNameBehind');
export const AiNamePre = table<{ name_str: string }>('AiNamePre');
export const CharactorConfig = table<CharactorRow>('CharactorConfig');
/** The pictures of opponents, by their files below "icon/". */
export const HeadConfig = table<{ icon_01: string }>('HeadConfig');
export const LevelConfig = table<object>('LevelConfig');
export const RankSpeedConfig = table<RankSpeedRow>('RankSpeedConfig');
export const RoadConfig = table<RoadRow>('RoadConfig');
export const SpeedupConfig = table<SpeedupRow>('SpeedupConfig');
export const SignConfig = table<SignRow>('SignConfig');
export const RankConfig = table<RankRow>('RankConfig');
export const ProertyConfig = table<ProertyRow>('ProertyConfig');
/** Hints for the player, which are shown while he waits. */
export const LoadConfig = table<{ notice_str: string }>('LoadConfig');
export const WeekRankConfig = table<object>('WeekRankConfig');

/** All tables, in the order in which they are loaded. */
export const TABLES: Table<object>[] = [
  AiConfig,
  AiNameBehind,
  AiNamePre,
  CharactorConfig,
  HeadConfig,
  LevelConfig,
  RankSpeedConfig,
  RoadConfig,
  SpeedupConfig,
  SignConfig,
  RankConfig,
  ProertyConfig,
  LoadConfig,
  WeekRankConfig,
];

/** The row for a place: the last one whose `rank_count` isn't greater. */
export function rowAtPlace<Row extends { rank_count: number }>({ dataList }: Table<Row>, place: number): Row {
  return dataList.reduce((found, row) => (row.rank_count <= place ? row : found));
}

function table<Row>(name: string): Table<Row> {
  return { path: `res/config/${name}.json`, data: {}, dataList: [] };
}
