import { insecureRequests } from './http';
import { SdkManager } from './sdkManager';

/** Headers in the order in which they are named. */
export function headersOf(...names: (keyof typeof values)[]): Record<string, string> {
  return Object.fromEntries(names.map((name) => [name, String(values[name]())]));
}

/** The values of the headers, by name. */
const values = {
  channel: () => CHANNELS[SdkManager.sdk.ptName] ?? SdkManager.sdk.ptName,
  platform: () => SdkManager.sdk.ptType,
  versionCode: () => SdkManager.getVersion(),
  language: () => 'zh',
  country: () => 'cn',
  umid: () => SdkManager.getQGameId(),
  uuid: () => SdkManager.getOpenIdUuid(),
  userTag: () => SdkManager.getUserTag(),
  openid: () => SdkManager.getOpenid(),
  device: () => JSON.stringify(deviceRecord()),
};

/** The servers know some hosts by other names. */
const CHANNELS: Record<string, string | undefined> = { ios: 'appstore', alipay: 'zhifubao' };

export function setHeaders(request: XMLHttpRequest, headers: Record<string, string>): void {
  for (const [name, value] of Object.entries(headers)) {
    request.setRequestHeader(name, name === 'openid' && insecureRequests.has(request) ? '' : escapeNonAscii(value));
  }
}

/** Describes the device; members of `extra` come last, or take the place of those of the same name. */
export function deviceRecord(extra: object = {}): DeviceHeaderJson {
  const { platformVersionCode, system, model, networkType } = SdkManager.getSystemInfoSync();
  return {
    sdkVersion: SdkManager.sdkVersion,
    platformVersion: platformVersionCode,
    androidVersion: system,
    model,
    networkType: networkType || '',
    ...extra,
  };
}

export interface DeviceHeaderJson {
  sdkVersion: number;
  platformVersion?: string | number;
  androidVersion?: string;
  model?: string;
  networkType: string;
  [extra: string]: unknown;
}

/** Escapes the characters with which a browser refuses a header. */
function escapeNonAscii(text: string): string {
  return text.replace(/[^ -~]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`);
}
