import { files, needed } from '#engine';

/** The clips of a person, and the way in which he goes down after a hit. */
export interface LevelActionRecord {
  /** Whether a hit pushes him over an edge. */
  wuli: boolean;
  /** Whether a hit flings him back; not if `wuli` is true. */
  transform: boolean;
  /** Whether he falls along one of his death paths after a hit; not if `wuli` or `transform` is true. */
  dieBezier: boolean;
  /** The speed at the start of a death path, in metres per tick. */
  dieBezierSpeed: number;
  /** The loss of speed along a death path in every frame. */
  dieBezierSpeedMin: number;
  /** The time from a hit until he is removed, in ticks. */
  dieTimeMax: number;
  /** The clip that he plays from the start. */
  Ani1: string;
  /** The clip that he plays after a hit, or "auto/" and a clip for each side that the shot may come from. */
  Ani2: string;
}

/** A task of the table; `TaskRecord` says what its fields mean. */
export interface TaskTableRow {
  /** The key of the row. */
  id: string;
  taskName: string;
  taskTips: string;
  taskTipsValue: number;
  taskGold: number;
  taskType: number;
}

type LevelActions = Record<string, LevelActionRecord>;

/** Whether a scene is a shooting range without people, as every fifth one is. */
export const isRange = (scene: number) => scene > 0 && scene % 5 === 0;

/** The game's tables. */
export const ConfigData = {
  /** The people of each scene, by "level" and its number. */
  leveActionData: {} as Record<string, LevelActions>,
  /** All tasks, by "task" and a number that counts from 1. */
  taskData: {} as Record<string, TaskTableRow>,

  /** Loads all tables, for which the loading panel waits: no level can start without them. */
  async loadConfig(): Promise<void> {
    const actions = LEVELS_WITH_PEOPLE.map((level) => `First/JsonDatas/level${level}ActionData.json`);
    const tables = await needed(() => files.loadAll([...actions, 'First/JsonDatas/taskData.json']));
    ConfigData.taskData = tables.pop() as Record<string, TaskTableRow>;
    LEVELS_WITH_PEOPLE.forEach((level, i) => {
      ConfigData.leveActionData[`level${level}`] = tables[i] as LevelActions;
      Object.assign(ConfigData, { [`level${level}ActionData`]: tables[i] }); // known by the file's name, too
    });
  },
};

/** The number of bullets that the player has on a range. */
export const BULLET_COUNT = 5;
/** The number of the scene that is a range with target boards. */
export const BOARD_RANGE = 10;
/** The number of the scene in which people ride on a train, which moves as a part of it. */
export const TRAIN_SCENE = 14;

const LEVELS_WITH_PEOPLE = [1, 2, 3, 4, 6, 7, 8, 9, 11, 12, 13, 14];
