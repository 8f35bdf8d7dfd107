import { conf } from './page';
import { type Fields, service, textOf } from './services';

/** The signature of a request: the MD5 digest of its fields as "name:value", sorted by name, and the secret. */
export function buildSign(params: Fields): string {
  const pairs = Object.keys(params)
    .sort()
    .map((name) => `${name}:${textOf(params[name])}`);
  return service('md5')(pairs.join('') + conf().secret).toLowerCase();
}

/** The time of a signed request: the nearest whole second. */
export function timestamp(): string {
  return String(Math.round(Date.now() / 1000));
}
