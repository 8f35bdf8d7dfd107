import type { Facade } from '../manager/facade';

/**
 * The SDK as games see it, published as the page global `VessikSdk`, and as all of its own parts see each other. Its
 * members are written in `manager/`; a host adapter may put its own in their place. So everybody calls them through this
 * object, at the moment of the call.
 */
export const SdkManager = class SdkManager {} as unknown as Facade;
