/** `#testing/browser`: plays built pages in a headless browser, for browser tests, the bench and ad-hoc scripts. */
export type { Found, Listed } from '../../engine/debug/inspect';
export type { Probe } from '../../engine/debug/probe';
export type { Bench } from '../../tools/bench';
export type { AdEnding } from '../host/host';
export type { Received } from '../inbox';
export { openPhone, type Phone } from '../phone';
export type { Finger, Spot } from './finger';
export { type Size, Tester, type TesterOptions } from './tester';
export type { Tour } from './tour';
