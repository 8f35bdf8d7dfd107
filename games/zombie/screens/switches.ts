import { type Box, sound, tweens } from '#engine';
import { PlatformT } from '#sdk';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';

/** The tracks and knobs of the three switches, as the layouts of settings and pause name them. */
type SwitchLayout = Record<Kind | `${Kind}Btn`, Box>;
type Kind = 'music' | 'sound' | 'shock';

/** The switches for music, effects and vibration. They are kept in the saved record and in the hall's settings. */
export class Switches {
  /** `left` and `right` are the x of a knob when its switch is off and on. */
  constructor(
    private readonly view: SwitchLayout,
    private readonly left: number,
    private readonly right: number,
    isOpen: () => boolean,
  ) {
    const handlers = { music: this.musicClick, sound: this.soundClick, shock: this.shockClick };
    for (const kind of KINDS) view[kind].on('click', this, () => isOpen() && handlers[kind].call(this));
  }

  /** Shows the switches as the saved record has them. */
  refresh(): void {
    for (const kind of KINDS) {
      tweens.stopAll(this.view[`${kind}Btn`]);
      this.view[`${kind}Btn`].x = PlayerData[kind] === 1 ? this.right : this.left;
      this.paint(kind, PlayerData[kind] !== 1);
    }
  }

  private musicClick(): void {
    sound.musicMuted = this.btnTween_to('music');
    plugins.data.updateMusic();
    this.tellHall();
  }

  private soundClick(): void {
    sound.effectsMuted = this.btnTween_to('sound');
    plugins.data.updateSound();
    this.tellHall();
  }

  private shockClick(): void {
    this.btnTween_to('shock');
    plugins.data.updateShock();
    this.tellHall();
  }

  /** Moves a knob to the other side. Returns whether its switch is off now. */
  private btnTween_to(kind: Kind): boolean {
    const knob = this.view[`${kind}Btn`];
    const isOff = !knob.grey;
    tweens.to(knob, { x: isOff ? this.left : this.right }, KNOB_MS, { replace: true });
    this.paint(kind, isOff);
    return isOff;
  }

  private paint(kind: Kind, isOff: boolean): void {
    this.view[kind].grey = this.view[`${kind}Btn`].grey = isOff;
  }

  private tellHall(): void {
    PlatformT.updateH5Data(PlayerData.music === 1, PlayerData.sound === 1, PlayerData.shock === 1);
    PlimsyTools.playBtnSound();
  }
}

const KINDS: Kind[] = ['music', 'sound', 'shock'];
const KNOB_MS = 300;
