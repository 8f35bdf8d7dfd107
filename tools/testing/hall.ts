import { readFileSync } from 'node:fs';
import { runInThisContext } from 'node:vm';
import { vi } from 'vitest';
import type { SdkOptions } from '#sdk';
import { Host } from '../../hall/host/host';
import { useGameFiles } from '../headless';
import { path } from '../project';
import { runMsWithTimers } from './frames';

export interface TestHall {
  /** The stand-in for the host app: `calls` lists what it was asked; `adEnding` says how the next video ends. */
  host: Host;
  /** The reports to the maker's servers, which answer that all is well. */
  reports: { url: string; body: unknown }[];
  /** Waits until the ads that have been asked for are over; a late video begins now. */
  playAds(): Promise<void>;
}

/**
 * Sets up a unit test of a game's screens and rules, once for a file: the game's real files (`useGameFiles`), a storage, and
 * the real SDK, started and connected to the hall's stand-in host. The page's timers and date are fakes from then on:
 * `runMsWithTimers` moves them along with the game.
 */
export async function openHall(game: string, options?: SdkOptions): Promise<TestHall> {
  await useGameFiles(game);
  const { startSdk } = await import('#sdk'); // not before: the engine's own tests don't need it
  const host = Object.assign(new Host(), { adLength: 100 });
  const reports: TestHall['reports'] = [];
  vi.spyOn(console, 'log').mockReturnValue();
  vi.useFakeTimers({
    now: new Date(2030, 4, 1, 12),
    toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  Object.assign(globalThis, pageOf(host), { XMLHttpRequest: requestInto(reports) });
  host.page.call = (name, ...args) => Reflect.get(globalThis, name)?.(...args);
  await startSdk(options);
  await runMsWithTimers(SDK_START_MS);

  async function playAds(): Promise<void> {
    do {
      host.endDelay();
      await runMsWithTimers(50);
    } while (host.isShowingAds);
  }
  return { host, reports, playAds };
}

/** The time until the SDK has its host and its online parameters. */
const SDK_START_MS = 2000;

/** The globals of a page, as far as the SDK and the host's two scripts use. */
function pageOf(host: Host): object {
  const events = new EventTarget();
  const items = new Map<string, string>();
  const runScript = ({ src, onload }: { src: string; onload(): void }) => {
    runInThisContext(readFileSync(path(src.replace('/commJs/', 'hall/host/')), 'utf8'));
    onload();
  };
  return {
    window: globalThis,
    hallAct: host.act.bind(host),
    document: Object.assign(new EventTarget(), { createElement: () => ({}), head: { append: runScript } }),
    addEventListener: events.addEventListener.bind(events),
    removeEventListener: events.removeEventListener.bind(events),
    dispatchEvent: events.dispatchEvent.bind(events),
    localStorage: {
      getItem: (key: string) => items.get(key) ?? null,
      setItem: (key: string, text: string) => items.set(key, text),
      removeItem: (key: string) => items.delete(key),
      clear: () => items.clear(),
    },
  };
}

function requestInto(reports: TestHall['reports']): object {
  return class {
    url = '';
    status = 200;
    response = JSON.stringify({ code: 200, data: null, msg: 'ok' });
    onload?: () => void;

    open(_method: string, url: string): void {
      this.url = url;
    }
    setRequestHeader(): void {}
    abort(): void {}
    send(body: unknown): void {
      reports.push({ url: this.url, body });
      setTimeout(() => this.onload?.());
    }
  };
}
