/*
 * The textures of the water-slide race: `npm run art things race/textures`. Those in "raceRes" are loaded by the game;
 * those in "raceEmbedded" are built into the models.
 */
import { mkdir } from 'node:fs/promises';
import { dirname } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { path } from '../../../tools/project';
import { star } from '../../kit/paintToy';
import { noise, smoothstep, voronoi, warp } from './noise';

/** Red, green, blue and alpha from 0 to 255. */
type Pixel = number[];
/**
 * Both coordinates run from 0 to 1 with v downward, and `shaded` asks at the middle of a pixel.
 * Channels may be fractions, but there must be four of them.
 */
type Shader = (u: number, v: number) => Pixel;

/**
 * Parsed colours by their text, since shaders name the same few for each pixel. `pixel` hands out
 * the stored array itself, so a caller must not write into it.
 */
const pixels = new Map<string, Pixel>();

/** "#rrggbb" or "#rrggbbaa". */
function pixel(colour: string | Pixel): Pixel {
  if (typeof colour !== 'string') return colour;
  // Six digits are filled up with "ff", so a colour without alpha is opaque: "#ffc21f" becomes
  // 255, 194, 31, 255.
  const known = pixels.get(colour) ?? [...Buffer.from(colour.slice(1).padEnd(8, 'f'), 'hex')];
  pixels.set(colour, known);
  return known;
}

/**
 * Blends each channel in a straight line, alpha as well, into a new array: a quarter of the way
 * from 0 to 200 is 50. `part` is not clamped, so callers keep it between 0 and 1. Colour is not
 * weighted by alpha, so something that fades out should fade to its own colour with alpha 0.
 */
function mix(from: string | Pixel, to: string | Pixel, part: number): Pixel {
  const target = pixel(to);
  return pixel(from).map((value, i) => value + (target[i] - value) * part);
}

function shaded(width: number, height: number, shader: Shader): Sharp {
  // The clamped array rounds the shader's fractions and holds them between 0 and 255.
  const data = new Uint8ClampedArray(width * height * 4);
  for (let i = 0; i < width * height; i += 1) {
    // Pixels run row by row from the top. The added half samples the middle of each: at a width of
    // 4, u is 0.125, 0.375, 0.625 and 0.875.
    data.set(shader(((i % width) + 0.5) / width, (Math.floor(i / width) + 0.5) / height), i * 4);
  }
  return sharp(data, { raw: { width, height, channels: 4 } });
}

function drawn(width: number, height: number, drawing: string): Sharp {
  return sharp(
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`),
  );
}

async function save(file: string, image: Sharp): Promise<void> {
  const target = path(`art/made/things/${file}`);
  await mkdir(dirname(target), { recursive: true });
  const jpeg = { quality: 80, mozjpeg: true, chromaSubsampling: '4:4:4' };
  // The extension picks the format. A JPEG has no alpha, so it suits only shaders that are opaque
  // throughout, as the grounds and edges are; the water needs PNG, here reduced to a palette.
  await (file.endsWith('.jpg') ? image.jpeg(jpeg) : image.png({ palette: true, dither: 0.3 })).toFile(target);
}

// ---- the channel: 512 across, 1024 along, downhill is up. Water covers the middle, so the walls carry the pattern.

const [WIDE, LONG] = [512, 1024];

/**
 * The figures are drawn around the origin, because `onWalls` moves them into place. This one
 * points up, which is downhill.
 */
const CHEVRON = '<path d="M0 -34L44 10V44L0 0L-44 44V10Z" fill="#fff"/>';
const STAR = `<path d="${star(0, 0, 34, 17)}" fill="#ffe66b" stroke="#ffe66b" stroke-width="9" stroke-linejoin="round"/>`;
const HEART = '<path d="M0 32C-66 -10 -32 -52 0 -20C32 -52 66 -10 0 32Z" fill="#fff"/>';
const PIP = '<path d="M0 -26C22 6 14 22 0 22S-22 6 0 -26Z" fill="#4a1d3a"/>';
/**
 * Five petals, 72 degrees apart. The yellow middle comes last to cover their inner ends.
 */
const FLOWER = `${[0, 72, 144, 216, 288].map((turn) => `<circle cy="-21" r="15" transform="rotate(${turn})" fill="#fff"/>`).join('')}<circle r="12" fill="#ffc21f"/>`;

/** The ground colour of a slide and what is painted on it. */
const SLIDES: [string, string][] = [
  ['#ff4f7b', onWalls(CHEVRON)],
  ['#ffc21f', bands(['#ffc21f', '#ff8a1f'], 8)],
  ['#ff8a2b', onWalls(FLOWER)],
  ['#7ddb3a', onWalls('<circle r="27" fill="#fbffd9"/>')],
  ['#8a5cff', onWalls(STAR)],
  ['#ff4545', bands(['#ff4545', '#fff1e6'], 8)],
  ['#ff4f7b', bands(['#ff4f6b', '#ff9d1f', '#ffd836', '#4fdc6f', '#3f8cff', '#a56bff'], 6)],
  ['#ff5a68', onWalls(PIP) + edges('#f4ffd0', 34) + edges('#35b84f', 22)],
  ['#ff7fc4', onWalls(HEART)],
];

function slide(ground: string, pattern: string): string {
  // Spreads the opacities evenly from 0 to 1 across the gradient: three of them land at 0, 0.5 and
  // 1. It takes at least two, as a single one would divide by zero.
  const stops = (colour: string, ...opacities: number[]) =>
    opacities
      .map(
        (opacity, k) =>
          `<stop offset="${k / (opacities.length - 1)}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
      )
      .join('');
  // Later shapes cover earlier ones: ground, pattern, dark outer edges, then the blue of the
  // water, a gloss on each wall and a dark and a light line across the top. The blue is clear over
  // the outer parts and strong in the middle, so a figure in the middle row shows only faintly.
  return `
    <linearGradient id="depth">${stops('#3a0d4d', 0.3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0.3)}</linearGradient>
    <linearGradient id="wet">${stops('#8fe8ff', 0, 0, 0, 0, 0, 0.85, 0.8, 0.7, 0.7, 0.7, 0.7, 0.7, 0.8, 0.85, 0, 0, 0, 0, 0)}</linearGradient>
    <linearGradient id="shine">${stops('#fff', 0, 0.5, 0)}</linearGradient>
    <rect width="100%" height="100%" fill="${ground}"/>${pattern}
    <rect width="100%" height="100%" fill="url(#depth)"/><rect width="100%" height="100%" fill="url(#wet)"/>
    <rect x="34" width="26" height="100%" fill="url(#shine)"/><rect x="456" width="18" height="100%" fill="url(#shine)"/>
    <rect width="100%" height="6" fill="#3a0d4d" opacity=".25"/><rect y="6" width="100%" height="4" fill="#fff" opacity=".4"/>`;
}

/** A figure about 80 wide in a row along each wall, and one down the middle. */
function onWalls(figure: string): string {
  // Four figures 256 apart fill the length of 1024, so the spacing also holds from one tile to the
  // next: the last wall figure is at 832, and the next tile's first at 1024 + 64 = 1088. `SLIDES`
  // calls this while the module loads, so `WIDE` has to be defined above it.
  const row = (x: number, shift: number) =>
    [0, 1, 2, 3].map((k) => `<g transform="translate(${x} ${64 + shift + k * 256})">${figure}</g>`).join('');
  return row(74, 0) + row(WIDE - 74, 0) + row(WIDE / 2, 128);
}

/** Stripes across the slide that point downhill. */
function bands(fills: string[], count: number): string {
  const step = LONG / count;
  // A band's tip is 150 higher than its ends, so `count` bands would leave the middle bare at the
  // bottom; two more fill it. With 8 bands of 128, the middle would end at 1024 - 150 = 874. For
  // the colours to meet at the seam, `count` must be a multiple of the number of fills.
  return Array.from({ length: count + 2 }, (_, k) => {
    // Each band is one unit longer than its step, so that no gap shows between neighbours.
    return `<path d="M0 ${k * step}l256 -150l256 150v${step + 1}l-256 -150l-256 150Z" fill="${fills[k % fills.length]}"/>`;
  }).join('');
}

/**
 * A strip along each side. A narrower one added later leaves a stripe of the first: 22 over 34
 * leaves 12.
 */
function edges(fill: string, width: number): string {
  return [0, WIDE - width].map((x) => `<rect x="${x}" width="${width}" height="100%" fill="${fill}"/>`).join('');
}

// ---- water

/** The stream in the channel: a net of light drawn out along the flow, streaks, and foam at both banks. */
function stream(u: number, v: number): Pixel {
  // 0 in the middle of the stream and 1 at either side.
  const aside = Math.abs(u - 0.5) * 2;
  // Six cells across and ten along, on a picture twice as long as wide, make each cell longer than
  // it is wide. The warp may lead outside 0 to 1, which the wrapping in the noise allows.
  const net = voronoi(...warp(u, v, 9, 0.06), 6, 10);
  const depth = mix('#047fe6e6', '#1fc8f5d9', Math.min(1, aside ** 2 + 0.5 * noise(u, v, 5, 3)));
  const lit = mix(depth, '#5fe2ffe6', smoothstep(0.4, 0, net.border) * 0.45);
  // The thin lines lie on cell borders, where `border` is near 0, and the noise breaks them up so
  // that the net is not even.
  const lines = mix(
    lit,
    '#e4fdfff0',
    smoothstep(0.075, 0.02, net.border) * smoothstep(0.25, 0.7, noise(u, v, 4, 5, 3)),
  );
  // With 46 bumps across but only 5 along, the noise becomes long thin streaks, of which only the
  // peaks above 0.8 show.
  const streaked = mix(lines, '#e4fdfff0', smoothstep(0.8, 0.92, noise(u, v, 46, 5, 5)) * 0.55);
  // Where the water ends, made ragged by noise and bubbles. With noise 0.5 and `centre` 0.6 it is
  // 0.85: foam sets in from 0.765 and is gone at 0.87. It is at most 0.954, so the picture is
  // clear at its sides.
  const bank = 0.8 + 0.1 * noise(u, v, 2, 9, 7) + 0.09 * (0.6 - voronoi(u, v, 12, 34, 4).centre);
  const foam = mix(streaked, '#eefcfff5', smoothstep(bank - 0.085, bank - 0.065, aside));
  return mix(foam, '#eefcff00', smoothstep(bank, bank + 0.02, aside));
}

/** Under a racer, whose head is at v 0.1: a shadow, and foam that opens into a V behind him. */
function wake(u: number, v: number): Pixel {
  const aside = Math.abs(u - 0.5) * 2;
  const bubbles = 0.5 - voronoi(u, v, 10, 11, 2).centre;
  // How far the arms are from the middle: nothing up to v 0.03, then widening ever more slowly, to
  // about 0.51 at v 0.5.
  const open = 0.48 * Math.sqrt(Math.max(0, v - 0.03) * 2.4);
  // 1 on an arm and 0 at 0.15 beside it. The last term removes the foam ahead of the tip.
  const arms = 1 - Math.abs(aside - open) / 0.15 - smoothstep(0.07, 0.02, v);
  const churn = (1 - aside / 0.26) * smoothstep(0.36, 0.46, v);
  // Arms and churned middle join by the larger value. Bubbles roughen the edge, and the growing
  // deduction thins the foam toward the tail.
  const foam = smoothstep(0.3, 0.55, Math.max(arms, churn) + bubbles * 0.6 - smoothstep(0.3, 1, v) * 0.85);
  const shadow = smoothstep(1, 0.4, Math.hypot(aside / 0.5, (v - 0.26) / 0.23));
  // Clear water outside the shadow still has a pale colour, because half-strength foam blends from
  // it; dark blue there would give the foam a dark fringe.
  const water = mix(shadow > 0 ? '#0a3c9600' : '#d4f6ff00', '#0a3c9680', shadow);
  return mix(water, '#f4fdffeb', foam * smoothstep(1, 0.92, aside) * smoothstep(1, 0.7, v));
}

/**
 * A square tile that repeats both ways, so it has no banks. The body's two colours share one
 * alpha; only the bright lines are denser.
 */
function pool(u: number, v: number): Pixel {
  const net = voronoi(...warp(u, v, 7, 0.09), 5);
  const body = mix('#0aa9ecc4', '#4fe2f7c4', smoothstep(0.45, 0, net.border) * 0.8);
  return mix(body, '#d9fcffe0', smoothstep(0.06, 0.015, net.border) * (0.3 + 0.6 * noise(u, v, 4)));
}

// ---- the ground of each world, seen from high above

/** The level of the jungle's noise above which there is land. */
const SHORE_FRACTION = 0.56;

/** Round bushes on grass, each with its shadow and a lit side. */
function bushes(u: number, v: number): Pixel {
  const { id, centre, down } = voronoi(u, v, 26, 26, 8);
  // From 0.3 to 0.42 of a cell, fixed by the cell's number, so that all of a bush's pixels agree.
  const size = 0.3 + id * 0.12;
  const grass = mix('#74d245', '#8be04e', smoothstep(0.45, 0.55, noise(u, v, 9, 9, 3)));
  // Below the centre `down` is positive and shortens the distance, so the shadow sticks out there.
  // In the leaves the sign is the opposite, which puts the light on the upper side.
  const shadow = mix(grass, '#3fae45', smoothstep(size + 0.1, size + 0.06, centre - down * 0.14));
  const leaves = mix(
    id > 0.5 ? '#2fb04c' : '#47bf3f',
    '#a5e850',
    smoothstep(size * 0.62, size * 0.5, centre + down * 0.5),
  );
  return mix(shadow, leaves, smoothstep(size + 0.02, size - 0.02, centre));
}

/** Round leaves with a notch and a pale rim; some bear a blossom. */
function lilies(water: Pixel, u: number, v: number): Pixel {
  const { id, centre, down } = voronoi(u, v, 15, 15, 9);
  // The remainder varies the size independently of the ranges of `id` tested below: 0.37 leaves
  // 0.07 and gives 0.224. Sizes run from 0.14 to 0.26.
  const size = 0.14 + (id % 0.1) * 1.2;
  const aside = Math.sqrt(Math.max(0, centre ** 2 - down ** 2));
  // Above 0 within a wedge from the centre, which opens downward for an `id` over 0.25 and upward
  // otherwise.
  const notch = (id > 0.25 ? down : -down) * 0.5 - aside;
  if (id > 0.55 || centre > size + 0.02) return water;
  const leaf = mix('#43c44c', '#cdf570', smoothstep(size - 0.055, size - 0.035, centre));
  const open = mix(leaf, water, smoothstep(-0.01, 0.01, notch));
  const blossom = id < 0.2 ? mix(open, '#ff7fbd', smoothstep(0.115, 0.1, centre)) : open;
  const middle = id < 0.2 ? mix(blossom, '#ffe45a', smoothstep(0.05, 0.035, centre)) : blossom;
  return mix(water, middle, smoothstep(size + 0.02, size, centre));
}

/**
 * Each key becomes part of two file names and needs an entry in `EDGES`. Bump and cell counts must
 * be whole numbers, or the tile would show a seam.
 */
const GROUNDS: Record<string, Shader> = {
  beach(u, v) {
    const net = voronoi(...warp(u, v, 16, 0.04), 11);
    const sea = mix('#0b93dc', '#16bfdf', noise(u, v, 3) * 0.7 + noise(u, v, 7) * 0.3);
    const lit = mix(sea, '#45dbe8', smoothstep(0.35, 0, net.border) * 0.4);
    return mix(lit, '#c4faff', smoothstep(0.07, 0.02, net.border) * smoothstep(0.35, 0.8, noise(u, v, 6, 6, 2)) * 0.8);
  },
  candy(u, v) {
    const [x, y] = warp(u, v, 3, 0.5);
    // Whole multiples of x and y bring the sine back to the same value at the opposite side of the
    // tile.
    const swirl = Math.sin((x * 3 + y * 2) * 2 * Math.PI);
    const milk = mix(
      mix('#f2609f', '#ff8fbf', smoothstep(-0.7, -0.55, swirl)),
      '#ffd3e4',
      smoothstep(0.82, 0.9, swirl),
    );
    const net = voronoi(...warp(u, v, 16, 0.04), 15, 15, 3);
    const lines = smoothstep(0.08, 0.03, net.border) * (0.35 + 0.65 * noise(u, v, 7, 7, 2));
    const rippled = mix(milk, '#ffe9f2', lines * 0.6);
    const pearl = voronoi(u, v, 20);
    // Nine equal shares for four paints: an `id` of 0.25 gives the third, while 0.6 gives index 5,
    // which has none, and the cell stays without a pearl.
    const paint = ['#ffe66b', '#7fe6ff', '#fff6e9', '#9df0a8'][Math.floor(pearl.id * 9)];
    return paint ? mix(rippled, paint, smoothstep(0.2, 0.17, pearl.centre)) : rippled;
  },
  /** A lagoon with lily pads around islands of bushes. */
  jungle(u, v) {
    const land = noise(u, v, 5, 5, 4) * 0.8 + noise(u, v, 11, 11, 5) * 0.2;
    // Between 0.56 and about 0.572 the sand alone shows, as a beach around the bushes.
    if (land > SHORE_FRACTION)
      return mix('#efe391', bushes(u, v), smoothstep(SHORE_FRACTION + 0.012, SHORE_FRACTION + 0.016, land));
    const net = voronoi(...warp(u, v, 16, 0.04), 13, 13, 3);
    const depth = mix('#10aa9c', '#1fcbb0', noise(u, v, 4, 4, 6));
    const lagoon = mix(
      depth,
      '#6ff0cf',
      smoothstep(0.07, 0.02, net.border) * smoothstep(0.3, 0.7, noise(u, v, 7, 7, 2)),
    );
    const water = mix(lagoon, '#6fe9cb', smoothstep(SHORE_FRACTION - 0.026, SHORE_FRACTION - 0.022, land) * 0.8);
    // Lilies keep away from the shore: they grow only where the level is 0.5 or less.
    return land > SHORE_FRACTION - 0.06 ? water : lilies(water, u, v);
  },
  ice(u, v) {
    const floe = voronoi(...warp(u, v, 12, 0.018), 6);
    const sea = mix('#2a74cf', '#3595e0', noise(u, v, 4));
    // Above 0 on a floe. The first limit keeps a channel between neighbours, the second rounds a
    // floe off at 0.25 to 0.75 from its centre. With `border` 0.3, `id` 0.4 and `centre` 0.3 it is
    // the smaller of 0.2 and 0.15.
    const inside = Math.min(floe.border - 0.1, 0.25 + 0.5 * floe.id - floe.centre);
    const glow = mix(sea, '#35bfe8', smoothstep(-0.12, 0, inside) * 0.7);
    const top = mix(
      mix('#8fcbf5', '#b5defc', noise(u, v, 18)),
      '#6fb4ec',
      smoothstep(0.06, 0.03, inside) * smoothstep(-0.1, 0.1, floe.down),
    );
    return mix(glow, top, smoothstep(0, 0.015, inside));
  },
  fair(u, v) {
    const net = voronoi(...warp(u, v, 14, 0.04), 9);
    const sea = mix(mix('#1d1666', '#35208c', noise(u, v, 3)), '#5a3fc4', smoothstep(0.1, 0.02, net.border) * 0.45);
    const lantern = voronoi(u, v, 12, 12, 5);
    // Three of six equal shares have a paint, so about half the cells hold a lantern; the others
    // must return before `paint` is used.
    const paint = ['#ffd166', '#ff7ac8', '#6be4ff'][Math.floor(lantern.id * 6)];
    if (!paint) return sea;
    return mix(
      mix(sea, paint, smoothstep(0.34, 0, lantern.centre) * 0.4),
      paint,
      smoothstep(0.08, 0.05, lantern.centre),
    );
  },
};

// ---- the rim (u below 0.5, once around it) and the hull (above) of each world's slide

/** One bold colour that the world's ground lacks, so that a flyer sees the slide; and that of a narrow band across it. */
const EDGES = {
  beach: ['#ff3d57', '#fff6ea'],
  candy: ['#6a3df0', '#7ff5d9'],
  jungle: ['#ffcf26', '#e0701a'],
  ice: ['#ff5a26', '#fff6ea'],
  fair: ['#ffc21f', '#ff3fc4'],
};

function edge([paint, band]: string[]): Shader {
  return (u, v) => {
    // A light line along the middle of the rim, which takes up u from 0 to 0.5. It is laid over
    // the band as well.
    const glint = smoothstep(0.09, 0, Math.abs(u - 0.25)) * 0.35;
    return mix(mix(paint, band, smoothstep(0.062, 0.058, Math.abs(v - 0.5))), '#fff6ea', glint);
  };
}

// The position in `SLIDES` makes the file name, so reordering the list changes which slide gets
// which picture. The fixed 0 suits numbers of one digit.
for (const [k, [ground, pattern]] of SLIDES.entries()) {
  await save(`raceRes/huadaoTex/huadao_0${k + 1}.jpg`, drawn(WIDE, LONG, slide(ground, pattern)));
}
await save(
  'raceEmbedded/plain.jpg',
  shaded(4, 4, () => pixel('#ffc21f')),
);
await save('raceEmbedded/stream.png', shaded(256, 512, stream));
await save('raceEmbedded/wake.png', shaded(128, 256, wake));
await save('raceEmbedded/pool.png', shaded(256, 256, pool));
for (const [world, ground] of Object.entries(GROUNDS)) {
  await save(`raceEmbedded/ground_${world}.jpg`, shaded(768, 768, ground));
  // The cast silences the type check, so a world without an entry in `EDGES` would fail only here,
  // when `edge` takes the pair apart.
  await save(`raceEmbedded/edge_${world}.jpg`, shaded(64, 512, edge(EDGES[world as keyof typeof EDGES])));
}
