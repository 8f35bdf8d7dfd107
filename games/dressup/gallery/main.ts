/*
 * Opens one screen of the game by itself: `?show=shop`. Without a name, the list. Choose a host in the hall to see its variants.
 */
import { Box, boot, createLayout, loadLayout, needed, Picture, stage, storage } from '#engine';
import { startSdk } from '#sdk';
import type { PublisherConf } from '../ads/ykSdk/types';
import { GameConfig } from '../core/gameConfig';
import { screens } from '../core/screens';
import { type Exhibit, exhibits, prepare } from './exhibits';
import { connectHost } from './publisher';

GameConfig.init();
await boot({ width: GameConfig.width, background: GameConfig.background });
stage.add(new Picture().set({ picture: 'load/loading-01.png', centerX: 0, centerY: 0 }));
storage.set('Tamber_needShowOk', '0'); // the consent panel is done
const conf: PublisherConf = await (await fetch('/publisher/conf.json')).json();
await startSdk({ isPure: Boolean(conf.channel) }); // there the SDK's own interstitials would cover the screens
await connectHost(conf);

const wanted = exhibits[new URLSearchParams(location.search).get('show') ?? ''];
if (wanted) show(wanted);
else listExhibits();

function show(exhibit: Exhibit): void {
  prepare(exhibit);
  if (exhibit.url.endsWith('.json')) void layOut(exhibit.url);
  else screens.open(exhibit.url, false, exhibit.param);
}

async function layOut(path: string): Promise<void> {
  await needed(() => loadLayout(path));
  const table = stage.add(new Box().set({ fillParent: true, touchThrough: true }));
  table.add(createLayout(path)).set({ centerX: 0, centerY: 0 });
}

function listExhibits(): void {
  const list = document.body.appendChild(document.createElement('nav'));
  list.style.cssText =
    'position: fixed; inset: 0; overflow: auto; padding: 12px; background: #fffc; font: 18px/2 sans-serif';
  for (const name of Object.keys(exhibits)) {
    const link = Object.assign(document.createElement('a'), { href: `?show=${name}`, textContent: name });
    list.append(link, document.createElement('br'));
  }
}
