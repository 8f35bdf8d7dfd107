import { Clock, clock, FRAME } from '#engine';

/**
 * The time of the battle. Whatever decides it counts in steps of a 60th of a second, so a battle is the same on every phone: if
 * one can't keep up, a frame has several steps.
 */
export const battleClock = new Clock();

battleClock.now = clock.now;

clock.everyFrames(1, battleClock, () => {
  while (clock.now - battleClock.now > FRAME / 2) battleClock.tick(FRAME);
});
