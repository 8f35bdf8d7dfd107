import { Model, Node3D, type Texture3D } from '#engine';
import { copy3D, prefabNamed } from '../resources';
import { DECK_METRES, HOLE_METRES, ROAD_WIDTH_METRES } from '../rules';
import { showOnly } from './partLook';
import { isHole } from './partNames';
import type { Theme } from './themes';

/* The look of a segment: pattern and colour of its deck, rails, and pits. Contacts don't depend on it. */

/** Lays the theme's pattern on a placed piece of road. It stays undistorted and aligned, however the piece is scaled. */
export function paintRoad(piece: Node3D, theme: Theme): void {
  const deck = piece.find('road_base_01', Model)?.ownMaterial;
  if (!deck) return;
  const { x, z } = piece.worldPosition;
  deck.color = theme.road;
  deck.tiling.set(piece.scale.x, piece.scale.z);
  deck.offset.set(x / PATTERN_METRES, (z / PATTERN_METRES) % 1);
  deck.texture = patternNamed(theme.deck);
}

function patternNamed(name: string): Texture3D | null {
  const { texture } = prefabNamed('decks')?.getChild(name, Model).material ?? { texture: null };
  if (texture) texture.anisotropy = ANISOTROPY;
  return texture;
}

/** Adds rails, and the walls and the foam of pits, to a segment whose parts have been placed. */
export function trimSegment(segment: Node3D, length: number, theme: Theme): void {
  const pits = pitsOf(segment);
  const trim = segment.add(new Node3D().set({ name: 'trim' }));
  addRails(trim, 0, length, theme);
  const picture = prefabNamed('pictures')?.children.find(({ name }) => name === segment.name);
  if (picture) trim.add((picture as Node3D).clone());
  for (const pit of pits) if (pit.far > length - TOLERANCE_METRES) addLanding(trim, pit, theme);
  for (const pit of pits) {
    addWalls(trim, pit, pits);
    addFoam(trim, pit);
  }
}

/** Adds the rails of the theme's landscape. */
export function addRails(parent: Node3D, from: number, to: number, theme: Theme): void {
  for (const [z, stretch] of spans(from, to, RAIL_METRES)) {
    const rails = addCopy(parent, 'rails', 0, z);
    rails.scale.z = stretch;
    showOnly(theme.landscape, rails).getChild('edge', Model).ownMaterial.color = theme.rails;
  }
}

/** Covers the edges of a placed piece of road with the theme's sand, snow or petals. */
export function addDrifts(piece: Node3D, { drift }: Theme): void {
  if (!drift) return;
  const count = Math.max(Math.round(piece.scale.z), 1);
  for (const [z, stretch] of spans(0, DECK_METRES, DECK_METRES / count)) {
    const copy = addCopy(piece, 'drift', 0, z);
    copy.scale.z = stretch / count;
    (copy as Model).ownMaterial.color = drift;
  }
}

/** The part of a hole that lies in one lane: -1, 0 or 1. */
interface Pit {
  lane: number;
  near: number;
  far: number;
}

function pitsOf(segment: Node3D): Pit[] {
  const holes = (segment.children as Node3D[]).filter(isHole);
  return holes.flatMap(({ position: { x, z }, scale }) =>
    [-1, 0, 1]
      .filter((lane) => Math.abs(lane * LANE_METRES - x) < (scale.x * ROAD_WIDTH_METRES) / 2)
      .map((lane) => ({ lane, near: z, far: z + scale.z * HOLE_METRES })),
  );
}

/** Covers the far end of a pit, so that the bubbles of the next segment don't hang over it. */
function addLanding(trim: Node3D, pit: Pit, theme: Theme): void {
  pit.far -= LANDING_METRES;
  const deck = addCopy(trim, 'Road_Base', pit.lane * LANE_METRES, pit.far);
  deck.scale.set(LANE_METRES / ROAD_WIDTH_METRES, 1, LANDING_METRES / DECK_METRES);
  paintRoad(deck, theme);
}

/** Adds a wall on each side where no other pit adjoins. */
function addWalls(trim: Node3D, { lane, near, far }: Pit, pits: Pit[]): void {
  const isOpen = (at: number, z: number) => pits.some((pit) => pit.lane === at && pit.near < z && z < pit.far);
  const x = lane * LANE_METRES;
  if (!isOpen(lane, far + TOLERANCE_METRES)) addCopy(trim, 'brink', x, far);
  if (!isOpen(lane, near - TOLERANCE_METRES)) addCopy(trim, 'brink', x, near).angles.y = 180;
  for (const side of [-1, 1]) {
    if (isOpen(lane + side, (near + far) / 2)) continue;
    for (const [z, stretch] of spans(near, far, LANE_METRES)) {
      const wall = addCopy(trim, 'brink', x + (side * LANE_METRES) / 2, z + (stretch * LANE_METRES) / 2);
      wall.angles.y = 90 * side;
      wall.scale.x = stretch;
    }
  }
}

/** Covers the bottom of a pit. */
function addFoam(trim: Node3D, { lane, near, far }: Pit): void {
  for (const [z, stretch] of spans(near, far, LANE_METRES)) {
    addCopy(trim, 'foam', lane * LANE_METRES, z + (stretch * LANE_METRES) / 2).scale.z = stretch;
  }
}

/** Divides a stretch into copies of a model of the given length. Returns the start and the scale of each. */
function spans(from: number, to: number, length: number): [start: number, scale: number][] {
  const count = Math.max(1, Math.round((to - from) / length));
  const each = (to - from) / count;
  return Array.from({ length: count }, (_, i) => [from + i * each, each / length]);
}

function addCopy(parent: Node3D, name: string, x: number, z: number): Node3D {
  const copy = copy3D(name);
  copy.position.set(x, 0, z);
  return parent.add(copy);
}

const PATTERN_METRES = 8;
const ANISOTROPY = 4;
const RAIL_METRES = 20;
const LANE_METRES = ROAD_WIDTH_METRES / 3;
/** The distance by which the first bubbles of a segment reach back over its start. */
const LANDING_METRES = 4;
const TOLERANCE_METRES = 0.01;
