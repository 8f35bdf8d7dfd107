/** `npx tsx games/runner/puppets/make.ts`: draws the parts of the game's puppets and writes how they move. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { paint } from '../../../art/kit/paint';
import { path } from '../../../tools/project';
import { faces } from './faces';
import { logo } from './logo';
import type { Puppet } from './parts';
import { prizes } from './prizes';

/**
 * Must stay above the loop: `save` is hoisted, but this constant can't be read before its line has
 * run.
 */
const ASSETS = 'games/runner/assets/';

/**
 * Each key becomes a file name, so a key that two of these share keeps only the later puppet.
 */
const puppets: Record<string, Puppet> = { ...logo, ...faces, ...prizes };

for (const [name, { bones, clip }] of Object.entries(puppets)) {
  save(`${name}.sk`, `${JSON.stringify({ bones, clips: { play: clip } }, null, 1)}\n`);
}
/**
 * Puppets without pictures add nothing here.
 */
const drawings = Object.values(puppets).flatMap(({ pictures }) => Object.entries(pictures ?? {}));
await paint(
  drawings.map(([file, sketch]) => ({ file, ...sketch })),
  async (file, data) => save(file, data),
);

function save(file: string, data: string | Buffer): void {
  // Makes missing parent folders too, and doesn't throw when the folder exists.
  mkdirSync(dirname(path(ASSETS + file)), { recursive: true });
  writeFileSync(path(ASSETS + file), data);
}
