/*
 * Chooses the server for requests, builds the login address on it and gathers the headers, while
 * the transfers themselves go to the host adapter in `SdkManager.sdk`. Inside a native shell, API
 * and log requests share one server; elsewhere each has its own.
 */
import settings from '#settings';
import { deviceRecord, headersOf, setHeaders } from './headers';
import { NOWHERE } from './http';
import { SdkNativeUtils } from './nativeUtils';
import { SdkManager } from './sdkManager';

/** The maker's servers, and the headers that they expect. */
export const SdkNetUtils = {
  // An empty setting counts as missing too, because of `||`, so callers get `NOWHERE` and not an
  // address without a server.
  getHttpUrl(): string {
    return (SdkNativeUtils.isNative ? settings.nativeShellServer : settings.apiServer) || NOWHERE;
  },

  getLogHttpUrl(): string {
    return (SdkNativeUtils.isNative ? settings.nativeShellServer : settings.logServer) || NOWHERE;
  },

  /** The address of the online parameters. */
  getLoginUrl(): string {
    const login = `${SdkNetUtils.getHttpUrl()}/mini/login/login`;
    return `${login}?dataVersion=0&gameVersion=${SdkManager.getVersion()}&newArchiveVersion=1`;
  },

  /** Sets the headers. They describe the device only on request, or when there is progress to report. */
  setHttpHeader(request: XMLHttpRequest, device = false, rate?: number): void {
    setHeaders(request, {
      'Cache-Control': 'no-cache',
      'Content-Type': 'application/json;charset=utf-8',
      ...headersOf('channel', 'platform', 'versionCode', 'language', 'country', 'umid', 'uuid', 'userTag', 'openid'),
    });
    // Compares with undefined so that a progress of 0 is still reported.
    if (device || rate !== undefined) setHeaders(request, { device: JSON.stringify(deviceRecord({ progress: rate })) });
  },

  // Asks for `device` on every call, unlike `setHttpHeader`, and leaves out `country`.
  getHttpHeader(): Record<string, string> {
    return {
      'Cache-Control': 'no-cache',
      'Content-Type': 'application/json; charset=utf-8',
      ...headersOf('channel', 'platform', 'umid', 'uuid', 'openid', 'device', 'versionCode', 'language', 'userTag'),
    };
  },

  setDataForHttpGet(url: string, callback: (text: string) => void): void {
    SdkManager.sdk.setDataForHttpGet(url, callback);
  },

  // The adapter's result is dropped; a caller gets the reply through `callback` only.
  async setDataForHttpPust(url: string, data: string, callback?: (reply: unknown) => void): Promise<void> {
    await SdkManager.sdk.setDataForHttpPust(url, data, callback);
  },
};
