/*
 * Checks for each of the first 200 levels that its combination of arena, weather and set doesn't
 * recur in the ten levels after it, and that the weathers and sets of the first 100 levels have
 * prefab files.
 */
import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { path } from '#tools';
import { arenaOf } from './arenaOf';
import { occasionOf } from './occasionOf';

test('no place looks the same within ten levels', () => {
  const lookOf = (level: number) => `${arenaOf(level)} ${occasionOf(level).weather} ${occasionOf(level).set}`;
  for (let level = 1; level <= 200; level += 1) {
    const next = Array.from({ length: 10 }, (_, i) => lookOf(level + i + 1));
    expect(next, `after level ${level}`).not.toContain(lookOf(level));
  }
});

test('each weather and set is there', () => {
  const names = Array.from({ length: 100 }, (_, i) => Object.values(occasionOf(i + 1))).flat();
  for (const name of new Set(names))
    expect(existsSync(path(`games/zombie/assets/res/3D/${name}.prefab`)), name).toBe(true);
});
