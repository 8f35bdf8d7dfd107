import { Box3, type Camera, Model, type Node3D, type Point3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';

/** Fades out scenery that a flyer or the camera would get into, since it has no colliders. */
export class SceneryFade {
  private slide: Node3D | null = null;
  private shows: Node3D[] = [];
  private pieces: Piece[] = [];

  update(camera: Camera, dt: number): void {
    const { roadManager, mainPlayer } = GlobalUnit;
    const { sceneObj, shows } = roadManager;
    if (this.slide !== sceneObj || this.shows !== shows) this.collect(sceneObj, shows);
    const isOffSlide = !mainPlayer.isInRoad || mainPlayer.hasArrived; // in the pool, the camera circles past the gate
    if (isOffSlide) lookAlong(camera.worldPosition, mainPlayer.owner);
    for (const piece of this.pieces) {
      const isInTheWay = isOffSlide && isNear(piece) && (piece.shown < 1 || isMet(piece));
      if (isInTheWay || piece.shown < 1) fade(piece, isInTheWay ? 0 : 1, dt / FADE_SECONDS);
    }
  }

  private collect(slide: Node3D | null, shows: Node3D[]): void {
    this.slide = slide;
    this.shows = shows;
    const scenery = (slide?.search('land')?.children ?? []) as Node3D[];
    const highlight = slide ? (slide.search('highlight')?.children ?? []) : [];
    const figures = shows.flatMap(({ children }) => children as Node3D[]);
    const { parties } = GlobalUnit.roadManager;
    const gate = slide?.search('End')?.search('gate') as Node3D | null | undefined; // flights from the last signs cross it
    this.pieces = [...scenery, ...(highlight as Node3D[]), ...figures, ...parties, ...(gate ? [gate] : [])]
      .filter(({ name }) => !GROUND.includes(name))
      .flatMap(piecesOf);
  }
}

/** A piece of scenery. */
interface Piece {
  model: Model;
  /** What it fills, in its own space. */
  boxes: Box3[];
  /** The centre of a ball around the piece, in the world. */
  center: Vector3;
  radius: number;
  /** The opacity of the piece, 0 to 1. */
  shown: number;
}

/** A model is one piece with all that hangs on it; what only holds models, such as an axle, is as many pieces. */
function piecesOf(node: Node3D): Piece[] {
  if (!(node instanceof Model)) return (node.children as Node3D[]).flatMap(piecesOf);
  const { boundingSphere } = node.mesh;
  const radius = boundingSphere.radius * node.scale.x + MARGIN_METRES;
  const shown = node.visible ? node.material.opacity / ownOpacity(node) : 0; // the last race on this slide may have left it faded
  return [{ model: node, boxes: boxesOf(node), center: node.toWorld(boundingSphere.center), radius, shown }];
}

function boxesOf({ name, mesh, scale }: Model): Box3[] {
  const { geometry } = mesh;
  if (!geometry.boundingBox) geometry.computeBoundingBox();
  const whole = new Box3().copy(geometry.boundingBox ?? new Box3());
  const boxes = name === 'gate' ? partsOfGate(whole) : [whole];
  return boxes.map((box) => box.expandByScalar(MARGIN_METRES / scale.x));
}

/** The posts and the beam of a gate, so that it stays for a flyer who passes between them. */
function partsOfGate(whole: Box3): Box3[] {
  const [left, right, beam] = [whole.clone(), whole.clone(), whole.clone()];
  left.max.x = left.min.x + GATE_POST_METRES;
  right.min.x = right.max.x - GATE_POST_METRES;
  beam.min.y = beam.max.y - GATE_BEAM_METRES;
  return [left, right, beam];
}

/** Sets the points that have to be free: from the camera to the flyer, and on from him for half a second of flight. */
function lookAlong(eye: Point3D, flyer: Node3D): void {
  const flyerAt = flyer.worldPosition.toVector3();
  const end = flyer.toWorld(AHEAD_METRES);
  for (let i = 0; i <= FLYER_POINT; i += 1) {
    path[i].copy(eye).lerp(flyerAt, i / FLYER_POINT);
    path[FLYER_POINT + i].copy(flyerAt).lerp(end, i / FLYER_POINT);
  }
}

/** Whether the flyer is still near a piece. One that has faded out stays so as long as he is, since he may look back. */
function isNear({ center, radius }: Piece): boolean {
  return center.distanceTo(path[FLYER_POINT]) < radius + REACH_METRES;
}

function isMet({ model, boxes }: Piece): boolean {
  return path.some((point) => {
    model.toLocal(point, local);
    return boxes.some((box) => box.containsPoint(local));
  });
}

function fade(piece: Piece, goal: number, step: number): void {
  piece.shown = MathEx.MoveTowards(piece.shown, goal, step);
  setOpacity(piece.model, piece.shown);
}

/** Fades a node and all below it: 0 hides them, 1 shows them as they are, which may be translucent. */
export function setOpacity(node: Node3D, opacity: number): void {
  for (const model of node.all(Model)) {
    const whole = ownOpacity(model);
    model.visible = opacity > 0;
    if (model.visible) model.ownMaterial.opacity = whole * opacity;
  }
}

/** The opacity that a model has when nothing fades it. */
function ownOpacity(model: Model): number {
  const known = ownOpacities.get(model) ?? model.material.opacity;
  ownOpacities.set(model, known);
  return known;
}

const ownOpacities = new WeakMap<Model, number>();

/** Pieces that lie flat below the slide, and never in the way. */
const GROUND = ['island', 'shadow'];
const FADE_SECONDS = 0.25;
/** The width around a piece that has to stay free. */
const MARGIN_METRES = 1;
const GATE_POST_METRES = 1.3;
/** The height of a gate's sign. */
const GATE_BEAM_METRES = 2.8;
/** The position of the flyer in half a second, in his own space. */
const AHEAD_METRES = new Vector3(0, -4, 9);
/** The greatest distance of a point of `path` from the flyer. */
const REACH_METRES = 10;

const FLYER_POINT = 7;
/** Points from the camera over the flyer, who is in the middle, to where he will be. */
const path = Array.from({ length: 2 * FLYER_POINT + 1 }, () => new Vector3());
const local = new Vector3();
