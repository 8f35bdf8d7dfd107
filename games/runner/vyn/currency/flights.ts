/*
 * Animates icons on their way to a counter, either in a burst or in a row, and reports each
 * landing through callbacks. Landings are timed by the clock rather than by the end of an
 * animation. With a count of 0 neither `step` nor `done` is called.
 */
import { type Box, clock, eases, type Picture, type Point } from '#engine';
import * as VynAni2D from '../ani2D';
import * as VynSound from '../sound';
import { randomOneBySection } from '../tools/num';
import { randomPointByCenter } from '../tools/point';

/** Icons that fly to a counter. `done` is called after the icon that was made last, `step` with each other one. */
interface Flight {
  parent: Box;
  count: number;
  createIcon: () => Picture;
  from: Point;
  to: Point;
  step?: (() => void) | null;
  done?: (() => void) | null;
  /**
   * Read only by `burstAndFly`; `flyInRow` plays the sound for each icon.
   */
  sound?: boolean;
}

/** Animates icons that burst out of a point, rest, and fly on. */
export function burstAndFly({ parent, count, createIcon, from, to, step, done, sound }: Flight): void {
  for (let i = 1; i <= count; i += 1) {
    const icon = parent.add(createIcon());
    const [out] = randomPointByCenter(from, BURST_REACH_UNITS, BURST_REACH_UNITS);
    const wait = randomOneBySection(100, 200);
    const rest = randomOneBySection(100, 300);
    const { cubicOut } = eases;
    const fly = () => VynAni2D.move_Scale(icon, 1, out.x, out.y, to.x, to.y, 1, FLIGHT_MS, rest, cubicOut);
    VynAni2D.move_Scale(icon, 0.5, from.x, from.y, out.x, out.y, 1, BURST_MS, wait, cubicOut, fly);
    // This sum must match the delays and durations of both moves, or the icon vanishes too early
    // or lingers. It lies between 900 and 1200 ms and differs per icon, so `done` may come before
    // the last `step`.
    clock.once(wait + BURST_MS + rest + FLIGHT_MS, icon, () => {
      if (sound) VynSound.playSound(VynSound.getMoneyUrl);
      icon.destroy();
      if (i < count) step?.();
      else clock.once(DONE_DELAY_MS, icon, () => done?.());
    });
  }
}

const BURST_REACH_UNITS = 100;
const BURST_MS = 300;
const FLIGHT_MS = 400;
const DONE_DELAY_MS = 200;

/** Animates icons that fly one after the other. */
export function flyInRow({ parent, count, createIcon, from, to, step, done }: Flight): void {
  for (let i = 0; i < count; i += 1) {
    const icon = createIcon();
    clock.once(i * ROW_INTERVAL_MS, icon, () => {
      parent.add(icon);
      VynAni2D.move_Scale(icon, 1, from.x, from.y, to.x, to.y, 1, ROW_FLIGHT_MS, 0, eases.cubicInOut);
    });
    // The owner is an object of its own, so stopping the timers of `icon` leaves the landing in
    // place. Three icons land after 500, 530 and 560 ms, and `done` follows at 860.
    clock.once(i * ROW_INTERVAL_MS + ROW_FLIGHT_MS, { icon }, () => {
      VynSound.playSound(VynSound.getMoneyUrl);
      icon.destroy();
      if (i < count - 1) step?.();
      else clock.once(ROW_DONE_DELAY_MS, icon, () => done?.());
    });
  }
}

const ROW_INTERVAL_MS = 30;
const ROW_FLIGHT_MS = 500;
const ROW_DONE_DELAY_MS = 300;
