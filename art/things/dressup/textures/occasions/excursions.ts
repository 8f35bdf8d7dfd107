/* Out of doors: each place redrawn for another season, hour or story. */
import { block, blurred, chance, disc, filled, mirrored, oval, place, stroked, times } from '../svg';
import {
  blossom,
  butterfly,
  chest,
  cloud,
  EVENING,
  flakes,
  glow,
  ground,
  inLight,
  inSeason,
  lantern,
  MORNING,
  moon,
  NIGHT,
  pine,
  sea,
  sky,
  stars,
  strewn,
  tree,
  twinkles,
  WIDTH,
} from './motifs';
import { beach, blossoms, camp, fairyland, harbour, jungle, picnic, tea, undersea } from './places';

/**
 * Seeds fill a grid of three by three from k: the remainder gives the column, the quotient the
 * row, so k = 5 lands at 9, 5.
 */
const strawberry =
  filled('M0 26C-17 18 -25 0 -19 -11C-12 -19 12 -19 19 -11C25 0 17 18 0 26Z', '#f5334f') +
  filled('M0 -9L-17 -14L-5 -19L0 -27L5 -19L17 -14Z', '#36a85a') +
  times(9, (k) => oval((k % 3) * 9 - 9, -3 + Math.floor(k / 3) * 8, 1.3, 2, '#fff3b0'));

function tulips(): string[] {
  const sail = filled('M2 0L5 -34H-7L-2 0Z', '#fff') + stroked('M0 0V-36M-6 -10H4M-6 -18H4M-7 -26H5', '#b97650', 1);
  // The four sails share one drawing that points up from the hub. They start at 22 degrees, so the
  // cross stands askew instead of upright.
  const mill =
    filled('M-13 40L-8 0H8L13 40Z', '#fff3e0') +
    filled('M-10 1Q0 -18 10 1Z', '#e2506a') +
    block(-3.5, 28, 7, 12, '#b97650') +
    disc(0, 14, 2.6, '#8fd6f7') +
    times(4, (k) => place(0, -3, sail, 0.95, k * 90 + 22));
  // The field begins at 122 and comes after the mills: the large one has its foot at 78 + 40 * 1.2
  // = 126 and is sunk into it, while the small one ends exactly on the edge.
  return [
    sky('#5fbdf5', '#a5dff9', '#eef9f4', '#eef9f4'),
    place(28, 26, cloud(), 0.9) + place(84, 50, cloud(), 0.6),
    place(114, 78, mill, 1.2),
    place(20, 98, mill, 0.6),
    block(0, 122, WIDTH, 90, '#7fcb72'),
    times(8, (r) => {
      // Rows come nearer as r grows: row 0 stands at 126 with size 0.55, row 7 at 192.5 with 1.39.
      // The far rows must be drawn first, because near blooms overlap them.
      const [y, size] = [126 + r * 9.5, 0.55 + r * 0.12];
      const colour = ['#ff5c7d', '#ffd84a', '#ff9cc0', '#b98cff'][r % 4];
      // Nearer rows have fewer but wider spaced tulips and still cross the picture: 22 at 6.6
      // apart end at 138.6, and 15 at 12.9 run past the right edge. Odd rows shift by 3 so that
      // blooms do not line up.
      return times(22 - r, (k) => {
        const bloom = filled('M-5 0Q-6 -9 -5 -11L-2 -7L0 -12L2 -7L5 -11Q6 -9 5 0Q0 4 -5 0Z', colour);
        return place(k * (6.6 + r * 0.9) + (r % 2) * 3, y, stroked('M0 0V9', '#3f9f5c', 1.4) + bloom, size);
      });
    }),
  ];
}

function shipwreck(): string[] {
  // The layers of the original place are taken by position, and the gaps skip those that this
  // scene leaves out or draws anew. Reordering the array in undersea() would put other drawings
  // behind these names; the same holds for each place redrawn below.
  const [, rays, fish, , sand, weeds, corals, , bubbles] = undersea();
  // Drawn about the middle of the deck, with the hull first so that planks, portholes and masts
  // lie on it. The rings of the portholes are raw SVG because they need a stroke without a fill.
  const wreck =
    filled('M-50 0Q-48 30 -30 38H44Q40 10 52 -10L34 -2L20 4L-10 2L-30 6Z', '#8a5f4a') +
    times(4, (k) => stroked(`M-44 ${10 + k * 8}Q0 ${16 + k * 7} 44 ${6 + k * 9}`, '#6b4636', 1.4)) +
    times(
      3,
      (k) =>
        disc(k * 20 - 20, 18, 4.6, '#3a5f74') +
        `<circle cx="${k * 20 - 20}" cy="18" r="4.6" fill="none" stroke="#ffd27a" stroke-width="1.4"/>`,
    ) +
    stroked('M-6 4L-16 -64M22 2L30 -40', '#7a523f', 4.4) +
    filled('M-15 -58L16 -44L4 -30L10 -16L-10 -22Z', '#d9e8e0', 'none') +
    stroked('M-26 -40L6 -48', '#7a523f', 2.4);
  // The wreck goes between the rays and the fish, and the sand comes after it, so that the ship
  // lies in the scene rather than on top of it.
  return [
    sky('#4fc9c4', '#2a9fb0', '#1f7f9f', '#1f6a8f'),
    rays + place(84, 112, wreck, 1.18, 4) + fish,
    sand + weeds + corals,
    place(22, 172, glow(0, -10, 20, '#ffe27a', 0.8) + chest, 1),
    bubbles,
  ];
}

function afterRain(): string[] {
  const [, , bushes, falls, floor, fans, low, vine, , flowers] = jungle();
  // As each band moves 5 inwards at both ends, its radius loses 5 too, which keeps it a half
  // ellipse: the last one spans 19 to 125 with radius 53. The width of 5.2 closes the seams
  // between bands.
  const arc = times(6, (k) =>
    stroked(
      `M${-6 + k * 5} 130A${78 - k * 5} ${96 - k * 5} 0 0 1 ${150 - k * 5} 130`,
      ['#ff6b7d', '#ff9d4a', '#ffe27a', '#7bd068', '#4fa3ff', '#b98cff'][k],
      5.2,
      0.85,
    ),
  );
  // Eyes and feet are given for the right side and mirrored. The mouth comes last, over the body.
  const frog =
    oval(0, 4, 13, 9, '#6fd05f') +
    mirrored(
      disc(7, -6, 5, '#6fd05f') + disc(7, -7, 3, '#fff') + disc(7, -7, 1.5, '#2b2440') + oval(12, 11, 6, 3, '#56b84a'),
    ) +
    stroked('M-5 3Q0 7 5 3', '#2f7d3f', 1.2);
  // The rain is drawn after the leaves but before the flowers and the frog, so no streak crosses
  // those. The new colour of the flowers depends on the exact code used in jungle(): if that
  // changes, the replacement silently does nothing.
  return [
    sky('#8fb8cc', '#c3dfe2', '#eef7dc', '#eef7dc'),
    arc + bushes + falls + floor + vine + fans + low,

    times(40, (k) => stroked(`M${chance(k) * 150} ${chance(k + 33) * 150}l-2.6 10`, '#e9faff', 1.1, 0.8)),
    flowers.replaceAll('#ff6b9d', '#ff9cdf') + place(120, 172, oval(0, 12, 22, 5, '#4fc07e') + frog, 1.1),
  ];
}

function pirates(): string[] {
  // Sky and the fourth layer are skipped; the remaining ones are recoloured or tinted below, apart
  // from their shapes.
  const [, gulls, water, , ship, floor, planks, bollards] = harbour();
  const skull =
    disc(0, -3, 8, '#fff') +
    block(-4.5, 2, 9, 6, '#fff') +
    mirrored(disc(3.2, -3, 2.2, '#2b2440')) +
    stroked('M-12 12L12 20M12 12L-12 20', '#fff', 2.6);
  // The closing quote in the search for white keeps longer codes such as #fff6dc from being cut
  // apart. For the ship, the search for fill= likewise leaves white strokes as they are.
  return [
    sky('#5a3a8f', '#c95f86', '#ff9a6a', '#ffd08a'),
    glow(70, 100, 34, '#fff0a8', 0.9) + disc(70, 102, 17, '#fff0a8'),
    gulls.replaceAll('#fff"', '#ffc9b8"') + inLight(water, '#7a3f8f', 0.55),
    place(
      -14,
      -26,
      ship
        .replaceAll('#fff6dc', '#3a2f54')
        .replace(/fill="#fff"/g, 'fill="#2f2748"')
        .replaceAll('#3f7fd9', '#e8404f'),
      1.25,
    ),
    place(28, 88, skull, 0.62),
    inLight(floor + planks + bollards, '#8a4f5f', 0.35),
    place(120, 166, chest, 1.05) +
      place(
        126,
        70,
        stroked('M0 96V-30', '#7a4a34', 4) +
          filled('M0 -30H-34L-28 -18L-34 -6H0Z', '#2f2748') +
          place(-16, -20, skull, 0.55),
      ),
  ];
}

function berryForest(): string[] {
  const [, light, trunks, crown, floor, , bells, sparks] = fairyland();
  // The vine ends at the origin, behind the leaves of the berry, so both can be placed, scaled and
  // turned as one. Berries without it lie on the ground.
  const vine = stroked('M0 -30Q10 -10 0 0', '#36a85a', 3);
  // Trunks and crown are recoloured together, so that they share one range of reds, while the
  // light and the floor keep their own colours. The hanging berries follow the forest and
  // therefore stand before it.
  return [
    sky('#f7a6b8', '#ffd0c4', '#fff3cc', '#fff3cc'),
    light + inSeason(trunks + crown, '#c95f7a', '#ffc0cc') + floor,
    place(24, 138, vine + strawberry, 1.45) +
      place(122, 130, vine + strawberry, 1.6, 8) +
      place(104, 166, strawberry, 0.7, -14) +
      place(38, 176, strawberry, 0.6, 12),
    place(20, 60, vine + strawberry, 0.8, -8) + place(126, 62, vine + strawberry, 0.7, 8),
    bells + sparks + strewn(16, [0, 164, 144, 38], () => blossom('#fff', '#ffd84a'), 0.8),
  ];
}

function sunsetBeach(): string[] {
  // Just the boat, the sand and the ball are kept from the beach; the sky, the sun and the sea are
  // drawn here for the evening.
  const [, , , , , boat, sand, , ball] = beach();
  // The fronds turn about -4, 0, the top of the trunk. Six steps of 60 degrees go full circle, and
  // the start at -28 keeps them off the level.
  const palm =
    stroked('M0 86Q12 40 -4 0', '#5a3350', 6) +
    times(6, (k) => place(-4, 0, filled('M0 0Q18 -16 42 4Q20 -6 0 0Z', '#4a2f5f'), 1, k * 60 - 28));
  // The first colour fills the board, the second draws the stripe down its middle.
  const board = (a: string, b: string) =>
    filled('M0 -40Q13 -18 9 28Q0 36 -9 28Q-13 -18 0 -40Z', a, '#fff', 1.6) + stroked('M0 -34V30', b, 3);
  // The sun reaches down to 125 but the sea starts at 108 and covers its lower part, so the order
  // makes the sunset. The reflections stay centred on 72 as they narrow: 50 to 94 at the top, 65
  // to 79 at the bottom. EVENING is spread because it holds the remaining arguments of inLight.
  return [
    sky('#6f3f9a', '#e0608a', '#ff9d5f', '#ffd27a'),
    glow(72, 98, 44, '#fff0a8', 0.9) + disc(72, 100, 25, '#fff3b8'),
    sea(108, '#d9567f', '#ffd9a0', 50) + times(6, (k) => block(72 - 22 + k * 3, 110 + k * 7, 44 - k * 6, 2, '#fff3b8')),
    inLight(boat, '#4a2f5f', 0.6) + inLight(sand, ...EVENING),
    place(12, 74, palm, 1.1) + place(136, 92, palm, 0.9),
    place(28, 146, board('#5fd3dc', '#ff6b9d'), 0.95, -8) +
      place(118, 146, board('#ffd84a', '#ff5c7d'), 0.95, 8) +
      inLight(ball, ...EVENING),
  ];
}

function aurora(): string[] {
  // The curtain hangs from y and its whole outline moves with it. It runs from -10 to 156, beyond
  // the picture, so that the blur does not leave pale sides.
  const veil = (y: number, colour: string) =>
    blurred(
      4,
      `<g opacity=".7">${filled(`M-10 ${y + 30}Q30 ${y - 20} 70 ${y + 14}T156 ${y - 6}V${y + 26}Q110 ${y + 62} 70 ${y + 50}T-10 ${y + 76}Z`, colour)}</g>`,
    );
  const [, , , , , peaks, , , tent] = camp();
  // The veils lie over the stars and behind the peaks. Pines alternate between 152 and 146 and
  // cycle through three sizes, which breaks up the row; the ground follows them and the tent
  // stands on it in its own colours.
  return [
    sky('#0f1a4a', '#1f3f7a', '#3f7a9a', '#7ab8b8'),
    stars(60, 110) + veil(6, '#5ff0a8') + veil(34, '#8f7fff') + veil(58, '#ff8fd0'),
    inLight(peaks, '#8fb8e0', 0.35) +
      times(8, (k) => place(k * 21 - 2, 152 - (k % 2) * 6, pine('#2f5f7a', '#e9f7ff'), 0.75 + (k % 3) * 0.25)),
    ground(158, '#dcebfa', '#fff'),
    tent,
  ];
}

function lakeside(): string[] {
  // The duck faces left, and its origin is the middle of the body. The wing comes last so that it
  // lies on the body.
  const duck =
    oval(0, 0, 10, 6, '#ffe27a') +
    disc(-8, -8, 5, '#ffe27a') +
    filled('M-12 -8L-18 -6L-12 -5Z', '#ff9d3a') +
    disc(-9, -9, 0.9, '#2b2440') +
    oval(2, -1, 5, 3, '#ffc93d');
  // The head of a reed has to repeat the end point of its stem, k * 6 - 4 and -42. Feet are 5
  // apart and tips 6, so the clump spreads: the last reed goes from 20 at the foot to 20 at the
  // tip, the first from 0 to -4.
  const reeds = times(
    5,
    (k) =>
      stroked(`M${k * 5} 0Q${k * 5 - 3} -20 ${k * 6 - 4} -42`, '#4fa86a', 2) + oval(k * 6 - 4, -42, 2, 6, '#a8653a'),
  );
  const rowboat =
    filled('M-26 0H28Q22 14 12 14H-14Q-24 12 -26 0Z', '#e2604a') +
    block(-25, 2, 51, 2.6, '#fff') +
    stroked('M-6 6L-30 20M8 6L32 20', '#b97a43', 2.2);
  // The water begins at 118 and comes after the mountains and the wooded banks, whose lower edges
  // reach 120 and 132, so it cuts them off in a straight shore. Boat and ducks follow the water,
  // and the near bank with its reeds closes the picture.
  return [
    sky('#6fc4f5', '#b5e4f9', '#eefaf0', '#eefaf0'),
    place(34, 28, cloud(), 0.9) + disc(116, 28, 12, '#ffe27a'),
    filled('M0 104L34 66L62 98L98 58L144 104V120H0Z', '#8fbfd9') +
      oval(20, 116, 50, 16, '#6fc07a') +
      oval(124, 116, 50, 16, '#5fb472'),
    place(16, 84, tree(['#5fbf7a', '#7fd08a', '#4fae6c'], 3)) +
      place(130, 82, tree(['#5fbf7a', '#8fd88a', '#4fae6c'], 6)),
    sea(118, '#5fb8e0', '#fff', 56),
    place(114, 132, rowboat, 0.95) + place(26, 140, duck, 0.95) + place(44, 152, duck, 0.6) + place(14, 156, duck, 0.6),
    ground(168, '#9bdc88', '#c5efa8') + place(2, 176, reeds, 0.9) + place(120, 178, reeds, 0.8),
  ];
}

function maples(): string[] {
  const [, peak, water, bridge, floor, trunks, crowns] = blossoms();
  // Turns the three pinks of the crowns into orange, amber and red. No new colour is among those
  // searched for later in the chain, so nothing is changed twice; a new shade must keep to that.
  const autumn = (drawing: string) =>
    drawing.replaceAll('#ffb7d3', '#ff8a3d').replaceAll('#ffcbe0', '#ffb347').replaceAll('#ff9fc6', '#e8503f');
  const leaf = filled('M0 6L-1 2L-6 4L-4 0L-7 -3L-3 -3L-3 -7L0 -4L3 -7L3 -3L7 -3L4 0L6 4L1 2Z', '#e8503f');
  // Odd leaves stay red and even ones turn amber. The trunks go between the floor and the crowns
  // untinted, while the peak and water take a warm light in place of new colours.
  return [
    sky('#f7c98a', '#ffe2b0', '#fff3dc', '#fff3dc'),
    inLight(peak, '#c98a9a', 0.35) + inLight(water, '#ffcf9a', 0.3) + bridge,
    inSeason(floor, '#c9853a', '#f0c060') + trunks + autumn(crowns),
    strewn(36, [0, 60, 144, 140], (k) => (k % 2 ? leaf : leaf.replaceAll('#e8503f', '#ffb02e')), 0.7),
  ];
}

function dragonPalace(): string[] {
  const [, rays, fish, jellies, sand, , corals, shell, bubbles] = undersea();
  // Builds the storeys from the ground up: their base rises by 26 and the half width falls by 9,
  // giving 38, 29 and 20. The upper wall ends 1 below its base, at -25 for the second, and thus
  // covers the ridge of the roof beneath at -28. Drawing them in another order would lay that roof
  // over the wall.
  const hall = times(3, (k) => {
    const [y, half] = [-k * 26, 38 - k * 9];
    return (
      block(-half * 0.75, y - 18, half * 1.5, 19, '#ffd9ec') +
      times(4, (c) => block(-half * 0.66 + c * half * 0.4, y - 18, 2.6, 18, '#ff8fb8')) +
      filled(
        `M${-half - 9} ${y - 13}Q${-half * 0.6} ${y - 18} ${-half * 0.5} ${y - 28}H${half * 0.5}Q${half * 0.6} ${y - 18} ${half + 9} ${y - 13}Q0 ${y - 19} ${-half - 9} ${y - 13}Z`,
        '#ffc93d',
        '#fff',
        1,
      )
    );
  });
  // The glow lies behind the hall to lift it from the water. Fish and jellies pass before the
  // hall, and the sand and corals come after, over its foot.
  return [
    sky('#8f6fe0', '#5a6fe0', '#3f8fe0', '#4fb0e0'),
    rays + glow(72, 90, 50, '#fff0c8', 0.7) + place(72, 150, hall, 1.25) + disc(72, 62, 6, '#fff'),
    fish + jellies + sand + inLight(corals, '#ff6fae', 0.35) + shell,
    place(
      122,
      176,
      filled('M0 8L-14 -4Q-10 -14 0 -14Q10 -14 14 -4Z', '#c9a5ff', '#fff', 1.4) + disc(0, -4, 5, '#fff'),
    ) + bubbles,
  ];
}

function fruitJungle(): string[] {
  const [, , bushes, , floor, fans, low] = jungle();
  // The leaves fan from -52 to 52 degrees in steps of 26 and are drawn first, so that the fruit
  // covers where they meet. Each step of the lattice draws a line and its mirror image: for k = 0
  // from -13, -8 to -2, 18 and from 13, -8 to 2, 18.
  const pineapple =
    times(5, (k) =>
      place(0, -16, filled('M0 4Q-6 -10 0 -22Q6 -10 0 4Z', k % 2 ? '#3fa860' : '#62c47a'), 1, k * 26 - 52),
    ) +
    oval(0, 2, 13, 18, '#ffb52e') +
    times(4, (k) =>
      stroked(
        `M${-13 + k * 5} ${-8 + k * 2}L${k * 5 - 2} ${18 - k}M${13 - k * 5} ${-8 + k * 2}L${2 - k * 5} ${18 - k}`,
        '#e08a1e',
        1.1,
      ),
    );
  const bananas =
    times(4, (k) => place(0, 0, stroked('M0 0Q12 12 4 28', '#ffdf4a', 7), 1, k * 18 - 30)) + disc(0, 0, 4, '#8a6a3a');
  // Two half discs on one straight edge: radius 20 for the rind and 16.5 for the flesh, which
  // leaves a rind of 3.5.
  const melon =
    filled('M-20 0A20 20 0 0 0 20 0Z', '#3fa860') +
    filled('M-16.5 0A16.5 16.5 0 0 0 16.5 0Z', '#ff5f6f') +
    times(4, (k) => oval(k * 7 - 10, 5 + (k % 2) * 4, 1.1, 1.8, '#3a2440'));
  // The sun precedes the bushes so that they can cover it. The bananas hang at the top sides and
  // the other fruit lies at the lower sides, which leaves the middle free.
  return [
    sky('#ff9d5f', '#ffc07a', '#fff0b0', '#fff0b0'),
    glow(72, 62, 34, '#fffbd0', 0.9) + disc(72, 62, 20, '#fff6c0'),
    inSeason(bushes, '#3f8f5a', '#d9d070') + inSeason(floor, '#6fa84a', '#dbe07a') + fans + low,
    place(18, 56, bananas, 1.1) + place(126, 50, bananas, 1.1, 10),
    place(22, 152, pineapple, 1.15) +
      place(122, 158, melon, 1.2) +
      place(118, 134, disc(0, 0, 9, '#ff8a3d') + disc(-3, -3, 2, '#ffc08a')),
  ];
}

function volcano(): string[] {
  const [, , , , , , sand] = beach();
  // One pair of knobs is drawn at +x and mirrored to the other end.
  const bone = stroked('M-9 0H9', '#fff', 4) + mirrored(disc(10, -3, 3.4, '#fff') + disc(10, 3, 3.4, '#fff'));
  // The animal looks right, and its feet are at y = 20. Body and spots use one colour each, which
  // the scene relies on to recolour a second one.
  const longneck =
    filled('M-26 20Q-28 -2 -8 -4Q6 -6 12 -26Q14 -42 26 -40Q34 -38 30 -32L20 -30Q16 -6 14 20H6V10H-12V20Z', '#7fc9a0') +
    disc(24, -36, 1.4, '#2b2440') +
    filled('M-24 8Q-40 8 -46 20Q-34 16 -22 18Z', '#7fc9a0') +
    times(3, (k) => disc(-14 + k * 8, 2, 2.4, '#5fae88'));
  // The lava is laid on the cone in two steps, the hot yellow over the red. The left animal needs
  // a group of its own to flip it, since the scale given to place also sets its size; both of its
  // colours are replaced so that no green remains.
  return [
    sky('#57c4d8', '#9ae0dc', '#ffe9b8', '#ffe9b8'),
    blurred(3, disc(72, 20, 12, '#fff', 0.9) + disc(86, 10, 14, '#fff', 0.9) + disc(60, 6, 11, '#fff', 0.9)),
    filled('M0 128L56 44Q72 52 88 44L144 128Z', '#a8755f') +
      filled('M54 46Q72 54 90 46L98 60Q90 56 86 74Q80 60 74 88Q70 62 62 70Q56 56 46 60Z', '#ff6a3d') +
      filled('M60 49Q72 54 84 49L86 58Q72 64 58 58Z', '#ffd84a'),
    oval(14, 130, 44, 24, '#5fb87a') +
      oval(130, 132, 44, 24, '#4fa86c') +
      place(112, 116, longneck, 0.95) +
      place(
        24,
        116,
        `<g transform="scale(-1 1)">${longneck.replaceAll('#7fc9a0', '#b59ae0').replaceAll('#5fae88', '#957fc9')}</g>`,
        0.75,
      ),
    place(0, 2, sand) +
      place(22, 180, bone, 1, -18) +
      place(122, 184, oval(0, 0, 8, 10, '#fff3dc') + disc(-2, -2, 1.6, '#c9a5ff') + disc(3, 3, 1.6, '#8fd6b8')),
  ];
}

function wonderland(): string[] {
  // Suits are paths about 40 high, so 0.42 brings them to some 17 on a card of 32. The two corner
  // dots lie opposite each other through the middle.
  const card = (suit: string, colour: string) =>
    block(-11, -16, 22, 32, '#fff') +
    place(0, 0, filled(suit, colour), 0.42) +
    disc(-7, -12, 1.6, colour) +
    disc(7, 12, 1.6, colour);
  const hearts = 'M0 18C-30 -2 -16 -26 0 -10C16 -26 30 -2 0 18Z';
  const diamond = 'M0 -22L16 0L0 22L-16 0Z';
  // The twelve marks are one dot at radius 10.4 turned in steps of 30 degrees. The ring on top
  // names no cx, which SVG takes as 0.
  const watch =
    disc(0, 0, 16, '#ffc93d') +
    disc(0, 0, 12.6, '#fff') +
    stroked('M0 0V-8M0 0L6 3', '#4a3a6f', 1.8) +
    times(12, (k) => place(0, 0, disc(0, -10.4, 0.8, '#4a3a6f'), 1, k * 30)) +
    `<circle cy="-20" r="4" fill="none" stroke="#ffc93d" stroke-width="2"/>`;
  const cup =
    filled('M-14 0H14Q12 16 0 16Q-12 16 -14 0Z', '#a5c8ff') +
    stroked('M13 3q9 -1 4 8', '#a5c8ff', 2.6) +
    oval(0, 0, 14, 3, '#b9784a') +
    oval(0, 18, 17, 3, '#fff');
  const [, light, trunks, crown] = fairyland();
  // The chequered floor is 14 by 7 tiles of 11 by 7, reaching from -4 to 150 and from 156 to 205,
  // so that no edge shows. The sum of row and column decides the colour, which makes neighbours
  // differ. The second cup is the first with its blue replaced, both on body and handle.
  return [
    sky('#7a8fe8', '#a8b8f7', '#e0dcff', '#e0dcff'),
    light + inSeason(trunks + crown, '#5a4fa8', '#c9b8ff'),
    times(7, (r) => times(14, (c) => block(c * 11 - 4, 156 + r * 7, 11, 7, (r + c) % 2 ? '#fff' : '#5f8fe0'))),
    place(22, 70, card(hearts, '#ff4f6d'), 1, -16) +
      place(120, 56, card(diamond, '#ff4f6d'), 1.05, 14) +
      place(34, 34, card(diamond, '#4a3a6f'), 0.7, 20) +
      place(104, 24, card(hearts, '#4a3a6f'), 0.7, -12),
    place(122, 108, watch, 1.1, 12) +
      place(22, 132, cup, 1.15, -6) +
      place(22, 112, cup.replaceAll('#a5c8ff', '#ffb3cf'), 0.85, 8),
  ];
}

function butterflyBay(): string[] {
  const [, , clouds, , , , sand] = beach();
  // The two lists pair up by k and have 11 entries, the same as the count; a change to one needs
  // the others. Colours and size all follow k % 3, so a pink butterfly is always the smallest: k =
  // 1 is violet, at 122, 48, with size 0.72 and turned by -59 degrees.
  return [
    sky('#a5c8ff', '#e0c9ff', '#ffd9e8', '#fff0d8'),
    glow(72, 96, 34, '#fff6d0', 0.9) + clouds,
    sea(110, '#8fb8f0', '#fff', 50) + inLight(sand, ...MORNING),

    times(11, (k) =>
      place(
        [16, 122, 104, 40, 130, 10, 118, 72, 92, 52, 134][k],
        [54, 48, 82, 22, 84, 86, 122, 18, 36, 62, 140][k],
        butterfly(['#ff7fd0', '#b98cff', '#5fd3f7'][k % 3], ['#ffe27a', '#fff', '#ffc0dc'][k % 3]),
        0.5 + (k % 3) * 0.22,
        k * 31 - 90,
      ),
    ),
    place(122, 176, blossom('#fff', '#ffd84a'), 1.6) + place(14, 182, blossom('#ffc0dc', '#ffd84a'), 1.4),
  ];
}

function morningCamp(): string[] {
  const [, , , , , peaks, , , tent] = camp();
  const canoe = filled('M-30 -4Q-24 8 -12 9H14Q26 8 32 -4Q14 3 0 3Q-16 3 -30 -4Z', '#e2604a', '#fff', 1);
  // Two boards on one post, the lower one pointing the other way.
  const sign =
    block(-2, 0, 4, 40, '#a06a42') +
    filled('M-18 -2H14L20 5L14 12H-18Z', '#d79a5b') +
    filled('M18 15H-14L-20 21L-14 27H18Z', '#c98a4f');
  // The peaks are first washed with green light and then given their summer colours, so the second
  // step works on the already tinted drawing. The eight pines are listed by hand to stay near the
  // sides, and the ground after them covers their feet.
  return [
    sky('#8fd0f0', '#d5ecdf', '#fff3c0', '#ffe0a0'),
    glow(72, 84, 38, '#fffbd8', 1) + disc(72, 86, 17, '#fff3a8'),
    inSeason(inLight(peaks, '#a8dcb8', 0.72), '#5fae88', '#c0e8b8'),
    sea(118, '#8fd8e0', '#fff', 40) + place(36, 134, canoe, 0.9),
    times(8, (k) =>
      place(
        [0, 14, 130, 144, 118, 26, 106, 6][k],
        150 - (k % 3) * 6,
        pine(k % 2 ? '#3f9f6c' : '#5fb87a'),
        1 + (k % 3) * 0.3,
      ),
    ),
    ground(158, '#a5d878', '#d0f0a0'),
    inLight(tent, '#ffe9a0', 0.12) + place(122, 124, sign, 0.85),
  ];
}

function orchard(): string[] {
  // The rails lean towards each other, from 14 apart at the foot to 8 at the top. The six rungs
  // have one length and sit 9 apart, from -6 up to -51.
  const ladder =
    stroked('M-6 0L-3 -56M8 0L5 -56', '#d79a5b', 2.6) + times(6, (k) => stroked(`M-5 ${-6 - k * 9}H7`, '#d79a5b', 2));
  // The apples come first and the box over them: the lower row is centred at -4 with radius 5.4,
  // so its bottom sinks behind the rim at 0 and the crate looks full.
  const crate =
    times(6, (k) => disc((k % 3) * 9 - 9, -4 - Math.floor(k / 3) * 6, 5.4, k % 2 ? '#f0384a' : '#ff5f6a')) +
    block(-17, 0, 34, 18, '#c98a4f') +
    times(2, (k) => block(-17, 5 + k * 7, 34, 1.6, '#a06a42'));
  // Depth comes from size and order: trees of about half size on the far hill, then the ground,
  // then those of 1.5 at the sides. The last argument of tree is the red also used for the apples
  // in the crate and on the grass.
  return [
    sky('#7fcdf5', '#c3e9fa', '#f7fbe0', '#f7fbe0'),
    place(72, 30, cloud(), 0.9),
    oval(72, 150, 110, 40, '#a5dc84') +
      place(52, 108, tree(['#6fc47a', '#8fd88a'], 2, '#f0384a'), 0.55) +
      place(92, 106, tree(['#6fc47a', '#8fd88a'], 5, '#f0384a'), 0.5),
    ground(152, '#9bd878', '#c9f09a'),
    place(16, 92, tree(['#5fb86a', '#7fcf7a', '#4fa85f'], 2, '#f0384a'), 1.55) +
      place(130, 90, tree(['#5fb86a', '#8fd88a', '#4fa85f'], 8, '#f0384a'), 1.5),
    place(32, 160, ladder, 1) +
      place(120, 164, crate, 1.05) +
      place(14, 178, disc(0, 0, 4.6, '#f0384a') + disc(12, 3, 4.6, '#ff5f6a')),
  ];
}

function nightBlossoms(): string[] {
  const [, peak, water, bridge, floor, trunks, crowns, petals] = blossoms();
  // Night falls by tinting the layers of the day one by one. The bridge gets a faint orange
  // instead, as if lit by the lanterns, and the crowns a light violet so that they stay in bloom;
  // the petals are not tinted and stand out against the dark.
  return [
    sky('#1f2468', '#4a3a8f', '#8f62b0', '#c98ac0'),
    stars(46, 110) + moon(78, 30, 15) + inLight(peak + water, ...NIGHT) + inLight(bridge, '#ff9d5f', 0.2),
    inLight(floor, ...NIGHT) + inLight(trunks, ...NIGHT) + inLight(crowns, '#a05fc0', 0.25),
    place(18, 84, lantern('#ff7fae'), 1) +
      place(126, 92, lantern('#ff7fae'), 1.05) +
      place(40, 104, lantern('#ffb3cf'), 0.7) +
      place(106, 112, lantern('#ffb3cf'), 0.7),
    petals,
  ];
}

function deepSea(): string[] {
  const [, , , , sand, weeds, corals] = undersea();
  // The glow lies under the bell in the same colour. Each tentacle is one curve that the t command
  // continues with its mirror image, giving an S; they hang 7 apart, from -10 to 11.
  const jelly = (colour: string) =>
    glow(0, 0, 20, colour, 0.7) +
    filled('M-14 2A14 16 0 0 1 14 2Q9 7 5 2Q0 7 -5 2Q-9 7 -14 2Z', colour, '#fff', 1.2) +
    times(4, (k) => stroked(`M${k * 7 - 10} 5q-5 9 0 17t0 16`, colour, 1.8, 0.9));
  // The whale looks left, and its tail rises at the right. The belly is a second shape on the
  // body, so it comes after it.
  const whale =
    filled('M-40 0Q-36 -22 0 -22Q34 -22 44 -2Q54 -4 58 -16Q66 -6 56 6Q34 20 0 18Q-36 18 -40 0Z', '#3f5fb8') +
    filled('M-39 4Q-20 12 14 8Q0 19 -18 17Q-36 14 -39 4Z', '#a5c0f0') +
    disc(-26, -4, 2, '#fff');
  // The lights go over the whale, and the jellyfish over both. Sand and weeds are tinted for the
  // dark, but the corals keep their colours, with two glows behind them as their light.
  return [
    sky('#1a3a8f', '#14246b', '#1a1a54', '#2a1a5f'),
    place(76, 40, whale, 0.95, -6) + stars(40, 180),
    place(20, 66, jelly('#ff8fe0'), 1.15) +
      place(124, 84, jelly('#8ff0ff'), 1.15) +
      place(40, 112, jelly('#c9a5ff'), 0.7) +
      place(104, 120, jelly('#ffe27a'), 0.6),
    inLight(sand, '#2a2a7f', 0.6) +
      inLight(weeds, '#4ff0d0', 0.35) +
      glow(34, 160, 14, '#ff8fb8') +
      glow(118, 160, 14, '#ffb36a') +
      corals,
  ];
}

function bamboo(): string[] {
  // The remainder of x by 9 shifts the joints and leaves of a cane, so that neighbours do not line
  // up: the one at 6 has its first joint at 12, the one at 22 at 10. Leaves point left on even k
  // and right on odd.
  const cane = (x: number, wide: number, colour: string) =>
    block(x - wide / 2, -4, wide, 176, colour) +
    times(7, (k) => block(x - wide / 2 - 0.8, 6 + k * 26 + (x % 9), wide + 1.6, 2.2, '#d9f2a5')) +
    times(5, (k) =>
      place(x, 16 + k * 27 + (x % 9), filled('M0 0Q16 -9 28 3Q13 7 0 0Z', '#7fcf6a'), 0.9, k % 2 ? 24 : 160),
    );
  // The body is drawn after the head and overlaps it slightly, from 12 to 15. Ears, eyes and limbs
  // are given for one side and mirrored.
  const panda =
    disc(0, 0, 15, '#fff') +
    mirrored(disc(12, -12, 5.4, '#2f2a40') + oval(6, -1, 4, 5, '#2f2a40') + disc(6, -2, 1.5, '#fff')) +
    oval(0, 5, 2.6, 1.8, '#2f2a40') +
    oval(0, 30, 17, 18, '#fff') +
    mirrored(oval(14, 22, 6, 11, '#2f2a40') + oval(12, 44, 7, 6, '#2f2a40'));
  // The thin pale canes go first as the distance, the thick ones over them at the sides. The lists
  // are joined by hand, because adding an array to a string would put commas between the canes.
  return [
    sky('#b5e8a8', '#d9f5c0', '#f7fddc', '#f7fddc'),
    glow(72, 60, 44, '#fffff0', 0.9),
    [34, 56, 88, 108].map((x) => cane(x, 5, '#b5dc9a')).join('') +
      [6, 22, 122, 138].map((x) => cane(x, 9, '#6fb85f')).join(''),
    ground(160, '#a5d078', '#d5efa0'),
    place(118, 130, panda, 0.95) + place(26, 150, oval(0, 16, 18, 8, '#aab8c0') + oval(-2, 13, 13, 5, '#c5d0d6')),
  ];
}

function cruise(): string[] {
  // Each deck is 13 higher and 20 narrower, and its left end moves in by 9. The windows keep step:
  // they begin 4 inside the deck and number 9, 7 and 5. The funnels stand at -39, the top of the
  // third deck, so changing a deck's height means moving them.
  const liner =
    filled('M-62 0H66Q60 26 44 28H-46Q-60 22 -62 0Z', '#fff') +
    block(-60, 14, 122, 5, '#e2405f') +
    times(3, (k) => block(-46 + k * 9, -13 - k * 13, 90 - k * 20, 13, k % 2 ? '#e9f0ff' : '#fff')) +
    times(3, (k) => times(9 - k * 2, (c) => block(-42 + k * 9 + c * 9.4, -10 - k * 13, 5, 6, '#ffd97a'))) +
    times(
      2,
      (k) =>
        filled(`M${k * 22 - 8} -39L${k * 22 - 6} -58H${k * 22 + 8}L${k * 22 + 8} -39Z`, '#e2405f') +
        block(k * 22 - 6.4, -54, 14.4, 4, '#fff'),
    );
  // The 13 lamps hang 12 apart from edge to edge, on half a sine wave: 38 at both ends and 24 in
  // the middle. The height is worked out once for the glow and once for the bulb, and the two must
  // agree.
  return [
    sky('#232a78', '#5a4aa8', '#c97ab0', '#ffb890'),
    stars(34, 80) + moon(24, 32, 11),
    sea(122, '#3a3f9a', '#ffb8d0', 50) + glow(78, 108, 40, '#ffd97a', 0.5) + place(76, 112, liner, 1.12),
    times(
      13,
      (k) =>
        glow(k * 12, 38 - 14 * Math.sin((k / 12) * Math.PI), 3, '#ffe9a0') +
        disc(k * 12, 38 - 14 * Math.sin((k / 12) * Math.PI), 1.3, '#fff'),
    ),
    ground(168, '#b0785f', '#e0a880') + times(5, (k) => block(0, 174 + k * 7, WIDTH, 1, '#8f5f4f')),
    place(16, 168, block(-2, -24, 4, 26, '#6a4a6f') + glow(0, -28, 11, '#ffe9a0', 0.9) + disc(0, -28, 4.6, '#fff6d0')) +
      place(
        128,
        168,
        block(-2, -24, 4, 26, '#6a4a6f') + glow(0, -28, 11, '#ffe9a0', 0.9) + disc(0, -28, 4.6, '#fff6d0'),
      ),
  ];
}

function greenhouse(): string[] {
  // Leaves fan out from the rim between -66 and 66 degrees, and the blooms lie on them in two
  // heights. The pot follows so that it hides where the stems meet, and its rim covers the top of
  // the pot.
  const pot = (leaf: string, bloom: string) =>
    times(7, (k) => place(0, 0, filled('M0 0Q-9 -18 0 -36Q9 -18 0 0Z', leaf), 1, k * 22 - 66)) +
    times(5, (k) => place(k * 9 - 18, -24 - (k % 2) * 10, blossom(bloom, '#ffd84a'), 0.7)) +
    filled('M-13 0H13L9 18H-9Z', '#d9805a') +
    block(-15, -2, 30, 5, '#e8957a');
  const [, , hedge] = tea();
  // The hedge is the garden outside: a veil of white over it makes the glass, and the frame is
  // drawn on top. The ribs begin at 56 by the walls and at 30 in the middle. Floor tiles are 16 by
  // 10 in a grid of 18 by 12, so the ground shows through as joints, and odd rows shift by half a
  // tile.
  return [
    sky('#a5e0f7', '#d0f2f7', '#effbe8', '#effbe8'),
    place(0, -6, hedge) + block(0, 0, WIDTH, 204, '#ffffff', 0.25),
    times(7, (k) => stroked(`M${k * 24} 150V${56 - 26 * Math.sin((k / 6) * Math.PI)}`, '#fff', 2.6)) +
      stroked('M-4 58Q72 -14 148 58M-4 98H148', '#fff', 3.4) +
      stroked('M72 22V-4M36 34L20 -4M108 34L124 -4', '#fff', 2),
    times(3, (k) =>
      place(
        24 + k * 48,
        50 - (k % 2) * 16,
        stroked('M0 -40V0', '#fff', 1) +
          times(6, (i) =>
            place(0, 2, filled('M0 0Q8 10 2 24Q-4 10 0 0Z', i % 2 ? '#56b56a' : '#7fd08a'), 1, i * 34 - 85),
          ) +
          oval(0, 2, 9, 6, '#ff9d7a'),
        0.95,
      ),
    ),
    ground(154, '#e8dcc0', '#fff') +
      times(4, (r) => times(9, (c) => block(c * 18 - (r % 2) * 9, 158 + r * 12, 16, 10, '#f4ecd6'))),
    place(18, 148, pot('#3fa860', '#ff7fae'), 1.15) +
      place(126, 148, pot('#56b56a', '#fff'), 1.15) +
      place(40, 166, pot('#7fd08a', '#ffb02e'), 0.6),
  ];
}

function halloween(): string[] {
  const [, , trunks, crown, floor] = fairyland();
  // The middle lobe is drawn over the two at the sides, which gives the ribs of the pumpkin
  // without lines. The face comes last.
  const pumpkin =
    glow(0, 0, 16, '#ffb347', 0.5) +
    oval(-9, 0, 9, 12, '#f58a2e') +
    oval(9, 0, 9, 12, '#f58a2e') +
    oval(0, 0, 9, 13, '#ff9f45') +
    stroked('M0 -12q0 -6 5 -8', '#5d8a3c', 3) +
    mirrored(filled('M3 -2L10 -2L7 -8Z', '#fff0a0')) +
    filled('M-9 3Q0 12 9 3L5 5L3 3L0 6L-3 3L-5 5Z', '#fff0a0');
  const bat =
    mirrored(filled('M0 0Q4 -8 16 -8Q14 -2 16 4Q11 0 8 4Q4 1 0 6Z', '#2f1f4f')) +
    mirrored(filled('M0 -3L3 -7L4 0Z', '#2f1f4f'));
  const ghost =
    filled('M-11 20V-4A11 12 0 0 1 11 -4V20L6 15L2 20L-3 15L-7 20Z', '#fff', '#d9c9ff', 1) +
    mirrored(oval(4, -3, 1.8, 2.8, '#3a2a5f') + disc(7, 2, 1.6, '#ffb3cf')) +
    oval(0, 4, 2, 2.6, '#3a2a5f');
  const house =
    block(-16, -30, 32, 32, '#4a2f74') +
    filled('M-22 -28L0 -58L22 -28Z', '#35205a') +
    block(8, -62, 6, 22, '#35205a') +
    block(-9, -22, 7, 9, '#ffc93d') +
    block(3, -22, 7, 9, '#ffc93d') +
    filled('M-5 2V-7A5 6 0 0 1 5 -7V2Z', '#ff9d3a');
  // At 0.78 the forest is nearly a silhouette against the moon behind it. The house comes before
  // the floor so that its foot is covered, and ghosts, bats and pumpkins are left untinted to stay
  // clear in the dark.
  return [
    sky('#3a1a6b', '#7a2f8f', '#e8703f', '#ffb35a'),
    moon(72, 44, 25) + inLight(trunks + crown, '#2a174f', 0.78),
    place(118, 128, house, 0.95) + inLight(floor, '#4a2a6f', 0.7),
    place(24, 92, ghost, 1.15, -8) +
      place(108, 62, bat, 0.9, 8) +
      place(44, 44, bat, 0.7, -10) +
      place(86, 26, bat, 0.6),
    place(22, 156, pumpkin, 1.15) + place(122, 166, pumpkin, 0.95) + place(42, 174, pumpkin, 0.55),
  ];
}

function sunflowers(): string[] {
  // Petals alternate in colour around the circle. Their number must stay even, or two of the same
  // colour would meet where the ring closes.
  const flower =
    times(14, (k) => place(0, 0, oval(0, -13, 3.8, 8, k % 2 ? '#ffc21e' : '#ffdb4a'), 1, (k * 360) / 14)) +
    disc(0, 0, 8.6, '#8a5230') +
    disc(0, 0, 5, '#a86a3f');
  const stalk = stroked('M0 0V60', '#4fa85a', 3.4) + mirrored(filled('M0 30Q14 16 20 30Q10 38 0 32Z', '#62bf6a'));
  // Places and sizes are lists read by k, seven entries each. Later flowers stand in front, so the
  // lower ones come after most of the higher ones. Stalks are 60 long before scaling: the first
  // starts at 88 with size 1.25 and reaches about 75 further down, well into the ground.
  return [
    sky('#3fa8f0', '#8fd4fa', '#e6f7ff', '#e6f7ff'),
    place(40, 30, cloud()) + place(110, 48, cloud(), 0.7),
    oval(72, 150, 120, 46, '#8fcf6a') +
      strewn(80, [0, 112, 144, 34], () => disc(0, 0, 3, '#ffc93d') + disc(0, 0, 1.2, '#8a5230'), 0.8),
    ground(156, '#8fcf6a', '#b8e68a'),
    times(7, (k) =>
      place(
        [10, 34, 112, 134, 22, 124, 4][k],
        [88, 112, 108, 84, 140, 142, 150][k],
        stalk + flower,
        [1.25, 0.95, 0.95, 1.25, 1, 1, 0.8][k],
        k * 5 - 14,
      ),
    ),
  ];
}

function lavender(): string[] {
  const [, , , house] = picnic();
  // Florets shrink from 3 to 1.6 as they climb, which gives the spike its point.
  const spike = (colour: string) =>
    stroked('M0 0V-12', '#6fa86a', 1.2) + times(5, (k) => oval(0, -11 - k * 3.4, 3 - k * 0.35, 2.3, colour));
  // The rows grow towards the viewer as in the tulip field, but the colour follows the sum of k
  // and r, so it runs in slanting bands instead of plain rows. The house is moved 40 to the left,
  // and the field from 122 comes after it and the hills to cover their feet.
  return [
    sky('#8fb0f5', '#d0c0fa', '#ffe0ea', '#ffe9d0'),
    glow(110, 44, 24, '#fff3c0', 0.8) + disc(110, 44, 11, '#fff3b8') + place(36, 34, cloud(), 0.9),
    oval(30, 124, 70, 26, '#a8c99a') +
      oval(124, 126, 60, 24, '#98bc90') +
      place(-40, 0, house) +
      times(3, (k) => place(112 + k * 11, 108, filled('M-3.4 6Q-5 -14 0 -26Q5 -14 3.4 6Z', '#4f8f6a'))),
    block(0, 122, WIDTH, 90, '#8a6fc9'),
    times(9, (r) =>
      times(24 - r, (k) =>
        place(
          k * (6.2 + r * 0.8) + (r % 2) * 3,
          130 + r * 9,
          spike(['#8f5fd9', '#a87af0', '#c9a0ff'][(k + r) % 3]),
          0.6 + r * 0.09,
        ),
      ),
    ),
    place(28, 92, butterfly('#ffe27a', '#fff'), 0.55, 20) + place(116, 88, butterfly('#ff9cdf', '#fff'), 0.5, -20),
  ];
}

function polar(): string[] {
  // The courses of snow shorten by 10 as they rise, from 64 to 44, and the upright joints
  // alternate between two levels. The dark doorway lies within the pale arch of the tunnel.
  const igloo =
    filled('M-34 0A34 32 0 0 1 34 0Z', '#fff') +
    times(3, (k) => stroked(`M${-32 + k * 5} ${-9 - k * 9}H${32 - k * 5}`, '#b8d8f0', 1.6)) +
    times(6, (k) => stroked(`M${k * 10 - 25} ${-1 - (k % 2) * 9}v-8`, '#b8d8f0', 1.6)) +
    filled('M-11 0V-8A11 11 0 0 1 11 -8V0Z', '#e0f0fb') +
    filled('M-7 0V-7A7 7 0 0 1 7 -7V0Z', '#4f8fc9');
  const penguin =
    oval(0, 0, 9, 13, '#34406f') +
    oval(0, 3, 6, 9, '#fff') +
    disc(0, -12, 7.4, '#34406f') +
    mirrored(disc(2.8, -12, 2.4, '#fff') + disc(2.8, -12, 1.1, '#2b2440') + oval(4, 13, 4, 2, '#ffb02e')) +
    filled('M-2 -9H2L0 -6Z', '#ffb02e');
  const berg =
    filled('M-30 0L-20 -34L-6 -48L8 -30L20 -36L32 0Z', '#dff3ff') + filled('M-6 -48L8 -30L4 0H-12Z', '#b5dcf5');
  // The sea starts at 110 and is drawn after the icebergs, which stand at 110 to 114, so it hides
  // their lower edges. The ice floe follows with the igloo and the penguins on it, and the
  // snowflakes come last, in front of everything.
  return [
    sky('#4fa8e8', '#a0d8f7', '#e8f8ff', '#e8f8ff'),
    disc(116, 26, 12, '#fff3a8') + place(46, 28, cloud(), 0.8),
    place(24, 112, berg, 1.1) + place(84, 110, berg, 0.7) + place(130, 114, berg, 1.05),
    sea(110, '#3f9fd4', '#e8f8ff', 50),
    filled('M-4 142Q30 134 60 144T148 138V210H-4Z', '#fff') + ground(174, '#f0f8ff', '#f0f8ff'),
    place(114, 156, igloo, 0.9) +
      place(16, 152, penguin, 1.1) +
      place(34, 162, penguin, 0.75) +
      place(6, 172, penguin, 0.6),
    flakes(20) + twinkles(10, [0, 130, 144, 60]),
  ];
}

/**
 * The values are the functions themselves, so a scene is drawn when it is called and not when this
 * table is made. The keys are the names by which the scenes are found, so renaming a function here
 * renames its scene.
 */
export const EXCURSIONS = {
  tulips,
  shipwreck,
  afterRain,
  pirates,
  berryForest,
  sunsetBeach,
  aurora,
  lakeside,
  maples,
  dragonPalace,
  fruitJungle,
  volcano,
  wonderland,
  butterflyBay,
  morningCamp,
  orchard,
  nightBlossoms,
  deepSea,
  bamboo,
  cruise,
  greenhouse,
  halloween,
  sunflowers,
  lavender,
  polar,
};
