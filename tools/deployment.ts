/*
 * Loads a deployment's settings by name and gathers their faults in stages: the file, then its
 * types, then its values. A stage runs only when the one before found nothing, so the value checks
 * get settings that the compiler has accepted. The compiler runs as a process of its own, on a
 * small project written to the cache.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import type { Settings } from '../deployments/settings';
import type { Page } from './pages';
import { path, writeInOneGo } from './project';
import { settingsFaults } from './settingsFaults';

/** The settings of a place of delivery. Fails when there is none of that name. */
export async function settingsOf(deployment: string): Promise<Settings> {
  // The pattern comes first: it lets no slash or dot through, so a name can't lead out of the
  // folder to a module that the import would run.
  const isThere = /^\w[\w-]*$/.test(deployment) && existsSync(path(fileOf(deployment)));
  const settings: Settings | undefined = isThere && (await import(`../deployments/${deployment}.ts`)).default;
  if (!settings?.registrations) throw new Error(`There is no deployment "${deployment}": write ${fileOf(deployment)}.`);
  return settings;
}

/** The faults that would break the pages of a deployment: one line for each fault, with its file and field. */
export async function deploymentFaults(deployment: string, pages: Page[]): Promise<string[]> {
  const file = fileOf(deployment);
  if (!existsSync(path(file))) return settingsOf(deployment).then(() => [], messageOf);
  const wrongTypes = typeFaults(file);
  if (wrongTypes.length) return wrongTypes;
  // `messageOf` answers only for a failed load; an error thrown inside `settingsFaults` goes on to
  // the caller.
  const faults = await settingsOf(deployment).then((settings) => settingsFaults(settings, pages), messageOf);
  return faults.map((fault) => `${file}: ${fault}`);
}

function fileOf(deployment: string): string {
  return `deployments/${deployment}.ts`;
}

function messageOf(error: Error): string[] {
  return [error.message];
}

/** Missing, misspelt and wrong fields, as the compiler finds them. */
export function typeFaults(file: string): string[] {
  const folder = '.cache/deployment';
  // The empty `include` replaces that of the extended project, so only the check and what it
  // imports are compiled.
  const project = { extends: '../../tsconfig.tools.json', include: [], exclude: [], files: ['check.ts'] };
  const check = `import deployment from '../../${file.replace('.ts', '')}';
import type { Settings } from '../../deployments/settings';
deployment satisfies Settings;`;
  writeInOneGo(path(`${folder}/tsconfig.json`), JSON.stringify(project));
  writeInOneGo(path(`${folder}/check.ts`), check);
  const command = ['--no-install', 'tsc', '--noEmit', '--pretty', 'false', '--project', folder];
  const { stdout } = spawnSync('npx', command, { cwd: path(''), encoding: 'utf8', shell: true });
  return [...stdout.matchAll(/^(\S+)\((\d+),(\d+)\): error \w+: (.*)/gm)].map(([, where, line, column, fault]) => {
    // A fault found at the check's own `satisfies` has no line in the deployment, so only the file
    // is named.
    if (where === `${folder}/check.ts`) return `${file}: ${fault}`;
    const text = readFileSync(path(where), 'utf8').split('\n')[Number(line) - 1];
    // Columns count from 1: in "  apiServer: 5," column 3 is index 2, where the word "apiServer"
    // begins.
    return `${where}, line ${line}, "${/^\w*/.exec(text.slice(Number(column) - 1))}": ${fault}`;
  });
}
