import type { Node3D } from '#engine';

/*
 * Writes 3D nodes to a file, in the form of the road table "GameData/RoadsMsg.json": for each of them its name and what
 * lies directly in it. For developers, who call these in the console.
 */

/** Writes the children of a node to "Roads.json". */
export function getMsgFromSprite3D(node: Node3D | null): void {
  save('Roads.json', node && !node.destroyed ? (node.children as Node3D[]) : null);
}

export function getMsgFromSprite3DArr(nodes: Node3D[] | null): void {
  save('LevelsMsg.json', nodes?.length ? nodes : null);
}

function save(fileName: string, nodes: Node3D[] | null): void {
  if (!nodes) {
    console.log('------ getMsg err');
    return;
  }
  console.log('------- getMsg start');
  const file = new Blob([recordsOf(nodes)], { type: 'application/json' });
  const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: fileName });
  link.hidden = true;
  document.body.append(link);
  link.click();
  link.remove();
  setTimeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_MS);
}

/** The time for which the file is kept, since a web view fetches it some time after the click. */
const DOWNLOAD_MS = 60_000;

function recordsOf(nodes: Node3D[]): string {
  const RECORDS = nodes.map(({ name, children }) => ({ name, childData: (children as Node3D[]).map(partOf) }));
  return JSON.stringify({ RECORDS });
}

function partOf({ name, active, position, angles, scale }: Node3D) {
  return {
    name,
    active,
    data: {
      localPositionX: position.x,
      localPositionY: position.y,
      localPositionZ: position.z,
      localRotationEulerX: angles.x,
      localRotationEulerY: angles.y,
      localRotationEulerZ: angles.z,
      localScaleX: scale.x,
      localScaleY: scale.y,
      localScaleZ: scale.z,
    },
  };
}
