import { readFileSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, resolve, sep } from 'node:path';
import { gzipSync } from 'node:zlib';
import { choiceIn } from './runtimes/choice';

/** The file that a web path names in a folder, if there is one. */
export function fileIn(folder: string, webPath: string): string | undefined {
  const file = resolve(
    folder,
    decodeURIComponent(webPath.endsWith('/') || !webPath ? `${webPath}index.html` : webPath),
  );
  if (!file.startsWith(folder + sep) || file.includes('\0')) return undefined;
  return statSync(file, { throwIfNoEntry: false })?.isFile() ? file : undefined;
}

/** Sends a file as it is, gzipped if it is text. Pages inside the hall's phone get its script. */
export function sendFile(request: IncomingMessage, response: ServerResponse, file: string | undefined): void {
  if (!file) sendText(response, 404, `Not found: ${request.url}`);
  else if (file.endsWith('.html') && scriptsFor(request)) sendHtml(request, response, readFileSync(file, 'utf8'));
  else sendUnlessKnown(request, response, file);
}

function sendUnlessKnown(request: IncomingMessage, response: ServerResponse, file: string): void {
  const type = TYPES[extname(file)] ?? 'application/octet-stream';
  const tag = `"${statSync(file).mtimeMs}"`;
  const keep = HASHED_NAME.test(file) ? 'max-age=31536000, immutable' : 'no-cache';
  response.setHeader('ETag', tag).setHeader('Cache-Control', keep).setHeader('Content-Type', type);
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
  } else if (isText(type) && /\bgzip\b/.test(`${request.headers['accept-encoding']}`)) {
    response.setHeader('Content-Encoding', 'gzip').setHeader('Vary', 'Accept-Encoding').end(packed(file, tag));
  } else {
    response.end(readFileSync(file));
  }
}

/** Sends a page, with the hall's scripts ahead of its own. */
export function sendHtml(request: IncomingMessage, response: ServerResponse, html: string): void {
  const page = html.replace(/<head>/i, `<head>${scriptsFor(request)}`);
  response.setHeader('Cache-Control', 'no-cache');
  sendText(response, 200, page, TYPES['.html']);
}

export function sendText(
  response: ServerResponse,
  status: number,
  text: string,
  type = 'text/plain; charset=utf-8',
): void {
  response.writeHead(status, { 'Content-Type': type }).end(text);
}

/** A page inside the hall's phone gets a phone's screen and fonts; a page of the web root gets the chosen runtime. */
function scriptsFor({ headers, url = '' }: IncomingMessage): string {
  const frame = headers['sec-fetch-dest'] === 'iframe' ? '<script src="/frame.js"></script>' : '';
  const hasRuntime = url.startsWith('/app/') && choiceIn(headers.cookie);
  return hasRuntime ? `${frame}<script src="/runtime.js" charset="utf-8"></script>` : frame;
}

function isText(type: string): boolean {
  return /^text|json|javascript|svg|wasm/.test(type);
}

const packedFiles = new Map<string, Buffer>();

function packed(file: string, tag: string): Buffer {
  const key = file + tag;
  if (!packedFiles.has(key)) packedFiles.set(key, gzipSync(readFileSync(file), { level: 9 }));
  return packedFiles.get(key) as Buffer;
}

/** The build names files in `code/` after their content. */
const HASHED_NAME = /[\\/]code[\\/][^\\/]+-[\w-]{8}\.\w+$/;

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.glb': 'model/gltf-binary',
  '.mp3': 'audio/mpeg',
  '.woff2': 'font/woff2',
};
