/* `#testing`: support for unit tests, which run in Node. Browser tests use `#testing/browser`. */
export { click, runFrames, runFramesAsync, runMs, runMsAsync, runMsWithTimers, settle, tap } from './frames';
export { openHall, type TestHall } from './hall';
