import { Box, clock, Label, Script } from '#engine';
import { PlatformFlags } from '../../core/definitions';
import {
  agreement,
  agreementBottomArr,
  agreementTopArr,
  privacy,
  privacyBottomArr,
  privacyTopArr,
} from '../../core/documents';
import { SdkNativeUtils } from '../../core/nativeUtils';
import { SdkManager } from '../../core/sdkManager';
import { coverStage } from '../cover';
import { Slide } from '../slide';

/** Shows the user agreement or the privacy policy over the whole screen. Set `type` before adding it. */
export class xieyiView extends Script<Box> {
  /** 1: the user agreement, else the privacy policy. */
  type = 1;

  onAwake(): void {
    if (!this.owner) return;
    if (SdkManager.isPlatform(PlatformFlags.ios)) {
      SdkNativeUtils.callStaticMethod('MyManager', 'OpenYinsiOrUser:type:', 1, this.type);
      this.owner.destroy(); // the shell has a page of its own
      return;
    }
    coverStage(this.owner);
    this.owner.find('bg/closeBtn', Box)?.on('click', this, () => this.owner?.destroy());
    SdkManager.hideBanner();
    this.show(documentOf(this.type), this.owner.getChild('bg/panel', Box));
  }

  private show(text: string, panel: Box): void {
    const label = new Label().set({ size: 30, lineSpacing: 10, wrap: true, width: panel.width - 40, text });
    const holder = new Box().set({ x: 20, width: label.width, height: label.height });
    holder.add(label);
    panel.add(holder);
    clock.onceFrames(1, this, () => {
      const slide = new Slide(holder, panel);
      if (slide.end < 0) holder.on('down', slide, slide.OnBackDown);
    });
  }
}

/** The text of the company that the online parameters name. */
function documentOf(type: number): string {
  const company = agreementTopArr[SdkManager.protocoltype - 1] ? SdkManager.protocoltype - 1 : 0;
  const parts =
    type === 1
      ? [agreementTopArr[company], agreement, agreementBottomArr[company]]
      : [privacyTopArr[company], privacy, privacyBottomArr[company]];
  return `\n\n${parts.join('\n\n')}`;
}
