/* Buttons, panels and the other parts that screens are put together from. */
import { at, circle, fade, flat, line, name, path, polar, RIM_EDGE, rimmed, star, tone } from './paintToy';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
  radius: number;
}

export type State = 'normal' | 'pressed' | 'grey';

/** For buttons that are disabled. */
export const GREY = '#b4adc8';
const INK = '#3a2f5b';

/** A button on a white rim that fills its width and height; `round` 1 makes its ends half circles. */
export function button(width: number, height: number, colour: string, state: State = 'normal', round = 0.8): string {
  const paint = state === 'grey' ? GREY : colour;
  const sunk = state === 'pressed' ? 3 : 0;
  const size = Math.min(width - 6, height - 9);
  const box = { x: 3, y: 2, width: width - 6, height: height - 9, radius: (size / 2) * round };
  const rim = { ...box, y: box.y + sunk, height: box.height - Math.min(4, size * 0.06) };
  const body = inset(rim, Math.min(5, size * 0.075));
  return [shadow(box), plate(RIM_EDGE, box), plate('#fff', rim), jelly(body, sunk ? tone(paint, -0.05) : paint)].join(
    '',
  );
}

/** Shining plastic in one colour with a thick lower edge. */
export function jelly(box: Box, colour: string): string {
  const face = { ...box, height: box.height - Math.min(6, box.height * 0.08) };
  const body = fade(tone(colour, 0.08, 6), colour, tone(colour, -0.03, -6));
  const sheen = fade('#ffffff9c', '#ffffff2c');
  const shine = inset(face, Math.min(3.5, face.height * 0.05));
  return [
    body.defs + sheen.defs,
    plate(tone(colour, -0.13, -10), box),
    plate(body.paint, face),
    within(shine, flat(sheen.paint, path(hanging(shine, shine.height * 0.44)))),
    spark(face),
  ].join('');
}

/** A dialog's board: a thick frame in the accent colour around a light sheet. */
export function board(width: number, height: number, accent: string, radius = 42): string {
  const box = { x: 4, y: 3, width: width - 8, height: height - 13, radius };
  const rim = { ...box, height: box.height - 6 };
  const frame = inset(rim, 5);
  const face = { ...frame, height: frame.height - 6 };
  const sheet = inset(face, radius * 0.26);
  const paint = fade(tone(accent, 0.06, 4), accent);
  const paper = fade('#ffffff', '#fff8ee');
  return [
    paint.defs + paper.defs,
    shadow(box, 5),
    plate(RIM_EDGE, box),
    plate('#fff', rim),
    plate(tone(accent, -0.12, -8), frame),
    plate(paint.paint, face),
    plate(tone(accent, -0.08, -6), { ...sheet, y: sheet.y - 2.5 }),
    plate(paper.paint, sheet),
    spark(face, 0.86, radius * 0.09),
  ].join('');
}

/** A light card within a board; `accent` colours its rim. */
export function card(width: number, height: number, accent: string, fill = '#ffffff', radius = 18): string {
  const box = { x: 2, y: 2, width: width - 4, height: height - 6, radius };
  const face = inset({ ...box, height: box.height - 4 }, 3.5);
  const paint = fade(fill, `color-mix(in oklab, ${fill}, ${accent} 14%)`);
  return [
    paint.defs,
    shadow(box, 2),
    plate(tone(accent, -0.1, -6), box),
    plate(accent, { ...box, height: box.height - 4 }),
    plate(paint.paint, face),
  ].join('');
}

/** A dark see-through plate for numbers over the scene. */
export function pill(width: number, height: number, colour = INK, opacity = 0.55): string {
  const box = { x: 1, y: 1, width: width - 2, height: height - 2, radius: height / 2 - 1 };
  const rim = { ...box, height: box.height };
  return `<g opacity="${opacity}">${plate(tone(colour, -0.08), rim)}${plate(colour, { ...box, y: 3, height: box.height - 2, radius: box.radius - 1 })}</g>`;
}

/** A title ribbon with folded ends; the middle for words lies 0.42 of the height from the top. */
export function ribbon(width: number, height: number, colour: string): string {
  const [l, r, tall] = [0.13 * width, 0.87 * width, height * 0.74];
  const bend = height * 0.1;
  const band = (y: number, h: number, a: number, b: number, up: number) =>
    `M${a} ${y}Q${(a + b) / 2} ${y - up} ${b} ${y}V${y + h}Q${(a + b) / 2} ${y + h - up} ${a} ${y + h}Z`;
  const face = fade(tone(colour, 0.08, 6), colour, tone(colour, -0.03, -6));
  const tail = (flip: number) =>
    at(
      flip > 0 ? 0 : width,
      0,
      `<g transform="scale(${flip} 1)">${flat(tone(colour, -0.07, -6), path(`M7 ${height * 0.32}L${l + 26} ${height * 0.24}V${height * 0.84}L7 ${height * 0.9}L${l * 0.42} ${height * 0.62}Z`, 5))}
      ${flat(tone(colour, -0.22, -10), path(`M${l + 1} ${height * 0.78}L${l + 26} ${height * 0.72}V${height * 0.84}Z`, 3))}</g>`,
    );
  const top = 8 + bend;
  const front = [
    flat(tone(colour, -0.12, -10), path(band(top + 5, tall - 5, l, r, bend * 2), 6)),
    flat(face.paint, path(band(top, tall - 5, l, r, bend * 2), 6)),
    `<g opacity=".75">${flat('#fff', line(`M${l + 6} ${top + 6}Q${width / 2} ${top + 6 - bend * 2} ${r - 6} ${top + 6}`, 2.5), line(`M${l + 6} ${top + tall - 12}Q${width / 2} ${top + tall - 12 - bend * 2} ${r - 6} ${top + tall - 12}`, 2.5))}</g>`,
  ].join('');
  return face.defs + rimmed(tail(1) + tail(-1) + front, 4);
}

/** A tab that stands on the panel below it; the others are lower and pale. */
export function tab(width: number, height: number, colour: string, chosen: boolean): string {
  const box = { x: 3, y: chosen ? 3 : 10, width: width - 6, height: height + 30, radius: 24 };
  return plate('#fff', box) + jelly(inset(box, 5), chosen ? colour : '#a99be0');
}

/** The empty track of a bar. */
export function track(width: number, height: number, colour = INK, rim = Math.min(width, height) * 0.13): string {
  const box = { x: 0, y: 0, width, height, radius: Math.min(width, height) / 2 };
  const hollow = inset(box, rim);
  return (
    plate('#fff', box) +
    plate(tone(colour, -0.1), hollow) +
    plate(colour, { ...hollow, y: hollow.y + 2, height: hollow.height - 2 })
  );
}

/** A bar's fill, as large as the track's hollow. */
export function bar(width: number, height: number, colour: string): string {
  const box = { x: 0, y: 0, width, height, radius: Math.min(width, height) / 2 };
  const paint = fade(tone(colour, 0.09, 6), colour, tone(colour, -0.07, -8));
  const shine = {
    x: box.radius * 0.7,
    y: height * 0.17,
    width: width - box.radius * 1.4,
    height: height * 0.2,
    radius: height * 0.1,
  };
  return paint.defs + plate(paint.paint, box) + plate('#fff', shine, 0.55);
}

/** A switch with its knob: the track is `width` long and the knob as tall as the track. */
export function knob(size: number, colour: string): string {
  const box = { x: 2, y: 1, width: size - 4, height: size - 4, radius: size / 2 - 2 };
  const paint = fade('#fff', '#ece6fb');
  return (
    paint.defs +
    shadow(box, 2) +
    plate(RIM_EDGE, box) +
    plate(paint.paint, { ...box, height: box.height - 3 }) +
    flat(colour, circle(size / 2, size / 2 - 2, size * 0.13))
  );
}

/** The dot that says something waits here. */
export function dot(size: number): string {
  return at(
    size / 2,
    size / 2 - 1,
    rimmed(jelly({ x: -10, y: -10, width: 20, height: 20, radius: 10 }, '#ff3d57'), 3),
    (size - 8) / 24,
  );
}

/** Rays of light that turn behind a prize. */
export function rays(size: number, colour = '#fff3b0', count = 12): string {
  const half = size / 2;
  const light = (reach: number, strength: number) => {
    const id = name('light', [colour, size, reach]);
    return {
      defs: `<defs><radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${half}" cy="${half}" r="${half * reach}">
        <stop stop-color="${colour}" stop-opacity="${strength}"/><stop offset=".45" stop-color="${colour}" stop-opacity="${strength * 0.6}"/>
        <stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient></defs>`,
      paint: `url(#${id})`,
    };
  };
  const beams = Array.from({ length: count }, (_, i) => {
    const [turn, wide] = [(360 / count) * i, i % 2 ? 5 : 8];
    return path(`M${half} ${half}L${polar(half, half, half, turn - wide)}L${polar(half, half, half, turn + wide)}Z`);
  });
  const [far, near] = [light(1, 0.95), light(0.7, 1)];
  return far.defs + near.defs + flat(far.paint, ...beams) + flat(near.paint, circle(half, half, half));
}

/** Small four-pointed stars, scattered by hand. */
export function twinkles(places: [x: number, y: number, size: number][], colour = '#fff'): string {
  return flat(colour, ...places.map(([x, y, size]) => path(star(x, y, size, size * 0.28, 4), size * 0.15)));
}

/** The small bright reflection that every shiny thing has in its upper left corner. */
export function spark({ x, y, radius }: Box, reach = 0.7, width = Math.max(2, Math.min(6, radius * 0.15))): string {
  const r = radius * reach;
  const [cx, cy] = [x + radius, y + radius];
  return `<g opacity=".92">${flat(
    '#fff',
    line(
      `M${polar(cx, cy, r, -73)}A${r} ${r} 0 0 1 ${polar(cx, cy, r, -34)}M${polar(cx, cy, r, -15)}L${polar(cx, cy, r, -14)}`,
      width,
    ),
  )}</g>`;
}

export function shadow(box: Box, depth = 3): string {
  return `<g style="filter:blur(${depth * 0.6}px)">${plate(INK, { ...box, y: box.y + depth }, 0.28)}</g>`;
}

export function plate(paint: string, { x, y, width, height, radius }: Box, opacity = 1): string {
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${paint}" opacity="${opacity}"/>`;
}

export function inset(box: Box, by: number): Box {
  const [width, height] = [box.width - 2 * by, box.height - 2 * by];
  return { x: box.x + by, y: box.y + by, width, height, radius: Math.max(0, box.radius - by) };
}

/** Shows only what lies within a box. */
export function within(box: Box, drawing: string): string {
  const id = name('within', Object.values(box));
  return `<defs><clipPath id="${id}">${plate('#000', box)}</clipPath></defs><g clip-path="url(#${id})">${drawing}</g>`;
}

/** The upper part of a box, its lower corners rounded. */
function hanging({ x, y, width }: Box, height: number): string {
  const r = Math.min(height * 0.6, width * 0.3);
  return `M${x} ${y}H${x + width}V${y + height - r}q0 ${r} ${-r} ${r}H${x + r}q${-r} 0 ${-r} ${-r}Z`;
}
