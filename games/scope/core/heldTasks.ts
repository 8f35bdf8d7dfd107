import { newTask, TASK_COUNT, type TaskProgress } from './tasks';
import { UserDataStore } from './userDataStore';

/** Gives a new player his first tasks. */
export function startTasks(): void {
  if (UserDataStore.getUserData('taskData').length) return;
  const tasks = Array.from({ length: TASK_COUNT }, (_, i) => newTask(`task${i + 1}`));
  UserDataStore.setUserData('taskData', tasks);
  UserDataStore.saveData();
}

/** Counts an event for all held tasks of its kind. */
export function countForTasks({ taskType, value }: TaskProgress): void {
  const tasks = UserDataStore.getUserData('taskData');
  for (const task of tasks) if (task.taskType === taskType) task.taskNow += value;
  UserDataStore.setUserData('taskData', tasks);
  UserDataStore.saveData();
}
