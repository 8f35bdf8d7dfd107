import type { Script } from '../../deployments/settings';

/** Runs a script if its content has the digest that the settings give for it; returns its element, or null. */
export function runScript({ address, digest }: Script): Promise<HTMLScriptElement | null> {
  if (!digest) return Promise.resolve(null); // the browser would run it unchecked
  return new Promise((resolve) => {
    const script = document.createElement('script');
    script.onload = () => resolve(script);
    script.onerror = () => resolve(null);
    script.src = address;
    script.integrity = digest;
    script.crossOrigin = 'anonymous'; // without it the browser can't check scripts of other servers
    document.head.append(script);
  });
}
