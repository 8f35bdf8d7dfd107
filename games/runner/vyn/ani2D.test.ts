/*
 * Plays the presets on bare nodes and steps the frames by hand, so that paths and timing can be
 * checked exactly. The table runs each preset through `watch`, which reduces the course of one
 * field to its turning points. The other tests cover delays, callbacks, children and presets that
 * are ended early.
 */
import { expect, test, vi } from 'vitest';
import { Box } from '#engine';
import { runFrames } from '#testing';
import * as VynAni2D from './ani2D';

type Field = 'x' | 'y' | 'alpha' | 'scaleX' | 'scaleY' | 'rotation';

/** Runs two seconds. Returns the values at which a field turned round or came to rest, and the frame of `done`. */
function watch(node: Box, field: Field, done: () => void) {
  const isDone = vi.mocked(done).mock.calls;
  const seen = [node[field], node[field]];
  let frames = 0;
  for (let frame = 1; frame <= 120; frame += 1) {
    runFrames(1);
    seen.push(node[field]);
    // Keeps only the first frame after which `done` had been called; 0 means that it never was.
    if (isDone.length && !frames) frames = frame;
  }
  // The direction from each value to the next: -1, 0 or 1. The last value has no successor and
  // counts as resting.
  const steps = seen.map((value, i) => Math.sign((seen[i + 1] ?? value) - value));
  // A value counts if the field was moving before it and then stops or reverses. A shake from 100
  // by 10 gives 90, 110, 100; a stop between two moves in the same direction doesn't show.
  const turns = seen.filter((_, i) => i > 0 && steps[i - 1] !== 0 && steps[i] !== steps[i - 1]);
  return { turns: turns.map((value) => Math.round(value * 1000) / 1000), frames };
}

// A step ends on the first frame that reaches its time: at 60 frames a second, 95 ms take 6 frames
// and 195 ms take 12. Three steps of 95 ms thus give 18.
test.each<[string, (node: Box, done: () => void) => void, Field, turns: number[], frames: number]>([
  ['breathes', (n, done) => VynAni2D.circulation_scale(n, 0.05, 195, 0, done), 'scaleY', [1.05, 0.95, 1], 26],
  ['shakes', (n, done) => VynAni2D.leftRight_Shake(n, 10, 95, 0, done), 'x', [90, 110, 100], 18],
  ['shakes its head', (n, done) => VynAni2D.shookHead_Simple(n, 10, 95, 0, done), 'rotation', [10, -20, 10, 0], 24],
  ['swings out', (n, done) => VynAni2D.bomb_LeftRight(n, 1.2, 195, done), 'scaleX', [1.2, 0.85, 1.08, 0.95, 1], 41],
  ['pops up', (n, done) => VynAni2D.bombs_Appear(n, 0, 1, 1.3, 0, 290, done), 'scaleX', [1.3, 1, 1.1, 1], 38],
  ['swells', (n, done) => VynAni2D.swell_shrink(n, 1, 1.1, 195, 0, done), 'scaleX', [1.1, 1, 1.05, 1], 42],
  ['waits, then fades', (n, done) => VynAni2D.fadeOut(n, 0.8, 0, 195, 95, done), 'alpha', [0], 18],
  ['falls too far', (n, done) => VynAni2D.drop_KickBack(n, 0, 0, 60, 20, 195, 0, done), 'y', [80, 50, 60], 21],
  ['slips away', (n, done) => VynAni2D.drop_Excursion(n, 60, 10, 0, 195, 0, done), 'x', [170], 24],
  ['rises and sinks', (n, done) => VynAni2D.hideAni_01(n, 20, 95, 95, 10, 95, done), 'y', [-35, -5], 18],
  ['turns over twice', (n, done) => VynAni2D.upDown_Overturn(n, 95, done), 'scaleY', [0, 1, 0, 1], 24],
  ['is done before its last turn', (n, done) => VynAni2D.leftRight_Overturn(n, 95, done), 'scaleX', [0, 1, 0, 1], 18],
])('a node %s', (_, play, field, turns, frames) => {
  const node = new Box().set({ x: 100 });
  const done = vi.fn();
  // Played before `watch` takes its first sample, so the first values of a preset are the start of
  // the path and not a turn.
  play(node, done);
  const seen = watch(node, field, done);
  expect(seen.turns).toEqual(turns);
  expect(seen.frames).toBe(frames);
  expect(done).toHaveBeenCalledOnce();
});

test('the first values of a preset show while it waits', () => {
  const node = new Box().set({ y: 7 });
  // A starting y of 0 means the present one, so the node stays at 7. The sideways version takes
  // its 0 literally.
  VynAni2D.move_Deform_Y(node, 0, 30, 50, 0.2, 0.2, 95, 1000);
  expect(node).toMatchObject({ alpha: 0, rotation: 30, y: 7 });
  VynAni2D.move_Deform_X(node, 0, 30, 50, 0.2, 0.2, 95, 1000);
  expect(node.x).toBe(0);
});

test('spinning nodes end upright: one calls back before, the other after', () => {
  const node = new Box();
  const told: number[] = [];
  const tell = () => told.push(node.rotation);
  VynAni2D.rotate_Scale(node, 0, 0, 0, 90, 1, 1, 95, 0, tell);
  runFrames(6);
  expect(node.rotation).toBe(0);
  VynAni2D.rotate_Magnify_KickBack(node, 40, 0.3, 95, 95, 0, 95, tell);
  // The steps take 6, 6, 12 and 6 frames, the third being longer by its own delay of 95 ms. The
  // last tween ends at 360, which is set to 0 before the callback.
  runFrames(30);
  expect(told).toEqual([90, 0]);
});

test('a card shows its other face and gets its children back', () => {
  const card = new Box();
  const child = card.add(new Box());
  const seen: boolean[] = [];
  const look = () => seen.push(child.visible);
  // Both turns can run at once because one changes `scaleX` and the other `scaleY`. Each hides the
  // children before its flip and shows them again before it is done.
  VynAni2D.cardRotateX_TowFace(card, 95, look, 0, look);
  VynAni2D.cardRotateY_TowFace(card, 95, look, 0, look);
  runFrames(40);
  expect(seen).toEqual([false, false, true, true]);
});

test('children pop up one after the other; the last one calls back', () => {
  const node = new Box();
  const children = [new Box(), new Box(), new Box()].map((child) => node.add(child));
  const done = vi.fn();
  VynAni2D.bombs_AppearAllChild(node, 0.5, 1, 1.2, 0, 95, 0, done);
  expect(children.map(({ alpha }) => alpha)).toEqual([0.5, 0, 0]);
  // An interval of 0 falls back to 100 ms. After 7 frames, about 117 ms, the second child has
  // begun, but the third waits until 200 ms.
  runFrames(7);
  expect(children.map(({ alpha }) => alpha > 0)).toEqual([true, true, false]);
  runFrames(30);
  expect(done).toHaveBeenCalledOnce();
});

test.each([
  ['cleared', (node: Box) => VynAni2D.clearAll([node])],
  ['destroyed', (node: Box) => node.destroy()],
])('a node that is %s stops where it is', (_, end) => {
  const node = new Box();
  const done = vi.fn();
  VynAni2D.bombs_Appear(node, 0, 1, 1.2, 0, 95, done);
  // Stops within the second step, so that the scale is still changing when the node is ended.
  runFrames(8);
  const { scaleX } = node;
  end(node);
  runFrames(60);
  expect(node.scaleX).toBe(scaleX);
  expect(done).not.toHaveBeenCalled();
});
