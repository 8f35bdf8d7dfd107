/*
 * The kinds of objects on the road, known by their names. A new obstacle touches, in this order:
 *
 * - `art/things/runner/track.py`: its model and collider; then `npm run art things runner/<name>`
 * - `assets/Game3D/Prefab3D/KeshScene_Levels/` and `resources.ts`: its prefab. Without one, the road only logs a message.
 * - `levels/segments.ts`: its sign in the drawings of the road
 * - `levels/segments.txt`, `assets/GameData/Road.json`, `levels/levels.txt`: segments with it, and levels with these; then
 *   `npm run levels -- runner`
 * - `bots/things.ts`: the area in which it hurts
 *
 * That is all for one more wall, "zhangai08". An obstacle that does something else also touches:
 *
 * - `PART_KINDS` below, and `isObstacle` in `bots/chances.ts`
 * - `RoleState` in `gameEnum.ts`; in `role/`: a new file in `states/`, `stateControl.ts`, `dispatcher.ts`, `roleScript.ts`
 * - `run.test.ts`: a test of what it does
 */

/** The prefab of a segment's part, whose name may go on after the prefab's, as in "paopao01 (2)". */
export function kindOf(name: string): string | undefined {
  const kind = PART_KINDS.find(([start]) => name.startsWith(start));
  return kind && name.slice(0, kind[1]);
}

/** The colour that a gate gives: the digit in its name, as in "ZhangaiBian_02". */
export function gateColorOf(name: string): number {
  return Number(name['ZhangaiBian_0'.length]);
}

/** The group of a bubble, from the digit in its name, as in "paopao03 (1)". A segment may colour each group differently. */
export function groupOf(name: string): 'index1' | 'index2' | 'index3' {
  return `index${name['paopao0'.length] as '1' | '2' | '3'}`;
}

type Named = { name: string };

export const isBubble = ({ name }: Named) => name.startsWith('paopao');
export const isKey = ({ name }: Named) => name.startsWith('KeyFood');
export const isBoard = ({ name }: Named) => name.startsWith('zhangai_xiepo');
export const isWall = ({ name }: Named) => name.startsWith('zhangai0');
export const isHole = ({ name }: Named) => name.startsWith('drop');
export const isGate = ({ name }: Named) => name.startsWith('ZhangaiBian');

/** The segment at the start, which is a model of its own. */
export const START_ROAD = 'Road_888';
/** The finish stair, which is a model of its own. */
export const STAIR_ROAD = 'Road_999';
/** The stage at the top of the finish stair, which is a model of its own. */
export const TOP_ROAD = 'Road_997';

/** Name prefixes of segment parts, and how many characters of the name are the name of the prefab. */
const PART_KINDS: [start: string, length: number][] = [
  ['paopao', 8],
  ['ZhangaiBian', 14],
  ['RoadTied', 8],
  ['Road_Base', 9],
  ['KeyFood', 7],
  ['zhangai_xiepo', 13],
  ['zhangai0', 9],
  ['drop', 4],
];
