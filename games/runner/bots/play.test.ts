/*
 * Checks the difficulty of the levels by playing whole runs with simulated players of different
 * skill. The game is loaded once and shared by all tests, and each run has a fixed seed, so the
 * limits are compared with repeatable results.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { LANES } from '../levels/segments';
import { LEVEL_LOOP } from '../script/Game/rules';
import { loadGame } from './headless';
import { play } from './play';
import { SKILLS, type Skill } from './player';

vi.setConfig({ testTimeout: 120_000, hookTimeout: 120_000 }); // whole runs, which are slow on a busy machine

beforeAll(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  await loadGame();
});

const levels = Array.from({ length: LEVEL_LOOP - 1 }, (_, i) => i + 1);

test.each(levels)('a perfect player of level %i climbs the whole stair, or nearly', (level) => {
  // The level number also serves as the seed.
  const { won, energy } = play(level, SKILLS.perfect, level);
  expect(won).toBe(true);
  expect(energy).toBeGreaterThan(44);
});

test('most people win most levels; careless ones lose most', () => {
  const wonBy = (skill: Skill) => levels.filter((level) => play(level, skill, level).won).length;
  expect(wonBy(SKILLS.average)).toBeGreaterThan(19);
  expect(wonBy(SKILLS.careless)).toBeLessThan(15);
});

test('the first level is mostly won without touching the screen', () => {
  // With a hand of 0, Player.move() clamps each pull to 0, so the finger stays where it was
  // pressed.
  const asleep = { reaction: 60, sight: 1, inattention: 1, hand: 0 };
  const wins = Array.from({ length: 20 }, (_, seed) => play(1, asleep, seed + 1)).filter(({ won }) => won);
  expect(wins.length).toBeGreaterThan(12); // four in five, over many runs
});

test('a player who stays in one lane loses all later levels', () => {
  for (const lane of LANES) {
    // A fixed lane replaces the goal, so he never looks at the road and only the average hand
    // still counts.
    const wins = levels.slice(1).filter((level) => play(level, { ...SKILLS.average, lane }, level).won);
    expect(wins, `lane ${lane}`).toEqual([]);
  }
});

test.each([1, 2, 3, 4, 5])('endless run %i begins gently and ends', (luck) => {
  const { won, seconds } = play('endless', SKILLS.perfect, luck);
  // A run stops only at the stair or on defeat, so false means that she was defeated.
  expect(won).toBe(false);
  expect(seconds).toBeGreaterThan(60);
});
