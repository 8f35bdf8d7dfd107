import { type Box, Script, tweens } from '#engine';
import { SdkManager } from '../../core/sdkManager';

/** The way back to the hall. Only the hall's own web view has one; elsewhere the button hides itself. */
export class FastWebSubReturnBtn extends Script<Box> {
  /** The button that awoke last. */
  static ins?: FastWebSubReturnBtn;

  onAwake(): void {
    FastWebSubReturnBtn.ins = this;
  }

  /** Hides the button outside of the hall. `on` adds the listener only once, however often this is called. */
  onEnable(): void {
    if (!this.owner) return;
    if (SdkManager._inited && SdkManager.isWebsub) this.owner.on('click', this, this.goBack);
    else this.owner.visible = false;
  }

  showBtn(isShow: boolean): void {
    const size = isShow ? 1 : 0;
    if (this.owner) tweens.to(this.owner, { scaleX: size, scaleY: size }, 200, { replace: true });
  }

  private goBack(): void {
    SdkManager.h5back();
  }
}
