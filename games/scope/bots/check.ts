/*
 * Checks the tables of tasks and of people's actions against the game's rules and the level
 * models. Faults are gathered as sentences and thrown together at the end, so one run shows them
 * all. The tables must be loaded before any of the helpers runs, as these read them from
 * `ConfigData`.
 */
import { Animator, files, Node3D, type Prefab, type Scene3D } from '#engine';
import { listOf, throwFaults, useGameFiles } from '#tools';
import { ConfigData, isRange } from '../core/configData';
import { childrenOf, MathTools } from '../core/mathTools';
import { MODELS } from '../core/sceneWorld';
import { isTaskType, TASK_COUNT } from '../core/tasks';
import { TUNING } from '../core/tuning';

/** Throws an error if the tables would crash a level or leave it without an end. Every build runs it. */
export async function checkTables(): Promise<void> {
  await useGameFiles('scope');
  await ConfigData.loadConfig();
  const faults = faultsOfTasks();
  for (let level = 1; level <= TUNING.levelMax; level += 1) {
    if (!isRange(level)) faults.push(...(await faultsOfLevel(level)));
  }
  throwFaults('The tables of the scope game', faults);
}

function faultsOfTasks(): string[] {
  const { taskData } = ConfigData;
  const firstKeys = Array.from({ length: TASK_COUNT }, (_, i) => `task${i + 1}`);
  // Having just `TASK_COUNT` tasks is too few as well, since all would be in use when one is
  // claimed.
  return [
    ...listOf({ 'There are too few tasks: a claimed one needs another': Object.keys(taskData).length <= TASK_COUNT }),
    ...firstKeys.filter((key) => !taskData[key]).map((key) => `New players need ${key}, which is missing`),
    ...Object.entries(taskData).flatMap(([key, { id, taskType, taskTipsValue, taskGold }]) => {
      // The negated comparison also catches a missing value or NaN, which `<= 0` would let
      // through.
      const faults = listOf({
        'has another id than its key': id !== key,
        'is of an unknown kind': !isTaskType(taskType),
        'needs a target and a reward': !(taskTipsValue > 0 && taskGold > 0),
      });
      return faults.map((fault) => `${key} ${fault}`);
    }),
  ];
}

async function faultsOfLevel(level: number): Promise<string[]> {
  const scene = (await files.load<Prefab>(`${MODELS}Level${level}.glb`))?.createScene();
  if (!scene) return [`Level ${level} does not load`];
  const people = peopleOf(scene);
  const faults = people.flatMap((person) => faultsOfPerson(person, level));
  // The people belong to the scene, so their faults are collected before it is destroyed.
  scene.destroy();
  return [...listOf({ 'has nobody to shoot, and so no end': !people.length }), ...faults].map((fault) => {
    return `Level ${level} ${fault}`;
  });
}

function peopleOf(scene: Scene3D): Node3D[] {
  // People stand in two places: directly under "npcs", and under "jianzhu" in the first child of
  // "Environment".
  const buildings = childrenOf(scene.search('Environment'))[0]?.find('jianzhu', Node3D);
  return [...childrenOf(scene.search('npcs')), ...childrenOf(buildings)];
}

function faultsOfPerson(person: Node3D, level: number): string[] {
  const id = childrenOf(person.search('npcId'))[0]?.name ?? 'npc0';
  const actions = ConfigData.leveActionData[`level${level}`][id];
  // The checks below read the row, so a person without one gets this fault alone.
  if (!actions) return [`has no row for "${id}"`];
  // Without an animator there are no clips, and every clip of the row is reported as unknown.
  const clips = MathTools.getNodeByName(person, 'npc')?.getScript(Animator)?.states ?? {};
  // `Ani2` can list several clips after an optional "auto/": "auto/a/b" gives "a" and "b".
  const played = [actions.Ani1, ...actions.Ani2.replace('auto/', '').split('/')];
  return [
    ...played.filter((clip) => !clips[clip]).map((clip) => `gives "${id}" the unknown clip "${clip}"`),
    ...listOf({ [`does not say when "${id}" is removed`]: !(actions.dieTimeMax > 0) }),
  ];
}
