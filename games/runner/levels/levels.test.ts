import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { path } from '../../../tools/project';
import type { LevelRow, RoadPart, RoadRow } from '../script/Game/data/levels';
import { faultsOf } from './check';
import { readLevels } from './levels';
import { partsOf, readSegments } from './segments';

function table<Row>(name: string): Row[] {
  return JSON.parse(readFileSync(path(`games/runner/assets/GameData/${name}.json`), 'utf8')).RECORDS;
}

function written(name: string): string {
  return readFileSync(path(`games/runner/levels/${name}.txt`), 'utf8');
}

const roads = table<RoadRow>('Road');
const segments = readSegments(written('segments'));
const levels = readLevels(written('levels'));

test('the game has the roads that designers have written, and they can be run', () => {
  const made = table<{ name: string; childData: RoadPart[] }>('RoadsMsg');
  expect(faultsOf({ roads, segments, levels })).toEqual([]);
  expect(table<LevelRow>('Level')).toEqual(levels);
  expect(made).toHaveLength(roads.length - 3);
  for (const { ID, name } of roads) {
    const pieces = segments.get(String(ID));
    if (pieces) expect(made.find((row) => row.name === name)?.childData).toEqual(partsOf(pieces));
  }
});

test('a picture of a road becomes things in their places', () => {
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
  ['a cactus behind a spring board', [888, 5, 40], 'has an obstacle where she lands'],
  ['a bridge where somebody goes on who has fallen from the last', [888, 64, 998, 64], 'puts her back over a hole'],
])('%s: a level with that is faulty', (_, roadArr, fault) => {
  const faults = faultsOf({ roads, segments, levels: [{ ID: 6, roadArr, colour: [] }] });
  expect(faults).toContain(`Level 6 ${fault}`);
});
