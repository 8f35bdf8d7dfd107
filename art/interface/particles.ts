/*
 * Small white pictures for the particles of the 3D scenes, which give them their colour; a grey edge below makes them
 * round.
 */
import { circle, flat, line, onCircle, path, polar, star } from '../kit/paintToy';
import { compose, type Pictures, type Sketch } from './draw';

const SIZE = 64;
const MIDDLE = SIZE / 2;

export const particles = {
  'particles/spark.png': glowing(path(star(MIDDLE, MIDDLE, 29, 4.5, 4), 2)),
  'particles/star.png': round(path(star(MIDDLE, 34, 24, 12.5), 8)),
  'particles/puff.png': round(circle(21, 38, 15), circle(42, 39, 16), circle(32, 25, 17), circle(32, 42, 14)),
  'particles/splat.png': round(splat()),
  'particles/flash.png': glowing(path(rays(), 2)),
} satisfies Pictures;

/** A shape with light on it from above. */
export function round(...shapes: string[]): Sketch {
  const lit = `<g style="clip-path:inset(0)" transform="translate(0 -5)">${flat('#fff', ...shapes)}</g>`;
  const id = `lit-${shapes.join('').length}`;
  const mask = `<defs><mask id="${id}">${flat('#fff', ...shapes)}</mask></defs>`;
  return compose(SIZE, SIZE, mask, flat('#c9c9d6', ...shapes), `<g mask="url(#${id})">${lit}</g>`);
}

/** A shape that shines beyond its outline. */
export function glowing(...shapes: string[]): Sketch {
  const shape = flat('#fff', ...shapes);
  return compose(SIZE, SIZE, `<g style="filter:blur(4px)">${shape}</g>`, shape);
}

/** A blot of paint with arms and drops of several lengths. */
function splat(): string {
  const arms = [27, 20, 25, 18, 28, 21, 24, 17, 26];
  const drops = arms.map((reach, i) => {
    const [x, y] = onCircle(MIDDLE, MIDDLE, reach, i * 40 + (i % 3) * 5);
    return line(`M32 32L${x} ${y}`, 6) + circle(x, y, 3 + (i % 3) * 1.2);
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
