import { alertErrors } from '../errors';
import { type Atlases, files, type Versions } from '../files/files';
import { type EngineOptions, startEngine } from '../start';
import { needed } from './retry';

export interface BootOptions extends EngineOptions {
  /** Shows uncaught errors in an alert box as well as on the console. */
  alertErrors?: boolean;
  /** Whether to read "version.json"; true by default. Without it, every file is asked for by its own path. */
  versioned?: boolean;
}

/**
 * Starts a game's page: the engine, the start pack, then the manifests "version.json" and "fileconfig.json", with an offer
 * to try again when one fails. Afterwards any file can be loaded.
 *
 *     await boot({ width: 720, background: 0x8fd3ff, alertErrors: true });
 *     stage.add(createLayout(await needed(() => loadLayout(layouts.Loading))));
 */
export async function boot(options: BootOptions): Promise<void> {
  // A stack trace that reaches the top of the page's script makes the browser parse all of it again.
  await Promise.resolve();
  if (options.alertErrors) alertErrors();
  files.fetchAhead();
  await startEngine(options);
  if (options.versioned !== false) files.useVersions(await needed(() => files.load<Versions>('version.json')));
  files.useAtlases(await needed(() => files.load<Atlases>('fileconfig.json')));
}
