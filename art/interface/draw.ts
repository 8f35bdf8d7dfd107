import { colour } from '../kit/paint';
import { tone } from '../kit/paintToy';

/** The inside of a picture with its size in points of the stage. */
export interface Sketch {
  width: number;
  height: number;
  drawing: string;
  /** The size of the corners, from the top, right, bottom and left, of a picture that layouts stretch. */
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

/** A ground for the whole screen, from a part that is drawn for half that size. */
export function backdrop(part: (width: number, height: number) => string, width: number, height: number): Sketch {
  return { width, height, drawing: `<g transform="scale(2)">${part(width / 2, height / 2)}</g>` };
}

export function stretchable(sketch: Sketch, ...grid: number[]): Sketch {
  return { ...sketch, grid };
}

/** A darker shade of a colour, for the outlines of what stands on it. */
export function deep(paint: string): string {
  return tone(paint, -0.2, -14);
}
