import { type Node3D, stage, type Touch } from '#engine';
import { State } from './state';

/** Lets her follow the finger from side to side; the camera goes a part of the way. */
export class MoveCrosswise extends State {
  /** How far she goes for each unit of the stage. Right on the screen is -x. */
  readonly speed = 0.06;
  /** The middle of the road. */
  readonly dirCenter = 0;
  /** How far she and the camera can go to the side. */
  readonly roleScope = scopeAround(this.dirCenter, 10);
  readonly cameraScope = scopeAround(this.dirCenter, 6);

  /** Where the finger was. */
  private mouseX = 0;

  /** A finger that is down already goes on steering: she touches something several times a second. */
  action(): void {
    this.mouseX = stage.pointerX;
    stage.on('down', this, this.press);
    stage.on('move', this, this.drag);
  }

  override actionStop(): void {
    stage.offAll(this);
  }

  private press({ stageX }: Touch): void {
    this.mouseX = stageX;
  }

  private drag({ stageX }: Touch): void {
    const way = (this.mouseX - stageX) * this.speed;
    this.mouseX = stageX;
    shift(this.rig, way * 0.6, this.cameraScope);
    shift(this.girl, way, this.roleScope);
  }
}

type Scope = readonly [least: number, most: number];

function scopeAround(center: number, reach: number): Scope {
  return [center - reach, center + reach];
}

function shift({ worldPosition }: Node3D, way: number, [least, most]: Scope): void {
  worldPosition.x = Math.min(Math.max(worldPosition.x + way, least), most);
}
