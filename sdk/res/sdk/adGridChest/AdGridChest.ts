import { Box, clock, Label, onStageResize, Picture, Script, stage } from '#engine';
import { SdkManager } from '../../../core/sdkManager';
import { SdkUtils } from '../../../core/utils';
import type { Prize } from '../../../manager/rewards';
import { coverStage, DESIGN } from '../../cover';
import { AdGridChestItem, SHUFFLE_MS } from './AdGridChestItem';

/**
 * Nine chests, of which a few are free and the others open for videos. Each holds a prize that is drawn from the list of
 * the game that opens the dialog, which pays it when the chest shows it.
 */
export class AdGridChest extends Script<Box> {
  declare owner: Box;
  /** The prizes that can still be drawn: the game's own list, from which drawn ones are taken. */
  data: Prize[] = [];
  callback: (prize: Prize) => void = () => {};
  /** Runs when the dialog is closed. */
  resolve: () => void = () => {};

  items: AdGridChestItem[] = [];
  openCount = 0;
  /** The number of chests that may be opened now, and of those that a video adds. */
  freeCount = 0;
  adGetCount = 0;
  /** Seconds until the dialog closes by itself. */
  closeTime = 0;
  /** Whether a video has been watched, so that the video-only prizes can be drawn. */
  isVideo = false;

  /** The chests that are opening, with the prizes drawn for them. */
  private readonly owed = new Map<AdGridChestItem, Prize>();

  /** Whether the countdown is held, as it is while a chest opens. */
  get isPause(): boolean {
    return this.owed.size > 0;
  }

  onAwake(): void {
    if (!this.owner) return;
    coverStage(this.owner);
    fitDesign(this.owner);
    this.part('btn/get').on('click', this, () => this.watchVideo());
    this.part('btn/close').on('click', this, this.close);
  }

  /** Pays the prizes of chests that are still opening. */
  onDestroy(): void {
    clock.stopAll(this);
    for (const item of this.owed.keys()) this.pay(item);
    this.resolve();
  }

  init(): void {
    // The online parameters replace the record whole, so its numbers may be missing.
    const { autoCloseTime = 0, freeCount = 1, adGetCount = 1, adMarkType, showProbability } = SdkManager.adGridChest;
    this.closeTime = autoCloseTime;
    this.adGetCount = adGetCount;
    this.setFreeCount(1 + SdkUtils.randomInt(freeCount));
    const mark = `sdkRes/sdk/${adMarkType === 1 ? 'videoAd' : 'ad2'}.png`;
    this.items = (this.part('box').children as Box[]).map((cell, index) => {
      cell.find('ad', Picture)?.set({ picture: mark });
      return cell.addScript(AdGridChestItem, { index });
    });
    this.owner.getChild('btn/get/ad', Picture).set({ picture: mark });
    for (const [i, item] of this.items.entries()) item.preview(this.data[i]);
    if (showProbability) this.showOdds();
    clock.once(SHUFFLE_MS, this, () => this.begin());
  }

  private begin(): void {
    for (const item of this.items) item.owner?.on('click', this, () => this.press(item));
    if (this.closeTime <= 0) {
      this.part('btn/close').visible = true;
      return;
    }
    this.showTime();
    clock.every(1000, this, this.countDown);
  }

  private readonly countDown = (): void => {
    if (this.isPause) return;
    this.closeTime -= 1;
    if (this.closeTime < 0) this.close();
    else this.showTime();
  };

  private showTime(): void {
    this.owner.getChild('time', Label).set({ visible: true, text: `剩余时间: ${this.closeTime}` });
  }

  private press(item: AdGridChestItem): void {
    if (item.isOpen) return;
    if (this.freeCount > 0) this.open(item);
    else this.watchVideo(() => item.isOpen || this.open(item));
  }

  private open(item: AdGridChestItem): void {
    this.openCount += 1;
    item.isOpen = true;
    this.setFreeCount(this.freeCount - 1);
    if (this.freeCount <= 0 && this.openCount < this.items.length) this.offerVideo();
    const isLast = this.openCount === this.items.length;
    const prize = this.draw();
    this.owed.set(item, prize);
    item.open(prize, () => {
      this.pay(item);
      if (isLast) clock.once(500, this, () => this.offerEnd());
    });
  }

  private pay(item: AdGridChestItem): void {
    const prize = this.owed.get(item);
    this.owed.delete(item);
    if (prize) this.callback(prize);
  }

  /** Offers further chests for a video. From here on, the player ends the dialog himself. */
  private offerVideo(): void {
    clock.stop(this, this.countDown);
    this.part('time').visible = false;
    this.adGetCount = Math.min(this.adGetCount, this.items.length - this.openCount);
    this.owner.getChild('btn/get/txt', Label).text = `次数+${this.adGetCount}`;
    this.part('btn/get').visible = true;
    this.part('btn/close').visible = true;
    for (const item of this.items) item.showMark(true);
  }

  private offerEnd(): void {
    this.owner.getChild('btn/close/txt', Label).text = '关闭';
    this.part('btn/close').visible = true;
  }

  private watchVideo(then?: () => void): void {
    SdkManager.showVideoAdComplete(() => {
      this.isVideo = true;
      if (!this.owner) return this.payAtOnce();
      this.part('btn/get').visible = false;
      for (const item of this.items) item.showMark(false);
      this.setFreeCount(this.freeCount + this.adGetCount);
      then?.();
    });
  }

  /** Pays for a video that has ended after the dialog was closed. */
  private payAtOnce(): void {
    for (let i = 0; i < this.adGetCount && this.data.length; i += 1) this.callback(this.draw());
  }

  private setFreeCount(count: number): void {
    this.freeCount = count;
    this.owner.getChild('count/num', Label).text = `${count}`;
  }

  /** Draws by weight. When no eligible prize is left, the first of the others is taken. */
  private draw(): Prize {
    const isEligible = ({ video, probability }: Prize) => probability > 0 && (this.isVideo || !video);
    const eligible = this.data.filter(isEligible);
    let rest = Math.random() * weightOf(eligible);
    const drawn = eligible.find(({ probability }) => {
      rest -= probability;
      return rest < 0;
    });
    const prize = drawn ?? eligible[0] ?? this.data[0];
    this.data.splice(this.data.indexOf(prize), 1);
    return prize;
  }

  private showOdds(): void {
    const total = weightOf(this.data) || 1;
    const odds = this.data.map(({ name, num, probability }) => {
      return `${name}${num}： ${((probability / total) * 100).toFixed(2)}%。`;
    });
    const info = this.owner.getChild('probability/info', Label);
    this.part('probability').visible = true;
    info.text = odds.join('');
    while (info.textHeight > info.height && info.size > MIN_ODDS_SIZE_UNITS) info.size -= 1;
  }

  private close(): void {
    this.owner?.destroy();
  }

  private part(path: string): Box {
    return this.owner.getChild(path, Box);
  }
}

/** The odds of a long list get a smaller font. */
const MIN_ODDS_SIZE_UNITS = 14;

/** Puts the parts of a dialog in the middle of a higher stage; only on a stage that is too narrow for them, it shrinks. */
function fitDesign(dialog: Box): void {
  const parts = (dialog.children as Box[]).filter(({ y }) => y !== 0).map((part) => ({ part, designY: part.y }));
  onStageResize(dialog, () => {
    const scale = Math.min(1, stage.width / CHESTS_WIDTH_UNITS);
    dialog.scale(scale);
    dialog.set({ width: stage.width / scale, height: stage.height / scale });
    for (const { part, designY } of parts) part.y = designY + (dialog.height - DESIGN.height) / 2;
  });
}

/** The width from the left edge of the dialog to the end of its last column. */
const CHESTS_WIDTH_UNITS = 710;

function weightOf(prizes: Prize[]): number {
  return prizes.reduce((sum, { probability }) => sum + probability, 0);
}
