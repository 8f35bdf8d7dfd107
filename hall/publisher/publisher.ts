import { createHash, randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { parse } from '#sdk/plain';
import { sendText } from '../files';
import { choiceIn, LOGIN_CODE, OPEN_ID } from '../runtimes/choice';
import { ENDPOINTS, TRACKER_PATH } from './endpoints';
import { iconOf, PROMOTED_GAMES } from './promotedGames';

export interface Reply {
  code: number;
  msg: string;
  data?: unknown;
  /** Only for the usage tracker; `rtime` is after how many seconds it should repeat its report. */
  openid?: string;
  rtime?: number;
}

/**
 * Stands in for the dress-up game's publisher: its ad, account, platform and export servers. It refuses a request whose fields,
 * login code or signature are wrong. The game is registered once for each channel, as "hall-wx", "hall-oppo" and so on.
 */
export class Publisher {
  /** The secret with which the channels sign their requests, made up for this run. */
  private readonly secret = randomBytes(16).toString('hex');

  /** Serves `conf.json` for the runtime that the phone has chosen, and the icons. */
  async sendFile({ headers }: IncomingMessage, response: ServerResponse, name: string): Promise<void> {
    if (name === 'conf.json') {
      const channel = choiceIn(headers.cookie)?.host ?? '';
      const conf = { appId: APP_ID_PREFIX + channel, secret: this.secret, channel, uploadLog: true };
      return sendText(response.setHeader('Cache-Control', 'no-store'), 200, JSON.stringify(conf), 'application/json');
    }
    const game = PROMOTED_GAMES.find(({ key }) => name === `icons/${key}.png`);
    if (!game) return sendText(response, 404, `Not found: ${name}`);
    response.writeHead(200, { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=60' }).end(await iconOf(game));
  }

  /** Answers a request to `/server/publisher/`. */
  reply({ path, headers, body }: { path: string; headers: IncomingMessage['headers']; body: string }): Reply {
    const name = path.replace('/server/publisher/', '');
    if (name === TRACKER_PATH) return trackerReply(body);
    const isJson = body.startsWith('{');
    const form = new URLSearchParams(isJson ? (parse<Record<string, string>>(body) ?? {}) : body);
    const appId = form.get('appid') ?? form.get('apk_id') ?? form.get('oppo_id') ?? form.get('from_id');
    const endpoints = ENDPOINTS.filter(
      (each) => each.path === name && each.channels.some((channel) => appId === APP_ID_PREFIX + channel),
    );
    if (!endpoints.length) return { code: 404, msg: 'unknown path or app id' };
    const fields = [...form.keys()].join(' ');
    const endpoint = endpoints.find((each) => each.fields === fields && Boolean(each.isJson) === isJson);
    if (!endpoint) return { code: 400, msg: `expected ${endpoints.map((each) => each.fields).join(' or ')}` };
    if (form.has('sign') && form.get('sign') !== (isJson ? '' : this.signatureOf(form)))
      return { code: 401, msg: 'wrong signature' };
    if (form.has('code') && form.get('code') !== LOGIN_CODE) return WRONG_CODE;
    return { code: 200, msg: 'ok', data: endpoint.data?.(`http://${headers.host}/publisher/icons/`) };
  }

  /** The signature that a form must have. It shares no code with the script, so that it finds the script's faults. */
  private signatureOf(form: URLSearchParams): string {
    const signed = new URLSearchParams(form);
    signed.delete('sign');
    signed.sort();
    const hash = createHash('md5');
    for (const [name, value] of signed) hash.update(`${name}:${value}`);
    return hash.update(this.secret).digest('hex');
  }
}

const APP_ID_PREFIX = 'hall-';
const WRONG_CODE: Reply = { code: 403, msg: 'wrong login code' };

function trackerReply(body: string): Reply {
  const report = parse<{ ak?: string; cd?: string }>(body);
  if (report?.ak !== `${APP_ID_PREFIX}wx`) return { code: 404, msg: 'unknown app key' };
  return report.cd === LOGIN_CODE ? { code: 200, msg: 'ok', openid: OPEN_ID, rtime: 30 } : WRONG_CODE;
}
