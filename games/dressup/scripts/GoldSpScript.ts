import { Script } from '#engine';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { Helper } from '../core/helper';
import { VIDEO_DIAMONDS } from '../core/rewards';
import { screens } from '../core/screens';
import { SoundManager } from '../core/soundManager';
import { stage } from '../core/stage';
import { UIManager } from '../core/uiManager';
import type { GoldSpLayout } from '../layouts';

/** A gold counter. A tap offers diamonds for a video. */
export class GoldSp extends Script<GoldSpLayout> {
  declare owner: GoldSpLayout;

  /** The counters on the stage, the topmost last. */
  private static readonly enabled: GoldSp[] = [];

  constructor() {
    super();
    EventManager.getIns().on(EventManager.EVENT_UPDATE_GOLD, this, this.refresh);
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

  private onClick(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    screens.open(UIManager.AdGetDiamond, false);
  }

  /** Pays the diamonds for a video. If several open screens have a counter, only the topmost visible one does. */
  private onReward(): void {
    const shown = GoldSp.enabled.filter(({ owner }) => owner.visible);
    const payer = (shown.length ? shown : GoldSp.enabled).slice(-1)[0];
    if (payer === this) Helper.getIns().updateGold(VIDEO_DIAMONDS, { x: 256, y: stage.height / 2 }, this.owner);
  }
}

/** Moves a gold counter to the stage's right edge, as WeChat needs it, and its plus inwards, so that it can be seen. */
export function moveToRight(counter: GoldSpLayout): void {
  counter.x = stage.width - WECHAT_COUNTER_UNITS;
  const { txt, voc } = counter;
  voc.x = WECHAT_COUNTER_UNITS - voc.width;
  txt.width = txt.maxWidth = voc.x - txt.x;
}

const WECHAT_COUNTER_UNITS = 200;
