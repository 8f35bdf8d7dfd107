import { Mesh3D, type Model } from '#engine';
import type { BakedLight, Dye, Paint, SceneLook } from './sceneLook';

type Geometry = Mesh3D['geometry'];

/** The part of a look that changes the colours of scenery. */
export type Repainting = Pick<SceneLook, 'before' | 'after' | 'dyes' | 'snow' | 'areWindowsLit'>;

/** Gives scenery the colours of another hour and season. The colour of a vertex is its paint times the light there. */
export function repaint(model: Model, look: Repainting): void {
  const known = repainted.get(look)?.get(model.mesh);
  model.mesh = known ?? remember(look, model.mesh, paintMesh(model, look));
}

/** Turns the hues of a person's clothes; skin and what has no colour stay as they are. */
export function redress(model: Model, degrees: number): void {
  const { mesh } = model;
  model.mesh = withColors(mesh, (paint) => {
    const { hue, saturation } = tone(paint);
    if (saturation > CLOTH_SATURATION && !isBetween(hue, SKIN_HUES)) turnHue(paint, degrees);
  });
}

/** The repainted meshes of each look, by the original ones, so that models go on sharing them. */
const repainted = new WeakMap<Repainting, Map<Mesh3D, Mesh3D>>();

function remember(look: Repainting, from: Mesh3D, to: Mesh3D): Mesh3D {
  const meshes = repainted.get(look) ?? new Map<Mesh3D, Mesh3D>();
  repainted.set(look, meshes.set(from, to));
  return to;
}

function paintMesh({ mesh, name }: Model, look: Repainting): Mesh3D {
  const { position, normal } = mesh.geometry.attributes;
  const windows = look.areWindowsLit ? windowsOf(mesh.geometry) : null;
  const isMerged = MERGED.test(name); // only then are its vertices in world space
  const before: Paint = [...look.before.tone];
  const after: Paint = [...look.after.tone];
  const point: Paint = [0, 0, 0];
  return withColors(mesh, (paint, vertex) => {
    if (isMerged) {
      point[0] = position.getX(vertex);
      point[1] = position.getY(vertex);
      point[2] = position.getZ(vertex);
      lightAt(point, look.before, before);
      lightAt(point, look.after, after);
    }
    if (windows?.[vertex]) return void copy(paint, windows[vertex] === 2 ? WINDOW_TOP : WINDOW);
    for (let i = 0; i < 3; i += 1) paint[i] = Math.min(BRIGHTEST_PAINT, paint[i] / before[i]);
    for (const dye of look.dyes) if (applyDye(paint, dye)) break;
    if (look.snow && normal) snowOn(paint, normal.getY(vertex), look.snow);
    for (let i = 0; i < 3; i += 1) paint[i] *= after[i];
  });
}

/** A mesh of the same shape whose vertices have other colours. */
function withColors(mesh: Mesh3D, change: (paint: Paint, vertex: number) => void): Mesh3D {
  const { color, ...others } = mesh.geometry.attributes;
  const { geometry } = new Mesh3D();
  for (const [name, attribute] of Object.entries(others)) geometry.setAttribute(name, attribute.clone());
  geometry.index = mesh.geometry.index?.clone() ?? null;
  geometry.boundingSphere = mesh.geometry.boundingSphere;
  geometry.deleteAttribute('color');
  const copy = new Mesh3D(geometry, mesh.bones); // with white vertices
  const { array } = copy.geometry.attributes.color;
  const paint: Paint = [0, 0, 0];
  for (let vertex = 0; vertex < color.count; vertex += 1) {
    paint[0] = color.getX(vertex);
    paint[1] = color.getY(vertex);
    paint[2] = color.getZ(vertex);
    change(paint, vertex);
    for (let i = 0; i < 3; i += 1) array[vertex * 4 + i] = Math.min(255, Math.round(paint[i] * 255));
    if (color.itemSize > 3) array[vertex * 4 + 3] = Math.round(color.getW(vertex) * 255);
  }
  return copy;
}

function lightAt([x, y, z]: Paint, { tone, lamps }: BakedLight, light: Paint): void {
  copy(light, tone);
  for (const { at, reach, paint } of lamps) {
    const distance = Math.hypot(x - at[0], y - at[1], z - at[2]) / reach;
    const strength = Math.min(1, Math.max(0, (1 - distance) / (1 - CORE_FRACTION))) ** 2;
    for (let i = 0; i < 3; i += 1) light[i] += (paint[i] - light[i]) * strength;
  }
}

function applyDye(paint: Paint, { hues, saturation: [least, most], paint: target }: Dye): boolean {
  const { hue, saturation } = tone(paint);
  if (saturation < least || saturation > most || !isBetween(hue, hues)) return false;
  const shade = Math.sqrt(luminance(paint) / luminance(target));
  for (let i = 0; i < 3; i += 1) paint[i] = target[i] * Math.min(BRIGHTEST_SHADE_FACTOR, shade);
  return true;
}

function snowOn(paint: Paint, up: number, amount: number): void {
  const cover = Math.min(1, Math.max(0, (up - SNOWY_FROM) / (SNOWY_FULL - SNOWY_FROM))) * amount;
  const shade = SNOW_SHADE + SNOW_SHADE_RANGE * Math.min(1, luminance(paint) * 3);
  for (let i = 0; i < 3; i += 1) paint[i] += (SNOW[i] * shade - paint[i]) * cover;
}

function isBetween(hue: number, [from, to]: [number, number]): boolean {
  return from <= to ? hue >= from && hue <= to : hue >= from || hue <= to;
}

function luminance([r, g, b]: Paint): number {
  return 0.21 * r + 0.72 * g + 0.07 * b + 0.001;
}

const found = { hue: 0, saturation: 0 };

/** The hue, in degrees, and the saturation of a linear colour. The returned object is the same each time. */
function tone([red, green, blue]: Paint): typeof found {
  const [r, g, b] = [Math.sqrt(red), Math.sqrt(green), Math.sqrt(blue)];
  const most = Math.max(r, g, b);
  const range = most - Math.min(r, g, b);
  found.saturation = most ? range / most : 0;
  if (!range) found.hue = 0;
  else if (most === r) found.hue = (60 * ((g - b) / range) + 360) % 360;
  else found.hue = most === g ? 60 * ((b - r) / range) + 120 : 60 * ((r - g) / range) + 240;
  return found;
}

function turnHue(paint: Paint, degrees: number): void {
  const { hue, saturation } = tone(paint);
  const most = Math.sqrt(Math.max(...paint));
  const turned = (hue + degrees + 360) % 360;
  const channel = (n: number) => {
    const k = (n + turned / 60) % 6;
    return (most - most * saturation * Math.max(0, Math.min(k, 4 - k, 1))) ** 2;
  };
  copy(paint, [channel(5), channel(3), channel(1)]);
}

function copy(to: Paint, from: Paint): void {
  [to[0], to[1], to[2]] = from;
}

/** Marks the lower vertices of window panes by 1 and the upper ones by 2. Panes are upright, and paler above than below. */
function windowsOf({ index, attributes }: Geometry): Uint8Array {
  const { position, normal, color } = attributes;
  const marks = new Uint8Array(position.count);
  const light = (i: number) => luminance([color.getX(i), color.getY(i), color.getZ(i)]);
  const isGlassy = (i: number) => {
    const { hue, saturation } = tone([color.getX(i), color.getY(i), color.getZ(i)]);
    return Math.abs(normal.getY(i)) < UPRIGHT && saturation > GLASS_SATURATION && isBetween(hue, GLASS_HUES);
  };
  const triangles = Array.from({ length: (index?.count ?? 0) / 3 }, (_, i) => {
    return [3 * i, 3 * i + 1, 3 * i + 2].map((k) => index?.getX(k) ?? 0);
  }).filter((corners) => corners.every(isGlassy));
  for (const corners of triangles) {
    const [low, , high] = corners.sort((a, b) => position.getY(a) - position.getY(b));
    const height = position.getY(high) - position.getY(low);
    const isPane =
      height > LOWEST_PANE_METRES && height < HIGHEST_PANE_METRES && light(high) > light(low) * PANE_GLOW_FACTOR;
    const isRoundTop = corners.some((corner) => marks[corner]); // the triangles of a pane follow each other
    if (isPane || isRoundTop) for (const corner of corners) marks[corner] = light(corner) > DUSKY_LIGHT ? 2 : 1;
  }
  return marks;
}

/** The names of models that scenery is merged into. */
const MERGED = /^(near|far|floor|land)$/;
/** The fraction of its reach within which a lamp has its full strength. */
const CORE_FRACTION = 0.375;
/** The upper limit of paint, also where the light of the original look was so bright that it was clipped. */
const BRIGHTEST_PAINT = 1;
/** The upper limit to which a dye is brightened where it replaces light paint. */
const BRIGHTEST_SHADE_FACTOR = 1.6;
const SNOW: Paint = [0.86, 0.9, 1];
/** The brightness of snow over black paint. */
const SNOW_SHADE = 0.8;
/** The brightness that snow gains over light paint. */
const SNOW_SHADE_RANGE = 0.2;
/** Snow stays on surfaces whose normals have a larger y than this. */
const SNOWY_FROM = 0.35;
/** Snow covers surfaces whose normals have a larger y than this. */
const SNOWY_FULL = 0.75;
const WINDOW: Paint = [1.2, 0.62, 0.16];
const WINDOW_TOP: Paint = [1.3, 0.95, 0.5];
/** The hues of skin, wood and leather, in degrees. */
const SKIN_HUES: [number, number] = [8, 40];
const CLOTH_SATURATION = 0.35;
const GLASS_HUES: [number, number] = [180, 232];
const GLASS_SATURATION = 0.3;
/** The normals of upright surfaces have a smaller y than this, up or down. */
const UPRIGHT = 0.15;
const LOWEST_PANE_METRES = 0.3;
const HIGHEST_PANE_METRES = 3;
/** The top of a pane is at least this many times as bright as its bottom. */
const PANE_GLOW_FACTOR = 1.5;
/** The light of glass halfway up a window. */
const DUSKY_LIGHT = 0.2;
