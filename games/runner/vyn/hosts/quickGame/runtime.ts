import type { AdOptions, MainCanvas, QuickGame } from '#sdk';

/** The globals of the quick-game runtimes, which are defined whenever their adapters are used. */
export const host = globalThis as unknown as { qg: QuickGame; __canvas: MainCanvas };

/** OPPO calls an ad unit by the first name, vivo by the second. */
export type Unit = Pick<AdOptions, 'adUnitId' | 'posId'>;
