import { setHeaders } from './headers';
import { type Answer, isRefusal, type ServerReply, send } from './http';
import { SdkNetUtils } from './netUtils';
import { isRecord, parse } from './values';

/* The HTTP requests of host adapters to the maker's servers. */

/** Sends a GET request. Calls back once: with the text of the answer, or with a reply that says that there was none. */
export async function get(url: string, callback: (text: string) => void): Promise<void> {
  const describesDevice = url === SdkNetUtils.getLoginUrl();
  const prepare = (request: XMLHttpRequest) => SdkNetUtils.setHttpHeader(request, describesDevice);
  const { end, body } = await send('GET', url, { timeout: 3000, prepare });
  const [address] = url.split('?'); // the query may hold a login code
  if (end === 'late') console.log(`request timeout : ${address} `);
  if (end === 'lost') console.log(`request error : ${address} `);
  callback(end === 'good' && !isRefusal(body) ? body : '{"msg":"请求错误","code":-1}');
}

/** Posts data. Returns whether the server took it. The callback gets its answer, or `NO_ANSWER`; a refusal is neither. */
export async function post(url: string, data: string, callback?: (reply: unknown) => void): Promise<boolean> {
  const prepare = (request: XMLHttpRequest) => SdkNetUtils.setHttpHeader(request);
  const { end, body, error } = await send('POST', url, { timeout: 5000, body: data, prepare });
  if (end === 'good' && !isRefusal(body)) {
    console.log('===setDataForHttpPust onreadystatechange url:', url);
    console.log('===setDataForHttpPust onreadystatechange response:', body);
    callback?.(body);
    return true;
  }
  if (end === 'late') console.log(`网络超时，断开连接 request timeout : ${url} `);
  if (end === 'lost') console.log(`request error : ${url} `, error);
  if (end === 'late' || end === 'lost') callback?.({ ...NO_ANSWER });
  return false;
}

const NO_ANSWER = { code: 500, data: null };

export interface RequestOptions {
  url: string;
  method?: 'GET' | 'POST';
  /** "arraybuffer" asks for the bytes of a file. */
  dataType?: 'json' | 'arraybuffer';
  headers?: Record<string, string>;
  data?: string;
  /** The longest wait for an answer, in ms. */
  timeout?: number;
  success?(result: Result): void;
  fail?(result: Result): void;
  complete?(): void;
}

interface Result {
  code: number;
  data?: unknown;
  msg?: string;
}

/** Sends a request, and unwraps the server's reply. Ends with one `success` or `fail`, then `complete`. */
export async function request(options: RequestOptions): Promise<void> {
  const { url, data, headers = SdkNetUtils.getHttpHeader() } = options;
  const method = options.method || 'GET';
  const asBytes = method === 'GET' && options.dataType === 'arraybuffer';
  const answer = await send<unknown>(method, url, {
    timeout: options.timeout || 5000,
    body: method === 'POST' ? data : undefined,
    asBytes,
    prepare: (sent) => setHeaders(sent, headers),
  });
  const result = resultOf(answer, method, asBytes);
  if (result.code === 200) {
    options.success?.(result);
  } else {
    console.log(`request ${url} fail`, result);
    options.fail?.(result);
  }
  options.complete?.();
}

function resultOf({ end, status, body, error }: Answer<unknown>, method: string, asBytes: boolean): Result {
  if (end === 'late') return { code: 503, msg: '网络超时' };
  if (end === 'lost') console.error('网络错误:', error);
  if (end !== 'good') return { code: 502, msg: `服务器返回status异常:${status}` };
  if (asBytes) return body ? { code: 200, data: body, msg: '成功' } : { code: 500, msg: '服务器返回异常' };
  const reply = isRefusal(body) ? undefined : parse<ServerReply>(body);
  if (!isRecord(reply)) return { code: 501, msg: '服务器返回异常' };
  if (Number(reply.code) === 200) return { code: 200, data: reply.data, msg: reply.msg };
  return { code: 501, msg: method === 'GET' ? '服务器返回code异常' : `服务器返回code异常:${reply.code}` };
}
