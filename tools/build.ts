/** `npm run build [deployment]`: writes `dist/`, the web root as the app ships it. */
import { buildPages, pages } from './pages';

await buildPages(process.argv[2] ?? 'local');
console.log(`dist/ holds ${pages.length} pages.`);
