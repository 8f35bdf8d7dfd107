import { icon } from '../kit/paintIcons';
import { circle, fade, flat, onCircle, path, polar, rimmed, tone } from '../kit/paintToy';

/** A lucky wheel's disc; the borders of its sectors start straight up. */
export function disc(size: number, colours: string[]): string {
  const [c, r] = [size / 2, size / 2 - 3];
  const step = 360 / colours.length;
  const sector = (i: number, reach: number) =>
    path(`M${c} ${c}L${polar(c, c, reach, i * step)}A${reach} ${reach} 0 0 1 ${polar(c, c, reach, (i + 1) * step)}Z`);
  return [
    ...colours.map((colour, i) => flat(tone(colour, -0.07, -6), sector(i, r))),
    ...colours.map((colour, i) => flat(colour, sector(i, r - 9))),
    ...colours.map((_, i) => flat('#ffffffb0', path(`M${c} ${c}L${polar(c, c, r, i * step)}`, 2.5))),
    flat('#ffffff38', circle(c, c, r * 0.42)),
  ].join('');
}

/** The golden ring around the disc, with its lamps and the hollow for a disc of `hole`. */
export function ring(size: number, hole: number): string {
  const [c, outer, inner] = [size / 2, size / 2 - 9, hole / 2 - 2];
  const gold = fade('#ffe27d', '#ffb72b', '#f59a17');
  const band = (r: number) =>
    path(
      `M${c} ${c - r}A${r} ${r} 0 1 1 ${c - 0.01} ${c - r}ZM${c} ${c - inner}A${inner} ${inner} 0 1 0 ${c + 0.01} ${c - inner}Z`,
    );
  const lamps = Array.from({ length: 16 }, (_, i) => {
    const [x, y] = onCircle(c, c, (outer + inner) / 2, i * 22.5 + 11.25);
    return flat('#d9780a', circle(x, y + 1, 5.4)) + flat(i % 2 ? '#fff' : '#ff5a78', circle(x, y, 4.6));
  });
  return gold.defs + rimmed(flat(gold.paint, band(outer)), 5) + lamps.join('');
}

/** The fixed hub with its pointer straight up. */
export function pointer(width: number, height: number, colour: string): string {
  const [x, y] = [width / 2, height - width / 2];
  return (
    rimmed(flat(colour, path(`M${x} 9L${x + width * 0.22} ${y - width * 0.2}H${x - width * 0.22}Z`, 6)), 4) +
    icon('hub', x, y, width * 0.96)
  );
}
