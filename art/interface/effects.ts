/*
 * Small shapes for particles. Their colour is added when they fly, so they are drawn nearly black, with a little light
 * from above left; where a shape fades out, its colour will glow.
 */
import { circle, fade, flat, line, onCircle, path, rect, type Stop, star, veil } from '../kit/paintToy';
import { compose, type Pictures, type Sketch } from './draw';

/**
 * Changing this alone would not scale the shapes: many paths and radii below are written out for a
 * square of 64.
 */
const SIZE = 64;
const MIDDLE = SIZE / 2;

/**
 * A shape goes through one of a few finishes: `solid` for bodies with a faint gradient, `glow` for
 * a sharp shape over a blurred one, `light` and `shine` for round gradients, and `white` for plain
 * white. These are function declarations, so they can be used here, above their definitions, but
 * the two sizes have to come first.
 */
export const effects: Pictures = {
  'Vyn/Effects/img_aixin1.png': solid(path(heart(1))),
  'Vyn/Effects/img_aixin2.png': solid(path(`${heart(1)}${heart(0.6)}`)),
  'Vyn/Effects/img_aixin3.png': solid(path(heart(1)), flat('#777', circle(22, 22, 5))),
  'Vyn/Effects/img_hua1.png': solid(petals(5, 13, 15), flat('#888', circle(MIDDLE, MIDDLE, 8))),
  'Vyn/Effects/img_hua2.png': solid(petals(6, 10, 18), flat('#888', circle(MIDDLE, MIDDLE, 9))),
  'Vyn/Effects/img_hua3.png': solid(petals(8, 8, 20), flat('#888', circle(MIDDLE, MIDDLE, 8))),
  'Vyn/Effects/img_hua4.png': solid(petals(4, 13, 15), flat('#888', circle(MIDDLE, MIDDLE, 6))),
  'Vyn/Effects/img_star1.png': solid(path(star(MIDDLE, MIDDLE, 30, 7, 4), 2)),
  'Vyn/Effects/img_star2.png': solid(path(star(MIDDLE, 34, 25, 12.5), 7)),
  'Vyn/Effects/img_star3.png': solid(path(star(MIDDLE, 34, 25, 12.5) + star(MIDDLE, 34, 14, 7), 6)),
  'Vyn/Effects/img_star4.png': solid(path(star(MIDDLE, MIDDLE, 28, 14, 6), 3)),
  'Vyn/Effects/img_star5.png': glow(path(star(MIDDLE, MIDDLE, 30, 4, 4))),
  'Vyn/Effects/img_star6.png': solid(path(star(MIDDLE, MIDDLE, 28, 18, 8), 3)),
  'Vyn/Effects/img_star7.png': glow(path(star(MIDDLE, MIDDLE, 30, 4, 4)), path(star(MIDDLE, MIDDLE, 18, 5, 8))),
  'Vyn/Effects/img_star8.png': solid(path(star(MIDDLE, 34, 27, 11.5), 4)),
  'Vyn/Effects/img_rhombus1.png': solid(path('M32 5L52 32L32 59L12 32Z', 5)),
  'Vyn/Effects/img_rectangle1.png': solid(rect(6, 6, 52, 52, 5)),
  'Vyn/Effects/img_rectangle2.png': solid(rect(4, 18, 56, 28, 5)),
  'Vyn/Effects/img_rectangle3.png': solid(path('M8 14C20 4 32 24 56 14V50C32 60 20 40 8 50Z', 3)),
  'Vyn/Effects/img_xuehua1.png': solid(snowflake()),
  'Vyn/Effects/img_yezi1.png': solid(
    path('M10 54C6 26 26 8 56 8C58 38 38 58 10 54Z', 2),
    flat('#777', line('M12 52L44 20M26 38V26M26 38H38', 3)),
  ),
  'Vyn/Effects/img_yuanfaguang.png': light([0, 1], [0.25, 0.75], [1, 0]),
  'Vyn/Effects/img_yuan1.png': solid(circle(MIDDLE, MIDDLE, 28)),
  'Vyn/Effects/img_ui_square_guang1.png': frame(2),
  'Vyn/Effects/img_ui_square_guang2.png': frame(18),
  'Vyn/Effects/img_xiaoguanghuan.png': light([0.5, 0], [0.72, 1], [0.8, 0.9], [1, 0]),
  'Vyn/Effects/img_guangquan2.png': light([0, 0], [0.7, 0.25], [0.9, 1], [1, 0]),
  'Vyn/Effects/img_triangle1.png': solid(path('M32 10L56 52H8Z', 7)),
  'Vyn/Effects/img_triangle2.png': solid(path('M32 8L58 54H6ZM32 28L22 45H42Z', 5)),
  'Vyn/Effects/3D/img_aixin2.png': white(path(`${heart(1)}${heart(0.6)}`)),
  'Vyn/Effects/3D/img_star8.png': white(path(star(MIDDLE, 34, 27, 11.5), 4)),
  'Vyn/Effects/3D/img_star5.png': white(path(star(MIDDLE, MIDDLE, 30, 4, 4))),
  'Vyn/Effects/3D/img_yuanfaguang.png': shine('#fff', [0, 1], [0.25, 0.75], [1, 0]),
};

function solid(...shapes: string[]): Sketch {
  // All shapes of a picture share this paint. Details in their own grey are passed already
  // painted, after the body, so that they lie on top.
  const { defs, paint } = fade('#686868', '#1c1c1c', '#000000');
  return compose(SIZE, SIZE, defs, flat(paint, ...shapes));
}

function white(...shapes: string[]): Sketch {
  return compose(SIZE, SIZE, flat('#fff', ...shapes));
}

/** Shapes that shine beyond their outline. */
function glow(...shapes: string[]): Sketch {
  // The same shape is drawn twice: the blurred copy below spreads beyond the outline, and the
  // sharp one above keeps the core dense.
  const shape = flat('#000', ...shapes);
  return compose(SIZE, SIZE, `<g style="filter:blur(3px)">${shape}</g>`, shape);
}

/** A round light: how dense it is from its middle outwards. */
function light(...stops: Stop[]): Sketch {
  return shine('#000', ...stops);
}

function shine(colour: string, ...stops: Stop[]): Sketch {
  // The id is made from the colour and the stops, so different lights never share a gradient even
  // when their markup ends up in one document, and equal ones get equal ids. White with the stops
  // 0 1, 0.25 0.75 and 1 0 becomes `light-fff-0-1-0_25-0_75-1-0`. The dots are replaced, as they
  // have a meaning of their own in selectors.
  const id = `light-${[colour.slice(1), ...stops.flat()].join('-').replaceAll('.', '_')}`;
  const defs = `<defs><radialGradient id="${id}">${veil(colour, ...stops)}</radialGradient></defs>`;
  return compose(SIZE, SIZE, defs, flat(`url(#${id})`, circle(MIDDLE, MIDDLE, MIDDLE)));
}

/** A square halo with corners of the given radius. */
function frame(radius: number): Sketch {
  // A stroke lies half on each side of its line: at a width of 7 it covers 5.5 to 12.5 from the
  // edge, which leaves space outside for the blur to fade. The narrow ring on top gives a clear
  // line.
  const ring = (width: number) =>
    `<rect x="9" y="9" width="46" height="46" rx="${radius}" fill="none" stroke="#000" stroke-width="${width}"/>`;
  return compose(SIZE, SIZE, `<g style="filter:blur(3px)">${ring(7)}</g>`, ring(2.5));
}

function heart(scale: number): string {
  // Scales about the centre of the picture, so that a smaller heart sits inside a larger one. At
  // 0.6 the lower tip moves from (32, 57) to (32, 47).
  const p = (x: number, y: number) => `${MIDDLE + (x - 32) * scale} ${MIDDLE + (y - 32) * scale}`;
  return `M${p(32, 57)}C${p(10, 42)} ${p(4, 33)} ${p(4, 22)}C${p(4, 4)} ${p(26, 2)} ${p(32, 17)}C${p(38, 2)} ${p(60, 4)} ${p(60, 22)}C${p(60, 33)} ${p(54, 42)} ${p(32, 57)}Z`;
}

function petals(count: number, radius: number, reach: number): string {
  return Array.from({ length: count }, (_, i) => {
    // `reach` is the distance of a petal's centre, so the flower extends to `reach + radius`. That
    // sum is 28 for each flower above, which leaves 4 to the edge. Neighbours must also overlap:
    // eight petals of radius 8 at 20 are about 15.3 apart, just under their width of 16.
    const [x, y] = onCircle(MIDDLE, MIDDLE, reach, (360 / count) * i);
    return circle(x, y, radius);
  }).join('');
}

function snowflake(): string {
  // One arm, straight up from the centre with two pairs of twigs; six copies, each turned 60
  // degrees further, close the circle.
  const arm = line('M32 32V6M32 17L23 9M32 17L41 9M32 25L25 19M32 25L39 19', 4);
  return Array.from({ length: 6 }, (_, i) => `<g transform="rotate(${i * 60} 32 32)">${arm}</g>`).join('');
}
