import {
  Camera,
  createLayout,
  files,
  loadLayout,
  needed,
  type Prefab,
  Scene3D,
  sound,
  stage,
  storage,
  tweens,
} from '#engine';
import { layouts } from './layouts';

/** A screen as games make them: a layout, a model, a sound, a rewarded video and a stored number. */
export async function openGift(): Promise<void> {
  const model = await needed(() => files.load<Prefab>('models/gift.glb'));
  const screen = stage.add(createLayout(await needed(() => loadLayout(layouts.Gift))));
  const scene = screen.showcase.add(new Scene3D());
  scene.add(new Camera()).position.set(0, 1.4, 6);
  const gift = scene.add(model.create());

  const showCount = () => (screen.lbGifts.text = `礼物 ${giftCount()}`);
  const reward = () => {
    storage.setJSON('testgame/gifts', giftCount() + 1); // first: the screen may have closed by now
    sound.play('sounds/coins.mp3');
    tweens.to(gift.angles, { y: gift.angles.y + 360 }, 600);
    showCount();
  };
  showCount();
  screen.btnVideo.on('click', screen, () => VessikSdk.showVideoAd(reward));
  screen.btnClose.on('click', screen, () => screen.destroy());
}

function giftCount(): number {
  return Number(storage.get('testgame/gifts')) || 0;
}
