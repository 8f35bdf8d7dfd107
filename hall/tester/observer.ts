import type { Page } from 'playwright-core';
import type { Found, Listed } from '../../engine/debug/inspect';
import type { Host } from '../host/host';
import type { Received } from '../inbox';
import type { Phone } from '../phone';

/** The part of a tester that looks at a game without playing on: at nodes, pictures, stored items and reports. */
export class Observer {
  readonly page: Page;
  readonly host: Host;
  /** The errors that the page has thrown, logged or shown in an alert. */
  readonly errors: string[];

  constructor(readonly phone: Phone) {
    ({ page: this.page, host: this.host, errors: this.errors } = phone);
  }

  /** A node as it is now, or null if it isn't shown. */
  find(node: string): Promise<Found | null> {
    return this.page.evaluate((name) => window.probe?.find(name) ?? null, node);
  }

  /** All nodes that are shown now. */
  list(): Promise<Listed[]> {
    return this.page.evaluate(() => window.probe?.list() ?? []);
  }

  /** The paths of the buttons that a finger would reach now. */
  async buttons(): Promise<string[]> {
    return (await this.list()).filter(({ isButton, visible }) => isButton && visible).map(({ path }) => path);
  }

  /** Runs the game's drawing code. Only `screenshot` lets the browser fill the canvas. */
  async draw(): Promise<void> {
    await this.page.evaluate(() => window.probe?.draw());
  }

  /** Draws one frame, with the host's banner if that is up, and writes it to a .png or .jpg file if one is named. */
  async screenshot(file?: string): Promise<Buffer> {
    await this.page.evaluate((banner) => window.agent.drawPicture(banner), this.host.banner);
    return this.page.screenshot({ path: file, timeout: LONGEST_WAIT_MS });
  }

  /** A stored item: parsed if it is JSON, else its text; null if there is none. */
  async stored<Value = unknown>(key: string): Promise<Value> {
    const text = await this.page.evaluate((name) => localStorage.getItem(name), key);
    try {
      return JSON.parse(text ?? 'null');
    } catch {
      return text as Value;
    }
  }

  /** Stored numbers, with 0 for a missing one: `const [coins, level] = await tester.numbers('coin', 'level')`. */
  numbers(...keys: string[]): Promise<number[]> {
    return Promise.all(keys.map(async (key) => Number(await this.stored(key))));
  }

  /** The number of times that the host has been asked for an action, such as "showBanner". */
  asked(action: string): number {
    return this.host.calls.filter(({ name }) => name === action).length;
  }

  /** The requests that have reached the maker's servers, of those whose path contains a text. */
  async reports(inPath = ''): Promise<Received[]> {
    const received: Received[] = await (await fetch(`${this.phone.address}received`)).json();
    return received.filter(({ path }) => path.includes(inPath));
  }

  /** The ends of levels that have been reported to the maker's server, such as "level3_win". */
  async levelReports(): Promise<string[]> {
    return (await this.reports()).flatMap(({ body }) => body.match(/level\d+_(win|fail)/)?.[0] ?? []);
  }
}

/** The longest wait, in real time. */
export const LONGEST_WAIT_MS = 90_000;

/** Items as the storage keeps them: texts as they are, other values as JSON. */
export function asTexts(items: Record<string, unknown>): Record<string, string> {
  const text = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));
  return Object.fromEntries(Object.entries(items).map(([key, value]) => [key, text(value)]));
}
