import { MathUtils, type Node3D, Script } from '#engine';

/**
 * A landscape beside the road. Fog doesn't affect it, so its landmarks grow as they come into sight instead of appearing
 * all at once.
 */
export class Scenery extends Script<Node3D> {
  /** The camera rig. */
  rig!: Node3D;
  /** Whether left and right are swapped, so that strips which follow each other differ. */
  isSwapped = false;

  private landmarks: { node: Node3D; z: number; size: number }[] = [];

  onAwake(): void {
    const nodes = (this.owner?.children ?? []) as Node3D[];
    if (this.isSwapped) for (const { position } of nodes) position.x = -position.x;
    for (const node of nodes) node.active = !isInSwing(node);
    const shown = nodes.filter(({ active }) => active);
    this.landmarks = shown.map((node) => ({ node, z: node.worldPosition.z, size: node.scale.x }));
    this.onUpdate();
  }

  onUpdate(): void {
    for (const { node, z, size } of this.landmarks) {
      const distance = Math.abs(z - this.rig.position.z);
      const scale = size * (1 - MathUtils.smoothstep(distance, FULL_SIZE_METRES, HIDDEN_METRES));
      node.active = scale > 0;
      if (scale > 0 && scale !== node.scale.x) node.scale.set(scale, scale, scale);
    }
  }
}

/** Whether a landmark would get in the way of the camera as it swings behind the girl at the start of a run. */
function isInSwing({ name, worldPosition: { x, z } }: Node3D): boolean {
  return name === 'landmark' && x < 0 && Math.abs(z) < SWING_RADIUS_METRES;
}

/** The radius of the swing, with the largest landmark beside it. */
const SWING_RADIUS_METRES = 55;

const FULL_SIZE_METRES = 150;
/** Beyond this distance, landmarks are hidden. A strip is laid when its start is 200 m ahead at the least. */
const HIDDEN_METRES = 205;
