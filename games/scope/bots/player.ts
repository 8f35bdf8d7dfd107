import type { Box, Camera, fingers, Point, Point3D } from '#engine';
import { randomNormal } from '#testing/page';
import type { LevelManager } from '../level/levelManager';
import { LevelState, ScopeState } from '../level/states';
import { middleOf, type Target, targetsOf } from './targets';

/** How well a bot plays. Lengths are stage units, times are frames. */
export interface Skill {
  /** How long he looks for a target before he presses. */
  reaction: number;
  /** How long he holds still before he lifts. */
  hold: number;
  /** The farthest that his finger goes in a frame. */
  hand: number;
  /** The standard deviation of where he thinks the target is. */
  error: number;
  /** How late he sees where a target is. */
  delay: number;
  /** How many degrees further he goes for a piece of gold more. */
  greed: number;
}

export const SKILLS: Record<string, Skill> = {
  perfect: { reaction: 15, hold: 2, hand: 16, error: 0, delay: 0, greed: 1 },
  average: { reaction: 60, hold: 16, hand: 8, error: 11.5, delay: 12, greed: 0.15 },
  careless: { reaction: 30, hold: 4, hand: 13, error: 24, delay: 10, greed: 0 },
};

/** What a bot plays on: the stage and its fingers, of this process or of a page. */
export interface TouchScreen {
  stage: Box;
  fingers: Pick<typeof fingers, 'press' | 'move' | 'lift'>;
}

/** A simulated player: presses the fire button, drags the cross to a head, lifts. */
export class Player {
  private finger: Point | null = null;
  private target?: Target;
  private miss: Point = { x: 0, y: 0 };
  /** Where the target was in the last frames. */
  private readonly trail: Point3D[] = [];
  /** How many frames from now he presses. */
  private wait: number;
  /** For how many frames the cross has been at rest. */
  private rest = 0;
  /** For how many frames he has been aiming. */
  private aiming = 0;
  /** How many people there were when he pressed. */
  private left = 0;
  /** How often he has missed since his last hit. */
  private missesInARow = 0;

  constructor(
    private readonly screen: TouchScreen,
    private readonly level: LevelManager,
    private readonly skill: Skill,
    private readonly id = 1,
  ) {
    this.wait = skill.reaction;
  }

  /** Called in every frame. */
  move(): void {
    if (this.finger) this.drag(this.finger);
    else if (this.isReady() && --this.wait <= 0) this.press();
  }

  /** How far a finger has to go from here to hit the nearest target. */
  wayToNearest(): Point {
    const target = this.choose();
    return target ? this.wayTo(target) : { x: 0, y: 0 };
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
    const way = this.wayTo(this.target);
    const length = Math.hypot(way.x, way.y);
    const fraction = Math.min(1, this.skill.hand / length) * EASE_FRACTION;
    finger.x += way.x * fraction;
    finger.y += way.y * fraction;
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

  /** How far the finger has to go, as he sees it. */
  private wayTo(target: Target): Point {
    this.trail.push(middleOf(target));
    const { x, y } = this.angleTo(this.trail[Math.max(0, this.trail.length - 1 - this.skill.delay)]);
    const units = this.level.camearTouchMoveSpeed;
    return { x: x * units + this.miss.x, y: y * units + this.miss.y };
  }

  /** How far it is from the cross to a point of the world, in degrees. */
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

/** The fraction of the remaining way that a finger takes in a frame, so that it slows down at the end. */
const EASE_FRACTION = 0.35;
/** The fraction of his error that is left after a miss, since he takes more care. */
const CARE_FRACTION = 0.85;
/** He takes the cross for still when it is nearer to the target than this. */
const STILL_UNITS = 3;
/** After this time he shoots anyway: what he takes for the target may lie where the view can't turn. */
const PATIENCE_FRAMES = 300;
