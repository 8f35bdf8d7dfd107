/*
 * The services that the script takes from its page, as global functions of these names. For each one that the page
 * doesn't define, there is a version for a web page here.
 */
import { isRecord, parse, send } from '#sdk/plain';
import { md5 } from '../md5';
import type { Fail, PublisherReply } from '../types';
import { attempt, isFun } from './calls';
import { escaped } from './escaped';

export type Fields = Record<string, unknown>;

export interface Services {
  /** Calls exactly one of `success` and `fail`, then `complete`. */
  request(
    url: string,
    data: Fields,
    method: 'POST',
    success: (reply: PublisherReply) => void,
    fail: Fail,
    complete: () => void,
  ): void;
  /** The value that was cached less than `lifetime` ms ago, or a falsy value. */
  getCache(key: string, lifetime: number): unknown;
  setCache(key: string, value: unknown): void;
  /** The value that is stored under a key; null if there is none. */
  getStorageSync(key: string): unknown;
  setStorageSync(key: string, value: unknown): void;
  md5(text: string): string;
}

export function service<Name extends keyof Services>(name: Name): Services[Name] {
  const ofPage = (globalThis as Partial<Services>)[name];
  return isFun(ofPage) ? (ofPage as Services[Name]) : builtIn[name];
}

export const REQUEST_TIMEOUT_MS = 10_000;

/** A field's value as it is sent and signed. */
export function textOf(value: unknown): string {
  return isRecord(value) ? JSON.stringify(value) : String(value ?? '');
}

const cache = new Map<string, { value: unknown; time: number }>();

const builtIn: Services = {
  request(url, data, method, success, fail, complete) {
    void sendForm(url, data, method).then(success, fail).then(complete);
  },
  getCache(key, lifetime) {
    const entry = cache.get(key);
    if (!entry) return null;
    const age = Date.now() - entry.time;
    return age >= 0 && age < lifetime ? entry.value : null;
  },
  setCache: (key, value) => void cache.set(key, { value, time: Date.now() }),
  getStorageSync: (key) => attempt(() => parse(localStorage.getItem(key))) ?? null,
  setStorageSync: (key, value) => attempt(() => localStorage.setItem(key, JSON.stringify(value))),
  md5,
};

/** Sends escaped form fields. Rejects if the request fails, or can't be made on this page. */
async function sendForm(url: string, data: Fields, method: 'POST'): Promise<PublisherReply> {
  const { end, status, body } = await send(method, url, {
    timeout: REQUEST_TIMEOUT_MS,
    body: Object.entries(data)
      .map((field) => field.map(textOf).map(escaped).join('='))
      .join('&'),
    prepare: (request) => request.setRequestHeader('Content-Type', 'application/x-www-form-urlencoded'),
  });
  if (end === 'good') return parse(body) as PublisherReply;
  throw new Error(end === 'late' ? 'The request timed out.' : `The request failed with status ${status}.`);
}
