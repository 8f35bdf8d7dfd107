/* The girl's faces and hair. Faces are drawn in millimetres from the middle of the head, y down; see heads.py. */
import { block, blurred, chance, disc, filled, gradient, mirrored, oval, place, stroked, TWINKLE, times } from './svg';

export interface Colouring {
  /** From the shade of the lid to the light below. */
  iris: [string, string, string];
  brows: string;
  hair: { roots: string; main: string; shine: string; tips: string };
}

/**
 * The position gives the file names: entry 0 becomes face1 and hair1. Reordering the list swaps
 * heads between files.
 */
export const HEADS: Colouring[] = [
  {
    iris: ['#3d1c1c', '#9a4f2a', '#ffc777'],
    brows: '#8a4a34',
    hair: { roots: '#84452f', main: '#a35c3a', shine: '#e8a877', tips: '#dd9560' },
  },
  {
    iris: ['#1c2566', '#2f7be0', '#9ff0ff'],
    brows: '#c98b45',
    hair: { roots: '#f0b552', main: '#ffd274', shine: '#fff6d2', tips: '#ffb98a' },
  },
  {
    iris: ['#341a5e', '#8450dc', '#f0bcff'],
    brows: '#cf6a94',
    hair: { roots: '#f07fae', main: '#ff9fc4', shine: '#ffe6f1', tips: '#9d7bff' },
  },
  {
    iris: ['#123a3c', '#1f9c7c', '#b4f7b0'],
    brows: '#4d3b63',
    hair: { roots: '#3c3054', main: '#54447a', shine: '#a593d6', tips: '#8a62b8' },
  },
];

const SKIN = '#ffdfcb';
const LASH = '#43212e';
/**
 * One cell holds one expression; the sheet of two by two is 720 by 600.
 */
const [CELL_WIDTH, CELL_HEIGHT] = [360, 300];
export const FACES_BOX = [CELL_WIDTH * 2, CELL_HEIGHT * 2] as const;

/** Four expressions, two by two: calm, glad, cross, sad. */
export function faces({ iris, brows }: Colouring): string {
  const brow = (path: string) => mirrored(filled(path, brows, brows, 1));
  // The index decides the cell: 0 top left, 1 top right, 2 bottom left, 3 bottom right. Brows are
  // given for +x alone and mirrored.
  const cells = [
    eyes('calm') + brow('M48 -41Q80 -58 114 -40Q80 -52 48 -37Z') + smile(),
    mirrored(place(79, 24, shutEye())) + brow('M48 -41Q80 -58 114 -40Q80 -52 48 -37Z') + laugh(),
    eyes('cross') + brow('M40 -24Q72 -44 110 -50Q74 -38 43 -18Z') + stroked('M-13 124Q0 110 13 124', '#c2455f', 4),
    eyes('sad') + brow('M44 -54Q72 -38 114 -32Q70 -32 43 -49Z') + whimper(),
  ];
  const nose = blurred(2, oval(0, 79, 7, 4, '#f5a58f', 0.8)) + oval(-1, 72, 2.6, 2, '#fff', 0.8);
  // The middle of the head lies 120 below the top of its cell, leaving 180 for the chin. For k = 3
  // that is 540, 420.
  const drawn = cells.map((cell, k) =>
    place(((k % 2) + 0.5) * CELL_WIDTH, Math.floor(k / 2) * CELL_HEIGHT + 120, cell + nose),
  );
  return (
    gradient('iris', iris[0], iris[0], iris[1], iris[1], iris[2]) + block(0, 0, ...FACES_BOX, SKIN) + drawn.join('')
  );
}

/** The upper lid of the eye at +x, from its inner to its outer corner: the start and two curves. */
const LIDS = {
  calm: 'M-37 8C-36 -18 -18 -35 3 -35C22 -35 37 -22 42 -2',
  cross: 'M-37 8C-36 2 -34 -4 -28 -8C-4 -22 34 -34 42 -2',
  sad: 'M-37 8C-37 -18 -26 -33 -8 -32C14 -29 34 -16 42 -2',
};

/**
 * Builds one eye about its own middle, clips the ball to the opening, and mirrors the result to
 * both sides. The look also serves as the id of the clip path, which keeps the three pairs of eyes
 * on one sheet apart.
 */
function eyes(look: keyof typeof LIDS): string {
  const lid = LIDS[look];
  // The lower curve is shared, so a lid has to start at -37, 8 and end at 42, -2; otherwise the
  // outline gets a corner or a straight edge.
  const opening = `${lid}C42 22 26 37 2 37C-20 37 -35 26 -37 8Z`;
  // The iris and the wide shadow of the lid spill over the opening on purpose: the clip trims
  // them, so the shadow shows just below the lid.
  const ball = [
    filled(opening, '#fff'),
    `<ellipse cx="-3" cy="2" rx="28.5" ry="35" fill="url(#iris)" stroke="${LASH}" stroke-width="1.8"/>`,
    oval(-3, 0, 13, 17, '#24101f', 0.9),
    stroked('M-19 21Q-3 35 13 21', '#fff', 5, 0.35),
    stroked(lid, '#5a2f6b', 20, 0.22),
  ].join('');
  // Painted after the clipped ball and outside the clip, since lashes reach beyond the opening.
  // They also cover its cut edge.
  const lashes = [
    stroked(lid, LASH, 4),
    place(1, -2.5, stroked(lid, LASH, 4.5), 1.02),
    filled('M26 -28Q40 -15 56 -20Q51 -7 41 1Q38 -16 26 -24Z', LASH),
    look === 'calm' ? filled('M17 -35Q33 -29 46 -36Q42 -25 32 -23ZM4 -37Q19 -35 29 -44Q27 -32 18 -30Z', LASH) : '',
    stroked('M8 38Q24 36 33 26', '#a8585e', 2),
    look === 'calm' ? stroked('M-24 -36Q-6 -48 14 -44', '#e09a8c', 1.6) : '',
  ].join('');
  const shadow = blurred(5, oval(12, -26, 32, 17, '#ff9fb0', 0.55));
  const eye = `${shadow}<clipPath id="${look}"><path d="${opening}"/></clipPath><g clip-path="url(#${look})">${ball}</g>${lashes}`;
  // With the cross look the large glint drops from -11 to -1; at -11 its top would be at -20.5,
  // over the lowered lid.
  const glints =
    oval(-10, look === 'cross' ? -1 : -11, 8.5, 9.5, '#fff') +
    disc(13, 16, 4, '#fff', 0.9) +
    place(12, -6, filled(TWINKLE, '#fff'), 0.25);
  const tear = look === 'sad' ? filled('M110 46C122 64 118 72 110 72C102 72 98 64 110 46Z', '#a8e4ff', '#fff', 3) : '';
  // The glints are placed twice rather than mirrored, so that the light falls from the same side
  // in both eyes. The tear is added last and runs from one eye alone.
  return mirrored(place(79, 22, eye)) + place(76, 22, glints) + place(-76, 22, glints) + tear;
}

function shutEye(): string {
  // A filled shape instead of a stroke, so that the line of the closed lid can taper towards the
  // nose.
  const lid = filled('M-34 14Q2 -26 40 8L54 4Q49 15 39 17Q2 -14 -34 14Z', LASH, LASH, 2.5);
  return blurred(5, oval(8, -12, 30, 13, '#ff9fb0', 0.45)) + lid + filled('M26 0Q38 0 47 -8Q45 4 36 8Z', LASH);
}

function smile(): string {
  return [
    filled('M-21 107Q-10 107 -5 105Q0 108 5 105Q10 107 21 107Q13 123 0 123Q-13 123 -21 107Z', '#ff8096'),
    stroked('M-25 104Q0 121 25 104', '#c2405e', 2.6),
    oval(-3, 118, 5, 1.6, '#fff', 0.65),
  ].join('');
}

function laugh(): string {
  // The order matters: the open mouth, the tongue in it, then the teeth across the top.
  return [
    filled('M-24 103Q0 108 24 103C22 122 11 133 0 133C-11 133 -22 122 -24 103Z', '#b8324f', '#f0708a', 4),
    filled('M-14 125Q0 113 14 125Q0 139 -14 125Z', '#ff8f9f'),
    filled('M-22 104.5Q0 109 22 104.5L20 111Q0 115 -20 111Z', '#fff'),
  ].join('');
}

function whimper(): string {
  return filled('M-15 125Q-11 109 0 109Q11 109 15 125Q0 119 -15 125Z', '#c2455f', '#ff8c9c', 4);
}

export const HAIR_BOX = [128, 256] as const;

/** From the crown down: fine strands, and a ring of shine above the fringe. */
export function hair({ hair: { roots, main, shine, tips } }: Colouring): string {
  // Strands start 5 apart with an uneven shift and width, light on odd k and dark on even. The 40
  // added to the seed keeps the width from following the shift.
  const strands = times(26, (k) =>
    block(k * 5 + chance(k) * 3, 0, 1 + chance(k + 40) * 1.5, 256, k % 2 ? shine : roots, 0.28),
  );
  // The ovals are 6 wide and 6 apart, so they touch and read as a ring; their uneven lengths make
  // its edge ragged.
  const ring = times(22, (k) => oval(k * 6, 37 + chance(k) * 5, 3, 4 + chance(k + 9) * 7, shine, 0.75));
  // Repeated colours hold the gradient on main and tips for longer. The band of shine runs from
  // -20 to 150, past the 128 of the box, so that its blur does not fade at the sides.
  return [
    gradient('hair', roots, main, main, main, tips, tips),
    block(0, 0, ...HAIR_BOX, 'url(#hair)'),
    blurred(5, block(-20, 30, 170, 18, shine, 0.4)),
    blurred(1, strands + ring),
  ].join('');
}
