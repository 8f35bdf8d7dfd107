/* `npm run check`: types, layouts, format, lint, and the direction of imports. */
import { spawnSync } from 'node:child_process';
import { importFaults } from './imports';

const checks = [
  ['tsx', 'tools/layouts.ts', '--check'],
  ['tsc', '--noEmit'], // what runs on phones
  ['tsc', '--noEmit', '--project', 'tsconfig.tools.json'], // tools and tests as well
  ['biome', 'check', '.'],
];
const failed = checks.filter(([tool, ...options]) => {
  return spawnSync('npx', ['--no-install', tool, ...options], { stdio: 'inherit', shell: true }).status !== 0;
});
const faults = importFaults();
for (const fault of faults) console.error(fault);
process.exit(failed.length || faults.length ? 1 : 0);
