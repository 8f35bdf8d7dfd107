import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';

/** The full path of a file of the project. */
export function path(inProject: string): string {
  return fileURLToPath(new URL(`../${inProject}`, import.meta.url));
}

/** Writes a file atomically, so that a process running beside this one never reads half of it. */
export function writeInOneGo(file: string, content: string | Buffer): void {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(`${file}.${process.pid}`, content);
  renameSync(`${file}.${process.pid}`, file);
}
