import { type Box, type Label, type Node, PendingReward, stage } from '#engine';
import { VynAni2D, VynCurrency, VynScene, VynTimer } from '../../vyn/vyn';
import * as GameData from './data/gameData';
import { ResType } from './gameEnum';

type Done = (() => void) | null;

/** Animation presets for screens. The endless ones belong to an owner and stop when its timers are cleared. */
export const GameAni2D = {
  /** Pops up a dialog above everything, then fades in its background. Returns the duration in ms. */
  dialogOpenPopup(content: Box, background?: Box | null, done?: Done): number {
    const scene = sceneOf(content);
    if (scene) scene.zOrder = stage.children.length - 1;
    VynAni2D.bombs_Appear(content, 0, 1, 1.2, 0, 300, done);
    if (background) VynAni2D.fadeOut(background, 0, 1, 200, 200);
    return 300;
  },

  dialogOpenFadeOut(content: Box, background?: Box | null, done?: Done): number {
    if (background) VynAni2D.fadeOut(background, 0, 1, 300, 0, done);
    VynAni2D.fadeOut(content, 0, 1, 250, 0, background ? null : done);
    return 300;
  },

  dialogCloseFadeOut(content: Box, background?: Box | null, done?: Done): number {
    VynAni2D.fadeOut(content, 1, 0, 180, 150, done);
    if (background) VynAni2D.fadeOut(background, 1, 0, 180);
    return 330;
  },

  /** Appends a text to a label character by character, like a typewriter. */
  charactersEffect(label: Label, text: string, done?: Done): void {
    const letters = [...text];
    for (const [i, letter] of letters.entries()) {
      VynTimer.frameOnce(10 * i, GameAni2D, () => {
        label.text += letter;
        if (i === letters.length - 1) done?.();
      });
    }
  },

  scaleHint(node: Box, owner: object): void {
    VynTimer.loop(1000, owner, () => VynAni2D.swell_shrink(node, 1, 1.05, 300));
  },

  /** Fades a node in and out as a hint, until its owner's timers are cleared or it leaves the stage. */
  _fadeHint(node: Box, owner: object): void {
    const again = () => node.live && VynTimer.frameOnce(30, owner, () => GameAni2D._fadeHint(node, owner));
    VynAni2D.fadeOut(node, 0, 0.6, 1500, 0, () => VynAni2D.fadeOut(node, 0.6, 0, 800, 0, again));
  },

  breatheBtnHint(node: Box, _owner?: object): void {
    VynAni2D.circulation_scale(node, 0.05, 200, 0, () => node.live && GameAni2D.breatheBtnHint(node));
  },

  bombFlexLR(node: Box, owner: object): void {
    VynTimer.loop(2000, owner, () => VynAni2D.bomb_LeftRight(node, 1.22, 250), true);
  },

  /**
   * Animates icons of diamonds or stamina from the centre of the stage to their counter, which gains the amount when
   * the last one has arrived; then `done` is called. `step` is called for each other icon. Without an amount nothing is
   * paid. Does nothing for other items.
   */
  getRewardAni(ID: number, number = 0, step?: Done, done?: Done): void {
    const heap = heapOf(ID);
    if (!heap) return;
    const { iconSkin } = GameData.Item.getItemBaseByID(ID);
    const { currency, size } = heap;
    const reward = new PendingReward(() => {
      if (number) currency.addNumDisPlayNode(number);
    });
    currency.playGetHeapAni(stage, ICON_COUNT, size, iconSkin, null, null, step, () => {
      reward.settle();
      done?.();
    });
  },
};

const ICON_COUNT = 15;

export function heapOf(
  ID: number,
): { currency: VynCurrency.BaseCurrency; size: [width: number, height: number] } | null {
  if (ID === ResType.Diamond) return { currency: VynCurrency.Diamond, size: [49, 45] };
  if (ID === ResType.Stamina) return { currency: VynCurrency.Stamina, size: [37, 52] };
  return null;
}

/** The screen that a node is part of. */
function sceneOf(node: Node | null): Box | null {
  const isScreen = node?.scripts.some((script) => script instanceof VynScene.SceneBase);
  return !node || isScreen ? (node as Box | null) : sceneOf(node.parent);
}
