/*
 * Matches the view classes with the layouts, first by name, then by building them from what the
 * catalogue loads.
 */
import { expect, test, vi } from 'vitest';
import { loadBareLayout } from '#engine';
import { useGameFiles } from '#tools';
import { layouts } from '../../layouts';
import { ui } from '../../vyn/vyn';
import { GameConfig } from './gameConfig';
import { GameRes } from './resources';

test('every view class has a layout, and the catalogue loads all that are built with `new`', async () => {
  const { Base, ...screens } = ui.Views;
  // Checked by name only, since the catalogue's DiamondSingleObj entry loads the layout DiamondObj
  // instead.
  const { DiamondSingleObjUI: _spare, ...built } = Base;
  expect(Object.keys({ ...Base, ...screens }).filter((name) => !(name.slice(0, -'UI'.length) in layouts))).toEqual([]);

  await useGameFiles('runner');
  GameConfig.init();
  await Promise.all(Object.values(GameRes.Views).map(({ url }) => loadBareLayout(`Views/${url}.json`)));
  // Records errors instead of printing them; a single one fails the test.
  const error = vi.spyOn(console, 'error').mockReturnValue();
  for (const [name, View] of Object.entries(built)) if (name.endsWith('ObjUI')) new View().destroy();
  expect(error.mock.calls).toEqual([]);
});
