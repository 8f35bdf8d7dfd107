/*
 * Builds one configuration object for each host's adapter from the deployment settings, once, when
 * the module loads. Each object spreads the shared defaults first, then the host's ids from the
 * settings, then its own literals, so the later value wins when a key repeats. The login address
 * joins a server of the publisher with a path for the host: the account server for WeChat, the
 * platform server for the others.
 */
import settings from '#settings';
import type { DressupIds } from '../../../deployments/settings';

/** The position and size of an advertisement, in fractions of the screen's width or in pixels. */
interface AdStyle {
  top: number;
  isCenter?: boolean;
  left?: number;
  mp: number;
  /**
   * Both units occur below: 0.8 for WeChat and Toutiao, 350 for QQ.
   */
  width: number;
  height: number;
}

/** The configuration of one host's adapter. */
export interface HostConfig extends DressupIds {
  version: string;
  /** The address that logs the player in. */
  serviceUrl: string;
  usePromise: boolean;
  destroyInstl: boolean;
  /** Seconds between two banners. */
  adIntervals: number;
  error_count: number;
  style: AdStyle;
  /**
   * Set for WeChat alone; a reader must allow for its absence elsewhere.
   */
  gridStyle?: AdStyle;
  /**
   * Set for Baidu alone. In the other configurations it is undefined, which is falsy but not equal
   * to `false`.
   */
  isUseYK?: boolean;
}

const { hosts, share } = settings.dressup;
const { accountServer, platformServer } = settings.publisher;
const common = { destroyInstl: true, error_count: 5 };
const style = (width: number, height: number): AdStyle => ({ top: 0, isCenter: true, left: 100, mp: 1, width, height });

export const wxCfg: HostConfig = {
  ...common,
  ...hosts.wx,
  version: '1.6',
  serviceUrl: `${accountServer}/api/login/weixin`,
  usePromise: true,
  adIntervals: 30,
  style: style(0.8, 100),
  gridStyle: { mp: 1, width: 1, height: 100, top: 0 },
};

export const qqCfg: HostConfig = {
  ...common,
  ...hosts.qq,
  version: '1.8',
  serviceUrl: `${platformServer}/api/login/qq`,
  usePromise: false,
  adIntervals: 60,
  style: style(350, 84.5),
};

export const ttCfg: HostConfig = {
  ...common,
  ...hosts.tt,
  version: '2.0',
  serviceUrl: `${platformServer}/api/login/toutiao`,
  usePromise: true,
  adIntervals: 60,
  style: style(0.8, 100),
};

export const oppoCfg: HostConfig = {
  ...common,
  ...hosts.oppo,
  version: '1.7',
  serviceUrl: `${platformServer}/api/login/oppo`,
  usePromise: false,
  adIntervals: 60,
  style: style(1, 100),
};

export const vivoCfg: HostConfig = {
  ...common,
  ...hosts.vivo,
  version: '1.5',
  serviceUrl: `${platformServer}/api/login/vivo`,
  usePromise: false,
  adIntervals: 60,
  style: style(1, 100),
};

/**
 * A shallow copy of vivo's configuration, with its ids and login address. Both hold the same
 * `style` object, so a change to it in place would show in both.
 */
export const baiduCfg: HostConfig = { ...vivoCfg, version: '1.0', isUseYK: false };

export const ShareCfg = { name: 'Sivvel', ...share };

export const bAdsUse = true;
