/* Where there is music, light or a table laid for guests: each place redrawn for another occasion. */
import { block, blurred, chance, disc, filled, HEART, mirrored, oval, place, STAR, stroked, times } from '../svg';
import {
  balloon,
  blossom,
  bunting,
  butterfly,
  cloud,
  fairyLights,
  firework,
  flakes,
  glow,
  ground,
  heart,
  inLight,
  inSeason,
  lantern,
  moon,
  NIGHT,
  PARTY,
  pine,
  sea,
  sky,
  stars,
  strewn,
  twinkles,
  WIDTH,
} from './motifs';
import { ball, birthday, concert, lanterns, snow, tea } from './places';

/**
 * Drawn about its own origin, like the other small pieces, so place and strewn can scale and turn
 * it without moving its centre.
 */
const rose = disc(0, 0, 5, '#ff4f6d') + stroked('M-2.6 0Q0 -4 2.6 0T-1 2', '#b3203f', 1.3);
/**
 * The seeds fill rows of three from k: k = 4 gives column 1 and row 1, so x = 0 and y = 6. Five
 * seeds leave the second row one short, where the fruit narrows.
 */
const strawberry =
  filled('M0 14C-9 10 -13 0 -10 -6C-6 -10 6 -10 10 -6C13 0 9 10 0 14Z', '#f5334f') +
  filled('M0 -5L-9 -8L0 -12L9 -8Z', '#36a85a') +
  times(5, (k) => oval((k % 3) * 5 - 5, 1 + Math.floor(k / 3) * 5, 0.8, 1.2, '#fff3b0'));
const cupcake = (colour: string) =>
  filled('M-7 0H7L5 10H-5Z', '#ffd9a0') +
  oval(0, -2, 9, 5, colour) +
  oval(0, -7, 6, 4, colour) +
  disc(0, -12, 2.2, '#ff4f6d');

function costumeBall(): string[] {
  // The pieces of a place are picked by their position in the array it returns, here 1, 2, 4, 5
  // and 6. Inserting or reordering a layer in ball() hands the wrong drawing to this function
  // without a type error, since all of them are strings. Position 3 is skipped because a swag of
  // its own hangs along the top here.
  const [, panes, columns, , chandelier, floor, tiles] = ball();
  // The feathers come first so that the mask covers their roots. They share one root at 13, -6 and
  // are turned by 10, 34 and 58 degrees.
  const mask = (colour: string, feather: string) =>
    times(3, (k) => place(13, -6, oval(0, -9, 3, 10, feather), 1, k * 24 + 10)) +
    filled('M-18 -5Q0 -9 18 -5Q20 9 8 9Q2 8 0 3Q-2 8 -8 9Q-20 9 -18 -5Z', colour, '#ffd65a', 1.6) +
    mirrored(oval(8, 1, 4, 2.6, '#3c2350'));
  // Array order is painting order, since the pieces are joined as they stand and later SVG covers
  // earlier. The chandelier stays out of inLight and keeps its own bright colours. In strewn the
  // left and top of the box also go into the arguments of chance, so changing them rearranges the
  // confetti instead of just shifting it.
  return [
    sky('#6a2f7f', '#9a3f86', '#c95f86', '#c95f86'),
    inLight(panes + columns, '#ff8a3c', 0.2),
    filled('M0 0H144V10Q120 30 96 12Q72 30 48 12Q24 30 0 10Z', '#ff9d3a') +
      times(24, (k) => oval(4 + chance(k) * 136, 3 + chance(k + 9) * 12, 2.6, 1.8, '#7a3f1e')),
    glow(72, 42, 34, '#ffe9a0', 0.6) + chandelier,
    inLight(floor + tiles, '#7a2f6a', 0.3),
    place(21, 96, mask('#ff9d3a', '#ffe27a'), 1.15, -14) + place(123, 88, mask('#5fd3dc', '#ff9cdf'), 1.1, 12),
    place(18, 138, mask('#ff6b9d', '#fff'), 0.9, 10) + place(126, 134, mask('#b98cff', '#ffd84a'), 0.9, -10),
    strewn(30, [0, 10, 144, 140], (k) => block(-1.5, -1.5, 3, 3, PARTY[k % 5])),
  ];
}

function poolParty(): string[] {
  const [, , flags, left, right] = birthday();
  // The small oval has the colour of the water, '#35b8dc', and so passes for the hole of the
  // swimming ring. If the colour given to sea below changes, this one has to change with it.
  const flamingo =
    oval(0, 4, 18, 8, '#ff7fae') +
    oval(0, 3, 10, 4, '#35b8dc') +
    stroked('M-13 2Q-24 -10 -14 -18Q-8 -24 -4 -17', '#ff7fae', 5) +
    filled('M-5 -20L3 -15L-5 -13Z', '#4a3558') +
    disc(-10, -19, 1.2, '#3a2a4a');
  // The circumference is 2 * 3.14 * 9, about 56.5, and one dash with its gap takes 14.1, so four
  // coloured stripes fit round the white ring with almost no seam. Another radius needs other dash
  // lengths.
  const ring =
    '<circle r="9" fill="none" stroke="#fff" stroke-width="6"/><circle r="9" fill="none" stroke="#ffb02e" stroke-width="6" stroke-dasharray="7 7.1"/>';
  // The water starts at 118 and is 52 high, so it ends at 170, just where the ground begins. The
  // nine lines on the ground run from steps of 18 at the top to steps of 30 at the bottom: k = 4
  // goes straight down at 72, and the others lean outwards like boards seen in perspective.
  return [
    sky('#5fc4f7', '#a5e3fb', '#e2f8ff', '#e2f8ff'),
    place(40, 34, cloud(), 0.8) + place(112, 58, cloud(), 0.6),
    flags + left + right,
    block(0, 110, WIDTH, 8, '#fff') + sea(118, '#35b8dc', '#d6f8ff', 52),
    place(24, 140, flamingo, 1.05) + place(118, 136, `<g transform="scale(1 .5)">${ring}</g>`, 1.5),
    place(104, 156, disc(0, 0, 8, '#fff') + filled('M0 0L-4 -7A8 8 0 0 1 4 -7ZM0 0L8 -1A8 8 0 0 1 4 7Z', '#ff6b9d')),
    ground(170, '#ffe9cc', '#fff'),
    times(9, (k) => stroked(`M${k * 18} 171L${k * 30 - 48} 204`, '#f3d3ac', 1)),
  ];
}

function dragonBoat(): string[] {
  // The four paddlers sit at -24, -8, 8 and 24, evenly about the middle of the boat, and take the
  // first four colours of PARTY. They are drawn last, over the hull.
  const boat =
    filled('M-40 2Q-46 -14 -58 -14Q-56 12 -30 16H34Q48 10 54 -8Q44 -2 40 2Z', '#e8453f') +
    stroked('M-40 6H40', '#ffd84a', 2.6) +
    filled('M-44 -4Q-44 -24 -58 -27L-70 -22L-64 -15L-54 -15L-54 -6Z', '#ffb02e') +
    filled('M-58 -27L-52 -38L-50 -26ZM-52 -22L-40 -27L-45 -14Z', '#36a85a') +
    disc(-60, -22, 1.8, '#2b2440') +
    times(4, (k) => place(k * 16 - 24, -8, disc(0, -6, 5, '#ffe0c4') + filled('M-6 8Q0 -4 6 8Z', PARTY[k])));
  const [, , , , , , , cord, lamps] = lanterns();
  // The water has the default height of 60 and reaches from 110 to 170, where the ground takes
  // over. The hills come before it, so their straight feet at 112 vanish under its upper edge.
  return [
    sky('#7fcdf2', '#bfe9f7', '#f4fbf0', '#f4fbf0'),
    filled(
      'M-6 112Q4 40 22 44Q40 48 44 112ZM30 112Q44 64 56 66Q70 70 74 112ZM84 112Q94 34 114 38Q136 44 150 112Z',
      '#8cc9b4',
    ) + filled('M-6 112Q6 70 18 72Q34 76 36 112ZM96 112Q110 76 124 78Q140 80 148 112Z', '#6fb79c'),
    sea(110, '#3fa9c9'),
    place(70, 134, boat, 1.02),
    cord + lamps,
    ground(170, '#8fce8a', '#c4eba8'),
  ];
}

function flamenco(): string[] {
  const [, , , , , curtain, floor, boards, , lamps] = concert();
  // Nine blades turn about their common foot from -72 to 72 degrees. At 40 from the foot a step of
  // 18 degrees is about 12.6 wide and a blade is 14, so neighbours overlap and no gap opens.
  const fan = times(9, (k) =>
    place(0, 0, filled('M-4 0L-7 -40Q0 -45 7 -40L4 0Z', k % 2 ? '#ffd65a' : '#e0304f'), 1, k * 18 - 72),
  );
  const guitar =
    block(-2.4, -46, 4.8, 34, '#6b3a22') +
    filled(
      'M0 -18C12 -18 11 -5 9 -2C18 6 13 24 0 24C-13 24 -18 6 -9 -2C-11 -5 -12 -18 0 -18Z',
      '#d98a3d',
      '#8a4a22',
      2,
    ) +
    disc(0, 4, 4.6, '#5b3020') +
    stroked('M-1 -44V16M1 -44V16', '#fff3d0', 0.6);
  // The glow lies under the curtain and the fan over it, so the order of these layers decides what
  // is seen of each. The lamps stay out of inLight, as the tint would dull them.
  return [
    sky('#7a1f3d', '#b8323f', '#ef7a3f', '#ffb35a'),
    glow(72, 70, 42, '#ffd27a', 0.8),
    inLight(curtain, '#a01028', 0.55),
    place(72, 52, fan, 0.95),
    inLight(floor + boards, '#9a4a2f', 0.75),
    place(22, 148, guitar, 1.1, -12) + place(122, 150, guitar, 1.1, 12),
    lamps + strewn(16, [4, 80, 136, 100], () => rose, 0.7),
  ];
}

function sweetsByNight(): string[] {
  const [, , hedge, arch, roses, floor, table] = tea();
  // The table is left out of the night tint and has a glow behind it, so it stands out as if lit,
  // while hedge, arch, roses and floor sink into the dark.
  return [
    sky('#252a72', '#47409a', '#8f62b4', '#8f62b4'),
    stars(40, 100) + moon(112, 32, 11),
    inLight(hedge + arch + roses, ...NIGHT),
    inLight(floor, ...NIGHT) + glow(110, 150, 26, '#ffe9a0', 0.45) + table,
    fairyLights(16) + fairyLights(44, 10),
    place(16, 152, cupcake('#ff9cc0'), 1.2) +
      place(34, 166, cupcake('#a5e9ff')) +
      place(12, 176, cupcake('#ffe27a'), 0.9),
    times(6, (k) => place(14 + k * 23, 78 + (k % 2) * 16, filled(STAR, '#ffe27a'), 0.26)),
  ];
}

function palaceSweets(): string[] {
  const [, panes, columns, , , floor, tiles] = ball();
  // Each tier is 17 high, 10 narrower than the one below and moved in by 5, so the widths are 48,
  // 38, 28 and 18 about one axis. The top one begins at -51, and the strawberry at -62 reaches
  // down to about -49, so its tip rests in the cake.
  const tower =
    times(4, (k) => block(-24 + k * 5, -k * 17, 48 - k * 10, 17, k % 2 ? '#fff' : '#ffd1e3')) +
    times(4, (k) => times(6 - k, (i) => disc(-20 + k * 5 + i * 8, -k * 17, 4, '#fff'))) +
    place(0, -62, strawberry, 0.9);
  // replaceAll looks for the exact text '#3e3d8f'. If ball() paints its panes in another colour,
  // nothing is replaced and no error is raised. The towers stand at 130 with size 0.95, so their
  // foot comes to 130 + 17 * 0.95, about 146, the top of the white tables.
  return [
    sky('#fff0c9', '#ffe3ea', '#ffd3e2', '#ffd3e2'),
    panes.replaceAll('#3e3d8f', '#9adcf7') + columns,
    filled('M0 0H144V10Q120 30 96 12Q72 30 48 12Q24 30 0 10Z', '#8fd8c8'),
    floor + tiles,
    block(0, 146, 42, 26, '#fff') + block(102, 146, 42, 26, '#fff'),
    place(22, 130, tower, 0.95) + place(122, 130, tower, 0.95),
    place(10, 160, cupcake('#ffe27a')) + place(34, 160, cupcake('#a5e9ff')) + place(112, 160, cupcake('#ff9cc0')),
    strewn(10, [6, 24, 132, 30], () => strawberry, 0.6),
  ];
}

function waterPark(): string[] {
  // The same path is stroked twice, 15 wide in white and then 11 wide in colour, which leaves a
  // white rim of 2 on either side. Both paths must stay alike.
  const slide = (colour: string) =>
    stroked('M0 0Q40 10 20 34T50 66Q70 78 56 98', '#fff', 15) +
    stroked('M0 0Q40 10 20 34T50 66Q70 78 56 98', colour, 11);
  // The first slide ends near 67, 143, just below the water line at 142, and the splash is
  // scattered round that spot. The second is mirrored about its own start, so it runs leftwards
  // from 146. The sea comes after the slides and covers their lower ends.
  return [
    sky('#4fb7f5', '#98dcfb', '#e0f7ff', '#e0f7ff'),
    disc(118, 26, 13, '#ffe27a') + place(60, 30, cloud(), 0.8),
    block(2, 44, 5, 110, '#fff') + block(22, 44, 5, 110, '#fff') + filled('M-4 44L14 24L34 44Z', '#ff6b9d'),
    place(14, 50, slide('#ff9d4a'), 0.95) + place(146, 62, `<g transform="scale(-1 1)">${slide('#b98cff')}</g>`, 0.85),
    sea(142, '#35b8dc', '#d6f8ff', 40),
    times(20, (k) => disc(50 + chance(k) * 26, 140 - chance(k + 8) * 22, 1.4 + chance(k + 3) * 2.4, '#fff', 0.8)),
    ground(172, '#ffe3aa', '#fff'),
    bunting(6, PARTY),
  ];
}

function iceRink(): string[] {
  const [, hills, , , trees] = snow();
  const skate =
    stroked('M-9 8H11', '#8f94ad', 2) + filled('M-8 6V-12H2V-2Q10 -2 10 6Z', '#ff6b9d') + block(-9, -14, 12, 4, '#fff');
  // The ice is an oval wider than the picture, cut off by its edges. Its top lies at 136 in the
  // middle, where the snow begins at about 131, so a white bank remains behind it. The ground from
  // 178 down continues the ice to the lower edge.
  return [
    sky('#7a6fc9', '#c79ae0', '#ffd0dc', '#ffd0dc'),
    inLight(hills, '#d9a5e6', 0.3) + inLight(trees, '#8a7ad0', 0.3),
    filled('M0 138Q72 124 144 138V204H0Z', '#fff') +
      oval(72, 174, 96, 38, '#bfe6fa') +
      ground(178, '#c9ebfc', '#dff5ff'),
    times(7, (k) => stroked(`M${k * 24 - 8} ${150 + (k % 3) * 9}q14 6 26 -2`, '#fff', 1.2, 0.9)),
    fairyLights(12, 14) + fairyLights(38, 12),
    place(16, 116, skate, 1.2, -10) + place(128, 112, skate, 1.2, 12),
    flakes(30),
  ];
}

function gardenBirthday(): string[] {
  const [, , flags, left, right, , table, cake, presents] = birthday();
  const [, clouds, hedge] = tea();
  // The first blossoms lie behind the ground, which covers whatever falls below 156, and the
  // second lot comes last, in front of table and presents. inSeason changes only the clearly green
  // parts of the flags. The cloth gets its colours by exact text, so it must not be tinted before
  // the replacing.
  return [
    sky('#86d0f7', '#c5ecfb', '#f6fbe4', '#f6fbe4'),
    clouds + hedge + strewn(30, [0, 100, 144, 40], (k) => blossom(['#fff', '#ffe27a'][k % 2], '#ffb92e'), 0.7),
    inSeason(flags, '#1f8a5b', '#d9f7a8') + left + right,
    ground(156, '#9bdc88', '#c5efa8'),
    table.replaceAll('#ff8fb8', '#7fcf8f').replaceAll('#ffb0cc', '#9bdc88') + cake + presents,
    strewn(14, [0, 160, 144, 40], () => blossom('#fff', '#ffb92e'), 0.6),
  ];
}

function newYearLanterns(): string[] {
  const [, , , temple, , , , cord, lamps, lamp] = lanterns();
  // The fireworks come before the temple and so burst behind it. The white block ends at 182, but
  // the ground covers it from 168 on.
  return [
    sky('#5a1238', '#a8213f', '#e8553f', '#ffa25a'),
    place(30, 92, firework('#ffe27a'), 1.1) +
      place(116, 96, firework('#ffc0dc'), 0.9) +
      place(74, 72, firework('#fff')),
    place(-6, 4, temple) + block(0, 142, WIDTH, 40, '#fff3ee'),
    oval(30, 150, 50, 12, '#fff') + oval(120, 152, 50, 12, '#fff'),
    ground(168, '#fff0ea', '#fff'),
    cord + lamps + lamp + place(130, 104, lantern('#ff7a4a'), 0.8),
    flakes(36),
  ];
}

function meadowConcert(): string[] {
  // Each band is exactly half an ellipse, because its ends lie twice its radius apart: k = 0 runs
  // from 8 to 136 with radius 64, k = 4 from 28 to 116 with radius 44. Bands step by 5 and are 5.4
  // thick, so no sky shows between them. Changing one of the three fives alone breaks the fit.
  const arc = times(5, (k) =>
    stroked(
      `M${8 + k * 5} 126A${64 - k * 5} ${74 - k * 5} 0 0 1 ${136 - k * 5} 126`,
      ['#ff6b7d', '#ff9d4a', '#ffe27a', '#7bd068', '#4fa3ff'][k],
      5.4,
    ),
  );
  const [, , , , notes, , , , speakers] = concert();
  // The bar from 124 to 138 hides the feet of the arc at 126. The colour of the notes is replaced
  // as plain text, and '#fff' would also match the start of a longer colour such as '#fff3b0' and
  // spoil it, so this holds only while the notes use the short form.
  return [
    sky('#55bdf5', '#9edcfa', '#e6f8ff', '#e6f8ff'),
    place(24, 24, cloud(), 0.7) + place(122, 20, cloud(), 0.7),
    oval(20, 150, 70, 40, '#7fcf7a') + oval(126, 152, 70, 40, '#6fc470'),
    arc + block(0, 124, WIDTH, 14, '#fff') + times(9, (k) => filled(`M${k * 16} 124h16l-8 12Z`, PARTY[k % 5])),
    notes.replaceAll('#fff', '#ff6b9d'),
    ground(150, '#9bdc78', '#c9f09a'),
    place(0, -12, speakers) + strewn(30, [0, 156, 144, 44], (k) => blossom(['#fff', '#ffd1e3'][k % 2], '#ffb92e'), 0.7),
  ];
}

function moonTea(): string[] {
  // Leaves at odd k are turned by 20 degrees and point right, those at even k by 168 and point
  // left. Only x is taken, so the index that map passes along as well does no harm.
  const stem = (x: number) =>
    stroked(`M${x} 170V-4`, '#3f8f7c', 5) +
    times(5, (k) => stroked(`M${x - 2.4} ${14 + k * 32}h4.8`, '#8fd6b8', 1.4)) +
    times(4, (k) => place(x, 24 + k * 30, filled('M0 0Q14 -8 24 2Q12 6 0 0Z', '#56b594'), 1, k % 2 ? 20 : 168));
  const low = block(-22, 0, 44, 5, '#b5503f') + block(-17, 5, 4, 11, '#8f3a30') + block(13, 5, 4, 11, '#8f3a30');
  // The pot ends at y = 0, the height of the top of the low table, so it can be set on it without
  // an offset. The cup, a disc of radius 3 at -3, follows the same rule.
  const pot =
    oval(0, -7, 9, 7, '#f7f3ff') +
    stroked('M8 -8q6 -1 7 -6M-5 -13q5 -8 10 0', '#f7f3ff', 2) +
    disc(0, -14, 1.8, '#c9a5ff');
  return [
    sky('#1f2a6b', '#3f4f9a', '#8f8fd0', '#b9a5dc'),
    stars(36, 110) + moon(72, 46, 34),
    [4, 20, 128, 142].map(stem).join(''),
    ground(160, '#5f7f9a', '#9fb8d0'),
    place(24, 152, low + place(-6, 0, pot, 0.9) + disc(12, -3, 3, '#ffb3cf')),
    place(120, 84, lantern('#ff9cc0'), 1.1) + place(28, 92, lantern('#c9a5ff'), 0.9),
    strewn(26, [0, 20, 144, 160], () => oval(0, 0, 2.2, 1.4, '#ffc9e0')),
  ];
}

function seaBall(): string[] {
  const [, panes, columns, drape, chandelier, floor, tiles] = ball();
  const shell =
    filled('M0 12L-18 -5Q-13 -20 0 -20Q13 -20 18 -5Z', '#ffd1e3', '#fff', 1.6) +
    stroked('M0 11L-9 -13M0 11V-17M0 11L9 -13', '#ff9fc6', 1.2);
  // The panes are replaced by exact text, which works only on the untinted drawing: after inLight
  // the old colour would no longer be found. The bubbles are filled with an eight-digit colour
  // whose last two digits make it nearly clear, and each uses shifted arguments for chance so that
  // x, y and radius do not follow one another.
  return [
    sky('#1c3f8f', '#2f6cc4', '#5fa8e6', '#5fa8e6'),
    panes.replaceAll('#3e3d8f', '#12296b') + inLight(columns + drape, '#3f9fe0', 0.6),
    glow(72, 42, 34, '#d9f6ff', 0.7) + inLight(chandelier, '#c9f3ff', 0.5),
    inLight(floor + tiles, '#2f7fc9', 0.7),
    place(20, 150, shell, 1.2) + place(124, 150, shell, 1.2) + disc(20, 142, 4.4, '#fff') + disc(124, 142, 4.4, '#fff'),
    times(
      24,
      (k) =>
        `<circle cx="${chance(k) * 144}" cy="${chance(k + 20) * 150}" r="${1.4 + chance(k + 4) * 3}" fill="#ffffff30" stroke="#fff" stroke-width=".7"/>`,
    ),
  ];
}

function circus(): string[] {
  // A wedge is 34 wide at a length of 190, about 10 degrees, while the step is 16, so the red of
  // the sky shows through as a third stripe between them. The turns run evenly from -104 to 104.
  const rays = times(14, (k) =>
    place(72, 24, filled('M0 0L-17 190H17Z', k % 2 ? '#e8404f' : '#fff0d0'), 1, k * 16 - 104),
  );
  const drum =
    filled('M-16 0H16L20 24H-20Z', '#4f7fe0') +
    times(4, (k) => filled(`M${k * 10 - 20} 24l5 -22l5 22Z`, '#ffd84a')) +
    oval(0, 0, 16, 4, '#fff');
  const hoop = `<ellipse rx="13" ry="17" fill="none" stroke="#ff9d3a" stroke-width="4"/>${times(9, (k) => place(0, 0, filled('M-3 -17Q0 -30 3 -17Z', '#ffd84a'), 1, k * 40))}`;
  // The heads sit twelve to a row, and the rows after the first are shifted by 6 to look between
  // those in front: k = 13 is column 1 of row 1, at x = 19 and y = 135. The last row holds only
  // ten.
  return [
    sky('#c9303f', '#c9303f', '#e8404f', '#e8404f'),
    rays + filled('M0 0H144V14Q132 26 120 14Q108 26 96 14Q84 26 72 14Q60 26 48 14Q36 26 24 14Q12 26 0 14Z', '#3a4fb0'),
    block(0, 118, WIDTH, 90, '#5a2a5f') +
      times(34, (k) =>
        disc(
          (k % 12) * 13 + (k > 11 ? 6 : 0),
          126 + Math.floor(k / 12) * 9,
          4.6,
          ['#ffe0c4', '#ffd1a8', '#c98f6a'][k % 3],
        ),
      ),
    block(0, 150, WIDTH, 14, '#fff') + times(10, (k) => place(7 + k * 15, 157, filled(STAR, '#e8404f'), 0.24)),
    ground(164, '#f0c070', '#ffe3a0'),
    place(24, 150, drum, 0.95) +
      place(122, 92, hoop, 1.1) +
      place(24, 84, balloon('#ffd84a')) +
      place(40, 70, balloon('#5fd3dc'), 0.8),
  ];
}

function christmas(): string[] {
  const [, hills, mounds, cabin, trees] = snow();
  // The baubles keep to the narrowing shape of the tree: at k = 0 they spread up to 12 to each
  // side at y = -6, at k = 11 only 3.2 at y = -39. The star sits just above the tip at -41.
  const fir =
    pine('#2f8f6a', '#e9fbff') +
    times(12, (k) => disc((chance(k) - 0.5) * (24 - k * 1.6), -6 - k * 3, 1.5, PARTY[k % 5])) +
    place(0, -44, filled(STAR, '#ffe27a'), 0.3);
  const [, , , , , , , , presents] = birthday();
  // The dark figures must follow the moon, as they are seen against it. The cabin is left untinted
  // over a glow, and the trees get a weaker tint than the hills.
  return [
    sky('#1b2463', '#33418f', '#6f74bf', '#a99ad6'),
    stars(50, 110) + moon(112, 34, 14),
    stroked('M96 30q8 -5 13 0M112 27q7 -5 12 0', '#3a2f63', 2) + filled('M84 34q-2 7 6 7h9l3 -6h-12Z', '#c9303f'),
    inLight(hills + mounds, ...NIGHT) + glow(104, 116, 16, '#ffe08a', 0.8) + cabin + inLight(trees, '#2f3f8f', 0.4),
    ground(166, '#dfe8ff', '#fff'),
    place(24, 166, fir, 2.05) + presents,
    flakes(60),
  ];
}

function giantCake(): string[] {
  // Drips are 12 wide and berries 16 apart, so their numbers come from the full width: half = 54
  // gives 9 drips and 7 berries. Rounding lets a row overhang a little, as with half = 34, where 6
  // drips cover 72 of 68.
  const tier = (half: number, y: number, colour: string, icing: string) =>
    block(-half, y, half * 2, 34, colour) +
    times(Math.round(half / 6), (k) => filled(`M${k * 12 - half} ${y}h12q0 13 -6 13t-6 -13Z`, icing)) +
    times(Math.round(half / 8), (k) => place(k * 16 - half + 8, y - 6, strawberry, 0.62));
  // The tiers go from the bottom up because each one hides the berries of the tier below that
  // would stand inside it. Of the nine on the lowest, those at -64 and 64 stand free beside the
  // next tier, which ends at 54.
  return [
    sky('#ffd97a', '#ffe9a8', '#fff4d0', '#fff4d0'),
    times(9, (k) => place(72, 90, filled('M0 0L-12 -150H12Z', '#fff6c8'), 1, k * 40)),
    place(
      72,
      0,
      tier(72, 126, '#ffb3cf', '#fff') +
        tier(54, 92, '#fff0d0', '#ff7fae') +
        tier(34, 58, '#ffb3cf', '#fff') +
        tier(17, 26, '#fff0d0', '#ff7fae'),
    ),
    ground(160, '#fff3f6', '#ffb3cf'),
    place(16, 60, balloon('#ff6b9d')) + place(130, 56, balloon('#ff9d4a')),
    strewn(20, [0, 4, 144, 90], (k) => block(-1.4, -1.4, 2.8, 2.8, PARTY[k % 5])),
  ];
}

function wishingNight(): string[] {
  const river = blurred(6, filled('M-10 120Q50 90 90 40T160 -24V24Q130 70 96 100T-10 160Z', '#c9a5ff88'));
  const wish = (colour: string) =>
    glow(0, 0, 11, '#ffd9f0', 0.6) + place(0, 0, heart(colour), 0.5) + stroked('M0 9V20', '#ffe27a', 0.9);
  const bird = stroked('M-7 -2Q-3 -6 0 0Q3 -6 7 -2', '#fff', 2);
  // The birds follow half a sine wave: k = 0 and k = 14 fly at 104, k = 7 at 104 - 34 + 4 = 74.
  // Odd ones are 4 lower, which loosens the line.
  return [
    sky('#2a1a5f', '#5a2f8f', '#a04fa8', '#e08fc0'),
    river + stars(70, 130),
    times(15, (k) => place(8 + k * 9.2, 104 - 34 * Math.sin((k / 14) * Math.PI) + (k % 2) * 4, bird, 0.8)),
    sea(146, '#5a3f9a', '#d9b3ff', 30),
    place(20, 156, glow(0, 0, 8, '#ffcf7a') + oval(0, 0, 8, 3, '#ff9cc0')) +
      place(122, 160, glow(0, 0, 8, '#ffcf7a') + oval(0, 0, 8, 3, '#ffe27a')),
    ground(172, '#7a4f9a', '#ffc9ec'),
    place(16, 50, wish('#ff6b9d'), 1.2) +
      place(40, 28, wish('#c98cff')) +
      place(104, 24, wish('#ff9cc0')) +
      place(128, 58, wish('#ff6b9d'), 1.2) +
      place(14, 104, wish('#ffb3cf'), 0.9),
  ];
}

function disco(): string[] {
  const mirrors = times(7, (r) =>
    times(7, (c) => {
      // Despite its name this is the width of one tile: half the chord of the ball at this row,
      // divided by 3.5, so that seven tiles span the chord. The middle row gives 23 / 3.5, about
      // 6.6, the outer rows about 4.1. Math.max keeps the root from becoming NaN if a row is added
      // beyond the radius of 23.
      const half = Math.sqrt(Math.max(0, 23 * 23 - (r * 6 - 18) ** 2)) / 3.5;
      // Tiles are 0.7 narrower and 0.8 lower than their cells, so the disc beneath shows through
      // as joints.
      return block(
        (c - 3.5) * half,
        r * 6 - 21,
        half - 0.7,
        5.2,
        ['#fff', '#c9a5ff', '#8ff0ff', '#ff9cdf'][(r * 3 + c) % 4],
      );
    }),
  );
  // The beams start at 72, 38, the centre of the ball, and are painted before it, so the ball
  // covers the point where they meet. Moving the ball means moving this too.
  const beam = (turn: number, colour: string) =>
    place(72, 38, blurred(3, `<g opacity=".5">${filled('M0 0L-16 170H16Z', colour)}</g>`), 1, turn);
  const [, , , , , , , , speakers] = concert();
  // Rows of floor tiles widen towards the viewer but stay centred: row r is 27 * r wider than the
  // picture and starts 13.5 * r to the left. Row 3 thus begins at -40.5 with tiles 24 wide, and
  // its ends fall outside.
  return [
    sky('#180f4a', '#3a1a7a', '#7a2a9f', '#7a2a9f'),
    beam(52, '#ff6bd0') + beam(26, '#5fe0ff') + beam(-26, '#ffe27a') + beam(-52, '#7bf0a0'),
    stroked('M72 -4V16', '#fff', 1.2) +
      glow(72, 38, 32, '#fff', 0.5) +
      place(72, 38, disc(0, 0, 23, '#6f5fc0') + mirrors),
    ground(150, '#4a1f7f', '#ff9cdf'),
    times(4, (r) =>
      times(9, (c) =>
        filled(
          `M${c * (16 + r * 3) - r * 13.5} ${151 + r * 13}h${15 + r * 3}v12h-${15 + r * 3}Z`,
          ['#ff6bd0', '#5fe0ff', '#ffe27a', '#a06bff'][(c + r * 2) % 4],
        ),
      ),
    ),
    place(0, -14, speakers) + twinkles(30, [0, 0, 144, 140]),
  ];
}

function valentine(): string[] {
  const [, panes, columns, , chandelier, floor, tiles] = ball();
  // Both groups of hearts are grids of three by three, with odd k lowered by 9: k = 5 on the left
  // stands at x = 38 and y = 66 + 22 + 9 = 97. Columns end at 38 and resume at 106, which leaves
  // the middle open.
  return [
    sky('#ff8fb0', '#ffb0c8', '#ffd0dc', '#ffd0dc'),
    panes.replaceAll('#3e3d8f', '#c9305f') + columns,
    filled('M0 0H144V10Q120 30 96 12Q72 30 48 12Q24 30 0 10Z', '#c9305f'),
    glow(72, 42, 34, '#fff5e0', 0.7) + chandelier,
    inLight(floor + tiles, '#ff9cb8', 0.5),
    times(9, (k) =>
      place(
        12 + (k % 3) * 13,
        66 + Math.floor(k / 3) * 22 + (k % 2) * 9,
        stroked('M0 16V40', '#fff', 0.9) + heart(['#ff3f6d', '#fff', '#ff7fae'][k % 3]),
        0.62,
      ),
    ),
    times(9, (k) =>
      place(
        106 + (k % 3) * 13,
        60 + Math.floor(k / 3) * 22 + (k % 2) * 9,
        stroked('M0 16V40', '#fff', 0.9) + heart(['#ff7fae', '#ff3f6d', '#fff'][k % 3]),
        0.62,
      ),
    ),
    strewn(26, [0, 150, 144, 50], () => oval(0, 0, 3, 2, '#ff3f6d'), 0.9) +
      place(72, 86, filled(HEART, '#ffffff55'), 1.6),
  ];
}

function balloonFestival(): string[] {
  // Drawn from back to front: the whole envelope in a, a narrower band in b with the same top and
  // foot, then the cords and the basket that hides their ends.
  const hot = (a: string, b: string) =>
    filled('M0 26C-34 2 -26 -38 0 -38C26 -38 34 2 0 26Z', a) +
    filled('M0 26C-13 2 -11 -38 0 -38C11 -38 13 2 0 26Z', b) +
    stroked('M-7 22L-5 33M7 22L5 33', '#8a5a3a', 1) +
    block(-6, 33, 12, 8, '#b97a43');
  return [
    sky('#5fb4f0', '#a8dcf7', '#ffeecf', '#ffd9b8'),
    place(72, 118, cloud(), 1.2) + place(20, 112, cloud(), 0.7),
    place(30, 62, hot('#ff6b7d', '#ffe27a'), 1.15) +
      place(112, 48, hot('#5fd3dc', '#fff'), 1.05) +
      place(72, 24, hot('#b98cff', '#ffd1e3'), 0.5),
    place(132, 114, hot('#ff9d4a', '#fff3a8'), 0.5) + place(8, 126, hot('#7bd068', '#fff'), 0.42),
    filled('M0 150Q30 130 60 148T144 140V204H0Z', '#7fc98a'),
    ground(164, '#a5dc84', '#d0f0a0'),
    place(122, 158, butterfly('#ff9cdf', '#ffe27a'), 0.6, 14) + place(18, 162, butterfly('#8fe3ff', '#fff'), 0.6, -14),
  ];
}

function beachFireworks(): string[] {
  const torch =
    block(-1.6, 0, 3.2, 44, '#8a5a3a') +
    glow(0, -6, 12, '#ffb347', 0.8) +
    filled('M-5 1Q-6 -8 0 -16Q6 -8 5 1Z', '#ffb02e') +
    filled('M-2.6 1Q-3 -4 0 -9Q3 -4 2.6 1Z', '#fff0a0');
  // The torches are 44 long, so the two large ones end at 168. The small ones end at about 149,
  // near the upper edge of the sand, and therefore seem to stand farther off.
  return [
    sky('#141c58', '#2f2f86', '#6f4fa8', '#c97aa8'),
    stars(30, 100),
    place(28, 34, firework('#ff9cdf'), 1.5) +
      place(78, 22, firework('#8ff0ff'), 1.2) +
      place(122, 48, firework('#ffe27a'), 1.6) +
      place(20, 84, firework('#b8ff9a'), 0.9),
    sea(112, '#26408f', '#ff9cdf', 50),
    filled('M0 152Q40 142 80 152T144 150V204H0Z', '#c9a58f') + ground(172, '#d6b08f', '#d6b08f'),
    place(12, 124, torch) + place(132, 124, torch) + place(34, 118, torch, 0.7) + place(112, 118, torch, 0.7),
  ];
}

/**
 * The function names become the keys of OCCASIONS, so renaming a function renames its occasion.
 * There these entries replace first places of the same name and are themselves replaced by
 * excursions of the same name. Each function is called once, when the index module loads.
 */
export const FESTIVITIES = {
  costumeBall,
  poolParty,
  dragonBoat,
  flamenco,
  sweetsByNight,
  palaceSweets,
  waterPark,
  iceRink,
  gardenBirthday,
  newYearLanterns,
  meadowConcert,
  moonTea,
  seaBall,
  circus,
  christmas,
  giantCake,
  wishingNight,
  disco,
  valentine,
  balloonFestival,
  beachFireworks,
};
