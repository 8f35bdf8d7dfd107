import { Box, Label, Script } from '#engine';
import { SdkUtils } from '../../core/utils';
import type { EndWheelOptions } from '../../manager/rewards';
import { Claim } from './claim';
import { RewardCheckBox } from './rewardCheckBox';

/**
 * The wheel at the end of a level: a needle swings over four bands, and the reward is multiplied by the one at which the
 * player stops it, for a video. It finds its parts by their names below its own node, so a game can have it in a layout
 * of its own, and either call `initEndDuobei` or set the fields.
 */
export class endWheel extends Script<Box> {
  /** 1: towards the highest band, 0: back. */
  direction = 1;
  /** The speed of the needle, in degrees a frame. */
  angel = 3;
  isPauseAni = false;
  /** The rate that the needle points at, from 2 to 5. */
  rate = 2;
  coinNum = 150;

  /** Pays the reward `rate` times. */
  onDuobeilingquComplete?: (rate: number) => void;
  /** Pays the reward once. */
  onPutonglingquComplete?: (rate: number) => void;
  btnSoundFun?: () => void;
  /** Called in every frame with the rate under the needle. */
  updateRate?: (rate: number) => void;

  protected pointer: Box | null = null;
  private amount: Label | null = null;
  private checkBox?: RewardCheckBox;
  private claim = new Claim();
  private readonly awakening = SdkUtils.withResolvers<void>();

  onAwake(): void {
    this.pointer = this.findPointer();
    this.amount = this.owner?.find('itemNum', Label) ?? null;
    this.part('btn_duobeilingqu')?.on('click', this, this.takeWithVideo);
    this.part('btn_lingqu')?.on('click', this, this.takeWithVideo);
    this.part('btn_putonglingqu')?.on('click', this, this.takePlain);
    this.checkBox = this.findCheckBox();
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
    this.checkBox?.show();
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

  /** Moves the needle on. Returns what it points at. */
  protected move(pointer: Box): number {
    pointer.rotation = this.swing(pointer.rotation, this.angel, 90);
    return Math.min(Math.floor((pointer.rotation + 90) / 45) + 2, 5);
  }

  /** The next position of something that swings as far as `end` to both sides. */
  protected swing(at: number, step: number, end: number): number {
    const next = at + (this.direction === 1 ? step : -step);
    if (next >= end) this.direction = 0;
    if (next <= -end) this.direction = 1;
    return Math.max(-end, Math.min(next, end));
  }

  protected part(path: string): Box | null {
    return this.owner?.find(path, Box) ?? null;
  }

  /** The check box of the offer; games' own layouts may have none. */
  private findCheckBox(): RewardCheckBox | undefined {
    const names = ['checkBox', 'checkBox/checkMark', 'btn_lingqu', 'btn_putonglingqu'];
    const [checkBox, checkMark, video, plain] = names.map((name) => this.part(name));
    const videoMark = this.part('btn_duobeilingqu/ad') ?? undefined;
    if (!checkBox || !checkMark || !video || !plain) return undefined;
    return new RewardCheckBox({ checkBox, checkMark, video, plain, videoMark }, 'video');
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
