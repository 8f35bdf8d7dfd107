import { type Node3D, stage, type Touch } from '#engine';
import { State } from './state';

/** Lets her follow the finger from side to side; the camera goes a part of the way. */
export class MoveCrosswise extends State {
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
    const way = (this.mouseX - stageX) * STEERING;
    this.mouseX = stageX;
    shift(this.rig, way * 0.6, 6);
    shift(this.girl, way, 10);
  }
}

/** How far she goes for each unit of the stage. Right on the screen is -x. */
const STEERING = 0.06;

function shift({ worldPosition }: Node3D, way: number, limit: number): void {
  worldPosition.x = Math.min(Math.max(worldPosition.x + way, -limit), limit);
}
