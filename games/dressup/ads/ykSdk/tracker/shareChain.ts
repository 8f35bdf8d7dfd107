import { notify } from '../core/calls';
import type { ShareRecord } from '../types';

/**
 * A share record that carries the chain of install ids through which the game has spread, and reports the outcome
 * of the share. It is a copy, since a game may share the same record many times.
 */
export function withShareChain(
  record: ShareRecord | undefined,
  chain: string[],
  reportEvent: (name: string, content?: unknown) => void,
): ShareRecord {
  const { query, success, fail } = record ?? {};
  const source = `h_share_src=${chain.map(encodeURIComponent).join(',')}`;
  const chained = { ...record, query: query ? `${query}&${source}` : source };
  reportEvent('h_share_chain', chained);
  const reporting = (name: string, callback: unknown) => (result: unknown) => {
    reportEvent(name);
    notify(callback, result);
  };
  return { ...chained, success: reporting('h_share_status', success), fail: reporting('h_share_fail', fail) };
}
