import { existsSync, readdirSync } from 'node:fs';
import { posix } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Game } from './game';
import { path } from './project';

/** A page of the web root: a folder that needs nothing from its neighbours. */
export interface Page {
  /** Its folder in the web root; the start page lies in the root itself. */
  folder: string;
  /** The folder of its `main.ts` or `index.html`. Files in a `public` folder there are delivered as they are. */
  source: string;
  /** Whether the app gets it; the hall alone serves developer pages. */
  isDelivered: boolean;
  /** The game's description and the folder in which it lies; only for pages on the engine. */
  game?: Game;
  home?: string;
}

export type GamePage = Required<Page>;

const SHELL: Page[] = [
  { folder: '', source: 'shell/start', isDelivered: true },
  { folder: 'keltra', source: 'shell/keltra', isDelivered: true },
  { folder: 'liquid', source: 'shell/liquid', isDelivered: true },
];

/** The name under which a page's game stands in a deployment's registrations. */
export function registeredName({ game, home = '' }: Page): string | undefined {
  return game && (game.registeredAs ?? home.slice(home.lastIndexOf('/') + 1));
}

/** The developer pages of engine and SDK, by their folders in the web root. Each describes itself as a game does. */
const DEVELOPER_GAMES = { gallery: 'engine/gallery', testgame: 'sdk/testgame', views: 'sdk/gallery' };

/** All pages, the start page first. Every folder of `games/` that has a `game.ts` is a game. */
export async function allPages(): Promise<Page[]> {
  const games = readdirSync(path('games')).filter((name) => existsSync(path(`games/${name}/game.ts`)));
  const described = await Promise.all([
    ...games.map((name) => pagesOf(name, `games/${name}`, true)),
    ...Object.entries(DEVELOPER_GAMES).map(([folder, home]) => pagesOf(folder, home, false)),
  ]);
  const pages = [...SHELL, ...described.flat()];
  const twin = pages.find(({ folder }, i) => pages.findIndex((other) => other.folder === folder) !== i);
  if (twin) throw new Error(`Two pages are called "${twin.folder}"; one is ${twin.source}.`);
  return pages;
}

/** A game or a developer page, by its folder in the web root. */
export async function findGame(name = ''): Promise<GamePage> {
  const games = (await allPages()).filter((page): page is GamePage => 'game' in page);
  const found = games.find(({ folder }) => folder === name);
  if (!found) throw new Error(`Name one of these: ${games.map(({ folder }) => folder).join(', ')}.`);
  return found;
}

async function pagesOf(folder: string, home: string, isDelivered: boolean): Promise<GamePage[]> {
  const game: Game = (await import(pathToFileURL(path(`${home}/game.ts`)).href)).default;
  const forDevelopers = Object.entries(game.developerPages ?? {}).map(([name, subfolder]) => {
    return { folder: name, source: posix.join(home, subfolder), isDelivered: false, game, home };
  });
  return [{ folder, source: home, isDelivered, game, home }, ...forDevelopers];
}

/** The folder to which developer pages are built. */
export const DEVELOPER_PAGES = '.cache/pages';
