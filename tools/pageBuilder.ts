/* What `buildPages` runs for each page: builds the page of that folder, for a deployment or else for the hall. */
import './nodeGlobals';
import { buildIfStale, buildPage } from './buildPage';
import { settingsOf } from './deployment';
import { allPages, type Page } from './pages';

const [folder, deployment] = process.argv.slice(2);
const page = (await allPages()).find((one) => one.folder === folder) as Page;
if (deployment) await buildPage(page, await settingsOf(deployment));
else await buildIfStale(page);
