/* `npm run build [deployment]`: checks every game's tables, then writes `dist/`, the web root as the app ships it. */
import './nodeGlobals';
import { copyFileSync, rmSync } from 'node:fs';
import { buildPages } from './buildPages';
import { deploymentFaults, settingsOf } from './deployment';
import { copyOutsideGames } from './outsideGames';
import { allPages } from './pages';
import { path } from './project';
import { NOTICES } from './startPlugins';

const deployment = process.argv[2] ?? 'local';
const pages = (await allPages()).filter(({ isDelivered }) => isDelivered);
const faults = await deploymentFaults(deployment, pages);
for (const fault of faults) console.error(fault);
if (faults.length) process.exit(1);
for (const { game } of pages) await (await game?.tables?.())?.checkTables();
rmSync(path('dist'), { recursive: true, force: true });
await buildPages(pages, deployment);
copyOutsideGames((await settingsOf(deployment)).outsideGames);
copyFileSync(path(NOTICES), path(`dist/${NOTICES}`));
console.log(`dist/ holds ${pages.length} pages.`);
process.exit(); // a table check may have started a game's timers
