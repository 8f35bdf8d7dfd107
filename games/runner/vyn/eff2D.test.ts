/*
 * Runs the effects frame by frame and compares the place, alpha, picture or lifetime of their
 * pieces with worked-out values. Each test draws into a fresh `screen` on the stage, which is
 * destroyed afterwards together with what was changed globally. Where chance would blur a result,
 * a range with equal ends or a mocked `Math.random` pins it down.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, clock, files, type Picture, stage } from '#engine';
import { runFrames } from '#testing';
import { Aperture, Circulation, Glitter, Particle, SkinUrl } from './eff2D';
import * as VynTimer from './timer';

let screen: Box;
const at = { x: 100, y: 100 };

beforeAll(() => {
  for (const url of Object.values(SkinUrl)) files.put(url, null);
});

beforeEach(() => {
  screen = stage.add(new Box());
});

afterEach(() => {
  // One test stops the timers; if it failed halfway, they would otherwise stay stopped for the
  // tests after it.
  VynTimer.setOnOff(true);
  vi.restoreAllMocks();
  screen.destroy();
});

/** The number of steps until a piece removes itself. */
function life(piece: Picture): number {
  let frames = 0;
  // The limit turns a piece that never ends into a wrong number instead of an endless loop.
  while (!piece.destroyed && frames < 2000) {
    runFrames(1);
    frames += 1;
  }
  return frames;
}

test('a burst waits a moment, then flies so far in so many frames', () => {
  const piece = Particle.sprayRound(screen, at, null, null, null, null, null, [200, 200], [30, 30], [90, 90]);
  runFrames(2);
  expect(piece).toMatchObject({ ...at, alpha: 1 });
  runFrames(3);
  // 200 units in 30 frames make 20 in these three, and at 90 degrees, which is to the right, `y`
  // stays as it was.
  expect(piece).toMatchObject({ x: expect.closeTo(120), y: expect.closeTo(100) });
});

test.each<[string, () => Picture, frames: number]>([
  // 25 frames of fading in, 10 of falling, 34 of fading out
  ['falls', () => Particle.fallingVertical(screen, at, ...LOOK, [100, 100], [10, 10], [0, 0]), 67],
  ['rises', () => Particle.fallingVertical_Reverse(screen, at, ...LOOK, [-100, -100], [-10, -10], [0, 0]), 67],
  ['is told to rise but falls', () => Particle.fallingVertical_Reverse(screen, at, ...LOOK), 58],
  [
    'flies out',
    () => Particle.spray(screen, at, null, null, null, null, null, [100, 100], null, null, [10, 10], [0, 0]),
    26,
  ],
  ['is drawn in from nearby', () => Particle.annularInhalation(screen, at, [15, 15]), 1],
])('a piece that %s lives its time', (_, make, frames) => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5); // pieces differ by a frame or two
  expect(life(make())).toBe(frames);
});

/**
 * The cases above spread this only inside functions that run with the tests, so it may be declared
 * after them.
 */
const LOOK = [null, null, null, null, null, null, null] as const;

test('confetti ends up falling at its own weight', () => {
  const piece = Particle.downwardSpray(screen, at, null, null, [90, 90], null, null, null, [10, 10], [2, 2], [3, 3]);
  runFrames(10);
  const { y } = piece;
  runFrames(10);
  expect(piece.y - y).toBeCloseTo(10 * (1 + 2));
});

test('pieces leave a box at right angles to its edges', () => {
  // The edge is drawn at random; twenty pieces make it all but certain that both kinds of edge
  // occur.
  for (let i = 0; i < 20; i += 1) {
    const piece = Particle.outsideBox(screen, at, [50, 30], null, null, null, null, null, null, 90);
    const { x, y } = piece;
    // On the left and right edges a piece starts exactly 50 from the centre. With 90 degrees
    // curtailed, 90 - 90 = 0 are left to stray, so it must then move along `x` alone.
    const isUpright = Math.abs(x - at.x) === 50;
    runFrames(5);
    expect(piece).toMatchObject(
      isUpright ? { x: expect.not.closeTo(x), y: expect.closeTo(y) } : { x: expect.closeTo(x) },
    );
  }
});

test('while the framework’s timers are stopped, particles stand still and stars go on', () => {
  const flake = Particle.snow(screen, at);
  const star = Glitter.blinkStar(screen, at);
  VynTimer.setOnOff(false);
  runFrames(3);
  expect(flake.alpha).toBe(0);
  expect(star.alpha).toBeCloseTo(0.3);
  VynTimer.setOnOff(true);
  runFrames(3);
  // The flake gains 0.05 a frame and has 0.15 after three, so the frames it missed aren't made up
  // for.
  expect(flake.alpha).toBeCloseTo(0.15);
});

test('pieces end with their parent', () => {
  const pieces = [Particle.snow(screen, at), Glitter.blinkStar(screen, at)];
  // Spied on only now, so that calls made while the pieces were created don't count.
  const stopped = vi.spyOn(clock, 'stopAll');
  screen.destroy();
  runFrames(1);
  for (const { moveCaller } of pieces) expect(stopped).toHaveBeenCalledWith(moveCaller);
});

test('a halo swells evenly, whatever it starts from, and only where it can be seen', () => {
  Aperture.continuous(screen, null, null, [0.5, 1]);
  Aperture.continuous(new Box());
  runFrames(1);
  // The first step takes the vertical scale for both axes: 1 + 0.025, not 0.5 + 0.025.
  expect(screen.children).toMatchObject([{ scaleX: 1.025, scaleY: 1.025 }]);
});

test('a light goes round its points, shows its pictures in turn and leaves a trail in its colour', () => {
  const pictures = [SkinUrl.星星1, SkinUrl.星星2, SkinUrl.星星3];
  const travel = (...points: [number, number][]) =>
    Circulation.corner(screen, points, pictures, null, null, null, null, true, 0.1);
  expect(travel([0, 0])).toBeUndefined();
  const light = travel([0, 0], [50, 0]);
  expect(light?.rotation).toBe(180);
  const seen = Array.from({ length: 4 }, () => {
    runFrames(1);
    return [light?.picture, light?.rotation];
  });
  expect(seen).toEqual([
    [pictures[1], 270],
    [pictures[2], 270],
    [pictures[0], 450],
    [pictures[1], 450],
  ]);
  const prints = screen.children as Picture[];
  // The light itself and one print for each of the four frames.
  expect(prints).toHaveLength(5);
  // Every print draws a colour of its own first, so a single colour shows that the light's has
  // replaced it.
  expect(new Set(prints.map(({ addColor }) => addColor)).size).toBe(1);
  light?.removeFromParent();
  // The loop lays one last print before it notices that the light is gone; twenty frames let that
  // one fade too.
  runFrames(20);
  expect(screen.children).toHaveLength(0);
});
