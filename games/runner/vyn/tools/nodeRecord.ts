import type { Box, Point } from '#engine';

/** The position of a 2D node when its record was made, and its distance to others. */
export interface NodeRecord {
  readonly gPoint: Point | null;
  readonly fPoint: Point;
  readonly fGPoint: Point | null;
  readonly fRotation: number;
  getDisByNode(other: Box): number | null;
  getGlobleDisByPoint(point: Point): number | null;
  getLocalDisByPoint(point: Point): number;
  getChildGPoint(child: Box): Point;
}

/** Gives a node its record, as the member `vyn`. */
export function addProperty(node: (Box & { vyn?: NodeRecord }) | null): void {
  if (!node) return;
  const onStage = () => getNodeGPoint(node) ?? null;
  node.vyn = {
    get gPoint() {
      return onStage();
    },
    fPoint: { x: node.x, y: node.y },
    fGPoint: onStage(),
    fRotation: node.rotation,
    getDisByNode: (other) => distance(onStage(), getNodeGPoint(other)),
    getGlobleDisByPoint: (point) => distance(onStage(), point),
    getLocalDisByPoint: (point) => Math.hypot(node.x - point.x, node.y - point.y),
    getChildGPoint: (child) => node.toStage({ x: child.x, y: child.y }),
  };
}

/** The position of a node on the stage; undefined while it has no parent. */
export function getNodeGPoint(sprite: Box): Point | undefined {
  return (sprite.parent as Box | null)?.toStage({ x: sprite.x, y: sprite.y });
}

function distance(a: Point | null, b: Point | undefined): number | null {
  return a && b ? Math.hypot(a.x - b.x, a.y - b.y) : null;
}
