/*
 * Checks the cycle of occasions: no look recurs within ten levels, no set does either, whatever
 * the arena, and each name in use has a prefab file.
 */
import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { path } from '#tools';
import { arenaOf } from './arenaOf';
import { occasionOf } from './occasions';

test('no arena looks the same twice within ten levels', () => {
  const lookOf = (level: number) => `${arenaOf(level)} ${occasionOf(level).weather} ${occasionOf(level).set}`;
  for (let level = 1; level <= 200; level += 1) {
    const next = Array.from({ length: 10 }, (_, i) => lookOf(level + i + 1));
    expect(next, `after level ${level}`).not.toContain(lookOf(level));
  }
});

test('a set of props comes back after more than ten levels', () => {
  // A level without a set gets a name of its own, `nothing 0` for level 1 and `nothing 11` for
  // level 12, so that two such levels never count as a repeat.
  const sets = Array.from({ length: 60 }, (_, i) => occasionOf(i + 1).set).map((set, i) => set ?? `nothing ${i}`);
  for (const [i, set] of sets.entries()) expect(sets.slice(i + 1, i + 11), `after level ${i + 1}`).not.toContain(set);
});

test('each weather and set has a prefab', () => {
  const names = Array.from({ length: 100 }, (_, i) => Object.values(occasionOf(i + 1))).flat();
  for (const name of new Set(names))
    expect(existsSync(path(`games/zombie/assets/res/3D/${name}.prefab`)), name).toBe(true);
});
