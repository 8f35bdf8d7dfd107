import type { Call } from '../host/host';
import type { Received } from '../inbox';
import { element } from './element';

let newest: Call | undefined;

/** Lists the calls between page and host, the newest first. */
export function showCalls(calls: Call[]): void {
  addRows('#calls', calls.slice(calls.indexOf(newest as Call) + 1).map(callRow));
  newest = calls.at(-1);
}

/** Lists what the games send to the maker's servers. */
export function watchServer(): void {
  let known = 0;
  setInterval(async () => {
    const received: Received[] = await (await fetch(`/received?from=${known}`)).json();
    known += received.length;
    addRows('#received', received.map(receivedRow));
    element('#count').textContent = `${known || ''}`;
  }, 1000);
}

function addRows(list: string, rows: HTMLElement[]): void {
  const { children } = element(list);
  element(list).prepend(...rows.reverse());
  while (children.length > MAX_ROWS) children[MAX_ROWS].remove();
}

const MAX_ROWS = 300;

function callRow({ from, name, args, time, answer, error }: Call): HTMLElement {
  const call = `${name}(${args.map((arg) => JSON.stringify(arg)).join(', ')})`;
  return row(
    from,
    time,
    call,
    error ?? (answer === 'ok' || answer === undefined ? '' : asText(answer)),
    error !== undefined,
  );
}

function receivedRow({ method, path, body, time, refusal }: Received): HTMLElement {
  const title = `${method} ${path.replace(/^\/server/, '')}`;
  return row('server', time, title, refusal ? `${refusal}\n${body}` : body, refusal !== undefined);
}

function row(from: string, time: number, title: string, content: string, failed = false): HTMLElement {
  const item = document.createElement('li');
  item.className = `record ${from} ${failed ? 'failed' : ''}`;
  const parts = [new Date(time).toLocaleTimeString([], { hour12: false }), title, readable(content)];
  const tags = ['time', 'b', 'pre'];
  item.append(...tags.map((tag, i) => Object.assign(document.createElement(tag), { textContent: parts[i] })));
  return item;
}

function asText(value: unknown): string {
  return typeof value === 'string' ? value : JSON.stringify(value);
}

function readable(text: string): string {
  try {
    return JSON.stringify(JSON.parse(text), null, 2);
  } catch {
    return text;
  }
}
