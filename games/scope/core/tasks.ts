import { ConfigData } from './configData';
import type { TaskRecord } from './userDataStore';

/** The kinds of tasks: they count people shot, bullets fired, heads hit, and gold won on the ranges. */
export const TaskType = { kills: 1, shots: 2, headShots: 3, gold: 4 } as const;

export function isTaskType(value: unknown): boolean {
  return Object.values<unknown>(TaskType).includes(value);
}

/** An event that counts for all tasks of a kind. */
export interface TaskProgress {
  taskType: number;
  value: number;
}

/** A task from the table, by its key, with no progress yet. */
export function newTask(key: string): TaskRecord {
  const { id, taskName, taskTips, taskTipsValue, taskGold, taskType } = ConfigData.taskData[key];
  return { taskId: id, taskName, taskTips, taskTipsValue, taskGold, taskNow: 0, taskType };
}

/** The number of tasks that a player holds at a time. */
export const TASK_COUNT = 4;
