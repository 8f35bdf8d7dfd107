import { type Box, Digits, eases, MathUtils, type Point, stage, tweens } from '#engine';
import { BURST, type ZombieScript } from '../battle/zombieScript';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { packagePicture } from './packagePicture';

const GLYPHS = { characters: '-0123456789', spacing: -10, anchor: 0.5, touchable: false };
const [BODY_SIZE, HEAD_SIZE] = [0.85, 0.65];
/** Where a number of the head can jump to, seen from the head, and what it keeps clear of the stage's sides. */
const SPOTS: Point[] = [-1, 1].flatMap((side) => [
  { x: 130 * side, y: -60 },
  { x: 90 * side, y: -150 },
]);
const MARGIN = 135;

interface Hit {
  number: Digits;
  hurt: number;
  isHead: boolean;
  /** Where it stands, seen from the head. */
  spot: Point;
}

/** The damage of each hit. Under a fast gun a zombie has one number, which counts up until the burst is over. */
export class HitNumbers {
  private readonly last = new WeakMap<ZombieScript, Hit>();

  constructor(private readonly parent: Box) {}

  show(zombie: ZombieScript, damage: number, place: Point, isHeadHit: boolean): void {
    const burst = zombie.isInBurst ? this.last.get(zombie) : undefined;
    const hurt = damage + (burst?.hurt ?? 0);
    const isHead = isHeadHit || !!burst?.isHead;
    const number = this.add(isHead ? 'Font_hitHead' : 'Font_hit', hurt, burst?.number ?? place);
    number.scale(burst?.number.scaleX ?? (isHead ? HEAD_SIZE : BODY_SIZE));
    burst?.number.destroy();
    const others = (this.parent.children as Box[]).filter((other) => other !== number);
    const spot = burst?.spot ?? (isHead ? clearSpot(zombie, place, others) : roomAbove(number, place, others));
    this.last.set(zombie, { number, hurt, isHead, spot });
    const target = { x: place.x + spot.x, y: place.y + spot.y };
    if (isHead) leap(number, { ...target, x: clamp(target.x) });
    else rise(number.set({ y: burst ? number.y : target.y }), target);
    if (burst) pop(number);
  }

  private add(font: string, hurt: number, { x, y }: Point): Digits {
    return this.parent.add(new Digits().set({ ...GLYPHS, picture: packagePicture(font), value: `-${hurt}`, x, y }));
  }
}

/** From the body: it rises and fades. */
function rise(number: Digits, { x, y }: Point): void {
  tweens.to(number, { x, y: y - 70 }, 700, { ease: eases.quadOut, done: () => number.destroy() });
  tweens.to(number, { alpha: 0 }, 300, { delay: 400 });
}

/** From the head: it jumps out of the line of fire and grows, then shrinks and fades. */
function leap(number: Digits, { x, y }: Point): void {
  const ends = { y: y - 10, scaleX: HEAD_SIZE, scaleY: HEAD_SIZE, alpha: 0 };
  const leave = () => tweens.to(number, ends, 400, { done: () => number.destroy() });
  tweens.to(number, { x, y }, 120, { ease: eases.quadOut });
  tweens.to(number, { scaleX: 2 * HEAD_SIZE, scaleY: 2 * HEAD_SIZE }, 300, { ease: eases.quadOut, done: leave });
}

/** At the end of a burst. */
function pop(number: Digits): void {
  const size = 1.5 * number.scaleX;
  tweens.to(number, { scaleX: size, scaleY: size }, 100, { delay: BURST, ease: eases.backOut });
}

/** How far a number of the body has to start above the head, so that it covers no other. */
function roomAbove(number: Digits, { x, y }: Point, others: Box[]): Point {
  const height = number.height * BODY_SIZE;
  const covers = (up: number, other: Box) =>
    Math.abs(other.x - x) < (other.width * other.scaleX + number.width * BODY_SIZE) / 2 &&
    Math.abs(other.y - y - up) < height;
  let up = 0;
  while (others.some((other) => covers(up, other))) up -= height / 2;
  return { x: 0, y: up };
}

/** The spot that is furthest from the faces of the other zombies, and from other numbers. */
function clearSpot(zombie: ZombieScript, { x, y }: Point, numbers: Box[]): Point {
  const others = plugins.game.zombieControlList.filter((other) => other !== zombie && other.framesLeft < Infinity);
  const faces = others.map(({ face }) => PlimsyTools.worldToScreenPoint(GameData.camera, face));
  const taken: Point[] = [...faces, ...numbers];
  const room = (spot: Point) =>
    Math.min(1000, ...taken.map((place) => Math.hypot(place.x - clamp(x + spot.x), place.y - y - spot.y)));
  return [...SPOTS].sort((a, b) => room(b) - room(a))[0];
}

function clamp(x: number): number {
  return MathUtils.clamp(x, MARGIN, stage.width - MARGIN);
}
