import type { Box, Camera, Node3D, Point, Scene3D } from '#engine';

/** The skill of a bot. Lengths are stage units and times are frames. */
export interface Skill {
  /** The average time until he turns to the next zombie. */
  reaction: number;
  /** The greatest distance that the finger moves in a frame. */
  hand: number;
  /** The standard deviation of his aim from the mark, along each axis. */
  error: number;
  /** The fraction of the zombies at whose heads he aims. */
  heads: number;
}

/**
 * The careless player is one of the slowest tenth, and is distracted: he takes one and a half times as long as an average one,
 * and his errors are larger by the same factor.
 */
export const SKILLS = {
  perfect: { reaction: 7, hand: 40, error: 3, heads: 1 },
  average: { reaction: 20, hand: 20, error: 13, heads: 0.5 },
  careless: { reaction: 30, hand: 13.3, error: 19.5, heads: 0.33 },
} satisfies Record<string, Skill>;

/** A simulated player: looks at the scene and moves a finger, as well as his skill allows. */
export class Player {
  private target: Node3D | null = null;
  private aimsAtHead = false;
  private wait = 0;
  private frame = 0;
  private miss: Point = { x: 0, y: 0 };

  constructor(
    private readonly skill: Skill,
    private readonly scene: Scene3D,
    private readonly crosshair: Box,
  ) {}

  /** The finger's move in this frame, in stage units. */
  move(): Point {
    this.frame += 1;
    if (this.frame % SWAY_FRAMES === 0) this.miss = { x: this.randomMiss(), y: this.randomMiss() };
    this.choose();
    if (!this.target || this.wait > 0) {
      this.wait -= 1;
      return { x: 0, y: 0 };
    }
    const mark = this.target.search(this.aimsAtHead ? 'HeadCollider' : 'ZombieCollider') as Node3D;
    const { x, y } = (this.scene.camera as Camera).toStage(mark);
    return this.towards(x + this.miss.x, y + this.miss.y);
  }

  /** The finger's move in a frame without zombies: back towards the crosshair's first position. */
  rest(): Point {
    const { width, height } = this.crosshair.parent as Box;
    return this.towards(width / 2, 0.44 * height, CALM_STEP_FRACTION);
  }

  private towards(x: number, y: number, haste = HASTY_STEP_FRACTION): Point {
    const step = { x: (x - this.crosshair.x) * haste, y: (y - this.crosshair.y) * haste };
    const length = Math.hypot(step.x, step.y);
    const fraction = Math.min(1, this.skill.hand / (length || 1));
    return { x: step.x * fraction, y: step.y * fraction };
  }

  get living(): Node3D[] {
    return ((this.scene.find('Object')?.children ?? []) as Node3D[]).filter(isAlive);
  }

  private choose(): void {
    const { living } = this;
    const nearest = living.sort((a, b) => distanceOf(a) - distanceOf(b))[0] ?? null;
    if (nearest === this.target || (this.target && living.includes(this.target) && !this.leavesFor(nearest))) return;
    const { reaction, heads } = this.skill;
    this.target = nearest;
    this.aimsAtHead = Math.random() < heads;
    this.wait = reaction * (1 - RANDOM_REACTION_FRACTION - RANDOM_REACTION_FRACTION * Math.log(1 - Math.random()));
  }

  /** Whether the player leaves his target for a nearer one. */
  private leavesFor(nearest: Node3D): boolean {
    const distance = distanceOf(nearest);
    const sees = distance < UNMISSED_METRES || Math.random() * GLANCE_REACTIONS * this.skill.reaction < 1;
    return sees && distance < distanceOf(this.target as Node3D) - LOYALTY_METRES;
  }

  private randomMiss(): number {
    return (Math.random() + Math.random() + Math.random() - 1.5) * 2 * this.skill.error;
  }
}

/** Whether a zombie is alive. A player sees that, too: corpses lie on the ground. */
function isAlive({ scripts }: Node3D): boolean {
  return (scripts as { hp?: number }[]).some(({ hp = 0 }) => hp > 0);
}

function distanceOf({ position }: Node3D): number {
  return Math.hypot(position.x, position.z);
}

/**
 * The fraction of the distance to the mark that the finger moves in a frame. It is less than all, since the crosshair moves
 * further than the finger, and follows a frame later.
 */
const HASTY_STEP_FRACTION = 0.6;
/** The fraction of the distance back to the middle that the finger moves in a frame, while no zombie is alive. */
const CALM_STEP_FRACTION = 0.15;
/** The random part of a reaction. Its distribution has a long tail: now and then, people are late. */
const RANDOM_REACTION_FRACTION = 0.4;
/** A player who shoots at a zombie looks round for others once in the time of this many reactions. */
const GLANCE_REACTIONS = 3;
/** The distance up to which no player overlooks a zombie. */
const UNMISSED_METRES = 7;
/** A player leaves his target for a zombie that is nearer by this distance. */
const LOYALTY_METRES = 3;
/** The time for which a player's aim errs to the same side. */
const SWAY_FRAMES = 15;
