import { isSecure } from '../../core/http';
import { SdkNetUtils } from '../../core/netUtils';
import { isRecord, parse } from '../../core/values';

/** The `data` of the server's reply to a login code. Toutiao's has `openId`, Kuaishou's `open_id`. */
export interface OpenIdReply {
  openId?: string;
  open_id?: string;
  anonymous_openid?: string;
  unionid?: string;
}

type Get = (url: string, callback: (text: string) => void) => void;

/** Exchanges a host's login codes for the player's ids. Resolves with nothing when that fails. */
export async function fetchOpenId(
  get: Get,
  codes: Record<string, string | undefined>,
): Promise<OpenIdReply | undefined> {
  const query = Object.entries(codes).map(([name, code]) => `${name}=${encodeURIComponent(code ?? '')}`);
  const address = `${SdkNetUtils.getHttpUrl()}/mini/three/getOpenId`;
  if (!maySendLoginCode(address)) return undefined;
  const reply = parse(await new Promise((resolve) => get(`${address}?${query.join('&')}`, resolve)));
  if (isRecord(reply) && isRecord(reply.data)) return reply.data;
  console.log('getOpenId fail');
  return undefined;
}

export function maySendLoginCode(address: string): boolean {
  if (!isSecure(address)) console.log('The login code is not sent: the API server has no HTTPS address.');
  return isSecure(address);
}
