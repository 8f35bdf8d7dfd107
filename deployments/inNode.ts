/* What `#settings` is for unit tests and bots in Node. In a page, the build puts the deployment's settings in its place. */
export { default } from './local';
