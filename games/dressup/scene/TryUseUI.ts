import { Claim, FastDelayDisplay, RewardCheckBox } from '#sdk';
import { GARMENT_COUNT } from '../core/catalogue';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { growBox } from '../core/growingBox';
import { Screen } from '../core/screen';
import { SoundManager } from '../core/soundManager';
import type { TryUseLayout } from '../layouts';

/**
 * The offer before a level: another one in place of the prepared one, for a video. Only the first decision counts. Closing
 * starts the level.
 */
export class TryUseUI extends Screen<TryUseLayout> {
  /** The level that is offered: a custom one if `special` isn't 0. */
  gate = GameManager.getIns().realLevel + 1;
  special = GameManager.getIns().specialLevel;

  private readonly claim = new Claim();

  onAwake(): void {
    VessikSdk.showSpot();
    const { closeBtn, btn_free, btn_use, btn_nothank, checkBox } = this.owner;
    closeBtn.on('click', this, this.onClose);
    btn_free.on('click', this, this.onAdGet);
    btn_use.on('click', this, this.onAdGet);
    btn_nothank.on('click', this, this.onNoThank);
    this.drawLevel();
    this.TweenUI();
    new FastDelayDisplay(closeBtn);
    const nodes = { checkBox, checkMark: checkBox.checkMark, video: btn_use, plain: btn_nothank };
    new RewardCheckBox(nodes, 'plain').show();
  }

  onDisable(): void {
    EventManager.getIns().emit(EventManager.EVENT_START);
  }

  /** Draws any regular or custom level. */
  private drawLevel(): void {
    const { maxLevel } = GameManager.getIns();
    const drawn = Math.floor(Math.random() * (maxLevel + GARMENT_COUNT)) + 1;
    this.gate = Math.min(drawn, maxLevel);
    this.special = drawn - this.gate;
    this.owner.icon0.picture = this.special ? `level/D-${this.special}.png` : `level/1-${this.gate}.png`;
  }

  private TweenUI(isOpen = true, onComplete?: () => void): void {
    growBox(this.owner.box, this.owner.mengban, isOpen, onComplete);
  }

  private onNoThank(): void {
    this.onClose();
  }

  /** Reports the prepared level, even if it lies ahead of the first unfinished one. */
  private onClose(): void {
    const { specialLevel, realLevel, maxLevel } = GameManager.getIns();
    this.claim.lapse();
    if (specialLevel) VessikSdk.onGameStart('special', specialLevel);
    else VessikSdk.onGameStart('level', (realLevel % maxLevel) + 1);
    SoundManager.getIns().playSound(SoundManager.BTN);
    this.TweenUI(false, () => this.close());
  }

  private onAdGet(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    this.claim.watchVideo(() => this.TweenUI(false, () => this.startTrial()));
  }

  private startTrial(): void {
    const { gate, special } = this;
    GameManager.getIns().isTrail = true;
    if (special) {
      VessikSdk.onGameStart('try_special', special);
      EventManager.getIns().emit(EventManager.EVENT_SKIP_SPECIAL, special);
    } else {
      VessikSdk.onGameStart('try_level', gate);
      EventManager.getIns().emit(EventManager.EVENT_SKIP_LEVEL, gate);
    }
    this.close();
  }
}
