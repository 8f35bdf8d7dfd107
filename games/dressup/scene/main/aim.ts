import { castRay, clock, type Point, Ray, Vector3 } from '#engine';
import { ModelData, texelOfHit } from '../../core/modelData';
import type { MainScene } from '../MainScene';
import { barePart, directionOf, nearestGap, placeOf, REACH } from './bareCloth';
import type { Tool } from './tool';

/**
 * Draws a tool to where it is needed while a finger moves it: to the cloth under the finger or, where that is painted
 * already, to a bare patch. So the paint lands where one rubs, and whoever goes on rubbing finishes.
 */
export class Aim {
  /** From the cloth under the finger to where the tool should paint, in the world. */
  private readonly offset = { x: 0, y: 0 };
  /** The side of the garment on which the tool stays, so that the hanger turns on: 1 is right. */
  private side = 1;
  /** Where the finger has been of late, beside the middle. */
  private lean = 0;
  private isNew = true;
  /** How far the finger has rubbed painted cloth, in stage units. */
  private inVain = 0;
  /** How long it has painted in this step, in ms. */
  private time = 0;

  constructor(private readonly main: MainScene) {}

  /** A step begins. */
  reset(): void {
    this.time = 0;
  }

  /** A finger was put down: if there is nothing to paint, the tool goes to a patch at once. */
  begin(): void {
    this.offset.x = this.offset.y = 0;
    this.inVain = PATIENCE;
    this.isNew = true;
  }

  /** The finger has moved so far. A tool that is held still isn't sent anywhere. */
  rub(way: number): void {
    this.inVain += way;
  }

  /** Moves the tool in this frame, given where the finger is on the stage. */
  draw(tool: Tool, finger: Point): void {
    const tip = this.main.painting.paintPoint.worldPosition;
    const cloth = this.clothUnder(finger);
    this.time += clock.delta;
    this.lean += (cloth.x - this.lean) * (this.isNew ? 1 : partOf(LEAN_TIME));
    this.isNew = false;
    const isWanted = this.barePartAt(cloth) > MUCH + (1 - MUCH) * this.haste;
    if (isWanted || this.main.painting.isFinished) this.followFinger();
    else if (this.barePartAt(tip) > LITTLE) this.inVain = 0;
    else if (this.inVain >= PATIENCE) this.goToGap(cloth);
    const { x, y } = this.inReach({ x: cloth.x + this.offset.x, y: cloth.y + this.offset.y });
    tool.position.x += (x - tip.x) * partOf(PULL_TIME);
    tool.position.y += (y - tip.y) * partOf(PULL_TIME);
  }

  /** From 0 to 1: who still isn't done gets more help. */
  private get haste(): number {
    return Math.max(0, Math.min(this.time / HELP_AFTER - 1, 1));
  }

  private followFinger(): void {
    this.offset.x = this.offset.y = this.inVain = 0;
    if (Math.abs(this.lean) > ASIDE) this.side = Math.sign(this.lean);
  }

  private goToGap(cloth: Point): void {
    const { painting, modelId, room } = this.main;
    const garment = ModelData[modelId - 1];
    const angle = room.hanger.angles.y;
    this.inVain = 0;
    const gap = nearestGap(garment, painting.changeObj.marks, angle, { x: this.lean, y: cloth.y }, this.haste);
    if (!gap) return;
    const { x, y } = placeOf(garment, gap, angle);
    const isBehind = Math.abs(directionOf(gap.around, angle)) > BEHIND; // the hanger turns on, whichever way is shorter
    if (!isBehind) this.side = Math.sign(x) || 1;
    this.offset.x = (isBehind ? this.side * garment.width * REACH : x) - cloth.x;
    this.offset.y = y - cloth.y;
  }

  /** The place on the garment that the finger covers, or beside it. */
  private clothUnder({ x, y }: Point): Point {
    const { room, modelId } = this.main;
    const sight = room.mCamera.rayFromStage(x, y);
    const [hit] = castRay(room.mScene, sight, { maxDistance: FAR });
    if (hit?.node.name === 'collider') return hit.point;
    const depth = ModelData[modelId - 1].width * FRONT;
    return sight.at((depth - sight.origin.z) / sight.direction.z, new Vector3());
  }

  /** How much is bare where a tool would paint from a place; 0 beside the garment. */
  private barePartAt({ x, y }: Point): number {
    const { painting, modelId, room } = this.main;
    ahead.origin.set(x, y, BEFORE);
    const [hit] = castRay(room.mScene, ahead, { maxDistance: BEFORE });
    const garment = ModelData[modelId - 1];
    const texel = hit && texelOfHit(garment, hit, room.hanger.angles.y);
    return texel ? barePart(garment, painting.changeObj.marks, texel) : 0;
  }

  private inReach({ x, y }: Point): Point {
    const { top, heigth, width } = ModelData[this.main.modelId - 1];
    const aside = Math.max(MIDDLE, Math.min(x * this.side, width * REACH));
    const [low, high] = [top - heigth * (1 - INSET), top - heigth * INSET];
    return { x: aside * this.side, y: Math.max(low, Math.min(y, high)) };
  }
}

/** The part of its way that something makes in this frame, if it slows down towards its end. */
export function partOf(time: number): number {
  return 1 - Math.exp(-clock.delta / time);
}

/** In stage units. */
const PATIENCE = 150;
/** So much bare cloth under the finger calls the tool there; so much under the tool makes it stay. */
const MUCH = 0.55;
const LITTLE = 0.3;
/** In ms: help begins then, and is complete after as long again. */
const HELP_AFTER = 1800;
/** How far before its middle the cloth hangs, as a part of the garment's width. */
const FRONT = 0.25;
/** How far from its edges a tool stays, as a part of its height. */
const INSET = 0.03;
/** In degrees from the front. */
const BEHIND = 110;
/** In ms. */
const PULL_TIME = 50;
const LEAN_TIME = 300;
/** Lengths in the world: a finger beside the middle, a tool in the middle that still turns the hanger its way. */
const ASIDE = 0.03;
const MIDDLE = 0.001;
const FAR = 3;
/** In front of every garment. */
const BEFORE = 0.67;
const ahead = new Ray(new Vector3(), new Vector3(0, 0, -1));
