/** `npm run build [deployment]`: writes `dist/`, the web root as the app ships it. */
import { rmSync } from 'node:fs';
import { build } from 'vite';
import { pageConfig, pages, path, settingsOf } from './pages';

export async function buildAll(deployment: string): Promise<void> {
  const settings = await settingsOf(deployment);
  rmSync(path('dist'), { recursive: true, force: true });
  for (const page of pages) await build({ ...pageConfig(page, settings), logLevel: 'warn' });
}

await buildAll(process.argv[2] ?? 'local');
console.log(`dist/ holds ${pages.length} pages.`);
