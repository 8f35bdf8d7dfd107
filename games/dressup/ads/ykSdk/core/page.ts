import type { PublisherConf } from '../types';
import type { QqRuntime, QuickGameRuntime, TtRuntime, WxRuntime } from './runtimes';

/** The globals that the script looks for on its page. */
export const page = globalThis as {
  conf?: PublisherConf;
  wx?: WxRuntime;
  qg?: QuickGameRuntime;
  tt?: TtRuntime;
  qq?: QqRuntime;
};

/** The page's configuration as it is now. */
export function conf(): PublisherConf {
  return page.conf ?? {};
}
