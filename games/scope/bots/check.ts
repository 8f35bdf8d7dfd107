import { Animator, files, type Node3D, type Prefab } from '#engine';
import { useGameFiles } from '#tools';
import { ConfigData, isRange, type LevelActionRecord } from '../core/configData';
import { childrenOf, MathTools } from '../core/mathTools';
import { MODELS } from '../core/sceneWorld';
import { isTaskType, TASK_COUNT } from '../core/tasks';
import { UserDataStore } from '../core/userDataStore';

/** Throws what would crash a level or leave it without an end. Every build runs it. */
export async function checkTables(): Promise<void> {
  await useGameFiles('scope');
  await ConfigData.loadConfig();
  checkTasks();
  for (let level = 1; level <= UserDataStore.levelMax; level += 1) if (!isRange(level)) await checkPeople(level);
}

function checkTasks(): void {
  const rows = Object.entries(ConfigData.taskData);
  if (rows.length <= TASK_COUNT) fail('taskData.json', 'has too few tasks: a claimed one needs another');
  for (let number = 1; number <= TASK_COUNT; number += 1) {
    if (!ConfigData.taskData[`task${number}`]) fail('taskData.json', `has no "task${number}" for new players`);
  }
  for (const [key, { id, taskType, taskTipsValue, taskGold }] of rows) {
    if (id !== key) fail(key, 'has another id than its key');
    if (!isTaskType(taskType)) fail(key, 'is of no known kind');
    if (!(taskTipsValue > 0 && taskGold > 0)) fail(key, 'needs a target and a reward');
  }
}

async function checkPeople(level: number): Promise<void> {
  const scene = (await files.load<Prefab>(`${MODELS}Level${level}.glb`))?.createScene();
  if (!scene) return fail(`Level${level}`, 'does not load');
  const houses = childrenOf(childrenOf(MathTools.getNodeByName(scene, 'Environment'))[0]?.find('jianzhu') as Node3D);
  const people = [...childrenOf(MathTools.getNodeByName(scene, 'npcs')), ...houses];
  if (!people.length) fail(`Level${level}`, 'has nobody to shoot, and so no end');
  for (const person of people) {
    const id = childrenOf(MathTools.getNodeByName(person, 'npcId'))[0]?.name ?? 'npc0';
    const actions = ConfigData.leveActionData[`level${level}`][id];
    if (!actions) fail(`Level${level}`, `has no row for "${id}"`);
    checkClips(`Level${level}, ${id}`, person, actions);
  }
  scene.destroy();
}

function checkClips(who: string, person: Node3D, { Ani1, Ani2, dieTimeMax }: LevelActionRecord): void {
  const states = MathTools.getNodeByName(person, 'npc')?.getScript(Animator)?.states ?? {};
  for (const clip of [Ani1, ...Ani2.replace('auto/', '').split('/')]) {
    if (!states[clip]) fail(who, `plays "${clip}", which is no clip`);
  }
  if (!(dieTimeMax > 0)) fail(who, 'needs a time until he is removed');
}

function fail(what: string, fault: string): never {
  throw new Error(`Scope: ${what} ${fault}.`);
}
