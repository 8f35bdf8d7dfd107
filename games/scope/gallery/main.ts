import { Box, type Constructor, classes, clock, Label, loadLayout, needed, Shape, stage } from '#engine';
import { frame } from '../core/frame';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { TUNING } from '../core/tuning';
import { UserDataStore } from '../core/userDataStore';
import { layouts } from '../layouts';
import { LOOKS, levelOf } from '../level/looks/looks';
import '../main';

/*
 * The game with things that players never see: the people's ids and clips above their heads, slow motion, and the variants of
 * three panels for other hosts. The strip at the top has a button for each. "换景" goes through the looks of the scenes;
 * `openScene(7, 2)` in the console opens one of them.
 */

TUNING.deBugTips = !location.search.includes('plain');

/** Opens a scene in one of its looks, of which 0 is the original one. */
function openScene(scene: number, look: number): Promise<void> {
  UserDataStore.setUserData('activeLevel', levelOf(look));
  Object.assign(SceneWorld, { lastRandomLevel: scene, isSetBack: true });
  return PanelManager.ShowUIPanel('GameRun', false);
}

Object.assign(window, { openScene });

async function openVariant(name: 'Box' | 'Win' | 'Push'): Promise<void> {
  await needed(() => loadLayout(layouts[name] as string));
  const View = classes.find(`ui.UIPanel.${name}_ttUI`) as Constructor<Box>;
  stage.add(new View().set({ name }));
}

function addStrip(): void {
  const strip = new Box().set({ name: 'strip', width: 720, height: 56, zOrder: 300 });
  Object.entries(BUTTONS).forEach(([text, action], i) => {
    const button = strip.add(new Shape().set({ name: text, x: i * 102 + 3, y: 4, width: 96, height: 48, corner: 12 }));
    button.color = 0x3a2f5b;
    button.add(new Label().set({ text, size: 22, bold: true, color: 0xffffff, centerX: 0, centerY: 0 }));
    button.on('click', button, action);
  });
  stage.add(strip);
}

const BUTTONS: Record<string, () => unknown> = {
  Box_tt: () => openVariant('Box'),
  Win_tt: () => openVariant('Win'),
  Push_tt: () => openVariant('Push'),
  慢动作: () => UserDataStore.setTimeScale(frame.timeScale === 1 ? 0.25 : 1),
  爆头: () => PanelManager.showPerfectTipsUI(),
  金币: () => PanelManager.showGoldTips1({ text: 50 }),
  换景: () => {
    const isLastLook = SceneWorld.look === 2 * LOOKS;
    const scene = (SceneWorld.lastRandomLevel % TUNING.levelMax) + 1;
    return isLastLook ? openScene(scene, 0) : openScene(SceneWorld.lastRandomLevel, SceneWorld.look + 1);
  },
};

// The tips need the HUD
clock.every(100, BUTTONS, () => {
  if (!PanelManager.gameUI) return;
  clock.stopAll(BUTTONS);
  addStrip();
});
