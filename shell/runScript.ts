import type { Script } from '../deployments/settings';

/**
 * Runs a script that the settings name, provided that its content is the one that they name. Settles when it has run, or
 * when the page had better go on without it.
 */
export function runScript({ address, digest }: Script, data: Record<string, string> = {}): Promise<void> {
  if (!address || !digest) return Promise.resolve();
  return new Promise((resolve) => {
    const script = document.createElement('script');
    script.src = address;
    script.integrity = digest;
    script.crossOrigin = 'anonymous'; // without it the browser can't check scripts of other servers
    script.async = false; // scripts run in the order in which they were asked for
    Object.assign(script.dataset, data);
    script.onload = () => resolve();
    script.onerror = () => {
      console.error(`${address} did not run: it can't be reached, or it isn't what the settings name.`);
      resolve();
    };
    document.head.append(script);
    setTimeout(resolve, PATIENCE);
  });
}

const PATIENCE = 5000;
