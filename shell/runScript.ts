import type { Script } from '../deployments/settings';

/**
 * Runs a script that the settings name, if it matches their digest. Settles when it has run or failed, or after a
 * timeout. The script stays `async`: in the browser's ordered queue, a silent server would hold up all later scripts.
 */
export function runScript({ address, digest }: Script, data: Record<string, string> = {}): Promise<void> {
  if (!address || !digest) return Promise.resolve();
  return new Promise((resolve) => {
    const script = document.createElement('script');
    script.src = address;
    script.integrity = digest;
    script.crossOrigin = 'anonymous'; // without it the browser can't check scripts of other servers
    Object.assign(script.dataset, data);
    script.onload = () => resolve();
    script.onerror = () => {
      console.error(`${address} did not run: it can't be reached, or it isn't what the settings name.`);
      resolve();
    };
    document.head.append(script);
    setTimeout(resolve, SCRIPT_TIMEOUT_MS);
  });
}

const SCRIPT_TIMEOUT_MS = 5000;
