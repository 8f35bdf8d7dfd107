import { isRecord, parse } from '#sdk';
import { isTaskType, TASK_COUNT } from './tasks';
import type { RifleRecord, TaskRecord, UserData } from './userDataStore';

/** Reads a saved record field by field. A field that makes no sense is left out, and so reads as its default. */
export function readRecord(text: string, defaults: UserData): Partial<UserData> {
  const stored = parse(text);
  if (!isRecord(stored)) {
    console.warn('The stored player record can not be read.');
    return {};
  }
  const read: Record<keyof UserData, unknown> = {
    shopData: readRifles(stored.shopData, defaults.shopData),
    gold: readCount(stored.gold),
    activeLevel: readCount(stored.activeLevel, 1),
    rewardDate: readCount(stored.rewardDate),
    signCount: readCount(stored.signCount, 0, MOST_SIGN_INS),
    taskData: readTasks(stored.taskData),
    music: readSwitch(stored.music),
    sound: readSwitch(stored.sound),
    shake: readSwitch(stored.shake),
  };
  return Object.fromEntries(Object.entries(read).filter(([, value]) => value !== undefined));
}

function readCount(value: unknown, least = 0, most = Number.MAX_SAFE_INTEGER): number | undefined {
  return Number.isInteger(value) && Number(value) >= least && Number(value) <= most ? Number(value) : undefined;
}

function readSwitch(value: unknown): boolean | undefined {
  return typeof value === 'boolean' ? value : undefined;
}

/** Reads which rifles are owned and which one is equipped; the game supplies the rest. */
function readRifles(value: unknown, defaults: RifleRecord[]): RifleRecord[] | undefined {
  if (!Array.isArray(value)) return undefined;
  const stored = defaults.map((rifle) => value.find((one) => isRecord(one) && one.name === rifle.name) ?? {});
  const isOwned = (i: number) => defaults[i].gold === 0 || stored[i].gold === 0;
  const equipped = stored.findIndex(({ isTrue }, i) => isTrue === 1 && isOwned(i));
  return defaults.map((rifle, i) => {
    return { ...rifle, gold: isOwned(i) ? 0 : rifle.gold, isTrue: i === Math.max(equipped, 0) ? 1 : 0 };
  });
}

/** Reads the tasks. Unless all can be read, the player starts with new ones. */
function readTasks(value: unknown): TaskRecord[] | undefined {
  const tasks = Array.isArray(value) ? value.filter(isTask) : [];
  return tasks.length === TASK_COUNT ? tasks : undefined;
}

function isTask(task: unknown): task is TaskRecord {
  if (!isRecord(task) || typeof task.taskId !== 'string' || typeof task.taskName !== 'string') return false;
  const isCount = (value: unknown, least = 0) => readCount(value, least) !== undefined;
  return isCount(task.taskTipsValue, 1) && isCount(task.taskGold) && isCount(task.taskNow) && isTaskType(task.taskType);
}

/** The highest `signCount`: the seventh claim begins a new cycle. */
const MOST_SIGN_INS = 6;
