import type { AdOptions, MainCanvas, QuickGame } from '#sdk';

/** What the quick-game runtimes put on the page. It is there whenever their adapters are. */
export const host = globalThis as unknown as { qg: QuickGame; __canvas: MainCanvas };

/** OPPO calls an ad unit by the first name, vivo by the second. */
export type Unit = Pick<AdOptions, 'adUnitId' | 'posId'>;
