import { beforeAll, expect, test, vi } from 'vitest';
import { Box, type Node3D } from '#engine';
import { loadGame } from '../../../bots/headless';
import { findChild3D } from '../../../vyn/tools/node';
import * as GameData from '../data/gameData';
import { SkinShowScene } from '../world/skinScenes';
import { open, openScreens } from './testScreens';

/* Checks the previews of offered and won outfits on the girl, with the real screens and models. */

beforeAll(async () => {
  await loadGame();
  await openScreens();
  vi.stubGlobal('VessikSdk', { showSpot() {} });
});

test.each(['BeRewarded', 'SpecialAwards'])(
  '%s shows what is won with what earlier previews have put on her',
  async (name) => {
    const [hair, wings] = [210, 214].map((ID) => GameData.Item.getObjByID(ID));
    SkinShowScene.ins.show(new Box(), wings?.ID);
    await open(name, { item: hair, itme: hair });
    expect(worn()).toEqual(['Dress006', 'hair003', 'wing01']);
  },
);

function worn(): string[] {
  const { skin } = SkinShowScene.ins;
  const groups = [skin.children.filter(({ name }) => name.startsWith('Dress'))];
  for (const place of ['HeadTop_End', 'WingPoint']) groups.push(findChild3D(skin, place)?.children ?? []);
  return groups.flatMap((things) => (things as Node3D[]).filter(({ active }) => active).map(({ name }) => name));
}
