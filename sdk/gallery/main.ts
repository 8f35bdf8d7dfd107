/*
 * Shows the views and widgets of the SDK, one at a time and on a stage of any width: `?show=wheel&stage=576`. Without a
 * name, the list.
 */
import { boot, Shape, stage } from '#engine';
import '../index';
import { SdkManager } from '../core/sdkManager';
import { exhibits } from './exhibits';

const query = new URLSearchParams(location.search);
const wanted = exhibits[query.get('show') ?? ''];

if (wanted) {
  await boot({ width: Number(query.get('stage') ?? 720), background: 0x6cc4ff });
  drawGround();
  await SdkManager.init({ isWebSub: wanted.inHall === true });
  Object.assign(SdkManager, { _isShenhe: false }, wanted.parameters);
  await wanted.show();
} else {
  const list = document.body.appendChild(document.createElement('nav'));
  for (const [name, { title }] of Object.entries(exhibits)) {
    const line = list.appendChild(document.createElement('div'));
    line.append(title);
    for (const width of [576, 720, 750]) {
      const link = line.appendChild(document.createElement('a'));
      link.href = `?show=${name}&stage=${width}`;
      link.textContent = String(width);
    }
  }
}

/** Draws something like a game, from which a widget has to stand out. */
function drawGround(): void {
  const { width, height } = stage;
  const ground = new Shape().set({ width, height });
  ground.rect(0, 0, width, height, 0x6cc4ff).rect(0, height * 0.62, width, height, 0x8edb6b);
  ground.circle(width * 0.8, height * 0.16, 70, 0xfff2b8).circle(width * 0.2, height * 0.66, 190, 0x7bcf5a);
  stage.add(ground);
}
