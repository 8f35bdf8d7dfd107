import { files, needed } from '#engine';

/** What happens to a person of a level, by his id. */
export interface LevelActionRecord {
  /** A hit pushes him off his place, and he falls. */
  wuli: boolean;
  /** A hit flings him back, unless `wuli` is true. */
  transform: boolean;
  /** A hit lets him fall along one of his death paths, unless `wuli` or `transform` is true. */
  dieBezier: boolean;
  /** The speed at which a death path begins, in metres per frame unit. */
  dieBezierSpeed: number;
  /** What the speed along a death path loses with each frame. */
  dieBezierSpeedMin: number;
  /** How long he is still there after a hit, in frame units. */
  dieTimeMax: number;
  /** The clip that he plays from the start. */
  Ani1: string;
  /** The clip that he plays when he is hit, or "auto/" and a clip for each side that the shot may come from. */
  Ani2: string;
}

/** A task as the table has it; `TaskRecord` says what its fields mean. */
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

/** How many bullets the player has on a range. */
export const BULLET_COUNT = 5;

/** The number of the scene that is a range with target boards. */
export const BOARD_RANGE = 10;

/** The number of the scene in which people ride on a train, which moves as a part of it. */
export const TRAIN_SCENE = 14;

/** The game's tables. */
export const ConfigData = {
  /** What happens to the people of each scene, by "level" and its number. */
  leveActionData: {} as Record<string, LevelActions>,
  /** All tasks, by "task" and a number that counts from 1. */
  taskData: {} as Record<string, TaskTableRow>,

  /** Loads all thirteen tables. The first level can't start without them, so the loading panel waits. */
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

const LEVELS_WITH_PEOPLE = [1, 2, 3, 4, 6, 7, 8, 9, 11, 12, 13, 14];
