import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, renameSync, rmSync } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, dirname, join } from 'node:path';
import { withChineseLetters } from './letters';
import { path } from './project';

export interface Browser {
  executablePath: string;
  args: string[];
  env: Record<string, string>;
}

/**
 * The browser for tests and benches: the one that the setting CHROMIUM names, else the one that comes with the packages. That
 * has no window, not even a hidden one, and opens a game in a third of the time. It exists only for Linux.
 */
export async function findBrowserForTests(): Promise<Browser> {
  const isThere = process.platform === 'linux' && process.arch === 'x64';
  return isThere && !process.env.CHROMIUM ? prepare(await unpacked()) : findBrowser();
}

/** The browser for art: the one that CHROMIUM names, else one that is installed, else the one that comes with the packages. */
export async function findBrowser(): Promise<Browser> {
  return prepare(process.env.CHROMIUM ?? installed() ?? (await unpacked()));
}

function prepare(executablePath: string): Browser {
  const env = runs(executablePath) ? {} : BARE_SYSTEM;
  if (!runs(executablePath, env)) throw new Error(`${executablePath} does not start. Name a browser in CHROMIUM.`);
  return {
    executablePath,
    args: FLAGS,
    env: withChineseLetters({ ...(process.env as Record<string, string>), ...env }),
  };
}

/** WebGL 2 by the software renderer, and no background requests of the browser's own. */
const FLAGS = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--ignore-gpu-blocklist',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
];

const CACHE = path('.cache/browser');

/** Libraries and fonts for a system that has none. */
const BARE_SYSTEM = { LD_LIBRARY_PATH: join(CACHE, 'al2023/lib'), FONTCONFIG_PATH: join(CACHE, 'fonts') };

function installed(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe'];
  const onPath = names.flatMap((name) => folders.map((folder) => join(folder, name)));
  const apps = [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  ];
  return [...onPath, ...apps].find(existsSync);
}

/**
 * The browser of the packages. It is unpacked at its first use, into a folder that gets its name at the end: an interrupted
 * attempt is never mistaken for a browser, and several commands may start at once.
 */
async function unpacked(): Promise<string> {
  if (!existsSync(CACHE)) {
    console.log('Unpacking the browser that comes with the packages.');
    mkdirSync(dirname(CACHE), { recursive: true });
    const half = mkdtempSync(`${CACHE}.`);
    const before = process.env.TMPDIR;
    process.env.TMPDIR = half; // the package unpacks to the folder for temporary files
    const { default: chromium, inflate } = await import('@sparticuz/chromium');
    await chromium.executablePath();
    await inflate(join(dirname(createRequire(import.meta.url).resolve('@sparticuz/chromium')), '../bin/al2023.tar.br'));
    if (before === undefined) delete process.env.TMPDIR;
    else process.env.TMPDIR = before;
    if (existsSync(CACHE)) rmSync(half, { recursive: true });
    else renameSync(half, CACHE);
  }
  return join(CACHE, 'chromium');
}

function runs(executable: string, env = {}): boolean {
  return spawnSync(executable, ['--version'], { env: { ...process.env, ...env } }).status === 0;
}
