import { readFileSync } from 'node:fs';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { createServer, type InlineConfig, type ViteDevServer } from 'vite';
import { developerPages, type Page, pageConfig, pages, settingsOf } from '../tools/pages';
import { path } from '../tools/project';
import { fileIn, sendHtml, sendText } from './files';

/** Pages straight from their sources: a change in the code reloads them. Each is made ready at its first visit. */
export class LivePages {
  private readonly started = new Map<string, Promise<ViteDevServer>>();

  constructor(private readonly server: Server) {}

  async answerHall(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const config = { configFile: false, root: path('hall/page'), cacheDir: path('.cache/vite/hall') } as const;
    await this.answer(request, response, '/', async () => config);
  }

  async answerPage(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const folder = `${request.url}`.split('/')[2];
    const page = [...pages, ...developerPages].find((page) => page.folder === folder) ?? (pages[0] as Page);
    const base = page.folder ? `/app/${page.folder}/` : '/app/';
    await this.answer(request, response, base, async () => pageConfig(page, await settingsOf('local')));
  }

  async close(): Promise<void> {
    for (const vite of this.started.values()) await (await vite).close();
  }

  private async answer(
    request: IncomingMessage,
    response: ServerResponse,
    base: string,
    config: () => Promise<InlineConfig>,
  ): Promise<void> {
    if (!this.started.has(base)) this.started.set(base, this.start(base, config()));
    const vite = (await this.started.get(base)) as ViteDevServer;
    const { pathname } = new URL(`${request.url}`, 'http://hall');
    const file = /(\/|\.html)$/.test(pathname) && fileIn(vite.config.root, pathname.slice(base.length));
    if (file) {
      const html = await vite.transformIndexHtml(pathname.slice(base.length - 1), readFileSync(file, 'utf8'));
      return sendHtml(request, response, html);
    }
    vite.middlewares(request, response, () => sendText(response, 404, `Not found: ${request.url}`));
  }

  private async start(base: string, config: Promise<InlineConfig>): Promise<ViteDevServer> {
    const server = { middlewareMode: true, hmr: { server: this.server } } as const;
    return createServer({ ...(await config), base, server, appType: 'custom', logLevel: 'warn' });
  }
}
