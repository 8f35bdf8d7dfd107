/*
 * Decides once, on waking, whether the badge is visible, and picks its picture by age. Only a
 * badge with an age listens for clicks, each of which builds a new notice on the SDK's root.
 */
import { type Picture, Script } from '#engine';
import { ageOf } from '../../core/ages';
import { SdkManager } from '../../core/sdkManager';
import { createWidget } from '../../core/widgets';

/** The badge with the lowest age; it opens a notice. The hall shows ages itself. */
export class ageBtn extends Script<Picture> {
  onAwake(): void {
    const badge = this.owner;
    if (!badge) return;
    const age = this.shownAge();
    badge.visible = age !== undefined;
    if (!age) return;
    badge.picture = `sdkRes/privacy/ageAppropriate/age${age}.png`;
    badge.on('click', this, this.openNotice);
  }

  private shownAge(): number | undefined {
    const { _inited, isPure, isWebsub, ageAppropriate } = SdkManager;
    if (!_inited || isPure || isWebsub) return undefined;
    // Only logs the reason; whether the badge shows still depends on `ageOf`.
    if (ageAppropriate === 0) SdkManager.logInfo('服务器关闭适龄显示');
    return ageOf(ageAppropriate);
  }

  private async openNotice(): Promise<void> {
    const notice = await createWidget('sdkPref/privacy/Tamber_ageAppropriate.json');
    if (notice) SdkManager.sdkRoot.add(notice);
  }
}
