/* The entry of the publisher's script: builds the object for the channel that the page's `conf` names, as `yk.sdk`. */
import { createSdk } from './createSdk';

globalThis.yk = Object.assign(globalThis.yk ?? {}, { sdk: createSdk() });
