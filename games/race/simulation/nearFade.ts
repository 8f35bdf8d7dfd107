import { type Camera, type Node3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { setOpacity } from './sceneryFade';

/** Keeps the player in sight: what comes near to the camera fades, and opponents between it and him are translucent. */
export class NearFade {
  /** The opacity of what has faded, 0 to 1. */
  private readonly shown = new WeakMap<Node3D, number>();

  update(camera: Camera): void {
    const { gameManager, itemManager, mainPlayer, roadManager } = GlobalUnit;
    eye.copy(camera.worldPosition);
    toPlayer.copy(mainPlayer.owner.worldPosition).sub(eye);
    for (const { owner } of gameManager.aiPlayers) {
      const opacity = MathEx.Lerp(TRANSLUCENT_ALPHA, 1, clearness(owner));
      this.fade(owner.children[0] as Node3D, opacity * nearness(owner, RACER_FADE_METRES));
    }
    for (const racer of gameManager.allPlayers) racer.showFace(!racer.isInRoad || racer.isFinished);
    for (const { owner } of itemManager._blockItems) this.fade(owner, nearness(owner, BLOCK_FADE_METRES));
    for (const sign of roadManager.leapSigns) this.fade(sign, nearness(sign, SIGN_FADE_METRES));
    const rims = (roadManager.sceneObj?.search('edges')?.children ?? []) as Node3D[];
    const isOffTheEnd = mainPlayer.hasArrived && mainPlayer.isInRoad; // a flyer comes down elsewhere in the pool
    const rimOpacity = isOffTheEnd ? MathEx.Clamp01(eye.y - roadManager.groundHeight - RIM_GONE_METRES) : 1;
    for (const last of rims.slice(-1)) this.fade(last, rimOpacity);
  }

  private fade(node: Node3D, opacity: number): void {
    if (opacity === (this.shown.get(node) ?? 1)) return;
    this.shown.set(node, opacity);
    setOpacity(node, opacity);
  }
}

/** The opacity of a node by its distance from the camera. */
function nearness(node: Node3D, [gone, whole]: Range): number {
  return MathEx.Clamp01((eye.distanceTo(point.copy(node.worldPosition)) - gone) / (whole - gone));
}

/** The clearness of the view past an opponent: 0 if he is between camera and player, 1 beside that line or beyond it. */
function clearness(node: Node3D): number {
  const length = toPlayer.length();
  point.copy(node.worldPosition).sub(eye);
  const depth = point.dot(toPlayer) / length;
  if (depth <= 0) return 1;
  const beside = Math.sqrt(Math.max(0, point.lengthSq() - depth * depth)) * (length / depth); // as wide as it looks there
  const before = length - depth - BEFORE_METRES;
  return Math.max(MathEx.Clamp01(beside / COVER_METRES - 1), MathEx.Clamp01(1 - before / 0.7));
}

/** Two distances from the camera: up to the first one nothing is left of a node, from the second one on it is whole. */
type Range = [gone: number, whole: number];
/** Whoever is right behind the player stays visible in his wake. */
const RACER_FADE_METRES: Range = [1.2, 4.2];
const BLOCK_FADE_METRES: Range = [2.5, 4.5];
/** Signs fade early: they are as high as the camera, and would cover a player who leaps beside them. */
const SIGN_FADE_METRES: Range = [7.5, 10];
/** An opponent covers the player if he is nearer than this to the line of sight. At twice as much he is opaque again. */
const COVER_METRES = 0.42;
/** An opponent covers the player if he is nearer to the camera by more than this. */
const BEFORE_METRES = 0.5;
const TRANSLUCENT_ALPHA = 0.3;
/** The height of the camera above the pool at which the rim of the slide's end has faded. It would hide a diver. */
const RIM_GONE_METRES = 2.2;

const eye = new Vector3();
const toPlayer = new Vector3();
const point = new Vector3();
