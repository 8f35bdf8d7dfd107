/*
 * Runs pictures of the interface kit through `gameFiles`, which maps and renames them, and
 * `deliver`, which packs them. The first test follows three pictures through one set of rules to
 * the delivered files; the others expect faulty input to be refused.
 */
import { readFileSync, rmSync } from 'node:fs';
import { gunzipSync } from 'node:zlib';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import type { Resources } from './game';
import { gameFiles, gridsOf } from './gameFiles';
import { path } from './project';
import { deliver } from './resources';

const KIT = 'art/made/interface/kit/';
const NAMES: Record<string, string> = {
  'race/button_wide_normal.png': 'ui/wide.png',
  'race/button_wide_pressed.png': 'ui/shop.png',
  'race/button_wide_grey.png': 'skin/exact.png',
};

test('files are renamed, left out, kept exact or held back as the description says', async () => {
  const rules: Resources = {
    from: { [KIT]: (rest) => NAMES[rest] },
    exact: /^skin/,
    later: /shop/,
  };
  // Kit files without an entry in `NAMES` get undefined as their name and are left out.
  const sources = gameFiles('games/none', rules);
  for (const name of sources.keys()) if (/^(sdk|prefab)/.test(name)) sources.delete(name); // what every game gets
  const delivered = await deliver(sources, rules, 576);
  // The unzipped pack begins with one line of JSON, a list of names and lengths; the contents
  // follow it.
  const packed = JSON.parse(`${gunzipSync(delivered.get('start.pack') as Buffer)}`.split('\n')[0]).map(
    ([name]: string[]) => name,
  );

  expect(delivered.get('skin/exact.png')).toEqual(readFileSync(path(`${KIT}race/button_wide_grey@2x.png`)));
  // Only one of the two pictures in "ui/" is held back, so the folder is split, and the other goes
  // into the "-first" atlas.
  expect(JSON.parse(`${delivered.get('fileconfig.json')}`)).toEqual({
    'res/atlas/ui-first.atlas': ['ui/', ['wide.png']],
    'res/atlas/ui.atlas': ['ui/', ['shop.png']],
  });
  // The atlas with shop.png is held back and thus not in the pack. Files of equal rank keep the
  // order in which they were delivered, single ones before atlases.
  expect(packed).toEqual([
    'version.json',
    'fileconfig.json',
    'skin/exact.png',
    'res/atlas/ui-first.atlas',
    'res/atlas/ui-first.webp',
  ]);
  const { grids } = JSON.parse(`${delivered.get('res/atlas/ui.atlas')}`);
  expect(grids['ui/shop.png']).toHaveLength(4);
  expect(grids['ui/shop.png']).toEqual(gridsOf(sources)['ui/shop.png']);
});

test('a picture with a colour profile is refused', async () => {
  const file = '.cache/profiled.png';
  await sharp(path(`${KIT}race/button_wide_grey@2x.png`))
    .withIccProfile('p3')
    .toFile(path(file));
  // The pictures are checked before any packing, so empty rules are enough here.
  await expect(deliver(new Map([['ui/wide.png', file]]), {}, 576)).rejects.toThrow('ui/wide.png has a colour profile');
  rmSync(path(file));
});

// The first mapping gives all files of the kit one name; the second has a beginning that no file
// matches.
test.each([
  [{ [KIT]: () => 'same.png' }, /would both be delivered as/],
  [{ 'art/made/misspelt/': '' }, /No file begins with/],
])('a faulty mapping is refused', (from, fault) => {
  expect(() => gameFiles('games/none', { from })).toThrow(fault);
});
