import { isRecord, NOWHERE, parse, send } from '#sdk';

/** A promoted game of the export list. Any field may be missing. */
export interface ExportGame {
  id?: string | number;
  app_name?: string;
  link_img?: string;
  app_icon?: string;
  link_name?: string;
  app_title?: string;
}

export function iconOf({ link_img, app_icon }: ExportGame): string {
  return link_img || app_icon || '';
}

export function nameOf({ link_name, app_title }: ExportGame): string {
  return link_name || app_title || '';
}

/** The lists of promoted games, as the click report numbers them. */
export enum GameListId {
  strip = 1,
  grid = 2,
  icon = 3,
  dialog = 5,
}

/** Posts a request. Resolves with the `data` of its reply, if any, and rejects when there is no reply. */
export async function post(
  server: string,
  path: string,
  type: 'json' | 'form',
  body: Record<string, unknown>,
): Promise<unknown> {
  const { end, body: text } = await send('POST', (server || NOWHERE) + path, {
    timeout: REQUEST_TIMEOUT_MS,
    body: type === 'json' ? JSON.stringify(body) : object2Query(body),
    prepare: (request) => request.setRequestHeader('content-type', CONTENT_TYPES[type]),
  });
  if (end !== 'good') throw new Error(`${path}: ${end}`);
  const reply = parse(text);
  return isRecord(reply) ? reply.data : undefined;
}

/** Writes the members of an object as form fields, in their order. */
export function object2Query(obj: Record<string, unknown>): string {
  return Object.entries(obj)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
}

const CONTENT_TYPES = { json: 'application/json', form: 'application/x-www-form-urlencoded' };

const REQUEST_TIMEOUT_MS = 10_000;
