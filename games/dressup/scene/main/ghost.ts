import { eases, Model, Node3D, Particles, type Point3D } from '#engine';
import type { BarePatch } from './garment';
import type { Tool } from './tool';

/** A pale copy of a tool, which shows where to drag the tool. */
export class Ghost extends Node3D {
  private readonly body: Node3D;
  /** The held tool's tip, relative to its origin. */
  private readonly reach: Readonly<Point3D>;

  constructor(private readonly tool: Tool) {
    super();
    this.body = this.add(tool.body.clone());
    this.active = false;
    for (const mist of this.all(Particles)) mist.destroy();
    for (const model of this.all(Model)) {
      model.castsShadow = false;
      model.ownMaterial.opacity = GHOST_ALPHA;
    }
    Object.assign(this.angles, tool.heldAngles);
    const { x, y, z } = (this.search(tool.tip.name) as Node3D).worldPosition;
    this.reach = { x, y, z };
  }

  /** The point from which the tool would paint if a finger held it at its position. */
  get toolTip(): Point3D {
    const { x, y, z } = this.tool.position;
    return { x: x + this.reach.x, y: y + this.reach.y, z: z + this.reach.z };
  }

  /** The point at which the hint's hand holds the copy. */
  get grip(): Point3D {
    return this.body.toWorld(this.tool.grip);
  }

  /** Moves the copy from the tool to a bare patch, and rubs the whole height of that up and down. */
  drag(patch: BarePatch, time: number): void {
    const { x, y, z } = this.tool.position;
    const progress = eases.quadInOut(clamp((time - GRASP_MS) / LEAD_MS, 0, 1));
    const length = Math.max(patch.height * RUBBED_FRACTION, LEAST_RUB_METRES);
    const rub = (Math.sin((Math.max(0, time - GRASP_MS - LEAD_MS) / RUB_MS) * 2 * Math.PI) * length) / 2;
    this.position.set(
      x + (patch.x - this.reach.x - x) * progress,
      y + (patch.y - this.reach.y - y) * progress + rub,
      z,
    );
  }
}

const GHOST_ALPHA = 0.75;
/** The time for which the hand rests on the tool. */
const GRASP_MS = 250;
/** The time in which the hand moves from the tool to the patch. */
const LEAD_MS = 750;
/** The time in which the hand rubs up and down once. */
const RUB_MS = 750;
/** The part of a patch's height over which the tool's middle moves. */
const RUBBED_FRACTION = 0.7;
const LEAST_RUB_METRES = 0.15;

function clamp(value: number, least: number, most: number): number {
  return Math.max(least, Math.min(value, most));
}
