/*
 * Checks that a failing callback costs nothing but itself: its neighbours in the same frame or
 * list still run, and the error surfaces separately. Errors are reported by a microtask that
 * throws, so the first two tests replace `queueMicrotask`, which keeps that throw from failing the
 * run. The third feeds events to the listeners of `alertErrors`.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { PendingReward } from './device/pendingReward';
import { alertErrors } from './errors';
import { clock, step, tweens } from './frame';
import { Box } from './screen/box';
import { stage } from './screen/stage';
import { Script } from './tree/script';

afterEach(() => vi.unstubAllGlobals());

test('errors in hooks, timers and tweens are reported and the frame goes on', () => {
  const reports: (() => void)[] = [];
  vi.stubGlobal('queueMicrotask', (report: () => void) => reports.push(report));
  const fail = () => {
    throw new Error('faulty');
  };
  const heard: string[] = [];
  const box = new Box();
  // The failing script comes before the sound one, as with the timers and tweens below, so `heard`
  // fills up only if the failure is passed over.
  box.addScript(Script, { onAwake: fail, onUpdate: fail });
  box.addScript(Script, { onAwake: () => heard.push('awake'), onUpdate: () => heard.push('update') });
  stage.add(box);
  clock.once(0, box, fail);
  clock.once(0, box, () => heard.push('timer'));
  tweens.to(box, { x: 1 }, 1, { done: fail });
  tweens.to(box, { y: 1 }, 1, { done: () => heard.push('tween') });
  step(16);
  expect(heard).toEqual(['awake', 'timer', 'tween', 'update']);
  // One report each from awake, timer, tween and update.
  expect(reports.length).toBe(4);
  expect(reports[0]).toThrow('faulty');
});

test('a reward that can not be booked leaves the others their chance', () => {
  vi.stubGlobal('queueMicrotask', () => {});
  const booked: string[] = [];
  new PendingReward(() => {
    throw new Error('faulty');
  });
  new PendingReward(() => booked.push('coins'));
  PendingReward.settleAll();
  // A second round must not book the coins again.
  PendingReward.settleAll();
  expect(booked).toEqual(['coins']);
});

test('an error is shown once; what an ad rejects with, or a foreign script throws, is not', () => {
  const [page, alert] = [new EventTarget(), vi.fn()];
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('alert', alert);
  alertErrors();
  const raise = (type: string, details: object) => page.dispatchEvent(Object.assign(new Event(type), details));
  // Two separate errors with one message give one alert; null and the plain object below fail the
  // `instanceof Error` check.
  for (const error of [new Error('hook'), new Error('hook'), null]) raise('error', { error });
  for (const reason of [{ errCode: 1004 }, new Error('promise')]) raise('unhandledrejection', { reason });
  expect(alert.mock.calls).toEqual([['hook'], ['promise']]);
});
