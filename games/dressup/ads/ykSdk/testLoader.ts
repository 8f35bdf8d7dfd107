import type { PublisherConf, PublisherSdk } from './types';

/**
 * Loads the built script as a host's page would, for developer pages and browser tests. The hall gives the `conf`: the
 * channel of the chosen stand-in runtime, and the secret that its server has made up for this run.
 * It uses nothing outside itself, so that a test can hand it to `page.evaluate`.
 */
export async function loadPublisherSdk(changes: PublisherConf = {}): Promise<PublisherSdk> {
  const conf: PublisherConf = await (await fetch('/publisher/conf.json')).json();
  Object.assign(globalThis, { conf: { ...conf, ...changes } });
  await new Promise((onload, onerror) => {
    document.head.append(Object.assign(document.createElement('script'), { src: 'ykSdk/yk.sdk.js', onload, onerror }));
  });
  if (!globalThis.yk) throw new Error("The publisher's script has built no object.");
  return globalThis.yk.sdk;
}
