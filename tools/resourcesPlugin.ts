/*
 * Connects one page's extra files with Vite, both for a build and on the server. `make` gathers
 * them in one map from file name to content; `generateBundle` emits that map as assets, and
 * `serve` answers requests from it. Both get it through `delivered`, which keeps the promise in
 * `made` until a change in a watched folder clears it. The scripts written into the page load
 * entries of the same map: `start.js` and the keys of `config`.
 */
import type { Plugin, ViteDevServer } from 'vite';
import type { Settings } from '../deployments/settings';
import { configScripts } from '../sdk/config/scripts';
import { bundle } from './bundle';
import type { Resources } from './game';
import { folderOf, gameFiles, mappingOf, soundTraitsOf } from './gameFiles';
import { type GamePage, registeredName } from './pages';
import { path } from './project';
import { type Delivered, deliver } from './resources';
import { settingsPlugin } from './settingsPlugin';

/**
 * Delivers a game's resources and extra scripts with its page, and writes into the page what has to run before the game's
 * code. On the hall's server, a changed resource reloads the page.
 */
export function resourcesPlugin(page: GamePage, resources: Resources, settings: Settings): Plugin {
  const { game, home } = page;
  const config = configScripts(settings, registeredName(page) as string);
  let made: Promise<Delivered> | undefined;
  // Requests that come in together share one promise, so the files are made once. A rejected
  // promise is kept too, until the watcher clears it.
  const delivered = () => (made ??= make());

  async function make(): Promise<Delivered> {
    const files = await deliver(gameFiles(home, resources), resources, game.stageWidth);
    files.set('start.js', Buffer.from(await bundle('engine/files/worker.ts')));
    for (const [name, script] of Object.entries(config)) files.set(name, Buffer.from(script));
    // Set last, so a game's script replaces an earlier entry of the same name.
    for (const [name, entry] of Object.entries(game.scripts ?? {})) {
      files.set(name, Buffer.from(await bundle(`${home}/${entry}`, { plugins: [settingsPlugin(settings)] })));
    }
    return files;
  }

  return {
    name: 'resources',
    transformIndexHtml: () => [
      { tag: 'script', children: START_WORKER },
      {
        tag: 'script',
        children: `soundTraits = ${JSON.stringify(soundTraitsOf(gameFiles(home, resources)))};`,
        injectTo: 'head',
      },
      { tag: 'script', children: [LOAD_LIB, ...Object.keys(config).map((path) => `loadLib('${path}');`)].join('\n') },
    ],
    async generateBundle() {
      for (const [fileName, source] of await delivered()) this.emitFile({ type: 'asset', fileName, source });
    },
    configureServer(server) {
      const folders = Object.keys(mappingOf(home, resources)).map((start) => path(folderOf(start)));
      server.watcher.add(folders).on('all', (_, file) => {
        // The watcher also reports files that Vite itself watches, outside these folders.
        if (!folders.some((folder) => file.startsWith(folder))) return;
        // Cleared before the reload is sent, so that the reloaded page's requests make the files
        // anew.
        made = undefined;
        server.ws.send({ type: 'full-reload' });
      });
      // Called directly, not in a returned function, so this handler comes before Vite's own ones,
      // and `next()` hands them whatever isn't in the map.
      serve(server, delivered);
    },
  };
}

const START_WORKER = `(packWorker = new Worker('start.js')).onerror = () => { packWorker = undefined; };`;

/** The page's `loadLib` adds a script that runs before the game's code. Such scripts run in the order of the calls. */
const LOAD_LIB = "function loadLib(path) { document.write('<script defer src=\"' + path + '\"><\\/script>'); }";

function serve(server: ViteDevServer, delivered: () => Promise<Delivered>): void {
  server.middlewares.use(async (request, response, next) => {
    const { pathname } = new URL(request.url ?? '', 'http://page');
    // The map's keys have no base: under `/race/`, a request for `/race/start.js` looks up
    // `start.js`.
    const name = decodeURIComponent(pathname.slice(server.config.base.length));
    // A failure is logged and gives undefined, so the request goes on to Vite instead of ending in
    // an unhandled rejection.
    const content = (await delivered().catch((fault) => server.config.logger.error(String(fault))))?.get(name);
    if (!content) return next();
    if (name.endsWith('.js')) response.setHeader('content-type', 'text/javascript; charset=utf-8');
    response.setHeader('cache-control', 'no-cache').end(content);
  });
}
