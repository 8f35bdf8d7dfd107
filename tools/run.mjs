// Runs one of the project's commands (`npm start`, `npm test` ...), after installing the packages that are missing.
// Plain JavaScript on built-in modules: it is all that runs before the packages are there.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const [command, ...options] = process.argv.slice(2);

if (!packagesAreThere()) run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
run(process.execPath, ['--import', 'tsx', `tools/${command}.ts`, ...options]);

function packagesAreThere() {
  const list = `${root}node_modules/.package-lock.json`; // npm writes it last
  if (!existsSync(list)) return false;
  const [wanted, installed] = [`${root}package-lock.json`, list].map((file) => JSON.parse(readFileSync(file)).packages);
  return Object.entries(wanted).every(([folder, { version, optional }]) => {
    return !folder || optional || installed[folder]?.version === version;
  });
}

function run(program, words) {
  const { status } = spawnSync(program, words, { cwd: root, stdio: 'inherit', shell: program === 'npm' });
  if (status !== 0) process.exit(status ?? 1);
}
