import { isRecord, isSecure } from '#sdk/plain';
import type { Fail, PublisherReply } from '../types';
import { callHost } from './calls';
import { conf } from './page';
import { type Fields, service } from './services';
import { buildSign } from './sign';

export interface Request {
  /** The address; empty when the settings name no server. */
  url: string;
  /** The fields in the order in which they are sent. */
  fields: Fields;
  /** Whether to add the field `sign`. */
  signed?: boolean;
}

/** The address of a path on a server; empty if the settings name none. */
export function addressOn(server: string, path: string): string {
  return server && server + path;
}

/** Posts a request to one of the publisher's servers. Exactly one of the callbacks is called. */
export function post(request: Request, success: (reply: PublisherReply) => void, fail: Fail): void {
  deliver(
    request,
    (reply) => (isRecord(reply) ? success(reply) : fail(new Error('The reply is not a JSON object.'))),
    fail,
  );
}

/** Posts a report. Its reply isn't read; the outcome goes to the console under the report's name. */
export function postReport(name: string, request: Request, { logsSuccess = true } = {}): void {
  deliver(
    request,
    () => logsSuccess && console.log(`${name} success`),
    (error) => console.log(`${name} fail`, error),
  );
}

/** Sends a request, if it may be sent, and hands on the reply unchecked. */
function deliver(request: Request, success: (reply: unknown) => void, fail: Fail): void {
  const obstacle = whyNotSent(request);
  if (obstacle) {
    void Promise.resolve().then(() => fail(new Error(`Not sent: ${obstacle}.`)));
    return;
  }
  const { url, fields, signed } = request;
  callHost(
    (answers) => {
      const body = signed ? withSign(fields) : fields;
      service('request')(url, body, 'POST', answers.success, answers.fail, answers.complete);
    },
    { success, fail },
  );
}

/** Adds the signature. Missing values become empty texts, so that the server reads what was signed, however they are encoded. */
function withSign(fields: Fields): Fields {
  const filled = Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, value ?? '']));
  return { ...filled, sign: buildSign(filled) };
}

const PERSONAL_FIELDS = ['code', 'anonymous_code', 'user_id'];

function whyNotSent({ url, fields, signed }: Request): string | undefined {
  if (!url) return 'the settings name no server';
  if (signed && !conf().secret) return 'conf has no secret';
  if (PERSONAL_FIELDS.some((name) => name in fields) && !isSecure(url)) return 'user data needs HTTPS';
  return undefined;
}
