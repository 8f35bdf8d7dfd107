import { expect, test, vi } from 'vitest';
import { faultsOf } from '../bots/check';
import { checkTables, readRoads } from './make';
import { partsOf, readSegments } from './segments';

/** A change in one of the files, as a careless edit would make it. */
const edit = vi.hoisted(() => ({ file: '', from: '', to: '' }));
vi.mock('node:fs', async (original) => {
  const fs = await original<typeof import('node:fs')>();
  const readFileSync = (file: string) => {
    const text = fs.readFileSync(file, 'utf8');
    return edit.file && file.endsWith(edit.file) ? text.replace(edit.from, edit.to) : text;
  };
  return { ...fs, readFileSync };
});

vi.setConfig({ testTimeout: 60_000 }); // each check goes over all roads

const { roads, segments, levels } = readRoads();

test('the game has the roads that designers have written, and they can be run', () => {
  Object.assign(edit, { file: '' });
  expect(checkTables).not.toThrow();
});

test.each([
  ['RoadsMsg.json', 'Road_011', 'Road_911', 'RoadsMsg.json differs'],
  ['levels.txt', '104 999', '105 999', 'Level.json differs'],
  ['levels.txt', 'level 30', 'level 31', "aren't numbered"],
  ['segments.txt', '1k1', '1x1', 'a row "1x1"'],
  ['segments.txt', '238 =', '239 =', 'Road_238 has no drawing'],
  ['segments.txt', '= gate dot 25 27\n', '= gate field ring\n', 'Road_231 is the same as Road_230'],
  ['segments.txt', '= gate dot 25 27\n', '= gate dot 25 40\n', 'Road_231 may begin an endless run'],
])('%s with "%s" changed to "%s" is refused', (file, from, to, fault) => {
  Object.assign(edit, { file, from, to });
  expect(checkTables).toThrow(fault);
});

test('the level table has its odd rows', () => {
  expect(levels[2].roadArr).toHaveLength(36);
  expect([2, 24].map((i) => levels[i].colour.length - levels[i].roadArr.length)).toEqual([1, -2]);
  expect(levels.map(({ colour }) => typeof colour[0]).lastIndexOf('string')).toBe(4);
});

test('a drawing of a road becomes objects at their positions', () => {
  const drawn = readSegments('9   8\n1.k .~~\n#.. .~~');
  const places = (name: string) =>
    partsOf(drawn.get(name) ?? []).map(({ name, data }) => [name, data.localPositionX, data.localPositionZ]);
  expect(places('9')).toEqual([
    ['RoadTied', 0, 0],
    ['paopao01', 8, 8],
    ['KeyFood', -8, 8],
    ['zhangai00', 0, 0],
  ]);
  expect(places('8')).toEqual([
    ['Road_Base', expect.closeTo(8.67), 0],
    ['drop', expect.closeTo(-5.13), 0],
  ]);
});

test('small ones stand anywhere, a giant in front of two lanes, and a spring board may fill a single one', () => {
  const [piece] = readSegments('9\n.1.....i.\n.GG\na..\n^..').get('9') ?? [];
  const things = partsOf([piece]).map(
    ({ name, data: { localPositionX: x, localPositionY: y, localScaleX: width } }) => {
      return [name, x, Math.round(y), width];
    },
  );
  expect(things).toEqual([
    ['Road_Base', 0, 0, 1],
    ['paopao01', 8, 15, 1],
    ['zhangai_xiepo', 8, 0, 1 / 3],
    ['zhangai01', -4, 0, 2],
    ['paopao01 (1)', 6, 0, 0.62],
    ['zhangai01 (1)', -6, 0, 0.45],
  ]);
});

test.each([
  ['a wall from edge to edge', '### ...', 'has no fair way'],
  ['a colour that jumps from one edge to the other', '112 211', 'has no fair way'],
  ['a key behind a wall', 'k.. ##.', 'has a key out of reach'],
  ['a second group without a first', '2.. ...', 'has bubbles of the groups 2'],
])('%s is a fault', (_, rows, fault) => {
  const drawn = readSegments(`998\n${rows.replace(' ', '\n')}`);
  const faults = faultsOf({ roads: roads.filter(({ ID }) => ID === 998), segments: drawn, levels: [] });
  expect(faults).toEqual([`Road_998 ${fault}`]);
});

test.each([
  ['three lanes of colours without a gap between them', [888, 1, 11, 11], 'may leave no way after 888 1 11'],
  ['a wall behind a spring board', [888, 5, 40], 'has an obstacle where she lands'],
  ['a bridge that follows another one at the distance of a revive', [888, 64, 998, 64], 'puts her back over a hole'],
  ['a pit so close to the stair that a revive would skip it', [888, 1, 64, 103, 999], 'puts her back on the stair'],
  ['a spring board right behind a bridge', [888, 64, 5], 'puts her back behind a spring board'],
  ['a door right behind a wall', [888, 26, 54], 'leaves no time to dodge after the wall at 24'],
  ['three colours at the very start', [888, 1, 100, 11, 17, 17], 'may hurt her before she has any energy'],
  ['nothing but walls', [888, 40, 40, 40, 40, 40], 'gives 0 bubbles after a revive'],
  ['a number without a segment', [888, 99], "names what isn't there: 99:0"],
])('%s: a level with that is faulty', (_, roadArr, fault) => {
  const faults = faultsOf({ roads, segments, levels: [{ ID: 6, roadArr, colour: [] }] });
  expect(faults).toContain(`Level 6 ${fault}`);
});
