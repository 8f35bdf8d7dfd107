import { expect } from 'vitest';
import type { AdEnding } from '../../host/host';
import { type Tester, unlessReloaded } from '../tester';
import { expectWholeScreen, type Trial } from './trial';

/**
 * Fingers tap, drag and get lost all over the game, and videos end in every way. Nothing may throw or show a broken value,
 * the game has to keep answering, and it has to start again from what it has saved.
 */
export const randomTouches: Trial = async (_, open) => {
  const tester = await open();
  tester.host.adDelay = 300;
  tester.host.page.leave = () => {}; // the way back to the hall is just one more button
  const seen = new Set<string>();
  await untilPlayable(tester);
  for (let turn = 0; turn < PLAY_SECONDS / TURN_SECONDS; turn += 1) {
    tester.host.adEnding = ENDINGS[turn % ENDINGS.length];
    await tester.page.evaluate(touchAround, TURN_SECONDS * 60).catch(unlessReloaded); // when consent is refused
    await untilPlayable(tester);
    await expectWholeScreen(tester, `turn ${turn}`);
    seen.add(`${await tester.buttons()}`);
  }
  expect(seen.size, 'how many different screens the fingers have found').toBeGreaterThan(1);
  await tester.restart();
  await untilPlayable(tester);
  await tester.step(600);
  await expectWholeScreen(tester, 'the next start');
  expect(tester.errors).toEqual([]);
};

const PLAY_SECONDS = 180;
const TURN_SECONDS = 5;
const ENDINGS: AdEnding[] = ['rewarded', 'unrewarded', 'rewarded', 'late', 'never'];

function untilPlayable(tester: Tester): Promise<void> {
  return tester.untilTrue('A button that a finger reaches', async () => (await tester.buttons()).length);
}

/** Runs in the page. Two fingers act at random, mostly on buttons; often both within one frame. */
async function touchAround(frames: number): Promise<void> {
  const { agent, probe } = window;
  if (!probe) return;
  const { fingers, stage } = probe;
  const roll = (count: number) => Math.floor(Math.random() * count);
  const anywhere = (): [number, number] => [roll(stage.width), roll(stage.height)];
  const onButton = (): [number, number] => {
    const buttons = probe.list().filter(({ isButton, visible }) => isButton && visible);
    const button = buttons[roll(buttons.length)];
    const units = stage.width / innerWidth;
    return button ? [button.x * units, button.y * units] : anywhere();
  };
  const tap = (finger: number, at: [number, number]) => {
    fingers.lose(finger);
    fingers.press(finger, ...at);
    fingers.lift(finger, ...at);
  };
  const acts: ((finger: number) => void)[] = [
    (finger) => tap(finger, onButton()),
    (finger) => tap(finger, onButton()),
    (finger) => tap(finger, anywhere()),
    (finger) => {
      const at = onButton();
      tap(finger, at);
      tap(finger, at);
    },
    (finger) => {
      fingers.lose(finger);
      fingers.press(finger, ...(roll(2) ? onButton() : anywhere()));
    },
    (finger) => fingers.move(finger, ...anywhere()),
    (finger) => fingers.move(finger, ...anywhere()),
    (finger) => fingers.lift(finger, ...anywhere()),
  ];
  for (let left = frames; left > 0; ) {
    acts[roll(acts.length)](roll(2));
    const pause = [0, 1, 5, 15, 30][roll(5)];
    await agent.step(pause);
    left -= pause;
  }
  fingers.loseAll();
}
