/* What is painted on the room: walls, floor, rugs, the niche behind the hanger and the view from the window. */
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
} from './svg';

/** A strip 0.6 m wide and 3.6 m high in centimetres: striped paper over panelling. */
export function wall(paper: string, stripe: string, panel: string, line: string): string {
  // Rows of hearts stand 15 apart and odd rows shift by 15, half the stripe pitch of 30: row 0 has
  // them at 0, 30 and 60. Those at 0 and 60 are cut in half by the edges, so strips side by side
  // complete them.
  const sprigs = times(18, (row) =>
    times(3, (k) => place(k * 30 + (row % 2) * 15, row * 15, filled(HEART, '#fff8'), 0.1)),
  );
  // Later pieces cover earlier ones. The stripes are centred on 0, 30 and 60, so half a stripe
  // lies at either edge; the rail at 268 to 273 hides the top of the panel, which starts at 272.
  return [
    gradient('shade', '#0000', '#a0407022'),
    block(0, 0, 60, 360, paper),
    times(3, (k) => block(k * 30 - 7.5, 0, 15, 360, stripe)),
    sprigs,
    block(0, 272, 60, 88, panel),
    `<rect x="8" y="284" width="44" height="54" rx="3" fill="none" stroke="${line}" stroke-width="1.6"/>`,
    block(0, 268, 60, 5, '#fdf3f0') +
      block(0, 273, 60, 1.2, line) +
      block(0, 348, 60, 12, '#fdf3f0') +
      block(0, 347, 60, 1, line),
    block(0, 250, 60, 110, 'url(#shade)'),
  ].join('');
}

/** Tiles on their corners, 100 by 100. */
export function floor(): string {
  // One diamond drawn at 0, -50 is turned by quarter turns about the middle, which puts a stud on
  // the midpoint of each edge. Half of it falls outside and the next tile supplies it.
  const studs = times(4, (k) => place(50, 50, filled('M0 -55L5 -50L0 -45L-5 -50Z', '#eeb877'), 1, k * 90));
  return block(0, 0, 100, 100, '#ffeee0') + filled('M50 0L100 50L50 100L0 50Z', '#f9cdc6', '#fff8f0', 1.6) + studs;
}

/** A round rug with a lace border, 200 by 200. */
export function rug(): string {
  // The figure comes already drawn at its distance from the middle and is merely turned. The half
  // step makes 16 hearts start at 11.25 degrees, not at 0.
  const ring = (count: number, figure: string) =>
    times(count, (k) => place(0, 0, figure, 1, ((k + 0.5) * 360) / count));
  const rings =
    disc(0, 0, 84, '#f59cc0') + disc(0, 0, 80, '#fff4f6') + disc(0, 0, 78, '#cdb0f5') + disc(0, 0, 54, '#dcc6fa');
  // The radii follow the discs: dots at 91 lie outside the rim at 84, hearts at 66 halve the band
  // from 54 to 78, and small dots cover the seam at 54.
  const lace =
    ring(24, disc(0, 91, 3, '#f9b9d2')) +
    ring(16, place(0, 66, filled(HEART, '#fff4f6'), 0.3)) +
    ring(48, disc(0, 54, 1.3, '#fff'));
  return block(0, 0, 200, 200, '#fff4f6') + place(100, 100, rings + lace);
}

/** Quilted and dusky, so that both the blank cloth and every colour stand out; 114 by 219. */
export function niche(): string {
  const seams = times(24, (k) => mirrored(stroked(`M-60 ${k * 24 - 170}l120 152`, '#54407f', 0.7, 0.3)));
  // Buttons fall in the middle of the diamonds: seams cross at 0 and 18.95 in row 0, and the
  // button between them is at 9.475. Changing the slope or step of the seams means changing 18.95
  // and 12 too.
  const buttons = times(19, (row) =>
    times(8, (k) => disc((k - 4 + ((row + 1) % 2) / 2) * 18.95, row * 12 + 2, 1, '#ffe9c4', 0.7)),
  );
  const edge = blurred(6, stroked('M-60 230V57A60 60 0 0 1 60 57V230', '#43306e', 16, 0.6));
  return [
    gradient('dusk', '#7f6cb5', '#9a80c2', '#b48cc0', '#cf9fc0'),
    block(0, 0, 114, 219, 'url(#dusk)'),
    blurred(16, oval(57, 122, 34, 56, '#f3dcf0', 0.42)),
    place(57, 0, seams + buttons + edge),
  ].join('');
}

/** A castle among clouds under a rainbow, 144 by 204. The girl stands before its middle. */
export function view(): string {
  // Each arc is an exact half ellipse, so ends and radius must shrink together: for k = 1 it spans
  // -10 to 154, twice the radius of 82. A width of 4.2 over steps of 4 leaves no gaps.
  const rainbow = ['#ffa9c0', '#ffd9a0', '#fff6b0', '#b8f0c8', '#c9b8ff'].map((colour, k) =>
    stroked(`M${-14 + k * 4} 130A${86 - k * 4} ${96 - k * 4} 0 0 1 ${158 - k * 4} 130`, colour, 4.2, 0.7),
  );
  const twinkles = times(16, (k) =>
    place(8 + chance(k) * 128, 10 + chance(k + 30) * 110, filled(TWINKLE, '#fff'), 0.06 + chance(k + 7) * 0.09),
  );
  const blossom = (x: number, y: number) =>
    times(9, (k) =>
      disc(x + (chance(k + x) - 0.5) * 26, y + (chance(k + y) - 0.5) * 14, 6.5, k % 2 ? '#ffc2da' : '#ffa9cb'),
    );
  // From back to front. The castle's foot at 158 must come before the green hill, whose top at 156
  // hides it.
  return [
    gradient('sky', '#5aaef5', '#72c2f8', '#8fd3fa', '#b5e4fb', '#b5e4fb'),
    block(0, 0, 144, 204, 'url(#sky)'),
    blurred(1, rainbow.join('')),
    twinkles,
    place(6, 84, cloud(), 0.7) +
      place(138, 72, cloud(), 0.7) +
      place(100, 22, cloud(), 0.5) +
      place(136, 128, cloud(), 0.8),
    oval(120, 178, 70, 28, '#86d0c4'),
    place(17, 158, castle(), 0.9),
    oval(20, 186, 74, 30, '#7fd6a4') + oval(110, 204, 80, 28, '#62c794'),
    blossom(138, 186) + blossom(4, 190),
  ].join('');
}

function cloud(): string {
  const puffs = (fill: string) =>
    disc(-12, 2, 7, fill) + disc(-2, -3, 10, fill) + disc(10, 1, 8, fill) + oval(0, 5, 23, 5, fill);
  return place(0, 1.5, puffs('#e6e2fb')) + puffs('#fbfaff');
}

function castle(): string {
  // Heights count up from the foot at y = 0, hence the minus signs. The roof adds 3.6 times the
  // half width: height 38 and half 4.5 put the tip at -54.2.
  const tower = (x: number, height: number, half: number) =>
    block(x - half, -height, half * 2, height, '#fdf3f8') +
    block(x + half * 0.4, -height, half * 0.6, height, '#ecd9f2') +
    filled(
      `M${x - half - 1.5} ${-height}Q${x - 1} ${-height - 7} ${x} ${-height - half * 3.6}Q${x + 1} ${-height - 7} ${x + half + 1.5} ${-height}Z`,
      '#b99af5',
    ) +
    oval(x, 6 - height, 1.3, 2.4, '#9fb8f0');
  return (
    block(-16, -15, 32, 15, '#f6e6f5') +
    tower(6, 33, 3) +
    tower(-2, 38, 4.5) +
    tower(-14, 22, 4) +
    tower(14, 20, 4) +
    oval(0, 0, 3.5, 8, '#f5a9c8')
  );
}
