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
/** Contact detection, which runs after everything has moved. */
export const contacts = new UpdateList<Tickable>();

export interface Tickable {
  tick(elapsed: number): void;
}

/** One step of a game. Games rely on its order: a ray cast in an update meets the pose of the same frame. */
export function step(elapsed: number): void {
  if (!clock.isRunning) return;
  stepLength = elapsed * clock.scale;
  clock.tick(stepLength);
  tweens.tick(stepLength);
  animations.each(tick);
  scripts.each(update);
  scripts.each(lateUpdate);
  contacts.each(tick);
}

/** The length of the running step. A module variable, so that no number is boxed for each `tick` call. */
let stepLength = 0;

function tick(tickable: Tickable): void {
  tickable.tick(stepLength);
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
