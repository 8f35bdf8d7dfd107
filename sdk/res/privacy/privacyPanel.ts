import { Box, Label, Script, storage } from '#engine';
import { PlatformFlags } from '../../core/definitions';
import { SdkManager } from '../../core/sdkManager';
import { createWidget } from '../../core/widgets';
import { layouts } from '../../layouts';
import { coverStage, shrinkToStage } from '../cover';
import { xieyiView } from './xieyiView';

/**
 * Asks for consent to the privacy policy and the user agreement before the game goes on. What refusing means is up to the
 * online parameters: in consent mode 0 the game quits after a countdown, else the panel is done.
 */
export class privacyPanel extends Script<Box> {
  /** Goes on with the start of the SDK. */
  okCallBack?: () => void;
  /** Whether the countdown has begun. */
  isEnd = false;

  onAwake(): void {
    if (!this.owner) return;
    const dialog = this.owner.getChild('bg', Box);
    coverStage(this.owner);
    shrinkToStage(dialog);
    dialog.find('privacy', Box)?.on('click', this, () => this.open(0));
    dialog.find('user', Box)?.on('click', this, () => this.open(1));
    dialog.find('ret', Box)?.on('click', this, this.onReturn);
    dialog.find('ok', Box)?.on('click', this, this.onOk);
  }

  private onOk(): void {
    storage.set('Tamber_needShowOk', '0');
    this.okCallBack?.();
    this.owner?.destroy();
  }

  private onReturn(): void {
    if (SdkManager.isProtocol !== 0) this.onOk();
    else if (SdkManager.isPlatform(PlatformFlags.qq)) SdkManager.quitGame();
    else if (!this.isEnd) this.countDown(5);
  }

  /**
   * Quits after so many seconds, on the page's own timer, since the host may have the game paused. A player who agrees
   * meanwhile stays.
   */
  private countDown(seconds: number): void {
    const label = this.owner?.find('bg/ret/time', Label);
    if (!label) return;
    this.isEnd = true;
    label.text = `（${seconds}）`;
    if (seconds > 0) setTimeout(() => this.countDown(seconds - 1), 1000);
    else SdkManager.quitGame();
  }

  private async open(type: number): Promise<void> {
    if (SdkManager.isPlatform(PlatformFlags.ios | PlatformFlags.android)) return;
    const view = await createWidget(layouts.xieyiView);
    const script = view?.getScript(xieyiView);
    if (script) script.type = type;
    if (view) this.owner?.add(view);
  }
}
