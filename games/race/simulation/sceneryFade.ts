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
    const isInAir = !mainPlayer.isInRoad && !mainPlayer.isFinished;
    if (isInAir) lookAlong(camera.worldPosition, mainPlayer.owner);
    for (const piece of this.pieces) {
      const isInTheWay = isInAir && isNear(piece) && (piece.shown < 1 || isMet(piece));
      if (isInTheWay || piece.shown < 1) fade(piece, isInTheWay ? 0 : 1, dt / FADE_SECONDS);
    }
  }

  private collect(slide: Node3D | null, shows: Node3D[]): void {
    this.slide = slide;
    this.shows = shows;
    const scenery = (slide?.search('land')?.children ?? []) as Node3D[];
    const highlight = slide ? (slide.search('highlight')?.children ?? []) : [];
    const figures = shows.flatMap(({ children }) => children as Node3D[]);
    const gate = slide?.search('End')?.search('gate') as Node3D | null | undefined; // flights from the last signs cross it
    this.pieces = [...scenery, ...(highlight as Node3D[]), ...figures, ...(gate ? [gate] : [])]
      .filter(({ name }) => !GROUND.includes(name))
      .flatMap(pieceOf);
  }
}

/** A standing piece of scenery with its box, in its own space. */
interface Piece {
  model: Model;
  box: Box3;
  /** The centre of a ball around the piece, in the world. */
  center: Vector3;
  radius: number;
  /** The opacity of the piece, 0 to 1. */
  shown: number;
}

function pieceOf(node: Node3D): Piece[] {
  if (!(node instanceof Model)) return [];
  const { geometry, boundingSphere } = node.mesh;
  if (!geometry.boundingBox) geometry.computeBoundingBox();
  const box = new Box3().copy(geometry.boundingBox ?? new Box3()).expandByScalar(MARGIN_METRES / node.scale.x);
  const radius = boundingSphere.radius * node.scale.x + MARGIN_METRES;
  const shown = node.visible ? node.material.opacity : 0; // the last race on this slide may have left it faded
  return [{ model: node, box, center: node.toWorld(boundingSphere.center), radius, shown }];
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

function isMet({ model, box }: Piece): boolean {
  return path.some((point) => box.containsPoint(model.toLocal(point, local)));
}

function fade(piece: Piece, goal: number, step: number): void {
  piece.shown = MathEx.MoveTowards(piece.shown, goal, step);
  setOpacity(piece.model, piece.shown);
}

/** Sets the opacity of a node and of all below it, from 0 to 1. */
export function setOpacity(node: Node3D, opacity: number): void {
  for (const model of node.all(Model)) {
    model.visible = opacity > 0;
    if (model.visible) model.ownMaterial.opacity = opacity;
  }
}

/** Pieces that lie flat below the slide, and never in the way. */
const GROUND = ['island', 'shadow'];
const FADE_SECONDS = 0.25;
/** The width around a piece that has to stay free. */
const MARGIN_METRES = 1;
/** The position of the flyer in half a second, in his own space. */
const AHEAD_METRES = new Vector3(0, -4, 9);
/** The greatest distance of a point of `path` from the flyer. */
const REACH_METRES = 10;

const FLYER_POINT = 7;
/** Points from the camera over the flyer, who is in the middle, to where he will be. */
const path = Array.from({ length: 2 * FLYER_POINT + 1 }, () => new Vector3());
const local = new Vector3();
