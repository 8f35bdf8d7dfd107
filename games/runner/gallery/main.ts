/* Shows the effects and spare layouts of the framework and the game, one at a time: `?show=jet`. Without a name, the list. */
import { boot, clock, files, Shape, stage } from '#engine';
import { exhibits } from './exhibits';

const name = new URLSearchParams(location.search).get('show') ?? '';
const wanted = exhibits[name];

if (wanted) {
  await boot({ width: 576, background: 0x6cc4ff });
  await files.load('Vyn/Effects/img_star1.png'); // its atlas holds all of them
  const { width, height } = stage;
  stage.add(new Shape().set({ width, height })).rect(0, height * 0.7, width, height, 0x8edb6b);
  const [play, interval] = wanted;
  play();
  if (interval) clock.every(interval, stage, play);
} else {
  const list = document.body.appendChild(document.createElement('nav'));
  for (const exhibit of Object.keys(exhibits)) {
    const link = list.appendChild(document.createElement('a'));
    link.href = `?show=${exhibit}`;
    link.textContent = exhibit;
  }
}
