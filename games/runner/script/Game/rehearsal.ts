import { sound } from '../../../../engine/device/sound';
import { files } from '../../../../engine/files/files';
import { Label } from '../../../../engine/screen/label';
import { loadLayout } from '../../../../engine/screen/layout';
import { Picture } from '../../../../engine/screen/picture';
import type { Prefab } from '../../../../engine/world/prefab';
import { Rehearsal } from '../../../../engine/world/rehearsal';
import { VynPath } from '../../vyn/path';
import { layoutOf } from '../../vyn/scene';
import { GameRes } from './resources';
import { GameSceneName as Name } from './sceneNames';

/**
 * While the logo stands, the phone has time for whatever is slow the first time: reading models, sending them and the
 * pictures to the graphics card, making programs, finding letters, opening the sound. The loading screen then finds all
 * ready, and nothing stops the first run.
 */
export async function rehearse(): Promise<void> {
  const { Views, Scene3D, Prefab3D, Json } = GameRes;
  const rehearsal = new Rehearsal();
  const layouts = [
    ...[Name.PreLoad, Name.Start, Name.Levels].map(layoutOf),
    ...Object.values(Views).map(({ url }) => `${VynPath.Views}${url}.json`),
  ].map(loadLayout);
  await rehearsal.show(Object.assign(new Label(), { text: '第1关', bold: true, outline: 4 }));
  for (const { url } of [...Object.values(Prefab3D), ...Object.values(Scene3D)]) {
    await rehearsal.show((await files.load<Prefab>(`${url}.prefab`))?.create());
  }
  await Promise.all(layouts);
  await rehearsal.show(Object.assign(new Picture(), { picture: `${VynPath.GameUI}img_icon_money_01.png` }));
  await files.loadAll(Object.values(Json).map(({ url }) => `${VynPath.GameData}${url}.json`));
  sound.open();
  rehearsal.end();
}
