import { type Box, clock, type Touch } from '#engine';
import settings from '#settings';
import { SdkCache } from './cache';
import { dates } from './dates';
import { type DeviceHeaderJson, deviceRecord, headersOf, setHeaders } from './headers';
import { NOWHERE, send } from './http';
import { randomNumbers } from './randomNumbers';
import { SdkManager } from './sdkManager';
import { isRecord, parse } from './values';

/** The SDK's helpers. Those for dates and for chance have files of their own. */
export const SdkUtils = {
  ...dates,
  ...randomNumbers,

  /** The log server's folder for games. */
  httpRoot: `${settings.logServer || NOWHERE}/mini`,
  openId: '',

  getHttpUrl(): string {
    return SdkUtils.httpRoot;
  },

  /** Reports something and doesn't wait for an answer. Reports of one moment leave in their order. */
  post(path: string, data: unknown): void {
    const body = typeof data === 'object' ? JSON.stringify(data) : String(data);
    setTimeout(async () => {
      const options = { timeout: REQUEST_TIMEOUT_MS, body, prepare: SdkUtils.initHeader };
      const { end } = await send('POST', SdkUtils.httpRoot + path, options);
      if (end === 'late') SdkManager.logInfo('POST 超时', path);
      if (end === 'lost') SdkManager.logInfo('POST 报错', path);
    });
  },

  /** Calls back with the text, or without one when there was no answer; an answer that is an error calls nothing back. */
  async get2(url: string, callback: (text?: string) => void): Promise<void> {
    const { end, body } = await send('GET', url, { timeout: REQUEST_TIMEOUT_MS });
    if (end === 'late') SdkManager.logInfo('get2 超时', url);
    if (end === 'lost') SdkManager.logInfo('GET 报错', url);
    if (end === 'good') callback(body);
    else if (end !== 'bad') callback();
  },

  initHeader(request: XMLHttpRequest): void {
    request.timeout = XHR_TIMEOUT_MS;
    const device = JSON.stringify(SdkUtils.setXhrDeviveJson());
    SdkUtils.setCommonResquestHeader(request, [{ name: 'device', value: device }]);
  },

  setCommonResquestHeader(request: XMLHttpRequest, extra: { name: string; value: string }[] = []): void {
    setHeaders(request, {
      'Content-type': 'application/json; charset=utf-8',
      ...headersOf('channel', 'platform', 'umid', 'uuid'),
      ...Object.fromEntries(extra.map(({ name, value }) => [name, value])),
    });
  },

  setXhrDeviveJson(extra?: object): DeviceHeaderJson {
    return deviceRecord(extra);
  },

  /** Gives a record the members of another that it lacks. */
  copyTo<Target extends object>(target: Target, source: object): Target {
    return Object.assign(target, { ...source, ...target });
  },

  addClick(node: Box, call: (touch: Touch) => void): void {
    if (SdkManager.nativeTriggerMode) SdkUtils.addTouch(node, call);
    else SdkUtils.addButton(node, call);
  },

  addTouch(node: Box, call: (touch: Touch) => void): void {
    node.off('down', node, call);
    node.on('down', node, call);
  },

  /** Adds a listener for clicks. Adding the same one again makes it run twice. */
  addButton(node: Box, call: (touch: Touch) => void): void {
    node.on('click', {}, call);
  },

  /** The number of times that the SDK has been started on this phone. */
  getActivateNum(add = false): number {
    const times = SdkCache.getItem('sdk_activate_times', 0) + (add ? 1 : 0);
    SdkCache.setItem('sdk_activate_times', times);
    return times;
  },

  /** The number of days on which it has been; asking counts today. */
  getActivateNumDay(): number {
    const today = SdkUtils.getTimeDay();
    const stored = parse(SdkCache.getItem('sdk_activate_day', 'none'));
    const { num, date } = isRecord(stored) ? stored : { num: 0, date: 0 };
    const days = Number(num) + (date === today ? 0 : 1) || 1;
    SdkCache.setItem('sdk_activate_day', JSON.stringify({ num: days, date: today }));
    return days;
  },

  /** The player's id at the host. */
  getOpenid(): string {
    return SdkCache.getItem('openid', SdkUtils.openId);
  },

  setOpenid(id: string): void {
    if (!id) return;
    SdkUtils.openId = id;
    SdkCache.setItem('openid', id);
  },

  getOpenUuid(): string {
    return SdkManager.getOpenIdUuid();
  },

  withResolvers<Kind>(): Resolvers<Kind> {
    const resolvers = {} as Resolvers<Kind>;
    resolvers.promise = new Promise((resolve, reject) => Object.assign(resolvers, { resolve, reject }));
    return resolvers;
  },

  /** Runs a callback once, `delay` seconds of engine time from now. */
  scheduleOnce(callback: () => void, delay = 0): void {
    clock.once(delay * 1000 || 0, SdkUtils, callback);
  },

  unschedule(callback: (() => void) | undefined): void {
    if (callback) clock.stop(SdkUtils, callback);
  },

  removeItem<Item>(list: Item[], item: Item): void {
    const at = list.indexOf(item);
    if (at >= 0) list.splice(at, 1);
  },
};

export interface Resolvers<Kind> {
  promise: Promise<Kind>;
  resolve(value: Kind): void;
  reject(reason?: unknown): void;
}

const REQUEST_TIMEOUT_MS = 5000;

/** The browser's own limit. It is only reached in a request that has the headers of `initHeader`, but no other timeout. */
const XHR_TIMEOUT_MS = 6000;
