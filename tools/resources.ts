import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, posix } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs'; // its entry for Node is broken
import sharp from 'sharp';
import { build, type Plugin, type Rollup, type ViteDevServer } from 'vite';
import type { Atlas } from '../engine/files/pictures';
import { path } from './project';

/** Path in the game's folder → content. */
export type Resources = Map<string, Buffer>;

/**
 * Delivers the resources of a game with its page; while it is being worked on, a changed one loads the page again. The
 * page runs the given scripts, in their order, before its own code.
 */
export function resourcesPlugin(options: ResourceOptions, scripts: Record<string, string>): Plugin {
  const folders = Object.keys(options.from).map((start) => path(posix.dirname(`${start}x`)));
  let made: Promise<Resources> | undefined;
  const resources = () => {
    made ??= resourcesFrom(options).then(async (resources) => {
      resources.set('start.js', await packWorker());
      for (const [name, script] of Object.entries(scripts)) resources.set(name, Buffer.from(script));
      return resources;
    });
    return made;
  };
  return {
    name: 'resources',
    transformIndexHtml: () => [
      { tag: 'script', children: START_WORKER },
      ...Object.keys(scripts).map((src) => ({ tag: 'script', attrs: { src, defer: true } })),
    ],
    async generateBundle() {
      for (const [fileName, source] of await resources()) this.emitFile({ type: 'asset', fileName, source });
    },
    configureServer(server: ViteDevServer) {
      server.watcher.add(folders).on('all', (_, file) => {
        if (!folders.some((folder) => file.startsWith(folder))) return;
        made = undefined;
        server.ws.send({ type: 'full-reload' });
      });
      server.middlewares.use(async (request, response, next) => {
        const { pathname } = new URL(request.url ?? '', 'http://page');
        const name = decodeURIComponent(pathname.slice(server.config.base.length));
        const content = (await resources().catch((fault) => server.config.logger.error(String(fault))))?.get(name);
        if (!content) return next();
        if (name.endsWith('.js')) response.setHeader('content-type', 'text/javascript; charset=utf-8');
        response.setHeader('cache-control', 'no-cache').end(content);
      });
    },
  };
}

const START_WORKER = `(packWorker = new Worker('start.js')).onerror = () => { packWorker = undefined; };`;

/** The script that fetches and unpacks "start.pack". */
async function packWorker(): Promise<Buffer> {
  const rollupOptions = { input: path('engine/files/worker.ts') };
  const made = await build({
    configFile: false,
    logLevel: 'warn',
    build: { target: 'chrome90', write: false, rollupOptions },
  });
  return Buffer.from((made as Rollup.RollupOutput).output[0].code);
}

export interface ResourceOptions {
  /** The width of the game's stage: pictures are as sharp as a good phone shows them there. */
  stage: number;
  /** Where the files come from: all whose path in the project begins so → how their path in the game begins instead. */
  from: Record<string, string>;
  /** Resources that are not needed at the start; they are fetched when the game asks for them. */
  later?: RegExp;
  /** Pictures of the first screens. They get sheets of their own: a large one takes a weak phone long to show. */
  first?: RegExp;
}

/**
 * The files that a game is delivered with, made from loose ones: PNG pictures are put together
 * in one atlas for each folder, and everything that is wanted at the start stands in "start.pack" as well.
 */
export async function resourcesFrom({ stage, from, later, first }: ResourceOptions): Promise<Resources> {
  const loose: Resources = new Map(Object.entries(from).flatMap(filesFrom));
  const pictures = [...loose.keys()].filter((name) => name.endsWith('.png') && !name.endsWith(DOUBLE));
  const made: Resources = new Map([...loose].filter(([name]) => !name.endsWith('.png')));
  const map: Record<string, [string, string[]]> = {};
  const atlasOf = (picture: string) => `res/atlas/${posix.dirname(picture)}${first?.test(picture) ? '-first' : ''}`;
  for (const group of new Set(pictures.map(atlasOf))) {
    const together = pictures.filter((picture) => atlasOf(picture) === group);
    const folder = posix.dirname(together[0]);
    const small = await atlas(group, together, loose, DRAWN_WIDTH / stage);
    for (const { name, files, content } of small) {
      for (const [file, bytes] of files) made.set(file, bytes);
      map[name] = [`${folder}/`, content.map((picture) => posix.basename(picture))];
    }
  }
  made.set('version.json', Buffer.from('{}'));
  made.set('fileconfig.json', Buffer.from(JSON.stringify(map)));
  made.set('start.pack', await pack([...made].filter(([name]) => !later?.test(name)).sort(firstFirst)));
  return made;
}

/** Beside a picture, the same at twice the size. */
const DOUBLE = '@2x.png';

/** A wide phone, two device pixels for each CSS pixel. */
const DRAWN_WIDTH = 824;

function filesFrom([start, startInGame]: [string, string]): [string, Buffer][] {
  const folder = posix.dirname(`${start}x`);
  if (!existsSync(path(folder))) return [];
  const files = readdirSync(path(folder), { recursive: true, encoding: 'utf8' })
    .map((name) => `${folder}/${name.replaceAll('\\', '/')}`)
    .filter((file) => file.startsWith(start) && statSync(path(file)).isFile());
  return files.sort().map((file) => [startInGame + file.slice(start.length), readFileSync(path(file))]);
}

interface MadeAtlas {
  name: string;
  files: [string, Buffer][];
  content: string[];
}

/** As many sheets as the pictures of a folder need; a large picture has one of its own. */
async function atlas(name: string, pictures: string[], loose: Resources, density: number): Promise<MadeAtlas[]> {
  const packer = new MaxRectsPacker<Placed>(SHEET, SHEET, GAP, { smart: true, pot: false, border: GAP });
  for (const picture of pictures) {
    const { width, height } = await sharp(loose.get(picture)).metadata();
    const size = { width: Math.round(width * density), height: Math.round(height * density) };
    packer.add({ ...size, x: 0, y: 0, picture, shown: [width, height] });
  }
  return Promise.all(
    packer.bins.map(async (bin, i) => {
      const sheet = packer.bins.length === 1 ? name : `${name}-${i}`;
      const rects = bin.rects as Placed[];
      const content: Atlas = {
        picture: `${posix.basename(sheet)}.webp`,
        pictures: Object.fromEntries(
          rects.map(({ picture, x, y, width, height, shown }) => [picture, [x, y, width, height, ...shown]]),
        ),
      };
      const drawn = await sheetOf(rects, bin.width, bin.height, loose);
      return {
        name: `${sheet}.atlas`,
        content: rects.map((rect) => rect.picture),
        files: [
          [`${sheet}.atlas`, Buffer.from(JSON.stringify(content))],
          [`${sheet}.webp`, drawn],
        ],
      };
    }),
  );
}

interface Placed {
  picture: string;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Its size on the stage. */
  shown: [number, number];
}

const SHEET = 2048;

const WEBP = { quality: 88, alphaQuality: 95, effort: 5 };

/** Keeps neighbours from shining through at the edges of a picture; next to it, its own edge is repeated. */
const GAP = 2;
const EDGE = { left: 1, right: 1, top: 1, bottom: 1 };

function sheetOf(rects: Placed[], width: number, height: number, loose: Resources): Promise<Buffer> {
  const sources = rects.map(
    ({ picture }) => loose.get(picture.replace('.png', DOUBLE)) ?? (loose.get(picture) as Buffer),
  );
  const key = createHash('sha1').update(JSON.stringify([rects, width, height, EDGE, WEBP]));
  for (const source of sources) key.update(source);
  return remembered(`${key.digest('hex')}.webp`, async () => {
    const inputs = rects.map(async (rect, i) => {
      const fitted = await sharp(sources[i]).resize(rect.width, rect.height, { fit: 'fill' }).png().toBuffer();
      const input = await sharp(fitted)
        .extend({ ...EDGE, extendWith: 'copy' })
        .png()
        .toBuffer();
      return { input, left: rect.x - EDGE.left, top: rect.y - EDGE.top };
    });
    return sharp({ create: { width, height, channels: 4, background: '#0000' } })
      .composite(await Promise.all(inputs))
      .webp(WEBP)
      .toBuffer();
  });
}

/** Drawing sheets takes seconds, so each is kept until one of its pictures changes. */
async function remembered(name: string, make: () => Promise<Buffer>): Promise<Buffer> {
  const file = path(`.cache/sheets/${name}`);
  if (existsSync(file)) return readFileSync(file);
  const made = await make();
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, made);
  return made;
}

/** What the start asks for first comes first. */
function firstFirst([one]: [string, Buffer], [other]: [string, Buffer]): number {
  return rank(one) - rank(other);
}

const FIRST_FILES = [/^version\.json$/, /^fileconfig\.json$/, /atlas.Init/, /Init/, /\.json$/];

function rank(name: string): number {
  const at = FIRST_FILES.findIndex((kind) => kind.test(name));
  return at < 0 ? FIRST_FILES.length : at;
}

function pack(files: [string, Buffer][]): Promise<Buffer> {
  const list = JSON.stringify(files.map(([name, content]) => [name, content.length]));
  return promisify(gzip)(Buffer.concat([Buffer.from(`${list}\n`), ...files.map(([, content]) => content)]), {
    level: 9,
  });
}
