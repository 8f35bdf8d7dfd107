import { SdkManager } from '../core/sdkManager';
import { showPlate } from './toast';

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
  showToastDefault(message: string, isSuccess = false): void {
    showPlate(message, isSuccess);
  },
};

const MARK = 'sdk---';

function asText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value ?? '');
}
