import { Box, Picture } from '#engine';
import { PlatformT, SpotKind } from '#sdk';
import { GlobalUnit } from '../framework/globalUnit';
import { applyHallSettings } from '../framework/hallSettings';
import { WKUI } from '../framework/wkUI';
import type { ui_setLayout } from '../layouts';
import { Switch } from './switch';

/** The settings: turns music, effects and vibration on and off for the whole hall. A race's pause opens them, too. */
export class UI_Set extends WKUI<ui_setLayout> {
  /** `isSet`: whether the home screen has opened the screen, and not the pause of a race. */
  declare openData: { isSet: boolean };
  /** The switches of music, effects and vibration, in this order. */
  private configArr: Switch[] = [];
  /** Holds the SDK's button for the privacy policy. */
  private xybtn1!: Box;
  /** Holds the SDK's button for the user agreement. */
  private xybtn2!: Box;

  onAwake(): void {
    const { box } = this.owner;
    box.getChild('btn_close', Box).on('click', this, this.HideUI);
    this.configArr = ['box1', 'box2', 'box3'].map((name, i) => {
      const row = box.getChild(name, Box);
      row.on('click', this, () => this.toggle(i));
      return new Switch(row.getChild('pro', Picture), row.getChild('swit', Picture));
    });
    this.draw();
    PlatformT.readHallSettings((settings) => {
      applyHallSettings(settings);
      this.draw();
    });
    VessikSdk.showSpot(SpotKind.pause);
    this.xybtn1 = box.add(new Box().set({ x: 200, y: 440 }));
    this.xybtn2 = box.add(new Box().set({ x: 350, y: 440 }));
    VessikSdk.showUserAgreementSp({ node: this.xybtn1 }, 0);
    VessikSdk.showUserAgreementSp({ node: this.xybtn2 }, 1);
  }

  onEnable(): void {
    const { isSet } = this.openData;
    this.xybtn1.visible = this.xybtn2.visible = isSet;
    this.owner.title.text = isSet ? '设置' : '暂停';
    this.owner.aniOpen.play();
  }

  private get settings(): [music: boolean, sound: boolean, vibration: boolean] {
    const { musicOn, soundOn, shakeOn } = GlobalUnit.dataManager;
    return [musicOn, soundOn, shakeOn];
  }

  private draw(): void {
    for (const [i, one] of this.configArr.entries()) one.show(this.settings[i]);
  }

  private toggle(i: number): void {
    const { dataManager, audioManager } = GlobalUnit;
    if (i === 0) dataManager.musicOn = !dataManager.musicOn;
    if (i === 1) dataManager.soundOn = !dataManager.soundOn;
    if (i === 2) dataManager.shakeOn = !dataManager.shakeOn;
    audioManager.applySwitches();
    PlatformT.updateH5Data(...this.settings);
    dataManager.Save();
    this.configArr[i].slide(this.settings[i]);
  }
}
