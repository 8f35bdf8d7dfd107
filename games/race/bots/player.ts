import { EItemType, EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { ItemCmp } from '../simulation/itemCmp';
import type { PlayerCmp } from '../simulation/playerCmp';

/** The skill of a bot. Lengths are stage units and times are frames, unless a field says otherwise. */
export interface Skill {
  /** The time between two looks at the slide. */
  reaction: number;
  /** The distance that he looks ahead, in metres. */
  sight: number;
  /** The chance to notice something at a look, from 0 to 1. */
  attention: number;
  /** The greatest angle between the chosen lane and the one to which he steers, in degrees. */
  error: number;
  /** The greatest distance that the finger moves in a frame. */
  hand: number;
  /** The accuracy with which he turns in the air, from 0 to 1. */
  flight: number;
  /** The number of leaps at signs in a race. */
  leaps: number;
  /** Whether he leaps only while somebody is ahead of him. */
  leapsWhenBehind?: boolean;
  /** The chance to push a racer beside him, from 0 to 1. */
  shoves: number;
}

const SLIDER: Skill = {
  reaction: 13.2,
  sight: 28,
  attention: 0.95,
  error: 2,
  hand: 20,
  flight: 0.95,
  shoves: 0.4,
  leaps: 0,
};

/** The slider is a perfect player who never leaps, the flyer one who leaps at every sign. */
export const SKILLS = {
  perfect: { ...SLIDER, leaps: Number.POSITIVE_INFINITY, leapsWhenBehind: true },
  average: { reaction: 30, sight: 16, attention: 0.6, error: 9, hand: 8.75, flight: 0.7, shoves: 0.15, leaps: 1 },
  careless: { reaction: 45, sight: 11, attention: 0.4, error: 13.5, hand: 5.8, flight: 0.55, shoves: 0.1, leaps: 1 },
  idle: { reaction: 1e9, sight: 0, attention: 0, error: 0, hand: 0, flight: 0, shoves: 0, leaps: 0 },
  slider: SLIDER,
  flyer: { ...SLIDER, leaps: Number.POSITIVE_INFINITY },
} satisfies Record<string, Skill>;

export type SkillName = keyof typeof SKILLS;

/** A simulated player: looks at the slide and steers with one finger, as well as his skill allows. */
export class Player {
  private lane = 0;
  private heading: number | null = null;
  private nextLook = 0;
  private isLeaping = false;
  private leapsLeft: number;

  constructor(
    private readonly skill: Skill,
    private readonly racer: PlayerCmp,
  ) {
    this.leapsLeft = skill.leaps;
  }

  /** Called in every frame instead of `move`, where no screen takes the finger. */
  steer(): void {
    if (!this.skill.hand) return;
    this.racer.isPressed = true;
    this.racer.HandleTurn(this.move() / STAGE_WIDTH_UNITS);
  }

  /** The distance that the finger moves to the right in this frame. */
  move(): number {
    this.nextLook -= 1;
    if (this.nextLook < 0) this.look();
    const limit = Math.abs(this.lane) > GameConst.maxRoadDegree ? FLICK_UNITS : this.skill.hand;
    return MathEx.Clamp(this.wantedMove() * STAGE_WIDTH_UNITS, -limit, limit);
  }

  /** The distance that the finger has yet to move, as a fraction of the stage's width. */
  private wantedMove(): number {
    const { racer, lane, heading } = this;
    if (racer.isSliding) return (racer.degree - lane) / GameConst.dragRoadDegree;
    if (racer.currentState?.id !== EPlayerState.Fly || heading === null) return 0;
    return MathEx.DeltaAngle(heading, racer.flyDegree) / GameConst.dragFlyDegree;
  }

  private look(): void {
    const { racer, skill } = this;
    this.nextLook = skill.reaction * MathEx.Random(0.7, 1.3);
    if (racer.isSliding) this.lane = this.chooseLane() + MathEx.Random(-skill.error, skill.error);
    else this.lookFromTheAir();
    if (racer.isSliding || !this.isLeaping) return;
    this.isLeaping = false;
    this.leapsLeft -= 1;
  }

  private chooseLane(): number {
    const { racer } = this;
    const leap = GlobalUnit.roadManager.leaps.find(
      ({ distance }) => racer.moveDistance > distance && racer.moveDistance < distance + SIGNED_METRES,
    );
    const isFirst = this.skill.leapsWhenBehind && racer.rankCount === 1;
    this.isLeaping = leap !== undefined && this.leapsLeft > 0 && !isFirst;
    if (leap && this.isLeaping) return leap.side * OVER_THE_EDGE_DEGREES;
    const { sight, attention, shoves } = this.skill;
    if (Math.random() > attention) return keptOnSlide(this.lane); // he notices nothing new
    const items = itemsAhead(racer.moveDistance, sight);
    const neighbour = this.neighbour();
    if (neighbour && !items.length && Math.random() < shoves) {
      return keptOnSlide(neighbour.degree + MathEx.Sign(neighbour.degree - racer.degree) * PUSH_DEGREES);
    }
    const worth = LANES_DEGREES.map((lane) => this.worthOf(lane, items));
    return LANES_DEGREES[worth.indexOf(Math.max(...worth))];
  }

  /** A racer beside the player's, who can be thrown off by a quick turn. */
  private neighbour(): PlayerCmp | undefined {
    const { racer } = this;
    return GlobalUnit.gameManager.allPlayers.find(
      (other) =>
        other !== racer &&
        other.isSliding &&
        Math.abs(other.moveDistance - racer.moveDistance) < 1 &&
        Math.abs(other.degree - racer.degree) < 30,
    );
  }

  private worthOf(lane: number, items: ItemCmp[]): number {
    const { racer, skill } = this;
    let worth = -Math.abs(lane - racer.degree) / 60 - Math.abs(lane) / 50;
    items.forEach((item, i) => {
      worth += worthOfItem(item, lane) / (1 + 3 * i); // the nearest comes first
    });
    for (const other of GlobalUnit.gameManager.allPlayers) {
      const ahead = other.moveDistance - racer.moveDistance;
      if (other === racer || !other.isSliding || ahead < -1.5 || ahead > 5) continue;
      if (Math.abs(other.degree - lane) < 10) worth -= racer.isSuperSpeedUp ? -1 : 1.5 * skill.attention;
    }
    return worth;
  }

  /** Turns the player towards the target until he is on course. */
  private lookFromTheAir(): void {
    const { racer, skill } = this;
    const error = (1 - skill.flight) * 60;
    this.lane = 0; // or he would leave the slide again where he lands
    if (racer.isOnCourse) this.heading = racer.flyDegree;
    else if (racer.wayBack) this.heading = racer.wayBack.heading + MathEx.Random(-error, error);
  }
}

function keptOnSlide(lane: number): number {
  return MathEx.Clamp(lane, -OUTER_LANE_DEGREES, OUTER_LANE_DEGREES);
}

/** The nearest item in sight and the one behind it. */
function itemsAhead(distance: number, sight: number): ItemCmp[] {
  const { itemManager } = GlobalUnit;
  const first = itemManager.GetItem(distance + 0.5, distance + sight);
  const second = first && itemManager.GetItem(first.moveDistance, distance + sight);
  return [first, second].filter((item) => item !== null);
}

function worthOfItem({ itemType, degree }: ItemCmp, lane: number): number {
  const off = Math.abs(lane - degree);
  if (itemType === EItemType.Block) return Math.abs(lane - MathEx.Sign(degree) * SIDE_GAP_DEGREES) < 3 ? 0 : -HIT_COST;
  if (itemType === EItemType.CircleWall) return off < 14 ? 0 : -HIT_COST;
  if (itemType === EItemType.SpeedUp) return off < 16 ? 4 : 0;
  return off < 22 ? -6 : 0;
}

export const STAGE_WIDTH_UNITS = 750;
const LANES_DEGREES = Array.from({ length: 19 }, (_, i) => (i - 9) * 4);
/** The middle of a gap between a wall and the rim. */
const SIDE_GAP_DEGREES = 34;
/** The cost of an obstacle in a lane. It outweighs any crowd in the gap beside it. */
const HIT_COST = 30;
/** The angle beyond a neighbour to which a player steers to push him. */
const PUSH_DEGREES = 8;
/** The outermost lane that doesn't lead off the slide. */
export const OUTER_LANE_DEGREES = GameConst.maxRoadDegree - 2;
/** The lane to which a player steers to leave the slide. */
export const OVER_THE_EDGE_DEGREES = 60;
/** The distance that the finger moves in each frame of the flick over the edge. */
const FLICK_UNITS = 22.5;
/** The stretch behind a first sign in which a player decides to leap. */
const SIGNED_METRES = 20;
