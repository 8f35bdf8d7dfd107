/* Fifteen places in parts, from the sky to what is nearest, so that others can be made of them. */
import { block, blurred, chance, disc, filled, HEART, mirrored, oval, place, STAR, stroked, times } from '../svg';
import {
  balloon,
  blossom,
  bunting,
  cloud,
  glow,
  ground,
  lantern,
  PARTY,
  pine,
  sky,
  strewn,
  twinkles,
  WIDTH,
} from './motifs';

/**
 * Pieces used more than once, or easier to draw about the origin, are built first as strings and
 * then moved into position with place. Later markup paints over earlier markup, both inside one
 * string and from entry to entry once the parts are joined in order, so moving an entry changes
 * what hides what.
 */
export function birthday(): string[] {
  // Nine stripes 8 wide start 16 apart, from 0 to 128, so bands of sky of the same width show
  // between them.
  const stripes = times(9, (k) => block(k * 16, 0, 8, 150, '#ffe0ec', 0.7));
  // The drips are sized to the tiers: six of 9 fill the lower 54 and five of 8 fill the upper 40.
  // Each flame sits half a candle's 2.6 width to the right of the candle's left edge, so the first
  // candle starts at -15 and its flame is centred on -13.7. PARTY must hold at least four colours
  // here.
  const cake =
    block(-27, 0, 54, 30, '#fff') +
    times(6, (k) => filled(`M${k * 9 - 27} 0h9q0 9 -4.5 9t-4.5 -9Z`, '#ff9cc0')) +
    block(-20, -20, 40, 20, '#ffe9a8') +
    times(5, (k) => filled(`M${k * 8 - 20} -20h8q0 8 -4 8t-4 -8Z`, '#ff7fae')) +
    times(
      4,
      (k) =>
        block(k * 9 - 15, -31, 2.6, 11, PARTY[k]) +
        glow(k * 9 - 13.7, -34, 4, '#ffd84a') +
        oval(k * 9 - 13.7, -34, 1.5, 2.8, '#ffb02e'),
    );
  // The bow is one loop mirrored about x = 0, so box, lid and ribbon have to stay centred there.
  // The ribbon starts at the lid's top, -5, and is 27 long to end level with the box at 22.
  const present = (colour: string, ribbon: string) =>
    block(-12, 0, 24, 22, colour) +
    block(-14, -5, 28, 6, colour) +
    block(-2.5, -5, 5, 27, ribbon) +
    mirrored(oval(5, -9, 5, 3, ribbon));
  // The balloons come after the bunting and the cake after its table, so each covers what it
  // stands in front of. Confetti is last, in front of it all, and k % 5 keeps to the first five
  // entries of PARTY.
  return [
    sky('#ffc9de', '#ffd9e6', '#ffe6ee'),
    stripes,
    bunting(10, PARTY),
    place(18, 52, balloon('#ff6b9d'), 1.1) +
      place(36, 42, balloon('#5fd3dc'), 0.9) +
      place(8, 74, balloon('#ffd84a'), 0.8),
    place(126, 50, balloon('#b98cff'), 1.1) + place(108, 40, balloon('#ff9d4a'), 0.85),
    ground(168, '#ffb0cc', '#fff'),
    block(0, 150, 46, 4, '#fff') + block(4, 154, 38, 30, '#ff8fb8'),
    place(23, 120, cake, 0.8, 0),
    place(124, 150, present('#7fdcc8', '#fff'), 1.1) + place(106, 162, present('#ffd84a', '#ff6b9d'), 0.75),
    strewn(34, [0, 20, 144, 120], (k) => block(-1.2, -1.2, 2.4, 2.4, PARTY[k % 5])),
  ];
}

export function beach(): string[] {
  // One leaf shape is turned about the trunk's top at (-2, 0) in steps of 60 degrees, from -28 to
  // 272. The leaves follow the trunk so that they cover its end.
  const palm =
    stroked('M0 60Q6 24 -2 0', '#b77b4b', 5) +
    times(6, (k) => place(-2, 0, filled('M0 0Q18 -16 38 2Q20 -6 0 0Z', k % 2 ? '#2fae6e' : '#52c97f'), 1, k * 60 - 28));
  // The white middle panel repeats the red canopy's scallops between x = -15 and 15, so a change
  // to one lower edge needs the same change in the other.
  const parasol =
    stroked('M0 -6V46', '#fff', 2.2) +
    filled('M-30 0Q0 -44 30 0Q22 -6 15 0Q7 -6 0 0Q-7 -6 -15 0Q-22 -6 -30 0Z', '#ff6b7d') +
    filled('M-15 0Q-10 -24 0 -22Q10 -24 15 0Q7 -6 0 0Q-7 -6 -15 0Z', '#fff');
  // The towers are 8 wide and start at -14, -4 and 6, which centres the middle one on x = 0, where
  // the flagpole rises from its top at -20.
  const castle =
    block(-13, -12, 26, 14, '#f0c883') +
    times(3, (k) => block(k * 10 - 14, -20, 8, 20, '#f6d698')) +
    stroked('M0 -20V-30', '#fff', 1) +
    filled('M0 -30l9 3l-9 3Z', '#ff6b9d');
  // A wave line is one q arch of 18 and nine t arches that flip it up and down in turn, 180 units
  // in all. Starting at -10 or -1, it runs past both sides, and the shift of 9 keeps rows from
  // lining up. The sea reaches down to 160 so that no sky shows above the beach. The foam is a
  // white copy of the sand's outline, 3 to 4 units higher, which the sand then covers except for
  // its edge.
  return [
    sky('#4fb7f5', '#86d4fa', '#d5f3fb', '#d5f3fb'),
    glow(112, 28, 22, '#fff3b0', 0.9) + disc(112, 28, 12, '#ffe27a'),
    place(34, 26, cloud(), 0.8) + place(86, 52, cloud(), 0.5),
    block(0, 106, WIDTH, 50, '#2fb5d8') + block(0, 120, WIDTH, 40, '#4dcbdf'),
    times(5, (k) => stroked(`M${-10 + (k % 2) * 9} ${112 + k * 8}q9 -5 18 0${' t18 0'.repeat(9)}`, '#fff', 1.4, 0.7)),
    place(
      96,
      106,
      filled('M-12 0h24l-5 7h-14Z', '#fff') +
        filled('M0 -2V-24L14 -2Z', '#ff9d4a') +
        filled('M-2 -2V-18L-11 -2Z', '#fff'),
    ),
    filled('M0 152Q40 142 80 152T144 150V204H0Z', '#fff') + filled('M0 155Q40 146 80 155T144 154V204H0Z', '#ffe3aa'),
    place(14, 104, palm, 1.15) + place(122, 134, parasol, 0.95) + place(30, 180, castle),
    place(
      122,
      180,
      disc(0, 0, 9, '#fff') +
        filled('M0 0L-4 -8A9 9 0 0 1 4 -8ZM0 0L9 -1A9 9 0 0 1 5 7.5ZM0 0L-5 7.5A9 9 0 0 1 -9 -1Z', '#ff6b9d'),
    ),
  ];
}

export function snow(): string[] {
  // The order matters: the scarf hides the join where the head overlaps the body, and the hat's
  // brim, from -31 to -28, covers the top of the head at -30.5.
  const man =
    disc(0, 0, 15, '#fff') +
    disc(0, -20, 10.5, '#fff') +
    oval(4, 4, 9, 9, '#dfeafc', 0.6) +
    disc(-3.6, -22, 1.3, '#463a5e') +
    disc(3.6, -22, 1.3, '#463a5e') +
    filled('M0 -20l9 2l-9 2Z', '#ff9d4a') +
    stroked('M-9 -12Q0 -7 9 -12M7 -11l4 10', '#ff5c7d', 4) +
    block(-8, -31, 16, 3, '#6a5fb5') +
    block(-5.5, -40, 11, 10, '#6a5fb5') +
    stroked('M-14 -3L-25 -12M14 -3L25 -12', '#8a5a44', 1.6);
  // The chimney's foot at -18 reaches below the roof's slope, which is at about -19.2 where x =
  // 12, so no gap opens under its outer corner.
  const cabin =
    block(-15, -14, 30, 16, '#b97650') +
    filled('M-20 -12L0 -30L20 -12Z', '#fff') +
    block(-4, -9, 8, 11, '#ffe08a') +
    block(7, -28, 5, 10, '#b97650');
  // The snow cap starts at the same point as the highest peak, (76, 62), and follows its slopes,
  // so both paths must move together. Each flake takes its x from seed k and its y from seed k +
  // 70; with one seed for both, the 60 flakes would lie along a diagonal. Their radii run from 0.7
  // up to 2.2.
  return [
    sky('#8fb8ef', '#b4d3f7', '#e3effd', '#fdeef4'),
    filled('M0 108L26 74L48 100L76 62L108 100L126 82L144 102V150H0Z', '#c4d6f3') +
      filled('M76 62l-13 18l8 -3l6 5l7 -5l8 3Z', '#fff'),
    oval(30, 156, 80, 40, '#eef5ff') + oval(124, 160, 76, 38, '#e2edfd'),
    place(104, 122, cabin, 0.8),
    place(14, 140, pine('#4f9a8b', '#fff'), 1.2) +
      place(36, 130, pine('#6bb0a0', '#fff'), 0.75) +
      place(136, 138, pine('#4f9a8b', '#fff'), 1.05),
    ground(172, '#f4f8ff'),
    place(119, 172, man, 0.95),
    times(60, (k) => disc(chance(k) * 144, chance(k + 70) * 190, 0.7 + chance(k + 9) * 1.5, '#fff', 0.9)),
  ];
}

export function concert(): string[] {
  // A beam starts as a point above the top edge and is 44 wide at y = 176, with lean moving only
  // its foot. For x = 24 and lean = 40 the foot spans 42 to 86. The opacity is set on a group
  // because filled has no parameter for it.
  const beam = (x: number, lean: number, colour: string) =>
    blurred(3, `<g opacity=".42">${filled(`M${x} -4L${x + lean - 22} 176H${x + lean + 22}Z`, colour)}</g>`);
  // The speaker stands on y = 0 and rises to -44, so place can be given the floor position
  // directly. The larger discs must come before the small ones at their centres.
  const speaker =
    block(-11, -44, 22, 44, '#3a2a63') +
    disc(0, -32, 6, '#7b62c4') +
    disc(0, -13, 8.5, '#7b62c4') +
    disc(0, -13, 3.4, '#3a2a63') +
    disc(0, -32, 2.4, '#3a2a63');
  const note = oval(-3, 8, 4.4, 3.2, '#fff') + stroked('M1 8V-9Q8 -7 9 0', '#fff', 2);
  // The folds start 8 apart at the top, at 6, 14 and 22, and end 2 apart, at 3, 5 and 7. That
  // gathers them just inside the curtain's edge, which narrows to x = 8 at y = 118.
  const curtain =
    filled('M0 0H34Q30 70 8 118Q12 150 6 190H0Z', '#e0457f') +
    times(3, (k) => stroked(`M${6 + k * 8} 0Q${8 + k * 6} 66 ${3 + k * 2} 120`, '#b42a63', 2, 0.7));
  // The right curtain is the left one flipped and moved by 144, so a point at x lands on 144 - x.
  // The floor lines fan out from the middle: the fifth runs straight down at 72, while the first
  // goes from 0 to -48 and the last from 144 to 192.
  return [
    sky('#2c1d5e', '#4b2f8f', '#7a46b5', '#b05fc4'),
    twinkles(30, [20, 4, 104, 90], '#ffe9a8'),
    beam(24, 40, '#ffd84a') + beam(120, -40, '#5fe0ff') + beam(72, 0, '#ff9cdf'),
    place(72, 34, glow(0, 0, 24, '#ffe27a', 0.5) + filled(STAR, '#ffe27a', '#fff', 2), 1.15),
    place(40, 62, note, 0.9, -12) + place(106, 58, note, 0.8, 10),
    curtain + place(144, 0, `<g transform="scale(-1 1)">${curtain}</g>`),
    ground(166, '#8a4f9e', '#ffd84a'),
    times(9, (k) => stroked(`M${k * 18} 168L${k * 30 - 48} 204`, '#74408a', 1)),
    place(22, 172, speaker, 0.9) + place(122, 172, speaker, 0.9),
    times(12, (k) => glow(6 + k * 12, 168, 4, '#fff0a8') + disc(6 + k * 12, 168, 1.8, '#fff')),
  ];
}

export function tea(): string[] {
  // Forty overlapping discs make the hedge, with centres from y = 104 to 144 and radii from 9 to
  // 14. The separate seed offsets keep position and size from rising together.
  const hedge = times(40, (k) =>
    disc(chance(k) * 144, 104 + chance(k + 50) * 40, 9 + chance(k + 5) * 5, k % 2 ? '#6fc985' : '#58b874'),
  );
  const rose = disc(0, 0, 5, '#ff7fa8') + stroked('M-2.6 0Q0 -4 2.6 0T-1 2', '#d94577', 1.3);
  // The tabletop is at y = 0, and its oval comes last to cover the straight upper edge of the
  // scalloped cloth. The pot and stand are placed at that same height later.
  const table =
    block(-2, 2, 4, 30, '#fff') +
    oval(0, 32, 14, 3, '#fff') +
    filled('M-26 0H26Q28 14 22 16Q16 10 11 17Q5 11 0 18Q-5 11 -11 17Q-16 10 -22 16Q-28 14 -26 0Z', '#fff4f8') +
    oval(0, 0, 26, 4.5, '#fff');
  const pot =
    oval(0, -9, 10, 8.5, '#a5c8ff') +
    stroked('M9 -9q7 -1 8 -8M-9 -13q-9 0 -5 8', '#a5c8ff', 3) +
    oval(0, -17, 5, 1.8, '#7ea8f0') +
    disc(0, -20, 1.8, '#ffd65a') +
    place(0, -9, filled(HEART, '#fff'), 0.16);
  // Three cakes sit at -7, 0 and 7 on the lower plate and two at -3.5 and 3.5 on the upper one.
  // The k + 2 means the upper pair uses the third and fourth PARTY colours.
  const stand =
    stroked('M0 0V-30', '#ffd65a', 1.4) +
    oval(0, -2, 13, 2.5, '#fff') +
    oval(0, -18, 9, 2, '#fff') +
    times(3, (k) => disc(k * 7 - 7, -6, 3.6, PARTY[k])) +
    times(2, (k) => disc(k * 7 - 3.5, -22, 3.2, PARTY[k + 2]));
  // The two rails are half ellipses on straight legs: the outer spans 8 to 136, twice its radius
  // of 64, and the inner 15 to 129, twice 57. If a radius changes, the legs must move with it or
  // the arch no longer meets them as a true half.
  return [
    sky('#8fd6f7', '#bfe9fa', '#fdf3e0', '#fdf3e0'),
    place(30, 24, cloud(), 0.7) + place(112, 34, cloud(), 0.8),
    hedge + strewn(26, [2, 100, 140, 42], () => rose, 0.8),
    stroked('M8 170V66A64 56 0 0 1 136 66V170', '#fff', 4.5) + stroked('M15 170V68A57 50 0 0 1 129 68V170', '#fff', 2),
    times(22, (k) => {
      // Dividing by 21, one less than the number of roses, puts the first at angle 0 and the last
      // exactly at half a turn.
      const a = (k / 21) * Math.PI;
      // The minus signs make the roses run from left to right over the top: k = 0 gives (10, 64),
      // and k = 21 gives (134, 64). The highest come close to y = 10, where the outer rail peaks.
      const [x, y] = [72 - Math.cos(a) * 62, 64 - Math.sin(a) * 54];
      // The leaf goes first and slightly down and to the right, so that it peeps out from under
      // the rose. Sizes alternate between 1 and 1.3.
      return disc(x + 3, y + 4, 5, '#58b874') + place(x, y, rose, 1 + (k % 2) * 0.3);
    }),
    ground(158, '#9bdc88', '#7fcb72'),
    place(118, 154, table + place(-11, 0, pot, 0.8) + place(11, 0, stand, 0.8)),
    place(
      24,
      176,
      strewn(7, [-14, -10, 28, 14], (k) => blossom(['#fff', '#ffd1e3'][k % 2], '#ffb92e'), 0.8),
    ),
  ];
}

export function jungle(): string[] {
  const leaf = (colour: string) =>
    filled('M0 0Q22 -26 64 -8Q34 16 0 0Z', colour) + stroked('M4 -1Q30 -8 58 -7', '#ffffff', 1, 0.35);
  // The leaf grows from the origin to the right, so turning it there spreads five leaves from one
  // point, at -118, -86, -54, -22 and 10 degrees. Three of them take the second colour and two the
  // first.
  const fan = (colour: string, other: string) =>
    times(5, (k) => place(0, 0, leaf(k % 2 ? colour : other), 0.9, k * 32 - 118));
  // The tail is drawn first so that the body covers its root, and the wing lies over both body and
  // belly. The body ends at y = 17, which is where the bird meets its perch.
  const parrot =
    filled('M-5 12L-2 34L5 14Z', '#3f8fe8') +
    oval(0, 4, 7.5, 13, '#ff5a5f') +
    oval(4, 6, 5, 10, '#ffc93d') +
    oval(6, 10, 4, 8, '#3f8fe8') +
    disc(-1, -10, 6.6, '#ff5a5f') +
    disc(-3, -11, 2.6, '#fff') +
    disc(-3, -11, 1.2, '#2b2440') +
    filled('M-7 -12Q-14 -9 -9 -3Q-7 -6 -5 -7Z', '#ffc93d');
  // The fan on the right edge is turned by 180 degrees, so its leaves spread downwards and mostly
  // to the left, into the picture. The parrot at y = 92 and scale 1.05 has its body end at about
  // 110, the height of the branch, and is drawn after it so that the tail hangs in front.
  return [
    sky('#8fe0c4', '#b8eec9', '#e6f8c8', '#e6f8c8'),
    glow(72, 50, 36, '#fffbd0', 0.9),
    oval(20, 120, 50, 60, '#66bf8c') + oval(128, 124, 50, 62, '#58b380'),
    filled('M56 58H88L94 150H50Z', '#c9f2fb') +
      times(5, (k) => stroked(`M${60 + k * 6} 60L${57 + k * 7} 150`, '#fff', 1.8, 0.9)) +
      oval(72, 150, 36, 8, '#8fe0ee'),
    ground(158, '#7cc06a', '#a5da80'),
    place(-4, 60, fan('#1f8a5b', '#36a86c')) + place(148, 54, place(0, 0, fan('#1f8a5b', '#36a86c')), 1, 180),
    place(2, 186, fan('#2b9a64', '#4fc07e'), 0.8) + place(144, 190, fan('#2b9a64', '#4fc07e'), 0.8),
    stroked('M0 14Q36 52 72 16T144 20', '#2f7d4f', 2.6) +
      times(9, (k) => place(8 + k * 16, 28 + (k % 3) * 5, filled('M0 0Q7 6 0 14Q-7 6 0 0Z', '#4fb874'), 0.8)),
    stroked('M100 110H144', '#8a5a3a', 4) + place(118, 92, parrot, 1.05),
    place(22, 120, blossom('#ff6b9d', '#ffd84a', 6), 1.7) + place(36, 142, blossom('#ff9d4a', '#fff3a8', 6), 1.3),
  ];
}

export function ball(): string[] {
  // The column uses the picture's own heights, with its base ending at 165, so it is placed with y
  // = 0. The base starts at 156, two units above the shaft's end, to hide the join.
  const column =
    block(-8, 22, 16, 136, '#fff3d6') +
    times(3, (k) => block(k * 5 - 6, 26, 2, 128, '#ecd3a0')) +
    block(-11, 14, 22, 8, '#ffd98a') +
    block(-11, 156, 22, 9, '#ffd98a');
  // The gold frame traces the same path as the dark glass, so the two must be edited together. It
  // is drawn last to cover the ends of the bars.
  const pane =
    filled('M-14 60V-8A14 16 0 0 1 14 -8V60Z', '#3e3d8f') +
    glow(0, 0, 8, '#fff6c8', 0.7) +
    stroked('M0 -24V60M-14 4H14M-14 32H14', '#ffe3a0', 1.6) +
    stroked('M-14 60V-8A14 16 0 0 1 14 -8V60Z', '#ffe3a0', 2.6);
  // The beads hang in a curve: the squared term is 1 at both ends, giving y = 13, and 0 at the
  // middle bead, giving 17. The seven candles spread across the width of the lower arm, from -26
  // to about 26.
  const chandelier =
    stroked('M0 -30V0', '#ffcf5a', 1.6) +
    times(2, (r) =>
      stroked(`M${-26 + r * 11} ${4 - r * 9}Q0 ${20 - r * 12} ${26 - r * 11} ${4 - r * 9}`, '#ffcf5a', 2.4),
    ) +
    times(7, (k) => glow(k * 8.6 - 26, 0, 6, '#fff0a0') + oval(k * 8.6 - 26, 0, 1.7, 3.4, '#fff')) +
    times(9, (k) => disc(k * 6 - 24, 13 + 4 * (1 - ((k - 4) / 4) ** 2), 1.7, '#d9f1ff'));
  // The chandelier's rod begins at about y = 8.5, within the cloth swags, so it seems to hang from
  // behind their edge. The floor diamonds are 28 wide and 28 apart, so they touch tip to tip.
  return [
    sky('#ffe2b0', '#ffd3a8', '#ffc7b0', '#ffc7b0'),
    place(38, 82, pane) + place(106, 82, pane) + place(72, 74, pane, 1.1),
    place(10, 0, column) + place(134, 0, column),
    filled('M0 0H144V10Q120 30 96 12Q72 30 48 12Q24 30 0 10Z', '#d6547f') +
      stroked('M0 11Q24 31 48 13Q72 31 96 13Q120 31 144 11', '#ffd65a', 2),
    glow(72, 42, 34, '#fff5c8', 0.7) + place(72, 40, chandelier, 1.05),
    ground(164, '#f0b48c', '#ffe3a0'),
    times(6, (k) => filled(`M${k * 28 - 4} 184l14 -9l14 9l-14 9Z`, '#ffd9b0', 'none')),
    place(
      26,
      158,
      filled('M-8 20L-5 0H5L8 20Z', '#fff') +
        strewn(9, [-11, -14, 22, 14], (k) => disc(0, 0, 5, ['#ff7fae', '#fff', '#ffb3cf'][k % 3])),
    ),
    place(
      118,
      158,
      filled('M-8 20L-5 0H5L8 20Z', '#fff') +
        strewn(9, [-11, -14, 22, 14], (k) => disc(0, 0, 5, ['#ff7fae', '#fff', '#ffb3cf'][k % 3])),
    ),
    twinkles(12, [16, 50, 112, 90]),
  ];
}

export function blossoms(): string[] {
  // The width and height bound the centres of the discs, not their edges, which can reach up to 13
  // further. A crown at x = 16 with a width of 56 has centres from -12 to 44. The seed shifts the
  // positions, while size and colour follow the same sequence for each crown.
  const crown = (x: number, y: number, w: number, h: number, seed: number) =>
    times(34, (k) =>
      disc(
        x + (chance(k + seed) - 0.5) * w,
        y + (chance(k + seed + 60) - 0.5) * h,
        8 + chance(k) * 5,
        ['#ffb7d3', '#ffcbe0', '#ff9fc6'][k % 3],
      ),
    );
  // The posts follow the arch by dropping with the square of their distance from the middle one:
  // its top is at -16, and the outermost tops are 9 * 1.5 = 13.5 lower, at -2.5.
  const bridge =
    stroked('M-40 8Q0 -20 40 8', '#e2506a', 5) +
    stroked('M-40 -4Q0 -32 40 -4', '#e2506a', 2.4) +
    times(7, (k) => block(k * 12 - 37, -16 + Math.abs(k - 3) ** 2 * 1.5, 2.4, 13, '#e2506a'));
  // The bridge goes in after the water and before the bank at 158. The crowns follow the trunks to
  // hide the branch ends, and the third, wide and flat at y = 4, joins the two trees along the
  // top.
  return [
    sky('#9bd0f5', '#c9e6fa', '#fdeaf2', '#fdeaf2'),
    filled('M18 120L66 52Q72 47 78 52L126 120Z', '#9db4e3') +
      filled('M53 71L66 52Q72 47 78 52L91 71L83 67L76 74L69 67L61 74Z', '#fff'),
    block(0, 118, WIDTH, 44, '#a8dcf0') + times(4, (k) => stroked(`M${k * 30} ${128 + k * 7}h26`, '#fff', 1.3, 0.8)),
    place(72, 132, bridge),
    ground(158, '#a9dd90', '#fff'),
    stroked('M6 170Q18 110 8 60M12 100Q26 86 34 70', '#8a5a54', 6) +
      stroked('M138 170Q128 112 138 66M133 104Q118 92 112 76', '#8a5a54', 6),
    crown(16, 46, 56, 66, 3) + crown(132, 50, 52, 64, 9) + crown(72, 4, 120, 22, 17),
    strewn(40, [0, 60, 144, 136], () => oval(0, 0, 2.2, 1.4, '#ff9fc6')),
  ];
}

export function fair(): string[] {
  // The rim is written out as markup because disc draws no outline. It has no cx or cy, so it is
  // centred on the origin, as are the spokes.
  const wheel =
    times(8, (k) => place(0, 0, stroked('M0 0V-30', '#fff3d0', 1.3), 1, k * 45)) +
    '<circle r="30" fill="none" stroke="#ffd84a" stroke-width="2.6"/>' +
    times(8, (k) => {
      const a = (k * Math.PI) / 4;
      // Angle 0 points straight up and grows clockwise, so the cabins land on the ends of the
      // spokes: k = 0 gives (0, -30) and k = 2 gives (30, 0).
      const [x, y] = [Math.sin(a) * 30, -Math.cos(a) * 30];
      // The cabins are only moved, never turned, so they stay upright all round the wheel, and y +
      // 4 lets them hang from the rim.
      return glow(x, y, 5, '#ffe9a0') + place(x, y + 4, filled('M-5 -3H5V2Q0 7 -5 2Z', PARTY[k % 5]));
    }) +
    disc(0, 0, 4, '#ff6b9d');
  // The roof comes after the walls because its scalloped hem starts at y = 2 and hides their top
  // edge at 0.
  const tent = (a: string) =>
    filled('M-22 0V22H22V0Z', '#fff') +
    times(3, (k) => block(k * 16 - 22, 0, 8, 22, a)) +
    filled('M-26 2L0 -22L26 2Q20 7 14 2Q7 7 0 2Q-7 7 -14 2Q-20 7 -26 2Z', a) +
    stroked('M0 -22V-31', '#fff', 1) +
    filled('M0 -31l9 3l-9 3Z', '#ffd84a');
  // Fourteen rays at 25.7 degrees cover 359.8, so the gap between the last and the first looks
  // like the others.
  const firework = (colour: string) =>
    times(14, (k) => place(0, 0, stroked('M0 -5V-13', colour, 1.6) + disc(0, -16, 1.3, '#fff'), 1, k * 25.7));
  // The wheel's legs run to y = 164, below the ground level of 160 that is drawn later, and the
  // wheel covers the point where they meet. A bulb and its glow repeat one sine formula, between y
  // = 57 and 75, and must be changed together.
  return [
    sky('#3b2f86', '#7a4fb0', '#e0789f', '#ffb98a'),
    twinkles(26, [0, 0, 144, 80]),
    place(26, 30, glow(0, 0, 16, '#ff9cdf', 0.5) + firework('#ff9cdf'), 1.1) +
      place(74, 22, glow(0, 0, 14, '#ffe27a', 0.5) + firework('#ffe27a')) +
      place(122, 24, firework('#8ff0ff'), 0.8),
    stroked('M106 92L92 164M106 92L120 164', '#fff3d0', 3) + place(106, 92, wheel, 1.05),
    ground(160, '#c77aa0', '#ffd84a'),
    place(26, 142, tent('#ff5c7d'), 1.05) + place(128, 150, tent('#4fb7d8'), 0.7),
    times(
      13,
      (k) =>
        glow(k * 12, 66 + 9 * Math.sin(k * 1.3), 3, '#ffe9a0') + disc(k * 12, 66 + 9 * Math.sin(k * 1.3), 1.3, '#fff'),
    ),
  ];
}

export function undersea(): string[] {
  // The fish faces left, with the tail on the right. The tail starts at x = 10, inside a body that
  // reaches 13, so the body hides the joint.
  const fish = (a: string, b: string) =>
    filled('M10 0L20 -8V8Z', a) +
    oval(0, 0, 13, 8.5, a) +
    filled('M-2 -8.2Q3 0 -2 8.2H3Q8 0 3 -8.2Z', b) +
    disc(-7, -2, 2.2, '#fff') +
    disc(-7.4, -2, 1.1, '#2b2440');
  const coral = (colour: string) =>
    stroked(
      'M0 0V-26M0 -10Q-12 -12 -12 -26M0 -14Q12 -16 11 -32M-12 -18Q-19 -19 -19 -28M11 -22Q18 -23 18 -33',
      colour,
      5,
    );
  const weed = (colour: string) => stroked('M0 0Q-10 -16 0 -32T0 -64', colour, 4.5);
  // The three tentacles start at x = -7, 0 and 7, and the t command bends each the opposite way in
  // its lower half.
  const jelly =
    filled('M-12 0A12 13 0 0 1 12 0Q8 4 4 0Q0 4 -4 0Q-8 4 -12 0Z', '#ffb3e3', '#fff', 1) +
    times(3, (k) => stroked(`M${k * 7 - 7} 3q-4 7 0 13t0 12`, '#ffc9ec', 1.6));
  // The light shafts carry their transparency in the last two digits of the colour, 30 in
  // hexadecimal or about 19%. They widen from 14 to 22 and spread apart on the way down. The
  // bubbles are written out as markup because they need both a fill and an outline, with radii
  // from 1 up to 3.6.
  return [
    sky('#67e0ea', '#34b6dc', '#2a86c9', '#2f6cb4'),
    times(5, (k) => blurred(3, filled(`M${k * 32 - 4} -4h14L${k * 40 - 6} 150h-22Z`, '#ffffff30'))),
    place(28, 54, fish('#ff9d4a', '#fff'), 0.95) +
      place(112, 40, fish('#ffd84a', '#5f8fff'), 0.8) +
      place(124, 88, fish('#ff7fae', '#fff'), 0.75) +
      place(60, 26, fish('#b98cff', '#ffe27a'), 0.55),
    place(20, 94, jelly, 0.9) + place(92, 66, jelly, 0.6),
    oval(22, 184, 60, 24, '#f3d79a') + oval(124, 186, 60, 24, '#f7dfaa') + ground(182, '#f7dfaa'),
    place(8, 178, weed('#37b387')) + place(18, 180, weed('#56d09a'), 0.7) + place(137, 176, weed('#37b387'), 0.95),
    place(34, 178, coral('#ff6b8d'), 0.95) +
      place(116, 178, coral('#ff9d4a'), 0.9) +
      place(130, 184, coral('#c58cff'), 0.7),
    place(
      24,
      190,
      filled('M0 8L-14 -4Q-10 -14 0 -14Q10 -14 14 -4Z', '#ffd1e3', '#fff', 1.4) +
        stroked('M0 7L-7 -9M0 7V-12M0 7L7 -9', '#ff9fc6', 1),
    ),
    times(
      26,
      (k) =>
        `<circle cx="${chance(k) * 144}" cy="${chance(k + 20) * 170}" r="${1 + chance(k + 4) * 2.6}" fill="#ffffff40" stroke="#fff" stroke-width=".7"/>`,
    ),
  ];
}

export function picnic(): string[] {
  // The foliage is a cloud of 26 discs about (0, -12), drawn over the trunk's top. The index wraps
  // at the length of the list, so a list of another length works too, but it must not be empty.
  const tree = (colours: string[], seed: number) =>
    stroked('M0 40V0', '#8f5b3e', 6) +
    times(26, (k) =>
      disc(
        (chance(k + seed) - 0.5) * 48,
        -12 + (chance(k + seed + 9) - 0.5) * 46,
        8 + chance(k) * 4,
        colours[k % colours.length],
      ),
    );
  const pumpkin =
    oval(-7, 0, 7, 8.5, '#f58a2e') +
    oval(7, 0, 7, 8.5, '#f58a2e') +
    oval(0, 0, 7, 9.5, '#ff9f45') +
    stroked('M0 -9q0 -5 4 -6', '#5d8a3c', 2.6);
  // The handle is drawn first, so the basket hides its lower ends, and the cloth and fruit come
  // last to lie over the rim.
  const basket =
    stroked('M-15 0Q0 -30 15 0', '#b97a43', 3) +
    filled('M-19 0H19L15 18H-15Z', '#d79a5b') +
    times(4, (k) => stroked(`M${k * 9 - 14} 2l1 14`, '#b97a43', 1.4)) +
    filled('M-19 -2H4L-2 8L-10 3Z', '#fff') +
    disc(9, -4, 5, '#ff5a5f') +
    disc(1, -5, 4.6, '#8fce4f');
  // Each row starts 3 further left than the one above, which matches the slant of a tile, so the
  // edges run on without a break. Adding row and column gives the chequered pattern: tile (0, 0)
  // is white, (0, 1) and (1, 0) are red.
  const cloth = times(6, (r) =>
    times(8, (c) => filled(`M${c * 9 - 36 - r * 3} ${r * 4}h${9}l-3 4h-9Z`, (r + c) % 2 ? '#ff7d7d' : '#fff')),
  );
  // The trunks are 40 long before scaling, so the trees at y = 110 and 108 stand at 162 and 154,
  // not above the ground level of 154.
  return [
    sky('#8ccdf0', '#c6e6ef', '#ffefd0', '#ffefd0'),
    place(70, 28, cloud(), 0.8),
    oval(24, 142, 70, 36, '#e9bd5e') + oval(122, 146, 76, 36, '#dba94e'),
    place(72, 112, filled('M-10 6V-8L0 -18L10 -8V6Z', '#fff') + filled('M-14 -6L0 -20L14 -6Z', '#d9645a')),
    ground(154, '#d6c065', '#efd987'),
    place(18, 110, tree(['#ff9d3a', '#f5743a', '#ffc24a'], 2), 1.3) +
      place(132, 108, tree(['#e8533f', '#ff8a3d', '#ffb347'], 8), 1.15),
    place(116, 172, cloth) + place(118, 166, basket, 0.85),
    place(20, 176, pumpkin, 1.1) + place(38, 182, pumpkin, 0.75),
    strewn(36, [0, 30, 144, 160], (k) => filled('M0 -4Q4 0 0 4Q-4 0 0 -4Z', ['#ff9d3a', '#e8533f', '#ffc24a'][k % 3])),
  ];
}

export function harbour(): string[] {
  // The deck is at y = 0, with the hull below it. The sails follow the masts so that they cover
  // them.
  const ship =
    filled('M-34 0H36Q32 18 22 20H-24Q-32 14 -34 0Z', '#c8524a') +
    block(-33, 3, 68, 3, '#fff') +
    stroked('M-6 0V-66M16 0V-48', '#8a5a3a', 2.6) +
    filled('M-8 -62Q-34 -36 -30 -8H-8Z', '#fff') +
    filled('M-3 -60Q18 -38 13 -8H-3Z', '#fff6dc') +
    filled('M18 -46Q34 -28 31 -6H18Z', '#fff') +
    filled('M-6 -66l13 4l-13 4Z', '#3f7fd9') +
    place(-20, -28, filled(STAR, '#3f7fd9'), 0.26);
  // The corners of the red bands lie on the tower's sloping sides: at y = -10 the side is about
  // 8.4 from the middle, and at -48 about 6.2. Reshaping the tower means working these out again.
  const lighthouse =
    filled('M-9 0L-6 -52H6L9 0Z', '#fff') +
    filled('M-8.4 -10L-7.5 -24H7.5L8.4 -10ZM-6.8 -36L-6.2 -48H6.2L6.8 -36Z', '#f0525a') +
    glow(0, -58, 12, '#ffe27a') +
    block(-5, -62, 10, 9, '#ffe27a') +
    filled('M-8 -61L0 -70L8 -61Z', '#f0525a');
  const gull = stroked('M-9 -2Q-4 -7 0 0Q4 -7 9 -2', '#fff', 2.2);
  // The sea goes down to 172 and the quay at 166 covers its lower edge. The lifebelt's red ring
  // has a circumference of about 56.5, and a dash with its gap takes 14.1, so four red bands with
  // white between them fit almost exactly.
  return [
    sky('#55b0f0', '#97d3f8', '#ddf2fb', '#ddf2fb'),
    place(24, 30, cloud(), 0.9) +
      place(112, 22, cloud(), 0.7) +
      place(62, 42, gull) +
      place(80, 30, gull, 0.8) +
      place(46, 58, gull, 0.7),
    block(0, 112, WIDTH, 60, '#2f8fcf') +
      times(6, (k) =>
        stroked(`M${-10 + (k % 2) * 10} ${118 + k * 7}q10 -4 20 0${' t20 0'.repeat(8)}`, '#bfe6fb', 1.3, 0.8),
      ),
    oval(132, 120, 26, 12, '#8fc06a') + place(130, 114, lighthouse, 0.95),
    place(34, 118, ship, 0.9),
    ground(166, '#d9a873', '#f0c898'),
    times(5, (k) => block(0, 166 + k * 8, WIDTH, 1, '#b98552')),
    times(2, (k) =>
      place(
        k ? 128 : 14,
        172,
        block(-5, -16, 10, 24, '#a06a42') + oval(0, -16, 5, 2, '#d9a873') + stroked('M-6 -6H6', '#fff3d0', 3),
      ),
    ),
    place(
      112,
      178,
      '<circle r="9" fill="none" stroke="#fff" stroke-width="5.5"/><circle r="9" fill="none" stroke="#f0525a" stroke-width="5.5" stroke-dasharray="7 7.1"/>',
    ),
  ];
}

export function camp(): string[] {
  // The darker triangle shades the right side of the front, and the lit opening goes over both it
  // and the glow.
  const tent =
    filled('M-30 22L0 -20L30 22Z', '#ff9d4a') +
    filled('M0 -20L30 22H8Z', '#f27f35') +
    glow(0, 12, 10, '#ffe9a0', 0.8) +
    filled('M-9 22L0 -6L9 22Z', '#fff0b0') +
    stroked('M0 -20V-26', '#fff', 1.4);
  const fire =
    glow(0, -6, 20, '#ffb347', 0.75) +
    filled('M-9 2Q-13 -10 -3 -16Q-2 -10 2 -20Q13 -10 9 2Z', '#ff7a3d') +
    filled('M-5 2Q-6 -6 0 -11Q6 -5 5 2Z', '#ffe27a') +
    stroked('M-12 5L12 1M-12 1L12 5', '#8a5a3a', 4);
  // The moon is a large arc of radius 12 closed by one of radius 10, leaving a crescent. The ends
  // are about 19.2 apart, so neither radius may fall below 9.6, or SVG would enlarge it. Pine
  // colours repeat every two trees and sizes every three, so the same pair returns only after six.
  return [
    sky('#141c52', '#25357c', '#4a5aa8', '#8a7cc4'),
    blurred(6, filled('M-10 90Q40 40 90 30T160 -14V14Q110 44 84 54T-10 120Z', '#a9a2ee70')),
    times(70, (k) => disc(chance(k) * 144, chance(k + 80) * 110, 0.4 + chance(k + 5) * 0.9, '#fff')) +
      twinkles(14, [0, 0, 144, 100], '#fff3b8'),
    glow(114, 30, 18, '#fff3c0', 0.6) + filled('M114 18A12 12 0 1 0 126 33A10 10 0 0 1 114 18Z', '#fff3c0'),
    stroked('M28 22L52 40', '#fff', 1.4, 0.9) + disc(52, 40, 1.8, '#fff'),
    filled('M0 126L30 96L60 122L92 90L144 128V170H0Z', '#34467e'),
    times(8, (k) => place(k * 21 - 2, 150 - (k % 2) * 6, pine(k % 2 ? '#2a5a66' : '#347074'), 0.75 + (k % 3) * 0.2)),
    ground(158, '#4f7f6a', '#6a9c7c'),
    place(26, 150, tent, 0.95) + place(118, 176, fire, 1),
    strewn(14, [0, 100, 144, 60], () => glow(0, 0, 3, '#f4ff9a') + disc(0, 0, 0.9, '#fdffd8')),
  ];
}

export function lanterns(): string[] {
  const pagoda = times(3, (k) => {
    // Each storey is 22 higher and 5 narrower on each side than the one below, which gives
    // half-widths of 24, 19 and 14.
    const [y, half] = [-k * 22, 24 - k * 5];
    // Nearly all widths are fractions of half, so the storeys keep their proportions; the three
    // windows span -0.55 to 0.55 of it and stay centred. A roof ends at y - 23 and the next wall
    // reaches down to y - 21, and this overlap joins them.
    return (
      block(-half * 0.7, y - 14, half * 1.4, 15, '#b8383f') +
      times(3, (c) => block(c * half * 0.42 - half * 0.55, y - 11, half * 0.26, 9, '#ffd98a')) +
      filled(
        `M${-half - 6} ${y - 12}Q${-half * 0.6} ${y - 16} ${-half * 0.5} ${y - 23}H${half * 0.5}Q${half * 0.6} ${y - 16} ${half + 6} ${y - 12}Z`,
        '#3d3f86',
      )
    );
  });
  const boat =
    glow(0, 0, 8, '#ffcf7a', 0.7) + filled('M-9 0Q0 8 9 0L5 -3H-5Z', '#ff9cc0') + oval(0, -4, 2, 4, '#ffe9a0');
  // The water at 138 is drawn after the pagoda, whose walls end at about 141, so it hides their
  // foot. The boats follow the water to float on it.
  return [
    sky('#1d1a5c', '#3c2a80', '#7d3f8f', '#c8628a'),
    glow(108, 34, 22, '#fff0b8', 0.7) + disc(108, 34, 13, '#fff3cc'),
    twinkles(24, [0, 0, 144, 90]),
    place(116, 140, pagoda, 0.85),
    block(0, 138, WIDTH, 40, '#3f3a8c') + times(5, (k) => stroked(`M${k * 28} ${144 + k * 6}h34`, '#8f7fe0', 1.2, 0.8)),
    place(26, 152, boat) + place(50, 146, boat, 0.7) + place(104, 160, boat, 0.9) + place(126, 149, boat, 0.6),
    ground(172, '#8a5a86', '#ffcf7a'),
    stroked('M-4 16Q40 34 72 14T148 18', '#ffd65a', 1.2),
    place(12, 46, lantern('#f0384a'), 1.15) +
      place(40, 50, lantern('#ff5a4a'), 0.95) +
      place(72, 38, lantern('#f0384a'), 1) +
      place(102, 62, lantern('#ff5a4a'), 0.8) +
      place(132, 52, lantern('#f0384a'), 1.15),
    place(14, 100, lantern('#ff7a4a'), 0.8),
  ];
}

export function fairyland(): string[] {
  const mushroom = (cap: string) =>
    filled('M-6 0Q-4 -16 -5 -22H5Q4 -16 6 0Z', '#fff3e0') +
    filled('M-22 -19Q-18 -44 0 -44Q18 -44 22 -19Q0 -12 -22 -19Z', cap) +
    disc(-9, -28, 3.6, '#fff') +
    disc(4, -35, 4, '#fff') +
    disc(12, -25, 2.8, '#fff');
  // The flower is drawn after the stem so that it covers the tip, which ends inside it at (10,
  // -46).
  const bell =
    stroked('M0 0Q-4 -30 10 -46', '#3f9f7c', 2.4) +
    place(11, -42, filled('M-7 0Q-7 -12 0 -13Q7 -12 7 0L4 4L0 1L-4 4Z', '#c9a5ff', '#fff', 0.8));
  const house = place(
    0,
    0,
    filled('M-13 0Q-11 -24 -12 -34H12Q11 -24 13 0Z', '#fff0d8') +
      filled('M-32 -30Q-26 -66 0 -68Q26 -66 32 -30Q0 -20 -32 -30Z', '#ff5c7d') +
      disc(-14, -44, 5, '#fff') +
      disc(6, -54, 5.6, '#fff') +
      disc(18, -38, 4, '#fff') +
      filled('M-5 0V-12A5 6 0 0 1 5 -12V0Z', '#b9784a') +
      disc(0, -24, 3.4, '#ffe27a'),
  );
  // The trunks bend left and right in turn, by moving the curve's middle point 8 to either side,
  // and take widths of 12, 10 and 8. They run from 190 to -6, so that the ground and the leaf
  // discs, both drawn later, hide their ends.
  return [
    sky('#3f8f8f', '#6fc0a4', '#b9e6b0', '#e8f7c0'),
    glow(72, 70, 44, '#fdffd0', 0.8),
    times(6, (k) =>
      stroked(
        `M${k * 30 - 6} 190Q${k * 30 + (k % 2 ? 8 : -8)} 90 ${k * 30 - 2} -6`,
        k % 2 ? '#4d8a78' : '#3c7a6c',
        12 - (k % 3) * 2,
      ),
    ),
    times(30, (k) => disc(chance(k) * 150 - 4, chance(k + 12) * 26 - 4, 13, ['#4fb58a', '#63c796', '#3f9f7c'][k % 3])),
    ground(162, '#86cf86', '#b4e89a'),
    place(118, 166, house, 0.95) + place(22, 172, mushroom('#b98cff'), 1) + place(44, 176, mushroom('#ff9d4a'), 0.55),
    place(6, 176, bell, 1.1) + place(92, 172, bell, 0.7),
    strewn(28, [0, 30, 144, 140], () => glow(0, 0, 3, '#ffffb0') + disc(0, 0, 1, '#fff')),
    twinkles(14, [0, 30, 144, 120], '#fffbd0'),
  ];
}
