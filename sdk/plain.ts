/* `#sdk/plain`: the SDK's helpers that need no engine, for scripts that are built on their own. It starts nothing. */
export { isSecure, send } from './core/http';
export { asNumber, isRecord, parse } from './core/values';
