/*
 * Answers the requests that games send to `/server/` and keeps a log of them in memory. `take` is
 * the way in: it records the request, gets a reply from the publisher or from `dataFor`, and sends
 * it as JSON. `list` hands out the log from a given position, and the real-name checks passed so
 * far are remembered between requests.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { sendText } from './files';
import { parameterSets } from './host/parameters';
import type { Publisher } from './publisher/publisher';
import { choiceIn, LOGIN_CODE, OPEN_ID } from './runtimes/choice';

/** Stands in for the maker's servers: keeps what games report, and answers what the other hosts' adapters ask. */
export class Inbox {
  /**
   * Entries are only appended here, so an index stays valid as a position for `list`.
   */
  readonly received: Received[] = [];
  /** The phones whose players have passed the real-name check. */
  private readonly verified = new Set<string>();

  constructor(private readonly publisher: Publisher) {}

  async take(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { method = 'GET', url = '', headers } = request;
    // Pictures are answered before anything is recorded, so they do not show up in the log.
    if (url.startsWith('/server/images/')) return sendPicture(response);
    const received: Received = { time: Date.now(), method, path: url, headers, body: await bodyOf(request) };
    // Recorded before the reply is worked out; a refusal is then noted on this same object.
    this.received.push(received);
    const reply = url.startsWith('/server/publisher/')
      ? this.publisher.reply(received)
      : { code: 200, data: this.dataFor(received), msg: 'ok' };
    if (reply.code !== 200) received.refusal = reply.msg;
    // The HTTP status is 200 even for a refusal: the `code` within the JSON tells the two apart.
    sendText(response, 200, JSON.stringify(reply), 'application/json');
  }

  /**
   * Goes by the last part of the path alone: `/server/any/login?x=1` is answered as `login`. The
   * base address only lets `URL` parse a relative one.
   */
  private dataFor({ path, headers, body }: Received): unknown {
    const { pathname, searchParams } = new URL(path, 'http://hall');
    switch (pathname.split('/').pop()) {
      case 'login':
        // Without a choice in the cookie the set is `none`, an empty object.
        return parameterSets[choiceIn(headers.cookie)?.parameters ?? 'none'];
      case 'getOpenId':
        if (searchParams.get('code') !== LOGIN_CODE) return null;
        return headers.channel === 'tt' ? { openId: OPEN_ID, anonymous_openid: '', unionid: '' } : { open_id: OPEN_ID };
      case 'code2Session':
        return headers.code === LOGIN_CODE ? { openid: OPEN_ID } : null;
      case 'authenticationQuery':
        return { authenticationStatus: this.verified.has(`${searchParams.get('uuid')}`) ? VERIFIED : UNKNOWN };
      case 'authenticationCheck':
        // From now on `authenticationQuery` reports this uuid as verified, for as long as this
        // inbox lives.
        this.verified.add(JSON.parse(body).uuid);
        return { authenticationStatus: VERIFIED };
      default:
        return null;
    }
  }

  /**
   * A reader who passes the number of entries already seen gets just the newer ones, or an empty
   * list.
   */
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
  /** The reason why the server refused the request, if it did. */
  refusal?: string;
}

async function bodyOf(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = [];
  // Joined as bytes before decoding, so a character split between two parts stays whole.
  for await (const part of request) parts.push(part);
  return Buffer.concat(parts).toString();
}

const VERIFIED = 0;
const UNKNOWN = 2;

/** One picture for whatever is asked of the image server. */
async function sendPicture(response: ServerResponse): Promise<void> {
  const { default: sharp } = await import('sharp');
  // The centres lie at 160, 320 and 480 across the 640 wide picture.
  const ball = (color: string, i: number) => `<circle cx="${160 * (i + 1)}" cy="160" r="64" fill="${color}"/>`;
  const balls = ['#ff5d73', '#ffd34d', '#6a5cff'].map(ball).join('');
  const drawing = `<svg width="640" height="320"><rect width="640" height="320" fill="#bfe6ff"/>${balls}</svg>`;
  response.writeHead(200, { 'Content-Type': 'image/png' }).end(await sharp(Buffer.from(drawing)).png().toBuffer());
}
