/* The device record, with which every report begins. Its fields have the server's short names. */
import { askHost, attempt } from '../core/calls';
import type { WxRuntime } from '../core/runtimes';
import type { Fields } from '../core/services';

/** The device record; empty if the runtime gives no system information. */
export function readDevice(wx: WxRuntime): Fields {
  // Some fields fall back to an empty text. The network type and the location start out empty
  // here, and the results of `askNetwork` and `askLocation` have the same field names, so they can
  // be spread over this record.
  const info = attempt(() => wx.getSystemInfoSync());
  if (!info) return {};
  return {
    br: info.brand ?? '',
    md: info.model,
    pr: info.pixelRatio,
    sw: info.screenWidth,
    sh: info.screenHeight,
    ww: info.windowWidth,
    wh: info.windowHeight,
    lang: info.language,
    wv: info.version,
    sv: info.system,
    wvv: info.platform,
    fs: info.fontSizeSetting,
    wsdk: info.SDKVersion,
    bh: info.benchmarkLevel ?? '',
    bt: info.battery ?? '',
    wf: info.wifiSignal ?? '',
    nt: '',
    ...NO_LOCATION,
    ufo: '',
  };
}

export async function askNetwork(wx: WxRuntime): Promise<Fields> {
  const network = await askHost<{ networkType?: string } | undefined>((answers) => wx.getNetworkType(answers));
  return { nt: network?.networkType ?? '' };
}

/**
 * `??` keeps a genuine zero: latitude 0, on the equator, stays 0, while `||` would turn it into an
 * empty text.
 */
export async function askLocation(wx: WxRuntime): Promise<Fields> {
  const location = await askHost<Fields | undefined>((answers) => wx.getLocation(answers));
  return { lat: location?.latitude ?? '', lng: location?.longitude ?? '', spd: location?.speed ?? '' };
}

/**
 * Has the same three fields as the result of `askLocation`, so the record has them even if no
 * location is asked for.
 */
export const NO_LOCATION = { lat: '', lng: '', spd: '' };
