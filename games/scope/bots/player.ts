import type { Box, Camera, fingers, Point, Point3D } from '#engine';
import { randomNormal } from '#testing/page';
import type { LevelManager } from '../level/levelManager';
import { LevelState, ScopeState } from '../level/states';
import { middleOf, type Target, targetsOf } from './targets';

/** The skill of a bot. Lengths are stage units and times are frames, unless a field says otherwise. */
export interface Skill {
  /** The time that he looks for a target before he presses. */
  reaction: number;
  /** The time that he holds still before he lifts. */
  hold: number;
  /** The longest move of his finger in a frame. */
  hand: number;
  /** The standard deviation of his aim. */
  error: number;
  /** The delay with which he sees a target move. */
  delay: number;
  /** The degrees that he turns further for each additional gold. */
  greed: number;
}

export const SKILLS = {
  perfect: { reaction: 15, hold: 2, hand: 16, error: 0, delay: 0, greed: 1 },
  average: { reaction: 60, hold: 16, hand: 8, error: 11.5, delay: 12, greed: 0.15 },
  careless: { reaction: 30, hold: 4, hand: 13, error: 24, delay: 10, greed: 0 },
} satisfies Record<string, Skill>;

/** The stage that a bot plays on and its fingers, of this process or of a page. */
export interface TouchScreen {
  stage: Box;
  fingers: Pick<typeof fingers, 'press' | 'move' | 'lift'>;
}

/** A simulated player: presses the fire button, drags the cross to a head, lifts. */
export class Player {
  private finger: Point | null = null;
  private target?: Target;
  private miss: Point = { x: 0, y: 0 };
  /** The positions of the target in the last frames. */
  private readonly trail: Point3D[] = [];
  /** The frames until he presses. */
  private wait: number;
  /** The frames since the cross has come to rest. */
  private rest = 0;
  /** The frames since he has begun to aim. */
  private aiming = 0;
  /** The number of people left when he pressed. */
  private left = 0;
  /** The number of misses since his last hit. */
  private missesInARow = 0;

  constructor(
    private readonly skill: Skill,
    private readonly level: LevelManager,
    private readonly screen: TouchScreen,
    private readonly id = 1,
  ) {
    this.wait = skill.reaction;
  }

  /** Called in every frame. */
  move(): void {
    if (this.finger) this.drag(this.finger);
    else if (this.isReady() && --this.wait <= 0) this.press();
  }

  /** The distance that a finger has to move to hit a target. */
  distanceToTarget(): Point {
    const target = this.choose();
    return target ? this.distanceTo(target) : { x: 0, y: 0 };
  }

  private isStillThere(): boolean {
    return targetsOf(this.level).some(({ node }) => node === this.target?.node);
  }

  private isReady(): boolean {
    return (
      this.level.actionState === LevelState.play &&
      this.level.theScopeState === ScopeState.closed &&
      targetsOf(this.level).length > 0
    );
  }

  private press(): void {
    const button = find(this.screen.stage, 'fireBut') as Box;
    this.target = this.choose();
    this.finger = button.toStage({ x: button.width / 2, y: button.height / 2 });
    const error = this.skill.error * CARE_FRACTION ** this.missesInARow;
    this.miss = { x: randomNormal() * error, y: randomNormal() * error };
    this.left = this.level.npcSurvivalArray.length;
    this.trail.length = this.rest = this.aiming = 0;
    this.screen.fingers.press(this.id, this.finger.x, this.finger.y);
  }

  private drag(finger: Point): void {
    if (!this.isStillThere()) this.target = this.choose();
    if (!this.target) return;
    const distance = this.distanceTo(this.target);
    const length = Math.hypot(distance.x, distance.y);
    const fraction = Math.min(1, this.skill.hand / length) * EASE_FRACTION;
    finger.x += distance.x * fraction;
    finger.y += distance.y * fraction;
    this.screen.fingers.move(this.id, finger.x, finger.y);
    this.aiming += 1;
    this.rest = length < STILL_UNITS || this.aiming > PATIENCE_FRAMES ? this.rest + 1 : 0;
    if (this.rest < this.skill.hold || this.level.theScopeState !== ScopeState.aimed) return;
    this.screen.fingers.lift(this.id, finger.x, finger.y);
    this.finger = null;
    this.wait = this.skill.reaction;
    const hasHit = !this.level.npcArray.length || this.level.npcSurvivalArray.length < this.left;
    this.missesInARow = hasHit ? 0 : this.missesInARow + 1;
  }

  /** The best paid target, or the one that is nearest to the cross. */
  private choose(): Target | undefined {
    const costs = targetsOf(this.level).map((target) => {
      const { x, y } = this.angleTo(middleOf(target));
      return { target, cost: Math.hypot(x, y) - target.value * this.skill.greed };
    });
    return costs.sort((a, b) => a.cost - b.cost)[0]?.target;
  }

  /** The distance that the finger has to move, as he sees it. */
  private distanceTo(target: Target): Point {
    this.trail.push(middleOf(target));
    const { x, y } = this.angleTo(this.trail[Math.max(0, this.trail.length - 1 - this.skill.delay)]);
    const units = this.level.camearTouchMoveSpeed;
    return { x: x * units + this.miss.x, y: y * units + this.miss.y };
  }

  /** The angles from the cross to a point of the world, in degrees. */
  private angleTo(point: Point3D): Point {
    const camera = this.level.owner.camera as Camera;
    const { stage } = this.screen;
    const { x, y } = camera.toStage(point);
    const focalLength = stage.height / 2 / Math.tan((camera.fov * Math.PI) / 360);
    const degrees = (units: number) => (Math.atan(units / focalLength) * 180) / Math.PI;
    return { x: degrees(x - stage.width / 2), y: degrees(y - stage.height / 2) };
  }
}

function find(box: Box, name: string): Box | null {
  for (const child of box.children as Box[]) {
    const found = child.name === name ? child : find(child, name);
    if (found) return found;
  }
  return null;
}

/** The fraction of the remaining distance that a finger moves in a frame, so that it slows down at the end. */
const EASE_FRACTION = 0.35;
/** The fraction of his error that is left after a miss, since he takes more care. */
const CARE_FRACTION = 0.85;
/** The cross is at rest when it is nearer to the target than this. */
const STILL_UNITS = 3;
/** After this time he shoots anyway, since the view may not be able to turn as far as he aims. */
const PATIENCE_FRAMES = 300;
