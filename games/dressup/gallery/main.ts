/** Opens one screen of the game by itself, named after the "#" of the address. Without a name, the list. */
import { boot, Picture, stage } from '#engine';
import { startSdk } from '#sdk';
import { gSdk } from '../ads/gSdk';
import { GameConfig } from '../core/gameConfig';
import { screens } from '../core/screens';
import { exhibits, prepare } from './exhibits';

GameConfig.init();
await boot({ width: GameConfig.width, background: GameConfig.background });
stage.add(new Picture().set({ picture: 'load/loading-01.png', centerX: 0, centerY: 0 }));
await startSdk();
gSdk.init();

const list = document.body.appendChild(document.createElement('nav'));
list.style.cssText =
  'position: fixed; inset: 0; overflow: auto; padding: 12px; background: #fffc; font: 18px/2 sans-serif';
for (const name of Object.keys(exhibits)) {
  const link = Object.assign(document.createElement('a'), { href: `#${name}`, textContent: name });
  list.append(link, document.createElement('br'));
}
addEventListener('hashchange', show);
show();

function show(): void {
  const wanted = exhibits[decodeURIComponent(location.hash.slice(1))];
  list.hidden = wanted !== undefined;
  for (const { url } of Object.values(exhibits)) screens.close(url);
  if (!wanted) return;
  prepare(wanted);
  screens.open(wanted.url, false, wanted.param);
}
