import { type Picture, sound, type Touch } from '#engine';
import { PlatformT, SpotKind } from '#sdk';
import { GameManager } from '../core/gameManager';
import { Screen } from '../core/screen';
import { SoundManager } from '../core/soundManager';
import type { SettingLayout } from '../layouts';

/** The switches for sound, vibration and music, in step with those of the hall. */
export class SettingDialog extends Screen<SettingLayout> {
  onAwake(): void {
    const { btnClose, btnSound, btnRock, btnMusic } = this.owner;
    for (const button of [btnClose, btnSound, btnRock, btnMusic]) button.on('click', this, this.onClick);
    this.initView();
    VessikSdk.showSpot(SpotKind.pause);
    void PlatformT.geth5Data((hall) => {
      if (hall) {
        Object.assign(GameManager.getIns().gameInfo, { music: hall.music, sound: hall.sound, shake: hall.vibrate });
        GameManager.getIns().setStorage();
        sound.effectsMuted &&= !hall.sound; // the player may have been faster
        sound.musicMuted &&= !hall.music;
      }
      if (this.live) this.initView();
    });
  }

  private initView(): void {
    const { gameInfo } = GameManager.getIns();
    const { btnSound, btnRock, btnMusic } = this.owner;
    const show = (button: Picture, isOn: boolean) => button.set({ picture: isOn ? 'main/9-04.png' : 'main/9-05.png' });
    show(btnSound, gameInfo.sound);
    show(btnRock, gameInfo.shake);
    show(btnMusic, gameInfo.music);
  }

  private onClick({ currentTarget }: Touch): void {
    const { btnClose, btnSound, btnRock, btnMusic } = this.owner;
    const { gameInfo } = GameManager.getIns();
    SoundManager.getIns().playSound(SoundManager.BTN);
    if (currentTarget === btnClose) this.close();
    if (currentTarget === btnSound) {
      gameInfo.sound = !gameInfo.sound;
      sound.effectsMuted = !gameInfo.sound;
    }
    if (currentTarget === btnRock) gameInfo.shake = !gameInfo.shake;
    if (currentTarget === btnMusic) this.switchMusic();
    this.initView();
    GameManager.getIns().setStorage();
    PlatformT.updateH5Data(gameInfo.music, gameInfo.sound, gameInfo.shake);
  }

  private switchMusic(): void {
    const { gameInfo } = GameManager.getIns();
    gameInfo.music = !gameInfo.music;
    sound.musicMuted = !gameInfo.music;
    if (gameInfo.music) SoundManager.getIns().playGameMusic();
    else SoundManager.getIns().stopGameMusic();
  }
}
