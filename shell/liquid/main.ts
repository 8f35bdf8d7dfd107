import settings from '#settings';
import { runScript } from '../runScript';
import { installAdShim, type ShimPage } from './adShim';
import { bootGame, loadScript, loadSingleScript } from './boot';
import { bridge } from './bridge';
import { runDeferredScripts } from './deferredScripts';

/* Gives the liquid game, which was made elsewhere, its ads and boots it. */
Object.assign(window, bridge, { bootGame, loadScript, loadSingleScript });
installAdShim(window as unknown as ShimPage);

runScript(settings.analytics, { site: JSON.stringify({ token: settings.analytics.token }) });
await runScript(settings.hostRuntime);
runDeferredScripts();
