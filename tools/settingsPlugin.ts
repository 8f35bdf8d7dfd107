import type { Plugin } from 'vite';
import type { Script, Settings } from '../deployments/settings';

/** Gives pages the settings: as the module `#settings`, and as `%name%` in their HTML. */
export function settingsPlugin(settings: Settings): Plugin {
  const id = '\0settings';
  const { registrations, outsideGames, ...inPages } = {
    ...settings,
    hostBridge: withVersion(settings.hostBridge),
    hostRuntime: withVersion(settings.hostRuntime),
  };
  return {
    name: 'settings',
    enforce: 'pre', // before Vite looks the name up in package.json
    resolveId: (source) => (source === '#settings' ? id : undefined),
    load: (module) => (module === id ? `export default ${JSON.stringify(inPages)}` : undefined),
    transformIndexHtml: (html) =>
      html.replace(/%([\w.]+)%/g, (whole, name: string) => {
        const value = name
          .split('.')
          .reduce<unknown>((part, key) => (part as Record<string, unknown>)?.[key], settings);
        return typeof value === 'string' ? value : whole;
      }),
  };
}

/**
 * Adds the digest to a script's address. A changed script has another address then, so no phone takes the old one from its
 * cache, which the new digest would refuse.
 */
export function withVersion({ address, digest }: Script): Script {
  const separator = address.includes('?') ? '&' : '?';
  return { address: address && `${address}${separator}${encodeURIComponent(digest)}`, digest };
}
