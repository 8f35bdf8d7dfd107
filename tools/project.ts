import { fileURLToPath } from 'node:url';

/** The full path of a file of the project. */
export function path(inProject: string): string {
  return fileURLToPath(new URL(`../${inProject}`, import.meta.url));
}
