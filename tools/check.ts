/** `npm run check`: types, format, lint. */
import { spawnSync } from 'node:child_process';

const checks = [
  ['tsx', 'tools/layouts.ts', '--check'],
  ['tsc', '--noEmit'], // what runs on phones
  ['tsc', '--noEmit', '--project', 'tsconfig.tools.json'], // tools and tests as well
  ['biome', 'check', '.'],
];
const failed = checks.filter(([tool, ...options]) => {
  return spawnSync('npx', ['--no-install', tool, ...options], { stdio: 'inherit', shell: true }).status !== 0;
});
process.exit(failed.length);
