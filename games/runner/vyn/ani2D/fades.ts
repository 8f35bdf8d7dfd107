/*
 * Presets that change nothing but alpha. Each sets its starting alpha at once, even if a delay
 * follows, and then runs through its steps.
 */
import { type Done, preset } from './preset';

export const fadeOut = preset((alpha1: number, alpha2: number, t: number, delay?: number, done?: Done) => ({
  first: { alpha: alpha1 },
  steps: [[{ alpha: alpha2 }, t]],
  delay,
  done,
}));

/**
 * The same function under a second name: it ends at `alpha2`, without a step back.
 */
export const fadeOut_KickBack = fadeOut;

/**
 * Rises and falls in `t` each, so it takes twice `t` after the delay.
 */
export const blink_FadeOut_v = preset((least: number, most: number, t: number, delay?: number, done?: Done) => ({
  first: { alpha: least },
  steps: [
    [{ alpha: most }, t],
    [{ alpha: least }, t],
  ],
  delay,
  done,
}));

/** Keeps a node at its lowest alpha for a while, then fades it in. */
export const blink_FadeOut = preset((least: number, most: number, t: number, delay?: number, done?: Done) => ({
  first: { alpha: least },
  steps: [
    [{ alpha: least }, t],
    [{ alpha: most }, t],
  ],
  delay,
  done,
}));
