/*
 * Shows three switches that mirror flags in the saved game record. A tap flips a flag there,
 * applies it to the sounds, redraws the switches, stores the record and passes the three values to
 * the platform. In the other direction, settings read from the hall are applied on opening. The
 * record is the only state, so drawing always starts from it.
 */
import { clock, type Picture, type Touch } from '#engine';
import { PlatformT, SpotKind } from '#sdk';
import { GameManager } from '../core/gameManager';
import { applyHallSettings } from '../core/hallSettings';
import { Screen } from '../core/screen';
import { SoundManager } from '../core/soundManager';
import type { SettingLayout } from '../layouts';

/** The settings: switches for music, effects and vibration, in step with those of the hall. */
export class SettingDialog extends Screen<SettingLayout> {
  onAwake(): void {
    const { btnClose, btnSound, btnRock, btnMusic } = this.owner;
    for (const button of [btnClose, btnSound, btnRock, btnMusic]) button.on('click', this, this.onClick);
    this.initView();
    VessikSdk.showSpot(SpotKind.pause);
    // The hall's answer may come after the screen has closed. The settings still take effect then,
    // but the switches are redrawn only while the screen lives.
    PlatformT.readHallSettings((settings) => {
      applyHallSettings(settings);
      if (this.live) this.initView();
    });
  }

  private initView(): void {
    const { gameInfo } = GameManager.getIns();
    const { btnSound, btnRock, btnMusic } = this.owner;
    const show = (button: Picture, isOn: boolean) => button.set({ picture: isOn ? SWITCH_ON : SWITCH_OFF });
    show(btnSound, gameInfo.sound);
    show(btnRock, gameInfo.shake);
    show(btnMusic, gameInfo.music);
  }

  private onClick({ currentTarget }: Touch): void {
    const { btnClose, btnSound, btnRock, btnMusic } = this.owner;
    const { gameInfo } = GameManager.getIns();
    SoundManager.getIns().playSound(SoundManager.BTN);
    if (currentTarget === btnClose) this.close();
    if (currentTarget === btnSound) gameInfo.sound = !gameInfo.sound;
    if (currentTarget === btnRock) gameInfo.shake = !gameInfo.shake;
    if (currentTarget === btnMusic) gameInfo.music = !gameInfo.music;
    const applySwitches = () => SoundManager.getIns().applySwitches();
    // The timer belongs to a fresh object instead of this screen, so stopping the screen's own
    // timers would not cancel it.
    if (currentTarget === btnSound && !gameInfo.sound) clock.once(CLICK_MS, {}, applySwitches);
    else applySwitches();
    this.initView();
    GameManager.getIns().setStorage();
    PlatformT.updateH5Data(gameInfo.music, gameInfo.sound, gameInfo.shake);
  }
}

const SWITCH_ON = 'main/9-04.png';
const SWITCH_OFF = 'main/9-05.png';
/** The time for which the effects stay on after they were switched off, so that the button's own click is heard. */
const CLICK_MS = 250;
