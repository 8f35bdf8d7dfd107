import { vi } from 'vitest';
import type { Box, Label, Node, Picture } from '#engine';
import type { PageGlobals } from './core/page';
import './index'; // takes its time, which no test has to pay for

/**
 * For unit tests: a page with a stage, on which the SDK has not been started yet, and servers that answer as the test
 * says. `runMs` lets the time of the page and of the engine pass side by side.
 */
export async function openPage(globals: Partial<PageGlobals> = {}) {
  clearPage(globals);
  const { stage } = await import('#engine');
  stage.fit(720, 360, 640, 2);
  const { step, clock } = await import('#engine');
  await import('./index');
  const { SdkManager } = await import('./core/sdkManager');
  const runMs = async (milliseconds: number) => {
    for (let frame = 0; frame < milliseconds / 50; frame += 1) {
      await vi.advanceTimersByTimeAsync(50);
      step(50);
    }
  };
  return { SdkManager, stage, clock, runMs };
}

/** Forgets all modules and what they have put on the page. */
export function clearPage(globals: Partial<PageGlobals> = {}): void {
  for (const name of leftBehind) delete (globalThis as Record<string, unknown>)[name];
  leftBehind = ['VessikSdk', 'VessikAd', 'cpp_Calljs', 'Tamber_cpp_Calljs_setMusic'];
  vi.resetModules();
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  vi.stubGlobal('localStorage', new TestStorage());
  vi.stubGlobal('XMLHttpRequest', TestRequest);
  pageEvents = new EventTarget();
  vi.stubGlobal('addEventListener', pageEvents.addEventListener.bind(pageEvents));
  putOnPage(globals);
  requests.length = 0;
}

export function putOnPage(globals: Partial<PageGlobals>): void {
  Object.assign(globalThis, globals);
  leftBehind.push(...Object.keys(globals));
}

export function pressKey(keyCode: number): void {
  pageEvents.dispatchEvent(Object.assign(new Event('keydown'), { keyCode }));
}

/** Tells the page that the network is back. */
export function reconnect(): void {
  pageEvents.dispatchEvent(new Event('online'));
}

/** The requests that have been sent, the oldest first. */
export const requests: TestRequest[] = [];

let leftBehind: string[] = [];
let pageEvents: EventTarget;

class TestStorage extends Map<string, string> {
  getItem = (key: string) => this.get(key) ?? null;
  setItem = (key: string, text: string) => this.set(key, text);
  removeItem = (key: string) => this.delete(key);
}

/** A request that ends when the test says so. */
export class TestRequest {
  method = '';
  url = '';
  headers: Record<string, string> = {};
  body: unknown;
  status = 0;
  response: unknown = '';
  timeout = 0;
  aborted = false;
  onload = () => {};
  onerror = () => {};

  open(method: string, url: string): void {
    Object.assign(this, { method, url });
  }

  setRequestHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  send(body: unknown): void {
    this.body = body;
    requests.push(this);
  }

  abort(): void {
    this.aborted = true;
  }

  answer(status: number, response: unknown): void {
    Object.assign(this, { status, response });
    this.onload();
  }
}

/**
 * A node of a view that must be there, with the fields that tests read. Each page has engine classes of its own, so tests
 * can't pass one to `getChild`.
 */
export function partOf(view: Node | null, path: string): Box & Pick<Label, 'text'> & Pick<Picture, 'picture'> {
  const part = view?.find(path);
  if (!part) throw new Error(`The view has no "${path}".`);
  return part as ReturnType<typeof partOf>;
}
