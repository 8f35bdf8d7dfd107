import { type Node3D, stage, type Touch } from '#engine';
import { STEERING_FACTOR, STEERING_REACH_METRES } from '../../rules';
import type { States } from '../stateControl';
import { State } from './state';

/** Steering: the girl follows the finger sideways, and so does the camera rig, by a fraction of her move. */
export class MoveCrosswise extends State {
  static ins: MoveCrosswise;

  /** The sideways move for each stage unit of the drag. Right on the screen is -x. */
  speed!: number;
  /** The x of the middle of the road. */
  dirCenter!: number;

  /** The last stage x of the finger. Without one, the next move only sets it. */
  private mouseX?: number;

  constructor(all: States) {
    super(all);
    this.reset();
  }

  /** The ranges of x for the girl and the camera rig. */
  get roleScope(): Scope {
    return scopeAround(this.dirCenter, STEERING_REACH_METRES);
  }
  get cameraScope(): Scope {
    return scopeAround(this.dirCenter, CAMERA_FRACTION * STEERING_REACH_METRES);
  }

  override reset(): void {
    super.reset();
    this.dirCenter = 0;
    this.speed = STEERING_FACTOR;
  }

  action(): void {
    stage.on('down', this, this.press);
    stage.on('move', this, this.drag);
    for (const end of ['up', 'out'] as const) stage.on(end, this, this.release);
  }

  override actionStop(): void {
    this.release();
    stage.offAll(this);
  }

  private press({ stageX }: Touch): void {
    this.mouseX = stageX;
  }

  private drag({ stageX }: Touch): void {
    const offset = this.mouseX === undefined ? 0 : (this.mouseX - stageX) * this.speed;
    this.mouseX = stageX;
    shift(this.rig, offset * CAMERA_FRACTION, this.cameraScope);
    shift(this.girl, offset, this.roleScope);
  }

  private release(): void {
    this.mouseX = undefined;
  }
}

/** The fraction of the girl's sideways moves by which the camera rig follows. */
const CAMERA_FRACTION = 0.6;

type Scope = readonly [least: number, most: number];

function scopeAround(center: number, reach: number): Scope {
  return [center - reach, center + reach];
}

function shift({ worldPosition }: Node3D, offset: number, [least, most]: Scope): void {
  worldPosition.x = Math.min(Math.max(worldPosition.x + offset, least), most);
}
