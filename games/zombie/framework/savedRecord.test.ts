import { beforeAll, expect, test, vi } from 'vitest';
import { useGameFiles } from '#tools';
import { PlayerData } from './playerData';
import { plugins } from './plimsyCenter';
import './plugins';

type Guns = [id: number, ...level: number[]][];

const NEW = { Level: 1, Gold: 0, GunNum: 2, sound: 1, music: 1, shock: 1, isGuide: 0 };
const OWN: Guns = [
  [1, 1, 1, 1],
  [2, 1, 1, 1],
];
const gunsOf = (guns: Guns) => guns.map(([id, ...level]) => ({ id, level }));
const list = (...guns: unknown[]) => JSON.stringify(guns);

let items: Map<string, string>;

const fresh = JSON.stringify(PlayerData);

function startWith(saved: object) {
  items = new Map(Object.entries(saved));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, text: string) => items.set(key, text),
  });
  Object.assign(PlayerData, JSON.parse(fresh));
  plugins.data.readStorage();
  return { data: plugins.data, record: PlayerData };
}

beforeAll(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  await useGameFiles('zombie');
});

test.each<[string, object, object, Guns]>([
  ['nothing', {}, NEW, OWN],
  [
    'what it has written',
    {
      Gold: '70',
      Level: '8',
      GunNum: '3',
      Music: '0',
      GunList: list({ id: 2, level: [1, 1, 1] }, { id: 3, level: [5, 6, 7] }),
    },
    { Gold: 70, Level: 8, GunNum: 3, music: 0 },
    [
      [2, 1, 1, 1],
      [3, 5, 6, 7],
    ],
  ],
  ['texts that make no sense', { Gold: '-5', Level: '0', GunNum: '9', Sound: '7', Shock: 'on', isGuide: '' }, NEW, OWN],
  ['a list that breaks off', { Gold: '12', GunList: '[{"id":' }, { ...NEW, Gold: 12 }, OWN],
  [
    'strange guns',
    {
      GunList: list(
        { id: 7 },
        null,
        'x',
        { id: 2, level: [1, 1, 1] },
        { id: 2, level: [9, 9, 9] },
        { id: 4, level: [99, -1, 2.5] },
      ),
    },
    NEW,
    [
      [2, 1, 1, 1],
      [4, 50, 1, 2],
    ],
  ],
  [
    'an equipped gun that is not owned',
    { GunNum: '5', GunList: list({ id: 2, level: [1, 1, 1] }) },
    { GunNum: 2 },
    [[2, 1, 1, 1]],
  ],
])('the record starts from %s', (_, saved, fields, guns) => {
  const { record } = startWith(saved);
  expect(record).toMatchObject(fields);
  expect(record.GunList).toEqual(gunsOf(guns));
});

test('a player without gun 2 gets it, and everything is stored', () => {
  const { record } = startWith({ Gold: '40', GunList: list({ id: 1, level: [3, 1, 1] }) });
  expect(record.GunList.map(({ id }) => id)).toEqual([1, 2]);
  expect(items.get('Gold')).toBe('40');
  expect([...items.keys()].sort()).toEqual([
    'Gold',
    'GunList',
    'GunNum',
    'Level',
    'Music',
    'Shock',
    'Sound',
    'isGuide',
  ]);
});

test('a purchase needs the whole price, and is made once', () => {
  const { data, record } = startWith({ Gold: '3000' });
  const bought = { tooDear: data.buyGun(3, 3001), payable: data.buyGun(3, 3000), owned: data.buyGun(3, 0) };
  expect(bought).toEqual({ tooDear: false, payable: true, owned: false });
  expect(record.Gold).toBe(0);
  expect(items.get('GunList')).toBe(list(...gunsOf([...OWN, [3, 1, 1, 1]])));
});
