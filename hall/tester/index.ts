/** `#testing/browser`: plays built pages in a headless browser, for browser tests, the bench and ad-hoc scripts. */

export type { Found, Probe } from '../../engine/debug/probe';
export type { Bench } from '../../tools/bench';
export type { AdEnding } from '../host/host';
export type { Received } from '../inbox';
export { openPhone, type Phone } from '../phone';
