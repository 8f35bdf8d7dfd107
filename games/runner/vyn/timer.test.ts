/*
 * Moves the engine's clock on by hand and counts what the timers call. The counters and the gate
 * `onOff` outlive a test, so they are put back after each one. The timers share one owner, so a
 * single `stopAll` ends whatever a test leaves running.
 */
import { afterEach, expect, test } from 'vitest';
import { clock } from '#engine';
import { runFrames } from '#testing';
import * as VynTimer from './timer';

const owner = {};
let calls = 0;
let completions = 0;
const call = () => {
  calls += 1;
};
const complete = () => {
  completions += 1;
};

const loopAtOnce = () => VynTimer.frameLoop(1, owner, call, true);

afterEach(() => {
  clock.stopAll(owner);
  VynTimer.setOnOff(true);
  calls = 0;
  completions = 0;
});

// A count of -1 still gives one call and a completion, since a chain looks at its count only after
// calling. Two equal loops don't replace each other: each calls once at once and then in 10
// frames, which makes 22.
test.each([
  ['every frame, 15 times', () => VynTimer.frameNumLoop(1, 15, owner, call, complete), 100, 15, 1],
  ['no times, but at once', () => VynTimer.frameNumLoop(1, 0, owner, call, complete, true), 100, 1, 0],
  ['10 seconds: one call more than asked for', () => VynTimer.numLoop(1000, 10, owner, call, complete), 1000, 11, 1],
  ['random waits, 5 times', () => VynTimer.frameNumRandomLoop(1, 3, 5, owner, call, complete), 100, 5, 1],
  ['random waits, -1 times', () => VynTimer.frameNumRandomLoop(1, 3, -1, owner, call, complete), 100, 1, 1],
  ['three together', () => VynTimer.frameNumOnce(10, 3, owner, call, complete), 10, 3, 3],
  ['twice the same loop', () => [loopAtOnce(), loopAtOnce()], 10, 22, 0],
])('%s', (_, begin, frames, expectedCalls, expectedCompletions) => {
  begin();
  runFrames(frames);
  expect({ calls, completions }).toEqual({ calls: expectedCalls, completions: expectedCompletions });
});

test('while the gate is closed, counted loops wait, one-shots are lost and random chains end for good', () => {
  const heard: string[] = [];
  VynTimer.frameNumLoop(1, 5, owner, call, complete);
  VynTimer.frameOnce(2, owner, () => heard.push('one-shot'));
  VynTimer.frameRandomLoop(1, 2, owner, () => heard.push('chain'));
  VynTimer.setOnOff(false);
  // Three frames outlast both the one-shot's wait of 2 and the chain's longest wait of 2, so both
  // fall due while the gate is closed.
  runFrames(3);
  VynTimer.setOnOff(true);
  runFrames(4);
  // Of seven frames three were closed, which leaves 4 of the 5 calls.
  expect({ calls, completions }).toEqual({ calls: 4, completions: 0 });
  runFrames(10);
  expect({ calls, completions, heard }).toEqual({ calls: 5, completions: 1, heard: [] });
});
