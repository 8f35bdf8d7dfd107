import { type Camera, eases, Model, Node3D, Particles, type Point3D, stage } from '#engine';
import { METRES_PER_UNIT } from './scale';
import type { Tool } from './tool';

/** A pale copy of a tool, which shows where to drag that. */
export class Ghost extends Node3D {
  private readonly body: Node3D;
  /** From the origin of the held tool to where it paints. */
  private readonly reach: Readonly<Point3D>;

  constructor(private readonly tool: Tool) {
    super();
    this.body = this.add(tool.body.clone());
    this.active = false;
    for (const mist of this.all(Particles)) mist.destroy();
    for (const model of this.all(Model)) {
      model.castsShadow = false;
      model.ownMaterial.opacity = OPACITY;
    }
    Object.assign(this.angles, tool.heldAngles);
    const { x, y, z } = (this.search(tool.tip.name) as Node3D).worldPosition;
    this.reach = { x, y, z };
  }

  /** Where the tool would paint from if a finger held it where it is. */
  get toolTip(): Point3D {
    const { x, y, z } = this.tool.position;
    return { x: x + this.reach.x, y: y + this.reach.y, z: z + this.reach.z };
  }

  /** Where the hand holds it. */
  get grip(): Point3D {
    return this.body.toWorld(this.tool.grip);
  }

  /** Goes from the tool to a patch of cloth, and rubs it up and down. */
  drag(camera: Camera, patch: Point3D, time: number): void {
    const { x, y, z } = this.tool.position;
    const seen = camera.toStage(this.tool);
    // a tool that has left the screen comes back over its edge
    const from = {
      x: x + (clamp(seen.x, EDGE_UNITS, stage.width - EDGE_UNITS) - seen.x) * METRES_PER_UNIT,
      y: y - (clamp(seen.y, EDGE_UNITS, stage.height - BANNER_UNITS) - seen.y) * METRES_PER_UNIT,
    };
    const part = eases.quadInOut(clamp((time - GRASP_MS) / LEAD_MS, 0, 1));
    const rub = Math.sin((Math.max(0, time - GRASP_MS - LEAD_MS) / RUB_MS) * 2 * Math.PI) * RUB_METRES;
    this.position.set(
      from.x + (patch.x - this.reach.x - from.x) * part,
      from.y + (patch.y - this.reach.y - from.y) * part + rub,
      z,
    );
  }
}

const OPACITY = 0.75;
/** How far inside the screen a tool seems to begin that is outside. */
const EDGE_UNITS = 70;
/** The same for the lower edge, where the host's banner lies. */
const BANNER_UNITS = 300;
/** The hand's rest on the tool, its way to the patch, and each rub up and down. */
const GRASP_MS = 250;
const LEAD_MS = 750;
const RUB_MS = 750;
const RUB_METRES = 0.09;

function clamp(value: number, least: number, most: number): number {
  return Math.max(least, Math.min(value, most));
}
