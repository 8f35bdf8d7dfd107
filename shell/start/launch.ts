/** The host's answer to the question which game to open. */
export interface WebUrlInfo {
  /** A game's folder beside the start page; empty if `url` says where to go. */
  bundle: string;
  url: string;
}

/**
 * The address to which the host's answer leads from `page`. Fails when it leads nowhere, or to an address that runs script.
 */
export function launchAddress(answer: unknown, page: string): string {
  const { bundle, url } = (answer ?? {}) as Partial<WebUrlInfo>;
  if (typeof bundle !== 'string' || (!bundle && !url)) throw new Error('the host named no game to open');
  const address = bundle === '' && /https?:\/\//.test(`${url}`) ? `${url}` : `${bundle || url}/index.html`;
  const schemes = ['http:', 'https:', new URL(page).protocol];
  if (!schemes.includes(new URL(address, page).protocol)) throw new Error(`${address} is not the address of a page`);
  return address;
}
