import { Clock, clock, FRAME } from '#engine';

/**
 * The time of the battle. Whatever decides it counts in steps of a 60th of a second, so a battle is the same on every phone: if
 * one can't keep up, a frame has several steps.
 */
export const battleClock = new Clock();

/** The zombies in the arena, which walk in each step after the timers. */
export const walkers = new Set<{ walk(): void }>();

battleClock.now = clock.now;

clock.everyFrames(1, battleClock, () => {
  while (clock.now - battleClock.now > FRAME / 2) {
    battleClock.tick(FRAME);
    for (const walker of walkers) walker.walk();
  }
});
