import { Box, FRAME, tweens } from '#engine';
import { PlatformT, SpotKind } from '#sdk';
import type { SettingLayout } from '../../../layouts';
import { VynScene, VynSet, VynSound } from '../../../vyn/vyn';
import { applyHallSettings } from './hallSettings';

/**
 * The settings: switches music, effects and vibration, and tells the hall. The dialog lies above all screens and is not
 * one of them.
 */
export class Setting extends VynScene.RuntimeImgViwe {
  declare btn_close: SettingLayout['btn_close'];
  declare box1: SettingLayout['box1'];
  declare box2: SettingLayout['box2'];
  declare box3: SettingLayout['box3'];

  private configArr: Switch[] = [];

  override vynOnAwake(): void {
    this.zOrder = 500;
    VessikSdk.showSpot(SpotKind.pause);
    VynScene.cover(this);
    this.btn_close.on('click', this, () => this.destroy());
    for (const row of [this.box1, this.box2, this.box3]) {
      const scroll = row.getChild('scroll', Box);
      const index = this.configArr.push(new Switch(scroll)) - 1;
      scroll.on('click', this, () => this.toggle(index));
    }
    this.showState();
    PlatformT.readHallSettings((settings) => {
      applyHallSettings(settings);
      this.showState();
    });
  }

  private showState(): void {
    for (const [i, setting] of SETTINGS.entries()) this.configArr[i].progress = Number(setting.switch);
  }

  private toggle(index: number): void {
    const setting = SETTINGS[index];
    setting.switch = !setting.switch;
    if (setting === VynSet.Shake) VynSound.vibrate();
    PlatformT.updateH5Data(VynSet.BgMusic.switch, VynSet.Sound.switch, VynSet.Shake.switch);
    this.configArr[index].slide(setting.switch);
  }
}

/** The setting of each row. */
const SETTINGS = [VynSet.BgMusic, VynSet.Sound, VynSet.Shake];

/** The distance from the end of the bar to the centre of the knob. */
const KNOB_MARGIN_UNITS = 22;

/** A switch: a bar that fills while its knob slides over it. */
class Switch {
  private readonly switch_: Box;
  private readonly cir: Box;
  private readonly filled: Box;

  constructor(scroll: Box) {
    this.switch_ = scroll.getChild('pro', Box);
    this.cir = scroll.getChild('cir', Box);
    this.filled = new Box().set({ height: this.switch_.height });
    this.switch_.mask = this.filled;
  }

  /** The position of the switch, from 0 (off) to 1 (on). */
  get progress(): number {
    return this.filled.width / this.switch_.width;
  }
  set progress(progress: number) {
    const { width } = this.switch_;
    this.filled.width = width * progress;
    this.cir.x = KNOB_MARGIN_UNITS + (width - 2 * KNOB_MARGIN_UNITS) * progress;
  }

  slide(isOn: boolean): void {
    tweens.to(this as Switch, { progress: Number(isOn) }, 10 * FRAME, { replace: true });
  }
}
