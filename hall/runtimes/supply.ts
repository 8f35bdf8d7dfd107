import type { RuntimeHost } from './choice';
import type { AdKind } from './device';

/**
 * The way in which an ad gets loaded, on which adapters rely: only by `load()`; the first time by itself, when it is made,
 * and then by `load()`; or always by itself, on runtimes whose ad objects have no `load()`.
 */
export type Supply = 'asked' | 'first' | 'always';

export function supplyOf(host: RuntimeHost, kind: AdKind): Supply {
  return EXCEPTIONS[host]?.[kind] ?? USUAL[kind];
}

const USUAL: Record<AdKind, Supply> = {
  video: 'asked',
  native: 'asked',
  portal: 'asked',
  interstitial: 'first',
  banner: 'first',
  template: 'first',
  box: 'first',
  icon: 'first',
};

const EXCEPTIONS: Partial<Record<RuntimeHost, Partial<Record<AdKind, Supply>>>> = {
  vivo: { video: 'first' },
  huawei: { interstitial: 'asked' },
  tt: { interstitial: 'asked', banner: 'always' },
  kuaishou: { video: 'always', interstitial: 'always', banner: 'always' },
  wx: { video: 'first', interstitial: 'always', banner: 'always', template: 'always' },
};
