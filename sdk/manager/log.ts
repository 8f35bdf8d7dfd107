import { Box, clock, Label, Shape, stage, tweens } from '#engine';
import { SdkManager } from '../core/sdkManager';

/** The SDK's log and its toasts. */
export const log = {
  /** Whether the host is known; nothing is logged before. */
  _logDebug: false,
  /** The log panel that a tester has opened last. */
  _sdkDebug: null as { owner: unknown; addTitle(line: string): void } | null,

  logInfo(...data: unknown[]): void {
    if (!SdkManager._logDebug || !data.length) return;
    console.log(MARK, ...data);
    const panel = SdkManager._sdkDebug;
    if (!panel?.owner) return; // closed
    const line = [MARK, ...data.map(asText)].join(' ');
    SdkManager.sendMsg(line);
    panel.addTitle(line);
  },

  /** Receives each line of the log panel; an app that collects logs replaces it. */
  sendMsg(_line: string): void {},

  showToast(message: string): void {
    SdkManager.sdk.showToast(message);
  },

  /** Shows a message over everything for a moment. Several at once lie over each other. */
  showToastDefault(message: string): void {
    const text = new Label().set({ text: message, size: 40, color: 0xffffff, centerX: 0, centerY: 0 });
    const size = { width: text.width + 50, height: 50 };
    const toast = new Box().set({ name: 'toast', ...size, anchorX: 0.5, anchorY: 0.5, touchable: false });
    toast.add(new Shape().set({ ...size, color: 0x000000, alpha: 0.5 }));
    toast.add(text);
    toast.set({ x: stage.width / 2, y: stage.height / 2 - 200, alpha: 0, zOrder: 9999 });
    stage.add(toast);
    const remove = () => clock.once(TOAST_MS, toast, () => toast.destroy());
    tweens.to(toast, { y: 100, alpha: 1 }, TOAST_ENTRY_MS, { done: remove });
  },
};

const TOAST_ENTRY_MS = 500;
const TOAST_MS = 2000;

const MARK = 'sdk---';

function asText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value ?? '');
}
