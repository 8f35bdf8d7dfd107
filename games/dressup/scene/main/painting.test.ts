/*
 * Plays the spray step with simulated fingers and simulated time, then reads the tool, the texels
 * and the hint from the shared `main` scene. A press or move only changes the finger's state and
 * the tool's position; painting and turning happen in `updateGame`, so a test must call `runMs`
 * before it looks for them. Each test first goes through `beginSpraying`, because a finger moves a
 * tool only in a painting step.
 */
import { expect, test } from 'vitest';
import { fingers, stage } from '#engine';
import { runMs } from '#testing';
import { gState } from '../../core/gState';
import { begin, main, manager, next, pick, useMainScene } from './testMain';

useMainScene();

function beginSpraying(): void {
  begin();
  pick(1);
  next();
  pick(2);
  next();
}

test('a stroke ends when the step does, and a second finger moves nothing', () => {
  beginSpraying();
  const { spray } = main.room;
  fingers.press(1, 300, 700);
  runMs(50);
  const { x } = spray.position;
  fingers.move(1, 200, 700);
  expect({ x: spray.position.x, isPlaying: spray.isPlaying }).toEqual({ x: expect.closeTo(x - 0.1), isPlaying: true });
  // While two fingers are down, `onMouseMove` still records the first one's position but leaves
  // the tool alone, so the 100 units to x 100 are dropped.
  fingers.press(2, 600, 700);
  fingers.move(1, 100, 700);
  expect(spray.position.x).toBeCloseTo(x - 0.1);
  fingers.lift(2, 600, 700);
  // The first finger is still down here, so the step change itself has to release the tool.
  main.nextStep();
  runMs(500);
  expect({ isMouseDown: manager.isMouseDown, isPlaying: spray.isPlaying, gameState: main.gameState }).toEqual({
    isMouseDown: false,
    isPlaying: false,
    gameState: gState.BRUSH_CHOOSE,
  });
  fingers.lift(1, 100, 700);
});

test('the tool moves with the finger alone, wherever that is, and paints nothing beside the garment', () => {
  beginSpraying();
  const { spray, hanger } = main.room;
  const { x, y } = spray.position;
  const angle = hanger.angles.y;
  runMs(5000);
  expect({ x: spray.position.x, y: spray.position.y, angle: hanger.angles.y }).toEqual({ x, y, angle });
  fingers.press(1, 100, 600);
  fingers.move(1, 600, 700);
  runMs(1000);
  expect({ x: spray.position.x, y: spray.position.y }).toEqual({
    x: expect.closeTo(x + 0.5),
    y: expect.closeTo(y - 0.1),
  });
  // `updateGame` turns the hanger before it looks for a hit, so the angle changes although no
  // texel is painted.
  expect({ hasTurned: hanger.angles.y !== angle, paintedTexels: main.painting.changeObj.count }).toEqual({
    hasTurned: true,
    paintedTexels: 0,
  });
  fingers.lift(1, 600, 700);
});

/** Strokes over the middle of the play area, and waits until the tool has come to rest. */
function stroke(dx: number, dy: number): void {
  fingers.press(1, 360, 700);
  runMs(20);
  for (let step = 1; step <= 10; step += 1) {
    fingers.move(1, 360 + (dx * step) / 10, 700 + (dy * step) / 10);
    runMs(30);
  }
  fingers.lift(1, 360 + dx, 700 + dy);
  runMs(400);
}

test.each([
  ['right', 400, 0],
  ['left', -400, 0],
  ['down', 0, 400],
  ['up', 0, -400],
])('a tool that leaves the picture comes back to its edge, so that strokes that all run %s paint', (_, dx, dy) => {
  beginSpraying();
  const { painting, room } = main;
  for (let round = 0; round < 4; round += 1) {
    // The marks and the pixels are separate, so both are cleared to make each round paint anew.
    painting.changeObj.clear();
    painting.reset();
    for (let i = 0; i < 12; i += 1) {
      stroke(dx, dy);
      const { x, y } = room.mCamera.toStage(room.spray.tip);
      // The largest overshoot past the four edges, negative inside the picture: a tip at x = -15
      // gives 15.
      const outside = Math.max(-x, x - stage.width, -y, y - stage.height);
      expect(outside).toBeLessThan(20); // the can shakes a little
    }
    expect(painting.currentPixs.some((channel) => channel < 200)).toBe(true);
  }
});

test('a tool that was left inside the picture stays there, and the hint leads from it to the garment', () => {
  beginSpraying();
  const { painting, room } = main;
  const { guide } = main.owner;
  stroke(60, 350);
  const { x, y } = room.spray.position;
  runMs(500);
  expect({ x: room.spray.position.x, y: room.spray.position.y }).toEqual({ x, y });
  painting.changeObj.clear();
  for (let i = 0; i < 4 && !painting.changeObj.count; i += 1) {
    while (!guide.active) runMs(16);
    // The hand's way within a second is repeated as a stroke; only its length and direction
    // matter, since tools move relative to the finger.
    const start = { x: guide.x, y: guide.y };
    runMs(1000);
    stroke(guide.x - start.x, guide.y - start.y);
  }
  expect(painting.changeObj.count).toBeGreaterThan(0);
  stroke(0, 400);
  main.nextStep();
  // These 480 ms end well before the 2000 ms after which `PickHint` may show the hand.
  for (let frame = 0; frame < 30; frame += 1) {
    runMs(16);
    expect(guide.active).toBe(false);
  }
});

test('enough paint, measured at every fifth move, shows the next button and does no more', () => {
  beginSpraying();
  const { painting, owner } = main;
  // Starting from zero makes the fifth move below the one that measures.
  painting.completeCount = 0;
  painting.changeObj.count = 512 * 340 * 0.71;
  // `currentPixs` is the live array, so a copy is needed for the comparison.
  const before = painting.currentPixs.slice();
  fingers.press(1, 300, 700);
  for (let move = 1; move <= 4; move += 1) fingers.move(1, 300 + move, 700);
  expect(owner.btn_next.visible).toBe(false);
  fingers.move(1, 305, 700);
  expect(owner.btn_next.visible).toBe(true);
  fingers.lift(1, 305, 700);
  runMs(1000);
  expect(Buffer.compare(painting.currentPixs, before)).toBe(0);
});
