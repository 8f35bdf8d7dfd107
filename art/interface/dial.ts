/*
 * Builds the markup of a gauge by painting from back to front: the golden frame, the coloured
 * zones with pale lines at their starts, a shine, the bulbs, the texts and last the hub, which
 * covers the point where the zones meet. Everything scales with the radius, except a few fixed
 * line widths and the depth of the lower edge.
 */
import { icon } from '../kit/paintIcons';
import { circle, fade, flat, onCircle, path, polar, rimmed, tone } from '../kit/paintToy';
import { words } from '../kit/paintWords';

export interface Zone {
  /** Degrees from straight up, clockwise. */
  from: number;
  to: number;
  text: string;
  colour: string;
}

/** The upper half of a disc with a golden frame, divided into zones for a needle. */
export function dial(x: number, y: number, radius: number, zones: Zone[]): string {
  const gold = '#ffb72b';
  const frame = fade('#ffe07a', gold, tone(gold, -0.06, -8));
  // The half disc goes on straight down for `low` below the centre; the darker copy reaches 5
  // further and shows as a lower edge.
  const half = (r: number, low: number) => `M${x - r} ${y + low}V${y}A${r} ${r} 0 0 1 ${x + r} ${y}V${y + low}Z`;
  const slice = ({ from, to }: Zone, r: number) =>
    `M${x} ${y}L${polar(x, y, r, from)}A${r} ${r} 0 0 1 ${polar(x, y, r, to)}Z`;
  const face = radius * 0.88;
  // Eleven bulbs, 16.8 degrees apart, run evenly from -84 to 84.
  const bulbs = Array.from({ length: 11 }, (_, i) => onCircle(x, y, radius * 0.94, -84 + i * 16.8));
  const shade = fade('#ffffff55', '#ffffff00');
  return [
    frame.defs + shade.defs,
    rimmed(flat(tone(gold, -0.14, -12), path(half(radius, 9), 6)) + flat(frame.paint, path(half(radius, 4), 6)), 4),
    ...zones.map((zone) => flat(zone.colour, path(slice(zone, face)))),
    ...zones.map(
      (zone) => `<g opacity=".5">${flat('#fff', path(`M${x} ${y}L${polar(x, y, face, zone.from)}`, 2.4))}</g>`,
    ),
    flat(
      shade.paint,
      path(`M${x - face} ${y}A${face} ${face} 0 0 1 ${x + face} ${y}A${face} ${face * 0.86} 0 0 0 ${x - face} ${y}Z`),
    ),
    ...bulbs.map(([cx, cy], i) => flat(i % 2 ? '#fff' : '#ff5a78', circle(cx, cy, radius * 0.028))),
    ...zones.map((zone) => {
      const middle = (zone.from + zone.to) / 2;
      // Narrow zones get smaller text: at radius 100, 30 degrees give 23.4, and from about 35
      // degrees on the limit of 27 holds.
      const size = Math.min(radius * 0.27, (zone.to - zone.from) * radius * 0.0078);
      const [cx, cy] = onCircle(x, y, radius * 0.7, middle);
      return `<g transform="rotate(${middle} ${cx} ${cy})">${words(zone.text, cx, cy, { size, outline: tone(zone.colour, -0.2, -12) })}</g>`;
    }),
    icon('hub', x, y, radius * 0.3),
  ].join('');
}
