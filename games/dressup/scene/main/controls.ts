import { type Box, clock, Label, tweens } from '#engine';
import { EventManager } from '../../core/eventManager';
import { GameManager } from '../../core/gameManager';
import { gState } from '../../core/gState';
import { screens } from '../../core/screens';
import { SoundManager } from '../../core/soundManager';
import { UIManager } from '../../core/uiManager';
import type { MainScene } from '../MainScene';
import { SignDialog } from '../SignDialog';

/** The buttons, labels and hints of the main scene. */
export class Controls {
  /** The nodes that are shown on the home screen only. */
  private readonly startControls: Box[];

  constructor(private readonly main: MainScene) {
    const { owner } = main;
    const { btnStart, btnSet, btnSign, btnShop, btnColor, btnPattern, btnJewelry, spThink, spTop, spMoveChange } =
      owner;
    const { fastWebSubReturnBtn, agBtn } = owner;
    this.startControls = [btnStart, btnSet, btnSign, btnShop, btnColor, btnPattern, btnJewelry, spThink, spTop];
    this.startControls.push(spMoveChange, fastWebSubReturnBtn, agBtn);
    const openShop = (tab: number) => () => screens.open(UIManager.SHOP, false, tab);
    const actions: [Box, () => void][] = [
      [btnStart, () => main.openOffer()],
      [owner.btnRestart, () => main.restartGame()],
      [owner.btn_next, () => main.nextStep()],
      [btnSet, () => screens.open(UIManager.SETTING)],
      [btnSign, () => screens.open(UIManager.SIGN)],
      [owner.btnGift, () => screens.open(UIManager.Gift, false)],
      [btnShop, openShop(0)],
      [spThink, openShop(0)],
      [btnJewelry, openShop(1)],
      [btnColor, openShop(2)],
      [btnPattern, openShop(3)],
    ];
    for (const [button, action] of actions) bind(button, action);
    this.bindPlayArea();
    EventManager.getIns().on(EventManager.EVENT_UPDATE_GOLD, this, this.showDots);
    EventManager.getIns().on(EventManager.EVENT_OUTFIT_SEEN, this, this.showDots);
    EventManager.getIns().on(EventManager.EVENT_UPDATE_GOLD, this, this.showCounts);
  }

  /** Shows the home screen for a level, by the level's row in the table. */
  showStart(index: number): void {
    const { owner } = this.main;
    const { specialLevel, realLevel } = GameManager.getIns();
    for (const control of this.startControls) control.visible = true;
    const { btnRestart, btn_next, progress_brush } = owner;
    for (const control of [btnRestart, btn_next, progress_brush]) control.visible = false;
    this.main.mirror.hide();
    this.showDots();
    owner.txtLevel.text = specialLevel ? `定制关卡${specialLevel}` : `第 ${realLevel + 1} 关`;
    const target = specialLevel ? `level/D-${specialLevel}.png` : `level/1-${index + 1}.png`;
    owner.imgPurpose.picture = owner.imgThink.picture = target;
    this.showCounts();
    clock.every(HINT_INTERVAL_MS, this.main, this.blinkHint);
  }

  private readonly showCounts = (): void => {
    const { btnColor, btnPattern, btnJewelry } = this.main.owner;
    const { color, pattern, jewelry } = GameManager.getIns().gameInfo;
    showOwned(btnColor, color.length);
    showOwned(btnPattern, pattern.length);
    showOwned(btnJewelry, jewelry.length);
  };

  /** Puts dots on the buttons behind which something new waits: today's diamonds, an outfit that was won. */
  private readonly showDots = (): void => {
    this.main.owner.signDue.visible = SignDialog.isDue;
    this.main.owner.shopNew.visible = GameManager.getIns().hasNewOutfit;
  };

  /** Hides the controls of the home screen when the player goes to the hanger. */
  showPlay(): void {
    const { btnGift, imgTip, btnRestart, spGold } = this.main.owner;
    for (const control of [...this.startControls, btnGift, imgTip, spGold]) control.visible = false;
    btnRestart.visible = true;
  }

  /** Shows the age badge and the hall's button on the home screen, even if they have hidden themselves. */
  showSdkWidgets(): void {
    const { fastWebSubReturnBtn, agBtn, btnStart } = this.main.owner;
    fastWebSubReturnBtn.visible = agBtn.visible = btnStart.visible;
  }

  private readonly blinkHint = (): void => {
    const { gameState, owner } = this.main;
    if (gameState !== gState.START && gameState !== gState.LOADING) return;
    const { spMoveChange } = owner;
    tweens.to(spMoveChange, { alpha: BLINK_ALPHA }, BLINK_MS, {
      done: () => tweens.to(spMoveChange, { alpha: 1 }, BLINK_MS),
    });
  };

  /** Passes the touches of the play area to the painting and, for the home screen, to the heads. */
  private bindPlayArea(): void {
    const { main } = this;
    const { boxTouch, btn_next } = main.owner;
    boxTouch.on('down', this, (touch) => {
      main.painting.onMouseDown(touch);
      main.heads.onMouseDown(touch);
      const isPainting = main.gameState === gState.SPRAY || main.gameState === gState.BRUSH;
      if (btn_next.visible && !isPainting) main.guide.pointAtButton(btn_next); // it is too early to paint
    });
    boxTouch.on('move', this, (touch) => main.painting.onMouseMove(touch));
    for (const type of ['up', 'out'] as const) {
      boxTouch.on(type, this, (touch) => {
        main.painting.onMouseUp(touch);
        main.heads.onMouseUp(touch);
      });
    }
  }
}

/** Writes the number of owned items on a shop button. */
function showOwned(button: Box, count: number): void {
  button.getChild('text1', Label).text = `${count}+`;
}

function bind(button: Box, action: () => void): void {
  button.on('click', button, (touch) => {
    touch.stopPropagation();
    SoundManager.getIns().playSound(SoundManager.BTN);
    action();
  });
}

const HINT_INTERVAL_MS = 2000;
const BLINK_MS = 1000;
const BLINK_ALPHA = 0.3;
