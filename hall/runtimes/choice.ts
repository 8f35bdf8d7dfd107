import type { ParameterSet } from '../host/parameters';

/** The hosts that the hall can stand in for beside its own app, by the names of their adapters. */
export const RUNTIME_HOSTS = ['oppo', 'vivo', 'huawei', 'tt', 'kuaishou', 'qq', 'wx'] as const;

export type RuntimeHost = (typeof RUNTIME_HOSTS)[number];

/** The runtime that a page finds. It travels in a cookie, so that the server and the page know it before any code runs. */
export interface RuntimeChoice {
  host: RuntimeHost;
  /**
   * The launch query, such as "launchVideo=2&isAduser=1". Its `scene` and `from` say where the launch came from, and
   * `referrer` names another game that sent the player.
   */
  query?: string;
  /**
   * The functions that fail, and how: by function ("login"), by operation of a kind of ad ("video.show"), or for all of them
   * ("*").
   */
  faults?: Record<string, Fault>;
  /** The online parameters that the server answers. */
  parameters?: ParameterSet;
}

/** `slow` takes 20 seconds. `empty` answers without a result; for "video.close", that is the close event's. */
export type Fault = 'missing' | 'throws' | 'fails' | 'silent' | 'slow' | 'empty';

export const CHOICE_COOKIE = 'hallRuntime';

export function cookieValue(choice: RuntimeChoice | undefined): string {
  return choice ? encodeURIComponent(JSON.stringify(choice)) : '';
}

export function choiceIn(cookies = ''): RuntimeChoice | undefined {
  const value = new RegExp(`(?:^|; )${CHOICE_COOKIE}=([^;]+)`).exec(cookies)?.[1];
  try {
    const choice = value && JSON.parse(decodeURIComponent(value));
    return RUNTIME_HOSTS.includes(choice?.host) ? choice : undefined;
  } catch {
    return undefined;
  }
}

/** The answer of the stand-ins' logins. The "&" shows whether a caller encodes it. */
export const LOGIN_CODE = 'stand-in&secret=code';

/** The id that the hall's server gives for that code. */
export const OPEN_ID = 'openid-of-the-hall';
