/*
 * Builds the ad and system adapters from the deployment's data and registers both under the
 * current host type, so that type must be settled before `Init` is constructed. Until then, and at
 * another host, `AD` and `System` stay undefined.
 */
import { adapters, EmType, type } from '../platform';
import { _AD } from './quickGame/ads';
import type { ADData, ShortcutData } from './quickGame/data';
import { _System } from './quickGame/system';

export { EmADNativeType } from './quickGame/data';
export { File } from './quickGame/file';
export { BtnBase, GamePortalBtn, NatievView, ShortcutInstalledBtn } from './quickGame/views';
export { _AD, _System };

export let AD: _AD | undefined;
export let System: _System | undefined;

/** Sets up the adapter of OPPO. Does nothing at another host. */
export class Init {
  constructor(data: ADData, shortcutInstalle: ShortcutData) {
    if (type !== EmType.OPPO) return;
    AD = new _AD(data);
    System = new _System(shortcutInstalle);
    adapters[type] = { AD, System };
  }
}
