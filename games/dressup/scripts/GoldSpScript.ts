import { pop, Script } from '#engine';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { Helper } from '../core/helper';
import { screens } from '../core/screens';
import { SoundManager } from '../core/soundManager';
import { stage } from '../core/stage';
import { UIManager } from '../core/uiManager';
import type { GoldSpLayout } from '../layouts';

/** A gold counter. A tap offers diamonds for a video. */
export class GoldSp extends Script<GoldSpLayout> {
  declare owner: GoldSpLayout;

  /** Those on the stage, the topmost last. */
  private static readonly enabled: GoldSp[] = [];

  constructor() {
    super();
    EventManager.getIns().on(EventManager.EVENT_UPDATE_GOLD, this, this.refresh);
    EventManager.getIns().on(EventManager.EVENT_COIN_LANDED, this, this.countUp);
  }

  onEnable(): void {
    this.refresh();
    GoldSp.enabled.push(this);
    this.owner.on('click', this, this.onClick);
    stage.on('adGetDiamond', this, this.onReward);
  }

  onDisable(): void {
    GoldSp.enabled.splice(GoldSp.enabled.indexOf(this), 1);
    this.owner.offAll(this);
    stage.offAll(this);
  }

  onDestroy(): void {
    EventManager.getIns().offAll(this);
  }

  private refresh(): void {
    if (this.owner) this.owner.txt.text = String(GameManager.getIns().gameInfo.gold || 0);
  }

  /** Each coin brings its part of what is not yet shown. */
  private countUp(coinsLeft: number): void {
    if (!this.owner) return;
    const shown = Number(this.owner.txt.text) || 0;
    const { gold } = GameManager.getIns().gameInfo;
    this.owner.txt.text = String(Math.round(shown + ((gold || 0) - shown) / coinsLeft));
    pop(this.owner.diamond, BUMP, SETTLE);
  }

  private onClick(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    screens.open(UIManager.AdGetDiamond, false);
  }

  /** Of the counters of several open screens, only the topmost that is seen pays the reward. */
  private onReward(): void {
    const shown = GoldSp.enabled.filter(({ owner }) => owner.visible);
    const payer = (shown.length ? shown : GoldSp.enabled).slice(-1)[0];
    if (payer === this) Helper.getIns().updateGold(REWARD, { x: 256, y: stage.height / 2 }, this.owner);
  }
}

const REWARD = 1000;
/** How much each coin swells the diamond, and for how long, in ms. */
const BUMP = 1.35;
const SETTLE = 140;

/** On WeChat, the counter stands at the right edge. */
export function moveToRight(counter: GoldSpLayout): void {
  counter.x = stage.width - counter.width - 8;
}
