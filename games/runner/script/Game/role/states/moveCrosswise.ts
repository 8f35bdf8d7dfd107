import { clock, type Node3D, stage, type Touch } from '#engine';
import { State } from './state';

/** Steering: the avatar follows the finger sideways, and the camera rig a part of the way. */
export class MoveCrosswise extends State {
  /** The sideways move for each stage unit of the drag. Right on the screen is -x. */
  readonly speed = 0.06;
  /** The x of the middle of the road. */
  readonly dirCenter = 0;
  /** The ranges of x for the avatar and the camera rig. */
  readonly roleScope = scopeAround(this.dirCenter, 10);
  readonly cameraScope = scopeAround(this.dirCenter, 6);

  /** The last stage x of the finger. */
  private mouseX = 0;
  /** The sideways move that she has yet to make: what the finger did while she lay dazed. */
  private owed = 0;

  /** Where on the road she is, or is about to be. */
  get aim(): number {
    return this.girl.worldPosition.x + this.owed;
  }

  override reset(): void {
    super.reset();
    this.owed = 0;
  }

  /** Takes the current position of the finger, so that the many contacts in a run don't interrupt a drag. */
  action(): void {
    this.follow(this.drag);
    if (this.owed) clock.everyFrames(1, this, this.catchUp);
  }

  /** Remembers a drag until she runs again. */
  wait(): void {
    this.owed = 0;
    this.follow(this.remember);
  }

  override actionStop(): void {
    stage.offAll(this);
    clock.stop(this, this.catchUp);
  }

  private follow(move: (touch: Touch) => void): void {
    this.mouseX = stage.pointerX;
    stage.on('down', this, this.press);
    stage.on('move', this, move);
  }

  private press({ stageX }: Touch): void {
    this.mouseX = stageX;
  }

  private drag(touch: Touch): void {
    this.steer(this.wayOf(touch));
  }

  private remember(touch: Touch): void {
    this.owed = within(this.roleScope, this.aim + this.wayOf(touch)) - this.girl.worldPosition.x;
  }

  private readonly catchUp = () => {
    const way = Math.abs(this.owed) > 0.1 ? this.owed * CATCH_UP : this.owed;
    this.owed -= way;
    this.steer(way);
    if (!this.owed) clock.stop(this, this.catchUp);
  };

  private wayOf({ stageX }: Touch): number {
    const way = (this.mouseX - stageX) * this.speed;
    this.mouseX = stageX;
    return way;
  }

  private steer(way: number): void {
    shift(this.rig, way * 0.6, this.cameraScope);
    shift(this.girl, way, this.roleScope);
  }
}

/** The part of a remembered drag that she makes up for in a frame. */
const CATCH_UP = 0.25;

type Scope = readonly [least: number, most: number];

function scopeAround(center: number, reach: number): Scope {
  return [center - reach, center + reach];
}

function shift({ worldPosition }: Node3D, way: number, scope: Scope): void {
  worldPosition.x = within(scope, worldPosition.x + way);
}

function within([least, most]: Scope, x: number): number {
  return Math.min(Math.max(x, least), most);
}
