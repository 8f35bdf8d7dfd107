/*
 * Passes small layouts, held in memory under the paths they would have in a folder of assets,
 * through `layoutTypes`. One test looks for pieces of the source that comes back, the other for
 * the reason in the error that is thrown.
 */
import { expect, test } from 'vitest';
import type { LayoutData } from '#engine';
import { layoutTypes } from './layoutTypes';

/**
 * No shared layouts are given, so an embedded one must be in the same record.
 */
const typesOf = (layouts: Record<string, LayoutData>) => layoutTypes(new Map(Object.entries(layouts)));

test('named nodes, embedded layouts, cells and timelines get their types; a name that a box has gets none', () => {
  const source = typesOf({
    'ui/Coin.json': { type: 'Picture', children: [{ type: 'Digits', name: 'count' }] },
    'ui/Shop.json': {
      children: [
        { name: 'add', children: [{ type: 'Label', name: 'title' }] },
        { layout: 'ui/Coin.json', name: 'coin' },
        { type: 'List', name: 'goods', cell: { children: [{ type: 'Picture', name: 'icon' }] } },
      ],
      timelines: { open: { tracks: { 'title/scale': [[0, 1]] } } },
    },
  }).replace(/\s+/g, ' ');
  expect(source).toContain("Shop: 'ui/Shop.json' as LayoutPath<ShopLayout>");
  expect(source).toContain('CoinLayout extends Picture { count: Digits; }');
  expect(source).toContain('ShopLayout_goodsCell extends Box { icon: Picture; }');
  // "add" is missing because `Box` has such a member, yet its child "title" still becomes a member
  // of the outer type. Timelines follow the nodes.
  expect(source).toContain(
    'ShopLayout extends Box { title: Label; coin: CoinLayout; goods: List<ShopLayout_goodsCell>; open: Timeline; }',
  );
});

test.each<[string, LayoutData]>([
  ['colour', { children: [{ type: 'Label', colour: '#ffffff' }] }],
  ['no node "titel"', { children: [{ name: 'title' }], timelines: { open: { tracks: { 'titel/x': [[0, 1]] } } } }],
  ['no node "btn"', { children: [{ script: { class: 'Shop', button: { node: 'btn' } } }] }],
  ['no layout ui/Gone.json', { children: [{ layout: 'ui/Gone.json' }] }],
])('a faulty layout is refused: %s', (fault, layout) => {
  // `toThrow` looks for the text anywhere in the message, which begins with the file's path.
  expect(() => typesOf({ 'ui/Shop.json': layout })).toThrow(fault);
});
