/*
 * Drives the button functions with simulated touches and checks the callbacks, sizes and sounds
 * that follow. Before each test a 100 by 100 button is placed at 100, 100, so a touch at 150, 150
 * hits its middle. Callbacks write into `heard`, which also serves as their caller. The filter and
 * the list of registrations belong to the modules and outlive a test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Box, fingers, sound, stage } from '#engine';
import { tap } from '#testing';
import * as VynClick from './click';

const { EmfilterType, Filter } = VynClick;

let heard: string[];
let button: Box;
let videos: (() => void)[];

beforeEach(() => {
  fingers.loseAll();
  stage.destroyChildren();
  stage.fit(576, 360, 640, 2);
  // `all` also empties the filter's list of buttons, so what one test has blocked doesn't stay
  // blocked in the next.
  Filter.setValue(EmfilterType.all);
  heard = [];
  videos = [];
  button = place(100);
  Object.assign(globalThis, { VessikSdk: { showVideoAd: (pay: () => void) => videos.push(pay) } });
});

function place(y: number): Box {
  return stage.add(new Box().set({ x: 100, y, width: 100, height: 100 }));
}

const hear = (what: string) => () => heard.push(what);

test('a button grows under the finger and calls back when it is let go', () => {
  VynClick.btnOnUp(button, heard, hear('pressed'));
  fingers.press(1, 150, 150);
  expect({ scale: button.scaleX, heard }).toEqual({ scale: 1.1, heard: [] });
  fingers.lift(1, 150, 150);
  expect({ scale: button.scaleX, heard }).toEqual({ scale: 1, heard: ['pressed'] });
  VynClick.off(button);
  tap(button);
  expect(heard).toEqual(['pressed']);
});

test('a callback gets the value of its phase, or an empty record when no values are given', () => {
  const take: VynClick.OnTouch = (_, detail) => heard.push(JSON.stringify(detail) ?? 'nothing');
  // `[null]` has an entry for `down` only: `up` reads the third one, gets undefined and is noted
  // as 'nothing'.
  VynClick.on(null, button, heard, take, null, take, null, [null]);
  tap(button);
  VynClick.off(button);
  VynClick.on(null, button, heard, take);
  tap(button);
  expect(heard).toEqual(['null', 'nothing', '{}']);
});

test('a finger that was pressed elsewhere doesn’t press the button', () => {
  VynClick.btnOnUp(button, heard, hear('pressed'));
  fingers.press(1, 400, 700);
  fingers.move(1, 150, 150);
  // `up` compares this touch with the one that last pressed the button, and there is none.
  fingers.lift(1, 150, 150);
  expect(heard).toEqual([]);
});

test.each([
  [EmfilterType.all, true, true, true],
  [EmfilterType.none, false, false, false],
  [EmfilterType.stage, false, false, true],
  [EmfilterType.button, true, true, false],
  [EmfilterType.someBtnIncludeStage, true, false, true],
  [EmfilterType.someBtnExcludeStage, true, false, false],
])('filter %s', (filter, listed, other, onStage) => {
  const second = place(300);
  VynClick.btnOnUp(button, heard, hear('listed'));
  VynClick.btnOnUp(second, heard, hear('other'));
  // The list is kept only for the two `someBtn` filters; under the other four both buttons fare
  // alike.
  Filter.setValue(filter, [button]);
  tap(button);
  tap(second);
  const expected = [...(listed ? ['listed'] : []), ...(other ? ['other'] : [])];
  expect({ heard, onStage: Filter.checkStage() }).toEqual({ heard: expected, onStage });
});

/** Taps the button, and returns its size under the finger and the number of sounds. */
function feel(): [size: number, sounds: number] {
  // Spying again gives the same mock, so the calls from an earlier `feel` have to be cleared
  // before counting.
  const play = vi.spyOn(sound, 'play').mockClear().mockReturnValue(null);
  fingers.press(1, 150, 150);
  const { scaleX } = button;
  fingers.lift(1, 150, 150);
  expect(button.scaleX).toBe(1);
  return [scaleX, play.mock.calls.length];
}

test('a blocked tap doesn’t use up what a button does only once', () => {
  VynClick.btnOnceUp(button, heard, hear('opened'));
  Filter.setValue(EmfilterType.none);
  const felt = [feel()];
  Filter.setValue(EmfilterType.all);
  // The first of these taps uses up both the callback and the growing, so the second gives size 1
  // and no sound.
  felt.push(feel(), feel());
  expect({ heard, felt }).toEqual({
    heard: ['opened'],
    felt: [
      [1, 0],
      [1.1, 1],
      [1, 0],
    ],
  });
});

test('a reward for a video is paid once, and can be had until a video was watched to its end', () => {
  VynClick.btnOnceUpAD(button, heard, hear('paid'));
  tap(button); // this video is broken off: nobody calls back
  tap(button);
  tap(button);
  expect({ videos: videos.length, heard }).toEqual({ videos: 3, heard: [] });
  expect(feel()).toEqual([1.1, 1]);
  // Four videos pay, but the first sets `isOver`, so the other three don't reach the callback.
  for (const pay of videos) pay();
  expect(feel()).toEqual([1, 0]);
  expect({ videos: videos.length, heard }).toEqual({ videos: 4, heard: ['paid'] });
});

test('a button whose video pays at once shrinks back, and then gives way no more', () => {
  Object.assign(globalThis, { VessikSdk: { showVideoAd: (pay: () => void) => pay() } });
  VynClick.btnOnceUpAD(button, heard, hear('paid'));
  // The reward comes while the button is still at 1.1. Only the `down` part of the effect is
  // unbound then, so `up` can still shrink it.
  expect([feel(), feel(), heard]).toEqual([[1.1, 1], [1, 0], ['paid']]);
});

test('registrations are listed in order until they are removed or their node is destroyed', () => {
  const [other, child] = [place(300), button.add(new Box())];
  const listed = () => VynClick.callBackArr.map(({ target }) => [button, other, child].indexOf(target));
  for (const target of [button, other, child, other]) VynClick.btnOnceUp(target, heard, hear('pressed'));
  // The tap unbinds the one-shot listener, but its entry stays in the list.
  tap(button);
  expect({ listed: listed(), heard }).toEqual({ listed: [0, 1, 2, 1], heard: ['pressed'] });
  VynClick.offAllBelow(button);
  expect(listed()).toEqual([1, 1]);
  other.destroy();
  // Destroying `other` leaves its two entries in place; it is this new registration that sweeps
  // them out.
  VynClick.btnOnUp(child, heard, hear('pressed'));
  expect(listed()).toEqual([2]);
});
