/*
 * The game with a screen open that the hall never shows: `?show=select` or `?show=insert`; with `?show=places`, an arrow key
 * leads the home screen to the next level. Without a name, the page has links to all of them.
 */
import { clock, stage } from '#engine';
import { Main } from '../framework/main';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { UiData } from '../framework/uiData';

const SCREENS: Record<string, (() => void) | undefined> = {
  select: () => plugins.ui.uiOpenGameEntry(),
  insert: () => {
    const { _view: view } = UiData.uiInsert;
    view.icon.picture = 'res/ui/Game/shop_3_1.png'; // in place of a native ad
    UiData.uiInsert.onShow();
  },
  places: () => {
    document.addEventListener('keydown', async ({ key }) => {
      const steps = Number(key === 'ArrowRight') - Number(key === 'ArrowLeft');
      PlayerData.Level = Math.max(1, PlayerData.Level + steps);
      await plugins.arts.loadLater();
      plugins.game.changeGun();
      UiData.uiHome.onEndToHome();
    });
  },
};

const open = SCREENS[new URLSearchParams(location.search).get('show') ?? ''];

if (open) {
  new Main();
  clock.every(100, stage, openWhenBuilt);
} else {
  const list = document.body.appendChild(document.createElement('nav'));
  list.style.background = '#fffc';
  for (const name of Object.keys(SCREENS)) {
    list.append(Object.assign(document.createElement('a'), { href: `?show=${name}`, textContent: name }));
  }
}

function openWhenBuilt(): void {
  if (!UiData.uiTryGun?._view) return;
  clock.stop(stage, openWhenBuilt);
  open?.();
}
