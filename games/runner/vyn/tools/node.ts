import {
  type Box,
  type Constructor,
  createLayout,
  type LayoutData,
  type Node,
  type Node3D,
  pool,
  type Script,
  stage,
} from '#engine';
import { isSame, randomGetOut } from './arr';
import { addProperty, getNodeGPoint } from './nodeRecord';
import { sortByProperty } from './objArray';

export { getNodeGPoint };

export function setChildrenReverseZOrder(parent: Node): void {
  for (const child of [...parent.children]) parent.add(child, 0);
}

/** Keeps a node whose pivot is its middle inside its parent. */
export function setTieByParent(node: Box): void {
  const parent = node.parent as Box | null;
  if (!parent) return;
  node.x = limit(node.x, node.width / 2, parent.width - node.width / 2);
  node.y = limit(node.y, node.height / 2, parent.height - node.height / 2);
}

/** Keeps a node on the stage: its position or, with `center`, all of it. */
export function setTieByStage(node: Box, center = false): void {
  const at = getNodeGPoint(node);
  if (!at) return;
  const [halfWidth, halfHeight] = center ? [node.width / 2, node.height / 2] : [0, 0];
  const x = limit(at.x, halfWidth, stage.width - halfWidth);
  const y = limit(at.y, halfHeight, stage.height - halfHeight);
  const own = (node.parent as Box).fromStage({ x, y });
  node.x = own.x;
  node.y = own.y;
}

/** Whether a node is more than a little outside the stage. */
export function getISLeaveStage(sprite: Box, onLeave?: () => void): boolean {
  const at = getNodeGPoint(sprite);
  if (!at) return false;
  const hasLeft =
    at.x > stage.width + STAGE_MARGIN_UNITS ||
    at.x < -STAGE_MARGIN_UNITS ||
    at.y > stage.height + STAGE_MARGIN_UNITS ||
    at.y < -STAGE_MARGIN_UNITS;
  if (hasLeft) onLeave?.();
  return hasLeft;
}

const STAGE_MARGIN_UNITS = 10;

/** The distance of two nodes on the stage. Calls `onNear` if it is at most `distance`. */
export function checkTwoDistance(
  a: Box | null,
  b: Box | null,
  distance: number,
  onNear?: () => void,
): number | undefined {
  const [from, to] = [a && getNodeGPoint(a), b && getNodeGPoint(b)];
  if (!from || !to) return undefined;
  const between = Math.hypot(from.x - to.x, from.y - to.y);
  if (between <= distance) onNear?.();
  return between;
}

/**
 * Sorts the children of a node from the top of the screen down. With `zOrder`, the lower ones lie above. With `along`,
 * the upper ones do, and the children are returned from the bottom up.
 */
export function setChildZOrderByPosY(parent: Box, zOrder = false, along = false): Box[] {
  const children = sortByProperty([...parent.children] as Box[], 'y');
  if (zOrder) for (const [i, child] of children.entries()) child.zOrder = i;
  if (!along) return children;
  for (const [i, child] of children.reverse().entries()) {
    console.log(child);
    child.zOrder = i + 1;
  }
  return children;
}

export function getChildArrByProperty<Child extends Node>(node: Node, property: string, value: unknown): Child[] {
  return node.children.filter((child) => isSame(child[property as never], value)) as Child[];
}

export function randomChildren(node: Node, num: number): Node[] | undefined {
  return randomGetOut(node.children, num);
}

export function destroyAllChildren(node: Node): void {
  node.destroyChildren();
}

export function destroyOneChildren(node: Node, name: string): void {
  for (const child of named(node, name)) child.destroy();
}

export function removeAllChildren(node: Node): void {
  for (const child of [...node.children]) child.removeFromParent();
}

export function removeOneChildren(node: Node, name: string): void {
  for (const child of named(node, name)) child.removeFromParent();
}

/** Shows the children of these names and hides all others, or the other way round. */
export function showExcludedChild2D(node: Box, names: string[], show = true): void {
  if (!names.length) return;
  for (const child of node.children as Box[]) child.visible = names.includes(child.name) === show;
}

export function showExcludedChild3D(node: Node3D, names: string[], show = true): void {
  if (!names.length) return;
  for (const child of node.children) child.active = names.includes(child.name) === show;
}

/** Takes a node from the pool of that name, or creates one. Either has the script once. */
export function createPrefabByPool(
  prefab: LayoutData,
  parent?: Box | null,
  point?: [x: number, y: number] | null,
  script?: Constructor<Script> | null,
  zOrder?: number | null,
  name?: string | null,
): Box {
  const poolName = name || prefab.name || '';
  const node = pool.acquire(poolName, () => createLayout(prefab));
  parent?.add(node);
  if (point) [node.x, node.y] = point;
  if (script && !node.getScript(script)) node.addScript(script);
  node.name = poolName;
  addProperty(node);
  if (zOrder) node.zOrder = zOrder;
  return node;
}

export function childrenVisible2D(node: Box, flag: boolean): void {
  for (const child of node.children as Box[]) child.visible = flag;
}

export function childrenVisible3D(node: Node3D, flag: boolean): void {
  for (const child of node.children) child.active = flag;
}

/** Finds the first node of that name below `parent`: a direct child if there is one, else the first in depth. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows the kind of the node it has named
export function findChild3D<Kind extends Node3D = any>(parent: Node, name: string): Kind | null {
  return search(parent, name) as Kind | null;
}

// biome-ignore lint/suspicious/noExplicitAny: the caller knows the kind of the node it has named
export function findChild2D<Kind extends Box = any>(parent: Node, name: string): Kind | null {
  return search(parent, name) as Kind | null;
}

/** Finds the nearest of the nodes above `node` that has the name. */
export function findNodeBelongToParent(node: Node, name: string): Node | undefined {
  for (let above = node.parent; above; above = above.parent) if (above.name === name) return above;
  return undefined;
}

function search(parent: Node, name: string): Node | null {
  const direct = parent.children.find((child) => child.name === name);
  if (direct) return direct;
  for (const child of parent.children) {
    const found = search(child, name);
    if (found) return found;
  }
  return null;
}

function named(node: Node, name: string): Node[] {
  return node.children.filter((child) => child.name === name);
}

/** Limits a value. The lower end wins where the two don't leave any room. */
function limit(value: number, least: number, most: number): number {
  return Math.max(Math.min(value, most), least);
}
