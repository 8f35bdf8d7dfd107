/**
 * Small white pictures for the particles of the 3D scenes, which give them their colour; a grey edge below makes them
 * round. Only the coin has colours of its own.
 */
import { circle, flat, line, path, polar, star } from '../kit/paintToy';
import { compose, draw, type Pictures, type Sketch } from './draw';
import { thing } from './pieces';

const SIZE = 64;
const MIDDLE = SIZE / 2;

export const particles: Pictures = {
  'particles/spark.png': glowing(path(star(MIDDLE, MIDDLE, 29, 4.5, 4), 2)),
  'particles/star.png': round(path(star(MIDDLE, 34, 24, 12.5), 8)),
  'particles/heart.png': round(path('M32 55C12 41 7 33 7 23C7 8 26 6 32 19C38 6 57 8 57 23C57 33 52 41 32 55Z', 3)),
  'particles/drop.png': round(path('M32 5C38 20 51 27 51 40A19 19 0 0 1 13 40C13 27 26 20 32 5Z', 3)),
  'particles/puff.png': round(circle(21, 38, 15), circle(42, 39, 16), circle(32, 25, 17), circle(32, 42, 14)),
  'particles/splat.png': round(splat()),
  'particles/ring.png': compose(SIZE, SIZE, flat('none', ring(25, 6, 0.9), ring(25, 11, 0.35))),
  'particles/bubble.png': compose(
    SIZE,
    SIZE,
    flat('#ffffff66', circle(MIDDLE, MIDDLE, 26)),
    flat('none', ring(26, 4, 0.95)),
    flat('#fff', circle(23, 21, 5), circle(31, 15, 2.5)),
  ),
  'particles/coin.png': draw(thing, SIZE, SIZE, 'coin'),
  'particles/streak.png': glowing(path('M32 2C36 20 36 44 32 62C28 44 28 20 32 2Z')),
  'particles/flash.png': glowing(path(rays(), 2)),
};

/** A shape with light on it from above. */
function round(...shapes: string[]): Sketch {
  const lit = `<g style="clip-path:inset(0)" transform="translate(0 -5)">${flat('#fff', ...shapes)}</g>`;
  const id = `lit-${shapes.join('').length}`;
  const mask = `<defs><mask id="${id}">${flat('#fff', ...shapes)}</mask></defs>`;
  return compose(SIZE, SIZE, mask, flat('#c9c9d6', ...shapes), `<g mask="url(#${id})">${lit}</g>`);
}

/** A shape that shines beyond its outline. */
function glowing(...shapes: string[]): Sketch {
  const shape = flat('#fff', ...shapes);
  return compose(SIZE, SIZE, `<g style="filter:blur(4px)">${shape}</g>`, shape);
}

function ring(radius: number, width: number, density: number): string {
  return `<circle cx="32" cy="32" r="${radius}" fill="none" stroke="#fff" stroke-width="${width}" opacity="${density}"/>`;
}

/** A blot of paint with arms and drops of several lengths. */
function splat(): string {
  const arms = [27, 20, 25, 18, 28, 21, 24, 17, 26];
  const drops = arms.map((reach, i) => {
    const [x, y] = polar(MIDDLE, MIDDLE, reach, i * 40 + (i % 3) * 5).split(' ');
    return line(`M32 32L${x} ${y}`, 6) + circle(+x, +y, 3 + (i % 3) * 1.2);
  });
  return circle(MIDDLE, MIDDLE, 17) + drops.join('');
}

/** Fire as one sees it from behind the barrel. */
function rays(): string {
  const reaches = [30, 25, 29, 24, 30, 25, 28, 24];
  const points = reaches.flatMap((reach, i) => [
    polar(MIDDLE, MIDDLE, reach, i * 45 + 8),
    polar(MIDDLE, MIDDLE, 11, i * 45 + 30.5),
  ]);
  return `M${points.join('L')}Z`;
}
