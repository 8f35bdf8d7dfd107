import type { IncomingMessage, ServerResponse } from 'node:http';
import { sendText } from './files';

/** Stands in for the maker's servers: keeps what games report, and answers that all is well. */
export class Inbox {
  readonly received: Received[] = [];

  async take(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { method = 'GET', url = '', headers } = request;
    this.received.push({ time: Date.now(), method, path: url, headers, body: await bodyOf(request) });
    sendText(response, 200, JSON.stringify({ code: 200, data: null, msg: 'ok' }), 'application/json');
  }

  list(response: ServerResponse, from: number): void {
    sendText(response, 200, JSON.stringify(this.received.slice(from)), 'application/json');
  }
}

export interface Received {
  time: number;
  method: string;
  path: string;
  headers: IncomingMessage['headers'];
  body: string;
}

async function bodyOf(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part);
  return Buffer.concat(parts).toString();
}
