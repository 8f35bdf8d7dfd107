import { onTestFinished, vi } from 'vitest';
import { type RuntimeChoice, standIn } from '#runtimes';
import type { PublisherConf, PublisherSdk } from './types';

export type ChannelName = 'wx' | 'oppo' | 'vivo' | 'tt' | 'qq';

export const SECRET = 'invented 密钥';

interface PageOptions extends Omit<RuntimeChoice, 'host'> {
  conf?: PublisherConf;
  /** Replaces all three servers. */
  server?: string;
  hasRuntime?: boolean;
  /** Replaces functions of the stand-in runtime. */
  runtime?: Record<string, unknown>;
}

/** Runs the script on a fresh page with a stand-in runtime, fake timers, and requests that the test answers by hand. */
export async function openPage(host: ChannelName, options: PageOptions = {}) {
  const { conf, server, hasRuntime = true, runtime, ...choice } = options;
  vi.resetModules();
  const { default: settings } = await import('#settings');
  settings.publisher = {
    adServer: server ?? 'https://ad.example',
    accountServer: server ?? 'https://account.example',
    platformServer: server ?? 'https://platform.example',
    exportServer: server ?? 'https://export.example',
  };
  const { globals, session, calls } = standIn({ host, ...choice });
  const hostObject = Object.assign(Object.values(globals)[0], runtime);
  const requests: FakeRequest[] = [];
  const stored = new Map<string, string>();
  const logged: unknown[][] = [];
  const page = {
    ...(hasRuntime && globals),
    yk: undefined,
    conf: { appId: 'game', secret: SECRET, channel: host, uploadLog: true, ...conf },
    localStorage: { getItem: (key: string) => stored.get(key) ?? null, setItem: stored.set.bind(stored) },
    XMLHttpRequest: class extends FakeRequest {
      send(body: string) {
        requests.push(Object.assign(this, { body }));
      }
    },
  };
  for (const [name, value] of Object.entries(page)) vi.stubGlobal(name, value);
  for (const level of ['log', 'error'] as const)
    vi.spyOn(console, level).mockImplementation((...all) => logged.push(all));
  onTestFinished(() => void vi.useRealTimers().unstubAllGlobals().restoreAllMocks());
  await import('./yk.sdk');
  for (const name of MISSING_IN_CHAT_APPS) vi.stubGlobal(name, undefined);
  vi.useFakeTimers({ now: 1_000_499 });
  return { sdk: yk?.sdk as Required<PublisherSdk>, hostObject, session, calls, requests, stored, logged };
}

/** Globals of web pages that the runtimes of chat apps lack on phones. */
const MISSING_IN_CHAT_APPS = ['URL', 'URLSearchParams', 'TextEncoder', 'queueMicrotask', 'location', 'navigator'];

/** Waits, by default for a few answers of the runtime. */
export async function wait(ms = 100): Promise<void> {
  await vi.advanceTimersByTimeAsync(ms);
}

export class FakeRequest {
  url = '';
  body = '';
  status = 0;
  response = '';
  onload = () => {};
  onerror = () => {};
  setRequestHeader = () => {};
  abort = () => {};

  open(_method: string, url: string): void {
    this.url = url;
  }

  get line(): string {
    return `${this.url} ${this.body}`;
  }

  /** Answers with a text as it is, with anything else as JSON. */
  answer(reply: unknown, status = 200): Promise<void> {
    Object.assign(this, { status, response: typeof reply === 'string' ? reply : JSON.stringify(reply) }).onload();
    return wait(0);
  }
}

/** Callbacks that note their calls in one list. */
export function recorder() {
  const heard: unknown[][] = [];
  const [success, fail, complete] = ['success', 'fail', 'complete'].map((name) => (...args: unknown[]) => {
    heard.push([name, ...args]);
  });
  return { heard, success, fail, complete };
}
