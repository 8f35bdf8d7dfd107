import { type Box, clock, createLayout, Label, type LayoutPath, loadLayout, needed, stage } from '#engine';
import { layouts } from '../layouts';
import { GameConfig } from '../script/Game/gameConfig';
import { VynCurrency, VynDialogue, VynScene } from '../vyn/vyn';

/* The layouts that no screen of the game opens. */

/** Shows one variant of the hint dialog, with its title and close button. */
export async function showDialogHint(variant: 'Single' | 'content_Check' | 'Double'): Promise<void> {
  const dialog = VynScene.cover(await add(layouts.DialogHint));
  const { background, Single, content_Check, Double, boxTitle, btnCloseDouble, checkBox, checkPic } = dialog;
  VynScene.cover(background);
  for (const box of [Single, content_Check, Double]) box.visible = box.name === variant;
  boxTitle.visible = btnCloseDouble.visible = true;
  checkBox.on('click', dialog, () => checkPic.set({ visible: !checkPic.visible }));
}

/** Shows the frame that dialogs share, around the card of a skill. The button at its corner closes it. */
export async function showCommonDialog(): Promise<void> {
  GameConfig.init();
  await needed(() => loadLayout(layouts.RedDotObj)); // the card makes one by its class
  class CommonDialog extends VynScene.CommonDialogBase {}
  new VynScene.Init({ sceneScript: { CommonDialog } });
  const hidden = { appearScene: [] };
  new VynCurrency.Init({
    Gold: hidden,
    Diamond: hidden,
    Stamina: { ...hidden, maxNum: 50, addNumByTime: 5, addOnceByTime: 300_000 },
  });
  VynScene.openCommonDialog('SkillUpgradeRenderObj');
}

export async function showLevelReward(): Promise<void> {
  const page = VynScene.cover(await add(layouts.BeRewardedLevel));
  VynScene.cover(page.background);
}

/** Shows the small layouts, each above its name. */
export async function showWidgets(): Promise<void> {
  place(await add(layouts.GuideSingle), 'GuideSingle', 150, 140);
  place(await add(layouts.test), 'test (empty)', 430, 140);
  place(await add(layouts.DiamondSingleObj), 'DiamondSingleObj', 150, 360);
  place(await add(layouts.ReturnBtnObj), 'ReturnBtnObj', 430, 360);
  const nativeAd = await add(layouts.BtnADNative);
  nativeAd.btnADNative.visible = true;
  place(nativeAd, 'BtnADNative', 288, 560);
  await add(layouts.GameManagerBtnObj);
}

/** Shows the three animations of the art word, and the system word. */
export async function showFloatingWords(): Promise<void> {
  await needed(() => loadLayout(layouts.FloatFontSystemObj));
  const playAgain = (play: () => void) => clock.every(1500, stage, play);
  playAgain(() => VynDialogue.FloatWord.createFontSystem(288, 180, { content: '+10' }));
  for (const [i, name] of (['ani1', 'ani2', 'ani3'] as const).entries()) {
    const word = await add(layouts.FloatFontArtObj);
    word.lbContent.text = '+25';
    place(word, `FloatFontArtObj ${name}`, name === 'ani2' ? 440 : 200, 340 + i * 280);
    playAgain(() => word[name].play());
  }
}

async function add<Root extends Box>(path: LayoutPath<Root>): Promise<Root> {
  GameConfig.init();
  return stage.add(createLayout(await needed(() => loadLayout(path))));
}

/** Centres a view on a point and writes a caption below it. */
function place(view: Box, caption: string, x: number, y: number): void {
  view.set({ anchor: 0.5, x, y });
  stage.add(new Label().set({ text: caption, size: 18, color: 0x17375e, anchorX: 0.5, x, y: y + view.height / 2 + 8 }));
}
