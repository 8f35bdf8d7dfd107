import { type Picture, Script } from '#engine';
import { SdkManager } from '../../core/sdkManager';

/** A button of a game's settings that opens the privacy policy or the user agreement. The hall has its own. */
export class xyBtn extends Script<Picture> {
  /** 0: the privacy policy, 1: the user agreement. */
  type = 0;

  onAwake(): void {
    const button = this.owner;
    if (!button) return;
    const { _inited, isPure, isWebsub, protocol_display } = SdkManager;
    if (!_inited || isPure || isWebsub || !protocol_display) {
      button.visible = false;
      button.scale(0);
      return;
    }
    const name = this.type === 0 ? 'ysxy' : 'yhxy';
    button.set({ name: `${name}Btn`, picture: `sdkRes/privacy/xy/${name}.png` });
    button.on('click', this, () => SdkManager.AddPricyView(this.type));
  }
}
