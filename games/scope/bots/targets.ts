import type { Node3D, Point3D } from '#engine';
import type { LevelManager } from '../level/levelManager';
import { BoardState, MoleState } from '../level/states';

/** Something worth a bullet. */
export interface Target {
  node: Node3D;
  /** The gold that it pays on a range; 0 for people. */
  value: number;
}

/** The targets that a player sees now. */
export function targetsOf(level: LevelManager): Target[] {
  return [...people(level), ...moles(level), ...boards(level), ...balloons(level)];
}

/** The point to aim at: the middle of a head, a mole, a board or a balloon. */
export function middleOf({ node }: Target): Point3D {
  const { x, y, z } = node.worldPosition;
  return { x, y: node.name === 'Sphere' ? y + MOLE_MIDDLE_METRES : y, z };
}

function people({ npcSurvivalArray }: LevelManager): Target[] {
  const isUp = (head: Node3D, person: Node3D) => head.worldPosition.y > person.worldPosition.y + HIDDEN_METRES;
  return npcSurvivalArray.flatMap((person) => {
    const [head] = search(person, 'headCheck'); // those after it are hats
    return head && isUp(head, person) ? [{ node: head, value: 0 }] : [];
  });
}

function moles({ diShuComponent }: LevelManager): Target[] {
  if (diShuComponent?.diShuState !== MoleState.up) return [];
  return diShuComponent.diShuData.map(({ obj, value }) => ({ node: search(obj, 'Sphere')[0], value }));
}

function boards({ AutomaticLevel5Component: range }: LevelManager): Target[] {
  const board = range?.xianshiObj;
  if (!board || range.target_Position_State > BoardState.hit) return [];
  const isSeen = range.target_Position_State > BoardState.moveIn || range.xiaoshiLerp > SEEN_FRACTION;
  return isSeen ? [{ node: search(board, `biaoBa${BULLSEYE_GOLD}`)[0], value: BULLSEYE_GOLD }] : [];
}

function balloons(level: LevelManager): Target[] {
  const balloons = (level.owner.children as Node3D[]).filter(({ name }) => name.startsWith('balloon'));
  const found = balloons.flatMap((balloon) => search(balloon, 'level5Check'));
  return found.map((node) => ({ node, value: Number(search(node, 'num')[0].children[0].name) }));
}

/**
 * The live nodes of that name, the node itself included. `MathTools` would find nothing here: the page's bot has its own copy
 * of the engine, so the game's nodes are not instances of its classes.
 */
function search(node: Node3D, name: string): Node3D[] {
  if (!node.live) return [];
  return [
    ...(node.name === name ? [node] : []),
    ...(node.children as Node3D[]).flatMap((child) => search(child, name)),
  ];
}

const BULLSEYE_GOLD = 50;
/** A board is in sight once it has covered this fraction of its path. */
const SEEN_FRACTION = 0.8;
/** The height of the middle of a mole above its foot. */
const MOLE_MIDDLE_METRES = 0.7;
/** A person is hiding while his head is lower than this above his floor. */
const HIDDEN_METRES = 1;
