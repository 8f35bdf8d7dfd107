/** The address of a server that the settings don't name; requests to it are not sent. */
export const NOWHERE = 'nowhere:';

/** The outcome of a request. */
export interface Answer<Body = string> {
  /** `bad` is a status that isn't from 200 to 399, `lost` an error of the network, `late` a timeout. */
  end: 'good' | 'bad' | 'lost' | 'late' | 'unsent';
  status: number;
  body: Body;
  /** The network error. */
  error?: unknown;
}

interface RequestOptions {
  /** The longest wait for an answer, in ms, which also pass while the game is paused. Without it, nothing ends the wait. */
  timeout?: number;
  body?: string;
  /** Sets headers, whose order some servers care for. */
  prepare?: (request: XMLHttpRequest) => void;
  asBytes?: boolean;
}

/** Sends a request. The promise never rejects. */
export function send<Body = string>(
  method: 'GET' | 'POST',
  address: string,
  { timeout, body, prepare, asBytes = false }: RequestOptions,
): Promise<Answer<Body>> {
  return new Promise((resolve) => {
    const finish = (end: Answer['end'], error?: unknown) => {
      clearTimeout(timer);
      resolve({ end, status: request.status, body: request.response, error });
    };
    const request = new XMLHttpRequest();
    const giveUp = () => {
      finish('late');
      request.abort();
    };
    const timer = timeout === undefined ? undefined : setTimeout(giveUp, timeout);
    if (address.startsWith(NOWHERE)) return finish('unsent');
    request.onload = () => finish(request.status >= 200 && request.status < 400 ? 'good' : 'bad');
    request.onerror = (error) => finish('lost', error);
    try {
      request.open(method, address);
      if (!isSecure(address)) insecureRequests.add(request);
      if (asBytes) request.responseType = 'arraybuffer';
      prepare?.(request);
      request.send(body);
    } catch (error) {
      finish('lost', error); // an address or a header that the browser refuses
    }
  });
}

/** Whether an address may be sent secrets: it is HTTPS, or on this device itself. Chat apps have no `URL` on phones. */
export function isSecure(address: string): boolean {
  const page = globalThis.location?.href ?? 'http://localhost/';
  const full = address.startsWith('//') ? (SCHEME.exec(page)?.[0] ?? '') + address : address;
  return SECURE.test(SCHEME.test(full) ? full : page);
}

const SCHEME = /^[a-z][a-z\d+.-]*:/i;
const SECURE = /^(https:|http:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?([/?#]|$))/i;

/** Requests that travel unencrypted; they don't get the player's openid. */
export const insecureRequests = new WeakSet<XMLHttpRequest>();

/** Whether the maker's servers refuse a request with this answer. */
export function isRefusal(body: unknown): boolean {
  return body === '-1' || body === '-2';
}

/** The answer of the maker's servers; the code 200 may come as a text. */
export interface ServerReply<Data = unknown> {
  code: number | string;
  data?: Data;
  msg?: string;
}
