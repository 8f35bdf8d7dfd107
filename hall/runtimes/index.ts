/* Stand-ins for the runtimes of other hosts, as unit tests use them. In a browser, choose one with `host.runtime`. */
export { type Fault, LOGIN_CODE, OPEN_ID, RUNTIME_HOSTS, type RuntimeChoice, type RuntimeHost } from './choice';
export { ManualAd, makerOf } from './manualAd';
export { standIn } from './standIn';
