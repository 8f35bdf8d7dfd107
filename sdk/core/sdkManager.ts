import type { Facade } from '../manager/facade';

/**
 * The SDK's facade, published as the page global `VessikSdk`; `gameSdk.ts` lists what games call. Its members are defined
 * in `manager/`, and a host adapter may replace them, so all code looks them up on this object at the moment of the call.
 */
export const SdkManager = class SdkManager {} as unknown as Facade;
