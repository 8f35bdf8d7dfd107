import type { AdOptions } from '#sdk';
import { type AdOperation, FAILURE, StandInAd } from './ad';
import type { Fault } from './choice';
import type { AdKind, Device } from './device';
import type { Supply } from './supply';

/**
 * An ad that plays on the hall's terms, with the faults that were chosen. Like those of the real runtimes it shows only once
 * it is loaded, and one that fills the screen has to be loaded again for each show.
 */
export class PlayingAd extends StandInAd {
  private erase?: () => void;
  private isDestroyed = false;
  private isLoaded = false;
  /** The load that the runtime begins by itself. A show waits for it. */
  private readonly firstLoad?: Promise<void>;

  constructor(
    private readonly kind: AdKind,
    private readonly supply: Supply,
    options: AdOptions,
    private readonly device: Device,
    private readonly faultOf: (name: string) => Fault | undefined,
  ) {
    super(options);
    for (const operation of ['load', 'show', 'destroy']) {
      const isMissing = faultOf(`${kind}.${operation}`) === 'missing';
      if (isMissing || (operation === 'load' && supply === 'always')) Reflect.deleteProperty(this, operation);
    }
    if (supply !== 'asked') this.firstLoad = this.run('load').catch(() => {}); // the error event says so
  }

  protected override note(call: string): void {
    super.note(call);
    this.device.report(`${this.kind}.${call}`, [this.options.adUnitId ?? this.options.posId]);
  }

  protected perform(operation: AdOperation): Promise<unknown> {
    if (this.faultOf(`${this.kind}.${operation}`) === 'throws') throw new Error(FAILURE.errMsg);
    if (operation === 'load' || operation === 'show') return this.run(operation);
    this.isDestroyed ||= operation === 'destroy';
    this.erase?.();
    return Promise.resolve();
  }

  private async run(operation: 'load' | 'show'): Promise<void> {
    const fault = this.faultOf(`${this.kind}.${operation}`);
    if (operation === 'show') await this.takeLoaded();
    await (fault === 'silent' ? NEVER : wait(fault === 'slow' ? SLOW_ANSWER_AFTER_MS : ANSWER_AFTER_MS));
    if (fault === 'fails' && operation === 'load') this.emit('Error', FAILURE);
    if (fault === 'fails' || this.isDestroyed) throw FAILURE;
    if (operation === 'load') {
      this.isLoaded = true;
      this.emit('Load', this.kind === 'native' && !fault ? this.nativeAds() : undefined);
    } else if (this.fillsScreen) await this.play();
    else this.stay();
  }

  private get fillsScreen(): boolean {
    return this.kind === 'video' || this.kind === 'interstitial';
  }

  private async takeLoaded(): Promise<void> {
    await this.firstLoad;
    if (!this.isLoaded && this.supply === 'always') await this.run('load');
    if (!this.isLoaded) throw { ...FAILURE, errMsg: 'the ad is not loaded' };
    this.isLoaded = !this.fillsScreen;
  }

  /** Covers the game until its time is over or the player closes it. */
  private async play(): Promise<void> {
    const { adEnding, adLength, adDelay } = await this.device.adTerms();
    const isVideo = this.kind === 'video';
    if (isVideo && adEnding === 'never') await NEVER;
    if (isVideo && adEnding === 'late') await wait(adDelay);
    const hasResult = isVideo && this.faultOf('video.close') !== 'empty';
    const timer = setTimeout(() => close(), adLength);
    const close = () => {
      clearTimeout(timer);
      erase();
      if (!this.isDestroyed)
        this.emit('Close', hasResult ? { isEnded: adEnding !== 'unrewarded', count: 1 } : undefined);
    };
    const erase = this.draw(close);
  }

  /** Stays beside the game until it is hidden. A player's close emits both events, of which each host knows one. */
  private stay(): void {
    const close = () => {
      erase();
      this.emit('Hide');
      this.emit('Close');
    };
    if (this.kind === 'banner') {
      const size = { width: Math.min(this.style.width ?? Infinity, this.device.width), height: BANNER_HEIGHT_PX };
      Object.assign(this.style, { realWidth: size.width, realHeight: size.height });
      this.emit('Resize', size);
    }
    const erase = this.draw(close);
  }

  private draw(close: () => void): () => void {
    const unit = this.options.adUnitId ?? this.options.posId ?? '';
    const text = `${this.kind} ${unit.slice(-LONGEST_UNIT)}`;
    this.erase?.();
    this.erase = this.device.draw({ kind: this.kind, text, style: this.style, buttons: { '✕': close } });
    this.emit('Show');
    return this.erase;
  }

  private nativeAds() {
    const picture = `${this.device.imageServer}/native.png`;
    const texts = { title: '彩球乐园', source: '每天都有新关卡', clickBtnTxt: '立即查看' };
    return { adList: [{ adId: 'native-1', ...texts, icon: picture, imgUrlList: [picture] }] };
  }
}

export const ANSWER_AFTER_MS = 20;
export const SLOW_ANSWER_AFTER_MS = 20_000;

export const BANNER_HEIGHT_PX = 56;

/** The number of characters of a unit's id that are drawn. */
const LONGEST_UNIT = 14;

const NEVER = new Promise<void>(() => {});

function wait(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}
