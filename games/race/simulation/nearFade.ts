import { type Camera, clock, type Node3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';
import { setOpacity } from './sceneryFade';

/**
 * Clears away what hides the player and his way: all that comes near to the camera, and opponents between it and the player.
 * Those dive under, as long as they are on the slide; the rest fades.
 */
export class NearFade {
  /** How much of each one is left, 0 to 1. */
  private readonly shown = new WeakMap<Node3D, number>();
  /** How far each opponent is up, 0 to 1. */
  private readonly up = new WeakMap<PlayerCmp, number>();

  update(camera: Camera): void {
    const { gameManager, itemManager, mainPlayer, roadManager } = GlobalUnit;
    eye.copy(camera.worldPosition);
    toPlayer.copy(mainPlayer.owner.worldPosition).sub(eye);
    for (const racer of gameManager.aiPlayers) this.clear(racer);
    for (const racer of [mainPlayer, ...gameManager.aiPlayers])
      racer.showFace(!racer.isHidden && (!racer.isInRoad || racer.isFinished));
    for (const { owner } of itemManager._blockItems) this.fade(owner, nearness(owner, BLOCK));
    for (const sign of roadManager.leapSigns) this.fade(sign, nearness(sign, SIGN));
  }

  private clear(racer: PlayerCmp): void {
    const { owner, isInRoad, isFinished } = racer;
    const canDive = isInRoad && !isFinished;
    const room = Math.min(nearness(owner, RACER), clearness(owner));
    const part = canDive ? this.dive(racer, room) : room;
    racer.hide(part < HALF);
    const model = owner.children[0] as Node3D;
    model.position.y = canDive ? (part - 1) * DEPTH : 0;
    this.fade(model, canDive ? Math.ceil(part) : part);
  }

  /** Nobody swims on half under water: who has no room goes down at once, and comes up when there is plenty. */
  private dive(racer: PlayerCmp, room: number): number {
    const before = this.up.get(racer) ?? 1;
    const isUp = room > (racer.isHidden ? AMPLE : HALF);
    const part = MathEx.MoveTowards(before, isUp ? 1 : 0, clock.delta / DIVE);
    this.up.set(racer, part);
    return part;
  }

  private fade(node: Node3D, part: number): void {
    if (part === (this.shown.get(node) ?? 1)) return;
    this.shown.set(node, part);
    setOpacity(node, part);
  }
}

/** 0 near to the camera, 1 further away. */
function nearness(node: Node3D, [gone, whole]: Range): number {
  return MathEx.Clamp01((eye.distanceTo(point.copy(node.worldPosition)) - gone) / (whole - gone));
}

/** 1 for who is beside the line from the camera to the player or beyond him, 0 for who stands in it. */
function clearness(node: Node3D): number {
  const { cover, before } = GlobalUnit.mainPlayer.isFinished ? IN_POOL : IN_RACE;
  const length = toPlayer.length();
  point.copy(node.worldPosition).sub(eye);
  const depth = point.dot(toPlayer) / length;
  if (depth <= 0) return 1;
  const beside = Math.sqrt(Math.max(0, point.lengthSq() - depth * depth)) * (length / depth); // as wide as it looks there
  return Math.max(MathEx.Clamp01(beside / cover - 1), MathEx.Clamp01(1 - (length - depth - before) / 0.7));
}

/** At the first distance nothing is left, from the second one on all is shown. */
type Range = [gone: number, whole: number];
const RACER: Range = [3.6, 5.2];
/** Who is less than that doesn't count as seen. */
const HALF = 0.5;
const AMPLE = 0.9;
/** In ms. */
const DIVE = 160;
/** So far below his place on the slide nothing of a racer is seen. */
const DEPTH = 0.9;
const BLOCK: Range = [2.5, 4.5];
/** A sign is larger, and stands as high as the camera. */
const SIGN: Range = [5, 9];

/**
 * So far from the line of sight (`cover`) an opponent hides the player, and from twice as far on he doesn't; nor does he unless
 * he is so far `before` him. In the pool even who floats in the same place makes room for the celebration.
 */
const IN_RACE = { cover: 0.42, before: 0.5 };
const IN_POOL = { cover: 1.6, before: -30 };

const eye = new Vector3();
const toPlayer = new Vector3();
const point = new Vector3();
