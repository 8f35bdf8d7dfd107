/** `npm run build [deployment]`: checks every game's tables, then writes `dist/`, the web root as the app ships it. */
import './nodeGlobals';
import { copyFileSync, rmSync } from 'node:fs';
import { buildPages } from './buildPages';
import { settingsOf } from './deployment';
import { allPages } from './pages';
import { path } from './project';
import { NOTICES } from './startPlugins';

const deployment = process.argv[2] ?? 'local';
await settingsOf(deployment).catch((error) => {
  console.error(error.message);
  process.exit(1);
});
const pages = (await allPages()).filter(({ isDelivered }) => isDelivered);
for (const { game } of pages) await (await game?.tables?.())?.checkTables();
rmSync(path('dist'), { recursive: true, force: true });
await buildPages(pages, deployment);
copyFileSync(path(NOTICES), path(`dist/${NOTICES}`));
console.log(`dist/ holds ${pages.length} pages.`);
process.exit(); // a table check may have started a game's timers
