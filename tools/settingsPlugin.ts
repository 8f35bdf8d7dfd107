import type { Plugin } from 'vite';
import type { Settings } from '../deployments/settings';

/** Gives pages the settings: as the module `#settings`, and as `%name%` in their HTML. */
export function settingsPlugin(settings: Settings): Plugin {
  const id = '\0settings';
  const { registrations, outsideGames, ...inPages } = settings;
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
