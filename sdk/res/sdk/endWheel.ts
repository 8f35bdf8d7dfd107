import { Box, Label, Script } from '#engine';
import { SdkUtils } from '../../core/utils';
import { FastLinkAdReceiveCheckBox } from '../../fastModule/script/FastLinkAdReceiveCheckBox';
import type { EndWheelOptions } from '../../manager/rewards';
import { Claim } from './claim';

/**
 * The wheel at the end of a level: a needle swings over four bands, and the reward is multiplied by the one at which the
 * player stops it, for a video. It finds its parts by their names below its own node, so a game can have it in a layout
 * of its own, and either call `initEndDuobei` or set the fields.
 */
export class endWheel extends Script<Box> {
  /** 1: towards the highest band, 0: back. */
  direction = 1;
  /** Degrees a frame. */
  angel = 3;
  isPauseAni = false;
  /** What the needle points at, from 2 to 5. */
  rate = 2;
  coinNum = 150;

  /** Pays the reward as many times. */
  onDuobeilingquComplete?: (rate: number) => void;
  /** Pays it once. */
  onPutonglingquComplete?: (rate: number) => void;
  btnSoundFun?: () => void;
  /** Called in every frame with the rate under the needle. */
  updateRate?: (rate: number) => void;

  protected pointer: Box | null = null;
  private amount: Label | null = null;
  private claim = new Claim();
  private readonly awakening = SdkUtils.withResolvers<void>();

  onAwake(): void {
    this.pointer = this.findPointer();
    this.amount = this.owner?.find('itemNum', Label) ?? null;
    this.part('btn_duobeilingqu')?.on('click', this, this.takeWithVideo);
    this.part('btn_lingqu')?.on('click', this, this.takeWithVideo);
    this.part('btn_putonglingqu')?.on('click', this, this.takePlain);
    this.part('checkBox')?.on('click', this, this.toggle);
    this.awakening.resolve();
  }

  /** Begins a new offer. Options that are missing or 0 stay as they are. */
  async initEndDuobei(options: EndWheelOptions = {}): Promise<void> {
    await this.awakening.promise;
    const { coinNum, onDuobeilingquComplete, onPutonglingquComplete, btnSoundFun, updateRate } = options;
    if (coinNum) this.coinNum = coinNum;
    if (onDuobeilingquComplete) this.onDuobeilingquComplete = onDuobeilingquComplete;
    if (onPutonglingquComplete) this.onPutonglingquComplete = onPutonglingquComplete;
    if (btnSoundFun) this.btnSoundFun = btnSoundFun;
    if (updateRate) this.updateRate = updateRate;
    if (updateRate && this.amount) this.amount.visible = false;
    this.offerCheckBox();
    this.claim = new Claim();
    this.isPauseAni = false;
  }

  onUpdate(): void {
    if (this.isPauseAni || !this.pointer) return;
    const rate = this.move(this.pointer);
    if (rate !== this.rate && this.amount) this.amount.text = `+${this.coinNum * rate}`;
    this.rate = rate;
    this.updateRate?.(rate);
  }

  protected findPointer(): Box | null {
    return this.part('pointer');
  }

  /** Moves the needle on; answers what it points at. */
  protected move(pointer: Box): number {
    pointer.rotation = this.swing(pointer.rotation, this.angel, 90);
    return Math.min(Math.floor((pointer.rotation + 90) / 45) + 2, 5);
  }

  /** The next place of something that goes to and fro as far as `end` on both sides. */
  protected swing(at: number, step: number, end: number): number {
    const next = at + (this.direction === 1 ? step : -step);
    if (next >= end) this.direction = 0;
    if (next <= -end) this.direction = 1;
    return Math.max(-end, Math.min(next, end));
  }

  protected part(path: string): Box | null {
    return this.owner?.find(path, Box) ?? null;
  }

  private offerCheckBox(): void {
    const [withVideo, plain, tick] = ['btn_lingqu', 'btn_putonglingqu', 'checkBox/checkMark'].map((name) =>
      this.part(name),
    );
    if (!withVideo || !plain || !tick) return;
    const showOffer = (isOffered: boolean) => {
      for (const name of ['checkBox', 'btn_lingqu']) this.show(name, isOffered);
      plain.visible = true;
    };
    const mark = this.part('btn_duobeilingqu/ad');
    const update = () => this.showButtonForTick();
    FastLinkAdReceiveCheckBox.ins.showCheckBox(showOffer, withVideo, plain, tick, null, mark, update);
  }

  private toggle(): void {
    this.show('checkBox/checkMark', !this.part('checkBox/checkMark')?.visible);
    this.showButtonForTick();
  }

  private showButtonForTick(): void {
    const isTicked = this.part('checkBox/checkMark')?.visible === true;
    this.show('btn_lingqu', isTicked);
    this.show('btn_putonglingqu', !isTicked);
  }

  private show(name: string, isShown: boolean): void {
    const part = this.part(name);
    if (part) part.visible = isShown;
  }

  private takeWithVideo(): void {
    const { claim, rate } = this;
    if (!claim.isOpen) return;
    this.isPauseAni = true;
    this.btnSoundFun?.();
    const resume = () => {
      if (claim === this.claim && claim.isOpen) this.isPauseAni = false;
    };
    claim.watchVideo(() => this.onDuobeilingquComplete?.(rate), resume);
  }

  private takePlain(): void {
    this.claim.take(() => {
      this.isPauseAni = true;
      this.btnSoundFun?.();
      this.onPutonglingquComplete?.(1);
    });
  }
}
