import { type Browser, chromium, type Page } from 'playwright-core';
import { findBrowserForTests } from '../tools/browser';
import { Host } from './host/host';
import { CHOICE_COOKIE } from './runtimes/choice';
import { type Line, startHall } from './server';

export interface Phone {
  page: Page;
  host: Host;
  /** The address of the hall that serves this phone's pages; the web root is in its folder "app/". */
  address: string;
  /** Errors that the pages logged, threw or showed in an alert. */
  errors: string[];
  /** Opens a page of the web root, for example "runner/"; the start page without one. */
  open(page?: string): Promise<void>;
  /** Gives the pages that come next the runtime that `host.runtime` names; `open` does it by itself. */
  takeRuntime(): Promise<void>;
  tap(x: number, y: number): Promise<void>;
  close(): Promise<void>;
}

interface PhoneOptions {
  host?: Host;
  /** Another host's runtime in place of the app; `host.runtime` changes it for the next `open`. */
  runtime?: Host['runtime'];
  /** The page that is opened at once. */
  page?: string;
  width?: number;
  height?: number;
  line?: Line;
}

/** A phone in a browser without a window, for tests and bots. It shows the web root as it was built into `dist/`. */
export async function openPhone(options: PhoneOptions = {}): Promise<Phone> {
  const { host = new Host(), width = 360, height = 780, line } = options;
  host.runtime = options.runtime ?? host.runtime;
  const hall = await startHall({ port: 0, pages: 'built', line });
  const browser = await (shared ? shared() : openBrowser());
  const context = await browser.newContext({
    viewport: { width, height },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    userAgent: `Mozilla/5.0 (Linux; Android 11) AppleWebKit/537.36 Chrome/${browser.version()} Mobile Safari/537.36`,
  });
  const page = await context.newPage();
  await page.addInitScript('window.__name = (named) => named'); // tsx wraps named functions, also those sent to the page
  const errors = collectErrors(page);
  await connect(host, page);

  const phone: Phone = {
    page,
    host,
    address: hall.address,
    errors,
    open: async (name = '') => {
      await phone.takeRuntime();
      await page.goto(`${hall.address}app/${name}`);
    },
    takeRuntime: () => context.addCookies([{ name: CHOICE_COOKIE, value: host.runtimeCookie, url: hall.address }]),
    tap: (x, y) => page.touchscreen.tap(x, y),
    close: async () => {
      if (shared) {
        await page.goto('about:blank').catch(() => {}); // a context that is closed while its page opens may take minutes
        await context.close();
      } else await browser.close();
      await hall.close();
    },
  };
  if (options.page !== undefined) await phone.open(options.page);
  return phone;
}

/** Opens the browser that phones share, if they do. */
let shared: (() => Promise<Browser>) | undefined;

/**
 * From now on phones open in one browser, each with a profile of its own: starting another takes longer than many a test.
 * Returns the function that closes it.
 */
export function shareBrowser(): () => Promise<void> {
  let opened: Promise<Browser> | undefined;
  shared = () => {
    opened ??= openBrowser().then((browser) => browser.once('disconnected', forget)); // it may crash
    return opened;
  };
  const forget = () => {
    opened = undefined;
  };
  return async () => {
    shared = undefined;
    await (await opened)?.close();
  };
}

export async function openBrowser(): Promise<Browser> {
  return chromium.launch(await findBrowserForTests());
}

function collectErrors(page: Page): string[] {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });
  page.on('dialog', (dialog) => {
    errors.push(`${dialog.type()}: ${dialog.message()}`);
    void dialog.dismiss();
  });
  return errors;
}

async function connect(host: Host, page: Page): Promise<void> {
  host.page = {
    call: (name, ...args) => {
      page.evaluate(callFunction, { name, args }).catch(() => {}); // the page has just gone
    },
    leave: () => {
      page.goto('about:blank').catch(() => {});
    },
    vibrate: () => {},
  };
  page.on('request', (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) host.turnPage();
  });
  await page.exposeFunction('hallAct', (action: string, args: unknown[]) => host.act(action, args));
}

function callFunction({ name, args }: { name: string; args: unknown[] }): void {
  (window as unknown as Record<string, ((...args: unknown[]) => void) | undefined>)[name]?.(...args);
}
