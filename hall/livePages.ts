/*
 * Serves the hall's page and the game pages through Vite servers that run as middleware, one for
 * each base path. `answerHall` and `answerPage` settle the base, the configuration and the HTML;
 * `answer` then starts or reuses the server for that base. HTML goes through Vite's
 * transformation, and other requests go to its middlewares. `close` shuts down the servers that
 * were started.
 */
import { readFileSync } from 'node:fs';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { createServer, type InlineConfig, type ViteDevServer } from 'vite';
import { pageConfig } from '../tools/buildPage';
import { settingsOf } from '../tools/deployment';
import { pageHtml } from '../tools/pageHtml';
import { allPages } from '../tools/pages';
import { path } from '../tools/project';
import { fileIn, sendHtml, sendText } from './files';

/** Pages straight from their sources: a change in the code reloads them. Each gets a Vite server at its first visit. */
export class LivePages {
  /**
   * Keyed by base path. It holds promises, so requests that arrive while a server is starting wait
   * for that one instead of starting a second.
   */
  private readonly started = new Map<string, Promise<ViteDevServer>>();

  constructor(private readonly server: Server) {}

  async answerHall(request: IncomingMessage, response: ServerResponse): Promise<void> {
    await this.answer(request, response, '/', hallConfig);
  }

  async answerPage(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // `/app/testgame/main.ts` splits into an empty text, `app`, `testgame` and `main.ts`, so the
    // folder is at index 2. A folder that no page has leads to the first page.
    const folder = `${request.url}`.split('/')[2];
    const pages = await allPages();
    const page = pages.find((page) => page.folder === folder) ?? pages[0];
    const base = page.folder ? `/app/${page.folder}/` : '/app/';
    await this.answer(request, response, base, async () => pageConfig(page, await settingsOf('local')), pageHtml(page));
  }

  async close(): Promise<void> {
    for (const vite of this.started.values()) await (await vite).close();
  }

  private async answer(
    request: IncomingMessage,
    response: ServerResponse,
    base: string,
    config: () => Promise<InlineConfig>,
    index?: string,
  ): Promise<void> {
    // `config` is called at the first visit only, so settings read there hold until the servers
    // are closed.
    if (!this.started.has(base)) this.started.set(base, this.start(base, config()));
    const vite = (await this.started.get(base)) as ViteDevServer;
    const { pathname } = new URL(`${request.url}`, 'http://hall');
    const file = /(\/|\.html)$/.test(pathname) && fileIn(vite.config.root, pathname.slice(base.length));
    const isIndex = [base, `${base}index.html`].includes(pathname);
    // A file on disk wins over the generated `index`; with neither, the request falls through to
    // Vite.
    const html = file ? readFileSync(file, 'utf8') : isIndex && index;
    // Cutting one character less than the base keeps the slash: `/app/testgame/index.html` becomes
    // `/index.html`.
    if (html) return sendHtml(request, response, await vite.transformIndexHtml(pathname.slice(base.length - 1), html));
    vite.middlewares(request, response, () => sendText(response, 404, `Not found: ${request.url}`));
  }

  private async start(base: string, config: Promise<InlineConfig>): Promise<ViteDevServer> {
    // Hot reloading shares the hall's HTTP server, so its socket needs no port of its own.
    const server = { middlewareMode: true, hmr: { server: this.server } } as const;
    // `custom` keeps Vite from serving HTML itself, which `answer` does. The fields after the
    // spread override the page's configuration.
    return createServer({ ...(await config), base, server, appType: 'custom', logLevel: 'warn' });
  }
}

/** The hall's own page. The build gives it the games, in the order in which they are registered. */
async function hallConfig(): Promise<InlineConfig> {
  const pages = await allPages();
  // The registrations give the order. A name without a delivered page or without a game yields an
  // empty list, which `flatMap` drops.
  const tiles = Object.keys((await settingsOf('local')).registrations.games).flatMap((name) => {
    const game = pages.find(({ folder, isDelivered }) => folder === name && isDelivered)?.game;
    return game ? [{ folder: name, name: game.title, kind: game.kind ?? '' }] : [];
  });
  return {
    configFile: false,
    root: path('hall/page'),
    cacheDir: path('.cache/vite/hall'),
    define: { OWN_GAMES: JSON.stringify(tiles) },
  };
}
