/** `npm run build [deployment]`: writes `dist/`, the web root as the app ships it. */
import { checkTables } from '../games/runner/levels/make';
import { buildPages, pages } from './pages';

checkTables();
await buildPages(process.argv[2] ?? 'local');
console.log(`dist/ holds ${pages.length} pages.`);
