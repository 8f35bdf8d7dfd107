import { Clock } from './time/clock';
import { Tweens } from './time/tweens';
import type { Script } from './tree/script';
import { UpdateList } from './tree/updateList';

export const clock = new Clock();
export const tweens = new Tweens();

/** Live scripts; each starts and updates here. */
export const scripts = new UpdateList<Script>();
/** Whatever plays by itself: animators, timelines, particles. They come before scripts, which read their poses. */
export const animations = new UpdateList<Tickable>();
/** What looks for touches between moved things, after everything has moved. */
export const contacts = new UpdateList<Tickable>();

export interface Tickable {
  tick(elapsed: number): void;
}

/** One step of a game. Its order is a promise: a ray cast in an update meets the pose of the same frame. */
export function step(elapsed: number): void {
  if (!clock.isRunning) return;
  length = elapsed;
  clock.tick(elapsed);
  tweens.tick(elapsed);
  animations.each(take);
  scripts.each(update);
  scripts.each(lateUpdate);
  contacts.each(take);
}

/** How long the step is; kept here, since a number read from the clock would be made anew for each turn. */
let length = 0;

function take(turn: Tickable): void {
  turn.tick(length);
}

function update(script: Script): void {
  if (!script.started) {
    script.started = true;
    script.onStart?.();
  }
  if (script.live) script.onUpdate?.();
}

function lateUpdate(script: Script): void {
  if (script.started) script.onLateUpdate?.();
}
