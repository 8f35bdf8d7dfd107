import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { path } from './project';

/** Checks that imports run game → SDK → engine, and only through the public faces. Returns one line for each fault. */
export function importFaults(): string[] {
  return Object.keys(FACES)
    .flatMap((area) => readdirSync(path(area), { recursive: true, encoding: 'utf8' }).map((name) => `${area}/${name}`))
    .filter((file) => file.endsWith('.ts'))
    .flatMap((file) => faultsIn(file.replaceAll('\\', '/'), readFileSync(path(file), 'utf8')));
}

export function faultsIn(file: string, code: string): string[] {
  const imports = code.matchAll(/^(?:import|export) (type )?(?:[^;']*? from )?'([^']+)';|\bimport\('([^']+)'\)/gm);
  const faults = [...imports].flatMap(([, isType, declared, dynamic]) => {
    const fault = faultOf(file, declared ?? dynamic, Boolean(isType));
    return fault ? [`${file} imports ${declared ?? dynamic}: ${fault}`] : [];
  });
  const tooNew = !SUPPORT.test(file) && TOO_NEW.exec(code);
  return tooNew ? [...faults, `${file} calls ${tooNew[1]}, which Chromium 90 lacks`] : faults;
}

function faultOf(file: string, specifier: string, isType: boolean): string | undefined {
  const area = file.split('/')[0];
  const isSupport = SUPPORT.test(file);
  if (!specifier.startsWith('.')) return faceFault(area, specifier, isSupport);
  const target = posix.join(posix.dirname(file), specifier);
  if (!isSupport && SUPPORT.test(target)) return 'delivered code uses no test support, description or bot';
  if (homeOf(target) === homeOf(file) || (homeOf(target) === 'games' && area === 'games')) return undefined;
  if (isType && area !== 'engine' && SHARED_TYPES.includes(target)) return undefined;
  if (isSupport && /^(hall|tools|deployments)\//.test(target) && area !== 'games') return undefined;
  return `${homeOf(target)} is not this file's to reach into; see "imports" in package.json for the public faces`;
}

function faceFault(area: string, specifier: string, isSupport: boolean): string | undefined {
  if (isSupport) return specifier === '#sdk' && area === 'engine' ? 'the engine knows nothing of the SDK' : undefined;
  const isPackage = !/^(#|node:|vitest)/.test(specifier);
  if (FACES[area].includes(specifier) || (isPackage && area === 'engine')) return undefined;
  return `delivered code in ${area}/ may import only ${FACES[area].join(', ') || 'packages and its own files'}`;
}

/** The area of a file, or the folder of its game. */
function homeOf(file: string): string {
  return /^games\/\w+(?=\/)|^[^/]+/.exec(file)?.[0] ?? '';
}

/**
 * The imports that the delivered code of each area may have from outside it; only the engine uses packages. A game's area is
 * its folder.
 */
const FACES: Record<string, string[]> = {
  engine: [],
  sdk: ['#engine', '#settings'],
  games: ['#engine', '#sdk', '#sdk/plain', '#settings'],
  shell: ['#settings'],
};

/** Types that describe what a deployment or the host app provides. */
const SHARED_TYPES = ['deployments/settings', 'shell/hostRuntime'];

/** Files that are never delivered: tests and their support, descriptions, bots, developer pages. */
const SUPPORT =
  /\.test(\.ts)?$|^(engine|sdk|games)\/(.*\/)?test[A-Z]\w*(\.ts)?$|^(engine|sdk|games\/\w+)\/((game|bench)(\.ts)?$|(gallery|testgame|tester|levels|bots)\/)/;

/** Browser functions that the DOM's types know, but Chromium 90 doesn't. The type check finds newer language features. */
const TOO_NEW =
  /\b(structuredClone|reportError|randomUUID|createConicGradient|throwIfAborted|AbortSignal\.(timeout|any|abort))\(/;
