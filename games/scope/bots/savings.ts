/*
 * Simulates a player's income level by level until it covers the cheapest rifle. Each round plays
 * a level for real, then adds the win, chest and sign-in gold, and finally swaps finished tasks
 * for new ones. Everything goes through the shared user record, so two simulations must not
 * overlap.
 */
import { ConfigData } from '../core/configData';
import { RIFLES } from '../core/rifles';
import { SceneWorld } from '../core/sceneWorld';
import { newTask } from '../core/tasks';
import { UserDataStore } from '../core/userDataStore';
import { CHEST_GOLD, MOST_KEYS } from '../panels/panelBaoXiang';
import { SIGN_IN_GOLD } from '../panels/panelSignIn';
import { WIN_GOLD } from '../panels/panelWin';
import { play } from './play';
import type { Skill } from './player';

/** The number of levels that a new player wins before he can buy a rifle, if he watches no video. */
export async function levelsToFirstRifle(skill: Skill, seed: number): Promise<number> {
  // Drops all progress but keeps the shop data, whose prices `loadGame` has set to 0.
  UserDataStore.userData = { shopData: UserDataStore.getUserData('shopData') };
  for (let level = 1; ; level += 1) {
    // Gives each level its own seed: seed 3 plays level 7 with 307.
    await play(level, skill, seed * 100 + level);
    // At least one key, so the `reduce` below never meets an empty array.
    const keys = Math.floor(Math.random() * MOST_KEYS) + 1;
    const chests = Array.from({ length: keys }, () => SceneWorld.RandomInt(...CHEST_GOLD)).reduce(
      (sum, gold) => sum + gold,
    );
    UserDataStore.addGold(WIN_GOLD + chests + (level === 1 ? SIGN_IN_GOLD[0] : 0));
    claimTasks();
    if (UserDataStore.getUserData('gold') >= CHEAPEST_RIFLE_GOLD) return level;
  }
}

function claimTasks(): void {
  const tasks = UserDataStore.getUserData('taskData');
  for (const [i, { taskNow, taskTipsValue, taskGold }] of tasks.entries()) {
    if (taskNow < taskTipsValue) continue;
    // The finished task is still in the list here, so it can't be drawn again at once.
    const free = Object.keys(ConfigData.taskData).filter((key) => !tasks.some(({ taskId }) => taskId === key));
    tasks[i] = newTask(free[SceneWorld.RandomInt(0, free.length - 1)]);
    UserDataStore.addGold(taskGold);
  }
}

/**
 * Leaves out prices of 0, which would end the saving after level 1.
 */
const CHEAPEST_RIFLE_GOLD = Math.min(...RIFLES.map(({ price }) => price).filter(Boolean));
