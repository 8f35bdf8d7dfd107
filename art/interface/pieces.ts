/* Pieces that the screens of several games share. Each fills the width and height it is given. */
import { icon, type Sign, sign, type Thing } from '../kit/paintIcons';
import { button, GREY, inset, jelly, plate, ribbon, type State, shadow } from '../kit/paintParts';
import { at, circle, flat, path, rimmed } from '../kit/paintToy';
import { type Lettering, words } from '../kit/paintWords';
import { deep, INK, ORANGE, RED } from './draw';

/** Lettering as large as its box allows. */
export function caption(
  width: number,
  height: number,
  text: string,
  outline: string,
  look: Partial<Lettering> = {},
): string {
  const size = Math.min(
    (height - (look.arch ?? 0)) / (look.rim ? 1.55 : 1.3),
    width / (breadth(text) + (look.rim ? 0.42 : 0.2)),
  );
  return words(text, width / 2, height / 2 - size * (look.rim ? 0.04 : 0.02), { size, outline, ...look });
}

/** Lettering that is a button by itself and plays a video, behind the mark that says so. */
export function videoCaption(width: number, height: number, text: string, outline: string): string {
  const mark = height * 0.84;
  const size = Math.min(height / 1.3, (width - mark * 1.12) / (breadth(text) + 0.1));
  const lettering = size * breadth(text);
  const left = (width - mark * 1.12 - lettering) / 2;
  return [
    icon('video', left + mark / 2, height * 0.48, mark),
    words(text, left + mark * 1.12 + lettering / 2, height / 2 - size * 0.02, { size, outline }),
  ].join('');
}

/** The width of a text in Chinese letters. */
function breadth(text: string): number {
  return [...text].reduce((sum, letter) => sum + (letter > '⺀' ? 1 : 0.62), 0);
}

/** A button with its words, and a toy thing before them. */
export function wordButton(
  width: number,
  height: number,
  paint: string,
  text: string,
  thing?: Thing,
  state?: State,
): string {
  const sunk = state === 'pressed' ? 3 : 0;
  const room = { left: thing ? height * 0.82 : height * 0.2, right: height * 0.24 };
  const line = caption(width - room.left - room.right, height * 0.6, text, deep(state === 'grey' ? GREY : paint));
  return [
    button(width, height, paint, state),
    thing ? icon(thing, height * 0.54, height * 0.44 + sunk, height * 0.6) : '',
    at(room.left, height * 0.15 + sunk, line),
  ].join('');
}

/** A round button with a white sign. */
export function signButton(width: number, height: number, paint: string, shape: Sign, state?: State): string {
  const sunk = state === 'pressed' ? 3 : 0;
  return (
    button(width, height, paint, state, 1) + sign(shape, width / 2, height * 0.45 + sunk, height * 0.7, deep(paint))
  );
}

/** A toy thing as large as its picture. */
export function thing(width: number, height: number, what: Thing, rim = 6): string {
  return icon(what, width / 2, height / 2, width, height, rim);
}

/** A square button of a home screen: a toy thing over its word. */
export function menuButton(width: number, height: number, paint: string, what: Thing, text: string): string {
  return [
    button(width, height, paint, 'normal', 0.72),
    icon(what, width / 2, height * 0.37, width * 0.7),
    at(width * 0.04, height * 0.62, caption(width * 0.92, height * 0.32, text, deep(paint))),
  ].join('');
}

/** A title on its ribbon. */
export function titled(width: number, height: number, paint: string, text: string): string {
  return (
    ribbon(width, height, paint) +
    at(width * 0.17, height * 0.12, caption(width * 0.66, height * 0.58, text, deep(paint)))
  );
}

/** The cells of a number font, all equally wide. */
export function numbers(width: number, height: number, letters: string, paint: string): string {
  const cell = width / letters.length;
  const size = Math.min(height * 0.74, cell * 0.97);
  const look: Lettering = {
    size,
    outline: paint,
    rim: '#fff',
    fill: ['#fff', `color-mix(in oklab, #fff, ${paint} 20%)`],
  };
  return [...letters].map((letter, i) => words(letter, (i + 0.5) * cell, height / 2 - size * 0.04, look)).join('');
}

/** Big lettering for a moment of the game. */
export function shout(width: number, height: number, text: string, paint: string): string {
  return caption(width, height, text, paint, { rim: '#fff', fill: ['#fff', '#fff3cf'] });
}

/** A frame around what is chosen, with a tick in its corner unless told otherwise. */
export function selection(width: number, height: number, hasTick = true): string {
  const ring = (paint: string, stroke: number) =>
    `<rect x="8" y="8" width="${width - 16}" height="${height - 16}" rx="24" fill="none" stroke="${paint}" stroke-width="${stroke}"/>`;
  return ring('#fff', 10) + ring(ORANGE, 5.5) + (hasTick ? icon('tick', width - 21, 20, 40) : '');
}

/** A little speech bubble that points down. */
export function bubble(width: number, height: number, text: string): string {
  const [x, low] = [width / 2, height - 16];
  const box = { x: 5, y: 4, width: width - 10, height: low - 4, radius: (low - 4) * 0.42 };
  const shape = flat(RED, path(`M${x - 9} ${low - 3}H${x + 9}L${x} ${height - 9}Z`, 2)) + jelly(box, RED);
  return rimmed(shape, 2.5) + (text ? at(12, 4, caption(width - 24, low - 4, text, deep(RED))) : '');
}

/** A coloured plate for a line of text. */
export function badge(width: number, height: number, paint: string): string {
  const box = { x: 2, y: 2, width: width - 4, height: height - 8, radius: (height - 8) / 2 };
  return shadow(box) + plate('#fff', box) + jelly(inset(box, 3), paint);
}

/** An empty check box; `round` 1 makes it a circle. */
export function checkBox(width: number, height: number, round = 0.35): string {
  const box = { x: 1, y: 1, width: width - 2, height: height - 2, radius: ((width - 2) / 2) * round };
  const hollow = inset(box, width * 0.09);
  const floor = { ...hollow, y: hollow.y + width * 0.06, height: hollow.height - width * 0.06 };
  return plate('#fff', box) + plate('#8f83b8', hollow) + plate('#e9e4f8', floor);
}

/** A bright disc behind a prize. */
export function halo(width: number, height: number): string {
  const [x, y, r] = [width / 2, height / 2, Math.min(width, height) / 2];
  return `<g opacity=".5">${flat('#fff6c8', circle(x, y, r * 0.94))}</g>${flat('#ffe9a0', circle(x, y, r * 0.8))}${flat('#fffaf0', circle(x, y, r * 0.7))}`;
}

/** A hand that shows where to drag. */
export function guide(width: number, height: number): string {
  const [y, tip] = [height * 0.3, 14];
  const arrow = path(
    `M${tip} ${y}L${tip + 34} ${y - 24}V${y - 8}H${width - tip - 34}V${y - 24}L${width - tip} ${y}L${width - tip - 34} ${y + 24}V${y + 8}H${tip + 34}V${y + 24}Z`,
    6,
  );
  return rimmed(flat('#fff', arrow), 4, INK) + icon('hand', width / 2, height * 0.62, height * 0.72);
}

/** A light card with a lock over a veil. */
export function locked(width: number, height: number, radius: number): string {
  const veil = plate(INK, { x: 2, y: 2, width: width - 4, height: height - 6, radius }, 0.5);
  return veil + icon('lock', width / 2, height / 2 - 2, Math.min(width, height) * 0.42);
}

/** A row of soft dots in a circle, to be turned while something loads. */
export function spinner(width: number, height: number, paint: string): string {
  const r = Math.min(width, height) / 2;
  const dots = Array.from({ length: 8 }, (_, i) => {
    const turn = (i * Math.PI) / 4;
    return `<g opacity="${0.2 + i * 0.11}">${flat(paint, circle(r + r * 0.72 * Math.sin(turn), r - r * 0.72 * Math.cos(turn), r * 0.2))}</g>`;
  });
  return dots.join('');
}

/** A game's name: comic letters on an arch, each in its own colour, on one white rim with what stands around them. */
export function logo(width: number, height: number, text: string, colours: string[], around = ''): string {
  const half = (text.length - 1) / 2;
  const size = Math.min(height * 0.52, width / (text.length + 0.5));
  const letters = [...text].map((letter, i) => {
    const side = (i - half) / half;
    const look: Lettering = { size, outline: colours[i % colours.length], fill: ['#fff', '#fff3cf'], font: 'comic' };
    const y = height * 0.5 + (side * side - 0.5) * size * 0.26;
    return at(width / 2 + (i - half) * size * 0.95, y, words(letter, 0, 0, look), 1, side * 8);
  });
  return rimmed(around + letters.join(''), 9);
}
