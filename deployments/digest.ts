import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';

/** The digest of a script of the project, by which browsers check what they are served. */
export function digestOf(file: string): string {
  const script = readFileSync(new URL(`../${file}`, import.meta.url));
  return `sha384-${createHash('sha384').update(script).digest('base64')}`;
}
