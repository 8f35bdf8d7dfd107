/* Opens one screen of the game with made-up data: `?show=listTeams`. Without a name, the list. */
import { clock, Label, Shape, stage } from '#engine';
import '../main';
import { GlobalUnit } from '../framework/globalUnit';
import { exhibits } from './exhibits';

clock.every(100, exhibits, function open() {
  if (!GlobalUnit.uiRoot?.root?.live) return;
  clock.stopAll(exhibits);
  const name = new URLSearchParams(location.search).get('show') ?? '';
  if (exhibits[name]) exhibits[name]();
  else listExhibits();
  Object.assign(window, { shown: true });
});

function listExhibits(): void {
  const list = stage.add(new Shape().set({ top: 60, centerX: 0, width: 600, height: 1600, color: 0x3a2f5b }));
  for (const [i, name] of Object.keys(exhibits).entries()) {
    const label = new Label().set({ text: name, size: 40, color: 0xffffff, outline: 8, x: 24, y: 24 + i * 66 });
    list.add(label).on('click', exhibits, () => {
      list.destroy();
      exhibits[name]();
    });
  }
}
