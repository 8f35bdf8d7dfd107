import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { DEVELOPER_PAGES } from '../tools/pages';
import { path } from '../tools/project';
import { fileIn, sendFile, sendText } from './files';
import { Inbox } from './inbox';
import { LivePages } from './livePages';
import { Publisher } from './publisher/publisher';
import { runtimeScript } from './runtimes/script';
import { openSlowLine } from './slowLine';

export interface Hall {
  /** The address of the server; it ends with a slash. */
  address: string;
  close(): Promise<void>;
}

interface HallOptions {
  port: number;
  pages: 'live' | 'built';
  line?: Line;
}

/** The network connection between a phone and the web. */
export interface Line {
  /** The time before each answer begins, in ms. */
  latency?: number;
  /** The bandwidth that all answers share. */
  bytesPerSecond?: number;
  /** Called with the bytes that an answer had on the wire. */
  sent?(url: string, bytes: number): void;
  /** Whether a request is answered with 503 ('fails') or not at all ('silent'). */
  fault?(url: string): 'fails' | 'silent' | undefined;
}

/**
 * Serves the hall page, and everything that a phone finds on the web:
 * - `/app/` the web root, straight from the sources ("live") or as it was built into `dist/`; developer pages beside it
 * - `/commJs/` the host's scripts; `/runtime.js` the stand-in for another host's runtime
 * - `/server/` takes what games report; `/received` lists it, `?from=9` leaves out the first nine
 * - `/publisher/` the `conf` for the dress-up game's publisher SDK, and the icons of promoted games
 */
export async function startHall({ port, pages, line }: HallOptions): Promise<Hall> {
  const server = createServer();
  const live = new LivePages(server);
  const publisher = new Publisher();
  const inbox = new Inbox(publisher);

  server.on('request', async (request, response) => {
    try {
      if (line) await carry(line, request, response);
      const fault = line?.fault?.(request.url ?? '');
      if (fault === 'fails') sendText(response, 503, 'Not now.');
      if (!fault) await answer(request, response);
    } catch (error) {
      if (error instanceof URIError) return sendText(response, 400, `No address: ${request.url}`);
      console.error(error);
      sendText(response, 500, 'The hall could not answer that.');
    }
  });

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = new URL(request.url ?? '/', 'http://hall');
    const [, folder, ...rest] = url.pathname.split('/');
    const inFolder = rest.join('/');
    if (folder === 'server') return inbox.take(request, response);
    if (folder === 'publisher') return publisher.sendFile(request, response, inFolder);
    if (folder === 'received') return inbox.list(response, Number(url.searchParams.get('from')));
    if (folder === 'commJs') return sendFile(request, response, hostScript(inFolder));
    if (folder === 'runtime.js') return sendText(response, 200, await runtimeScript(), 'text/javascript');
    if (folder === 'favicon.ico') return sendFile(request, response, path('hall/page/icon.svg'));
    if (folder !== 'app') return live.answerHall(request, response);

    const added = hostScript(inFolder) ?? fileIn(OUTSIDE_GAMES, inFolder);
    if (added) return sendFile(request, response, added);
    if (pages === 'live') return live.answerPage(request, response);
    return sendFile(request, response, fileIn(path('dist'), inFolder) ?? fileIn(path(DEVELOPER_PAGES), inFolder));
  }

  await listen(server, port);
  const ownPort = (server.address() as AddressInfo).port;
  const slowLine = line?.bytesPerSecond ? await openSlowLine(ownPort, line.bytesPerSecond) : undefined;
  return {
    address: `http://localhost:${slowLine?.port ?? ownPort}/`,
    close: async () => {
      await live.close();
      slowLine?.close();
      server.closeAllConnections();
      server.close();
    },
  };
}

/** Small builds that stand in for the two games made elsewhere, laid over their pages. */
const OUTSIDE_GAMES = path('hall/outside');

/** Delays an answer, and reports its size. */
async function carry({ latency = 0, sent }: Line, { url = '', socket }: IncomingMessage, response: ServerResponse) {
  const before = socket.bytesWritten;
  response.on('finish', () => sent?.(url, socket.bytesWritten - before));
  await new Promise((done) => setTimeout(done, latency));
}

function hostScript(name: string): string | undefined {
  return ['hostRuntime.js', 'hostBridge.js'].includes(name) ? path(`hall/host/${name}`) : undefined;
}

function listen(server: Server, port: number): Promise<void> {
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
}
