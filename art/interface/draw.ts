import { colour } from '../kit/paint';
import { icon, type Sign, sign, type Thing } from '../kit/paint-icons';
import { button, ribbon, type State } from '../kit/paint-parts';
import { at, tone } from '../kit/paint-toy';
import { type Lettering, words } from '../kit/paint-words';

/** The inside of a picture with its size in points of the stage. */
export interface Sketch {
  width: number;
  height: number;
  drawing: string;
  /** How far the corners reach from the top, right, bottom and left, for a picture that layouts stretch. */
  grid?: readonly number[];
}

/** Pictures by their resource path. */
export type Pictures = Record<string, Sketch>;

export const ORANGE = colour('orange');
export const YELLOW = colour('yellow');
export const GREEN = colour('green');
export const BLUE = colour('blue');
export const RED = colour('red');
export const PURPLE = colour('purple');
export const INK = colour('ink');

/** A sketch by one part of the kit: `draw(button, 280, 110, ORANGE)`. */
export function draw<Look extends unknown[]>(
  part: (width: number, height: number, ...look: Look) => string,
  width: number,
  height: number,
  ...look: Look
): Sketch {
  return { width, height, drawing: part(width, height, ...look) };
}

/** A sketch put together from pieces. */
export function compose(width: number, height: number, ...pieces: string[]): Sketch {
  return { width, height, drawing: pieces.join('') };
}

export function stretchable(sketch: Sketch, ...grid: number[]): Sketch {
  return { ...sketch, grid };
}

/** The dark brother of a colour, for the outlines of what stands on it. */
export function deep(paint: string): string {
  return tone(paint, -0.2, -14);
}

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

/** How many Chinese letters wide a text is. */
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
  const line = caption(width - room.left - room.right, height * 0.6, text, deep(paint));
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
