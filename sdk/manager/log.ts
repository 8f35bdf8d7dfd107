import { Box, clock, Label, Shape, stage, tweens } from '#engine';
import { SdkManager } from '../core/sdkManager';

/** The SDK's log and its toasts. */
export const log = {
  /** Set once the host is known; nothing is logged before. */
  _logDebug: false,
  /** The log panel that a tester has opened last. */
  _sdkDebug: null as { owner: unknown; addTitle(line: string): void } | null,

  logInfo(...data: unknown[]): void {
    if (!SdkManager._logDebug || !data.length) return;
    console.log(MARK, ...data);
    const panel = SdkManager._sdkDebug;
    if (panel?.owner) panel.addTitle([MARK, ...data.map(asText)].join(' ')); // without an owner it was closed
  },

  showToast(message: string): void {
    SdkManager.sdk.showToast(message);
  },

  /** Shows a message over everything for a moment. */
  showToastDefault(message: string): void {
    const text = new Label().set({ ...TOAST_FONT, text: message, centerX: 0, centerY: 0 });
    const width = text.width + 50;
    const ground = new Shape().set({ width, height: 50, corner: 25, color: 0x000000, alpha: 0.5 });
    const toast = new Box().set({ width, height: 50, anchorX: 0.5, anchorY: 0.5, touchable: false });
    toast.add(ground);
    toast.add(text);
    toast.set({ name: 'toast', x: stage.width / 2, y: stage.height / 2 - 200, alpha: 0, zOrder: 9999 });
    stage.add(toast);
    const remove = () => clock.once(2000, toast, () => toast.destroy());
    tweens.to(toast, { y: 100, alpha: 1 }, 500, { done: remove });
  },
};

/** The outline keeps the text readable over the translucent background. */
const TOAST_FONT = { size: 40, bold: true, color: 0xffffff, outline: 7, outlineColor: 0x2b2347 };

const MARK = 'sdk---';

function asText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value ?? '');
}
