/* What the places of the occasions are drawn from. All are 144 by 204; small things lie about their own origin. */
import {
  block,
  blurred,
  chance,
  disc,
  filled,
  gradient,
  HEART,
  mirrored,
  oval,
  place,
  stroked,
  TWINKLE,
  times,
} from '../svg';

/**
 * Many paths contain 72, 144, 148 or 204 as plain numbers, so changing these two alone does not
 * resize the drawings.
 */
export const [WIDTH, HEIGHT] = [144, 204];
export const OCCASION_BOX = [WIDTH, HEIGHT] as const;

/**
 * The fill refers to the gradient by its id, so the name in url(#sky) must stay the one given to
 * gradient.
 */
export const sky = (...colours: string[]) => gradient('sky', ...colours) + block(0, 0, WIDTH, HEIGHT, 'url(#sky)');
/**
 * Without an edge colour the strip of 1.6 has the colour of the ground and cannot be seen.
 */
export const ground = (y: number, colour: string, edge = colour) =>
  block(0, y, WIDTH, HEIGHT - y, colour) + block(0, y, WIDTH, 1.6, edge);
/** So many things somewhere in a box. */
export const strewn = (count: number, [x, y, w, h]: number[], draw: (k: number) => string, size = 1) =>
  times(count, (k) =>
    place(
      x + chance(k + x) * w,
      y + chance(k + y + 31) * h,
      draw(k),
      size * (0.7 + chance(k) * 0.6),
      chance(k + 3) * 90,
    ),
  );
export const twinkles = (count: number, box: number[], colour = '#fff') =>
  times(count, (k) =>
    place(
      box[0] + chance(k + 2) * box[2],
      box[1] + chance(k + 40) * box[3],
      filled(TWINKLE, colour),
      0.05 + chance(k + 7) * 0.09,
    ),
  );
/**
 * The blur grows with the size: radius 34 gives 11, radius 4 gives 1. Below 1.5 it rounds to 0 and
 * the edge stays sharp.
 */
export const glow = (x: number, y: number, radius: number, colour: string, opacity = 0.6) =>
  blurred(Math.round(radius / 3), disc(x, y, radius, colour, opacity));
export const cloud = (colour = '#fff') =>
  disc(-12, 2, 7, colour) + disc(-2, -3, 10, colour) + disc(10, 1, 8, colour) + oval(0, 5, 23, 5, colour);
export const pine = (colour: string, snow = '') =>
  block(-2, -4, 4, 6, '#8a5a44') +
  times(3, (k) => {
    // Tiers rise by 10 and narrow by 3.4 on each side: the lowest has its base at -4 and half
    // width 15, the highest at -24 and 8.2, with its tip at -41. An empty snow leaves the caps
    // out.
    const [y, half] = [-4 - k * 10, 15 - k * 3.4];
    const tier = filled(`M${-half} ${y}Q0 ${y + 4} ${half} ${y}L0 ${y - 17}Z`, colour);
    return (
      tier + (snow ? filled(`M${-half * 0.55} ${y - 7.5}Q0 ${y - 3} ${half * 0.55} ${y - 7.5}L0 ${y - 17}Z`, snow) : '')
    );
  });
export const bunting = (y: number, colours: string[]) =>
  stroked(`M-4 ${y}Q72 ${y + 22} 148 ${y}`, '#fff', 1) +
  times(11, (k) => {
    const x = 6 + k * 13;
    // The height of the string at x, so that flags hang on it: a quadratic curve dips half as far
    // as its control point, 11 of 22. The 72 is its middle and 76 half its span from -4 to 148. At
    // x = 6 the dip is about 2.7.
    const sag = y + 11 * (1 - ((x - 72) / 76) ** 2);
    return filled(`M${x - 5} ${sag}h10l-5 11Z`, colours[k % colours.length]);
  });
export const balloon = (colour: string) =>
  stroked('M0 14Q4 28 -2 44', '#fff', 0.7, 0.8) +
  oval(0, 0, 11, 13.5, colour) +
  filled('M0 13l-3 4h6Z', colour) +
  oval(-4, -5, 2.6, 4, '#fff', 0.6);
export const blossom = (petal: string, heart: string, petals = 5) =>
  times(petals, (k) => place(0, 0, oval(0, -5, 3.6, 5, petal), 1, (k * 360) / petals)) + disc(0, 0, 2.6, heart);
export const lantern = (colour: string) =>
  glow(0, 0, 12, '#ffd27a', 0.5) +
  stroked('M0 -12V-22M0 9V18', '#ffd65a', 0.9) +
  oval(0, 0, 9.5, 9, colour) +
  oval(0, 0, 4.5, 9, '#ffb04a', 0.55) +
  block(-4, -10.5, 8, 2.4, '#ffd65a') +
  block(-4, 8, 8, 2.4, '#ffd65a');

/**
 * Several callers pick from this with k % 5, so the list must keep at least five colours, or they
 * would write undefined into the SVG.
 */
export const PARTY = ['#ff6b9d', '#ffd84a', '#5fd3dc', '#b98cff', '#ff9d4a'];

/** A drawing in other light: each colour goes a part of the way towards one. Lamps are drawn after that. */
export const inLight = (drawing: string, light: string, part: number) =>
  recoloured(drawing, (rgb) => rgb.map((channel, k) => channel + (channelsOf(light)[k] - channel) * part));

/** Another season: what is green lies between two other colours. */
export const inSeason = (drawing: string, dark: string, bright: string) =>
  recoloured(drawing, (rgb) => {
    const [red, green, blue] = rgb;
    // Green must lead both others by at least 12, so greys, white and yellowish tones pass
    // unchanged.
    if (green < red + 12 || green < blue + 12) return rgb;
    // Runs from 0 for black to 1 for white, as 765 is three times 255. '#36a85a' gives 312 / 765,
    // about 0.41, and so lands nearer to the dark colour.
    const lightness = (red + green + blue) / 765;
    return channelsOf(dark).map((channel, k) => channel + (channelsOf(bright)[k] - channel) * lightness);
  });

/**
 * Made to be spread into inLight. The as const makes it a pair, without which TypeScript would
 * refuse the spread. With it white becomes '#8283ae': red, for instance, goes from 255 by 0.58 of
 * the way to 39, about 130.
 */
export const NIGHT = ['#272a74', 0.58] as const;
export const EVENING = ['#ff8a5c', 0.28] as const;
export const MORNING = ['#ffd9c9', 0.3] as const;

function recoloured(drawing: string, change: (rgb: number[]) => number[]): string {
  // Only lower-case colours of three or six digits are matched. The lookahead leaves eight-digit
  // ones with opacity untouched. An id made only of three or six letters from a to f would be
  // mistaken for a colour.
  return drawing.replace(/#(?:[0-9a-f]{6}|[0-9a-f]{3})(?![0-9a-f])/g, (colour) => {
    // padStart keeps two digits for values below 16, as 7 must become 07. Nothing is clamped, so a
    // change has to stay between 0 and 255.
    const channels = change(channelsOf(colour)).map((channel) => Math.round(channel).toString(16).padStart(2, '0'));
    return `#${channels.join('')}`;
  });
}

function channelsOf(colour: string): number[] {
  // Short colours are doubled digit by digit, '#1af' to '#11aaff', so the slices below fit both
  // forms.
  const digits = colour.length === 4 ? colour.replace(/[0-9a-f]/g, '$&$&') : colour;
  return [1, 3, 5].map((at) => Number.parseInt(digits.slice(at, at + 2), 16));
}

export const moon = (x: number, y: number, radius = 13) =>
  glow(x, y, radius * 1.7, '#fff3c0', 0.6) +
  disc(x, y, radius, '#fff3cc') +
  disc(x - radius * 0.3, y - radius * 0.2, radius * 0.2, '#f3dfa4') +
  disc(x + radius * 0.35, y + radius * 0.3, radius * 0.14, '#f3dfa4');
export const stars = (count: number, height: number) =>
  times(count, (k) => disc(chance(k) * WIDTH, chance(k + 80) * height, 0.4 + chance(k + 5) * 0.9, '#fff')) +
  twinkles(count / 5, [0, 0, WIDTH, height], '#fff3b8');
/**
 * Fourteen sparks at 25.7 degrees make 359.8, a full circle to the eye.
 */
export const firework = (colour: string) =>
  glow(0, 0, 15, colour, 0.45) +
  times(14, (k) => place(0, 0, stroked('M0 -5V-13', colour, 1.6) + disc(0, -16, 1.3, '#fff'), 1, k * 25.7));
/** A string of small lamps from one side to the other. */
export const fairyLights = (y: number, sag = 16) =>
  stroked(`M-4 ${y}Q72 ${y + sag * 2} 148 ${y}`, '#fff', 0.6, 0.7) +
  times(12, (k) => {
    const x = 6 + k * 12;
    // The same curve as in bunting with its own sag, plus 2 so that the lamps hang just under the
    // cord.
    const at = y + 2 + sag * (1 - ((x - 72) / 76) ** 2);
    return glow(x, at, 4, PARTY[k % 5], 0.8) + disc(x, at, 1.9, '#fffbe0');
  });
export const flakes = (count: number) =>
  times(count, (k) => disc(chance(k) * WIDTH, chance(k + 70) * 190, 0.7 + chance(k + 9) * 1.5, '#fff', 0.9));
/**
 * The five crests lie at fixed depths down to y + 38, whatever the height. With a height below
 * that, something drawn later must cover the lowest ones. Each line is ten arcs of 18, which
 * carries it past the right edge.
 */
export const sea = (y: number, colour: string, crest = '#fff', height = 60) =>
  block(0, y, WIDTH, height, colour) +
  times(5, (k) => stroked(`M${-10 + (k % 2) * 9} ${y + 6 + k * 8}q9 -5 18 0${' t18 0'.repeat(9)}`, crest, 1.3, 0.6));
export const heart = (colour: string) => filled(HEART, colour) + oval(-8, -8, 3, 5, '#fff', 0.5);
export const butterfly = (colour: string, other: string) =>
  mirrored(
    filled('M0 0C4 -16 20 -20 19 -7C18 0 8 2 0 0Z', colour) + filled('M0 1C12 0 16 9 11 13C6 16 1 9 0 1Z', other),
  ) + oval(0, 0, 1.4, 7, '#4a3580');
/**
 * The seed moves the leaves and the fruit but not the leaf sizes, which depend on k alone. The
 * list of colours must not be empty.
 */
export const tree = (colours: string[], seed: number, fruit = '') =>
  stroked('M0 40V0', '#8f5b3e', 6) +
  times(26, (k) =>
    disc(
      (chance(k + seed) - 0.5) * 48,
      -12 + (chance(k + seed + 9) - 0.5) * 46,
      8 + chance(k) * 4,
      colours[k % colours.length],
    ),
  ) +
  (fruit
    ? times(9, (k) => disc((chance(k + seed + 2) - 0.5) * 46, -14 + (chance(k + seed + 30) - 0.5) * 42, 3.4, fruit))
    : '');
/**
 * The coins lie over the open lid, and the front of the box comes after them to hide their lower
 * halves.
 */
export const chest =
  filled('M-18 0V-10Q-18 -20 0 -20Q18 -20 18 -10V0Z', '#a8653a') +
  times(7, (k) => disc(k * 4.4 - 13, -1 - (k % 2) * 3, 3.2, k % 3 ? '#ffd84a' : '#ff7fae')) +
  block(-18, 1, 36, 15, '#b97443') +
  block(-18, 1, 36, 3, '#ffd84a') +
  block(-3, 0, 6, 8, '#ffd84a');
