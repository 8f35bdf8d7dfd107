import { MathUtils, Node3D, Script } from '#engine';

/** A bubble or a key in the air, within reach of a jump. It shrinks behind the girl, before the camera runs into it. */
export class Aloft extends Script<Node3D> {
  private girl?: Node3D;
  private size = 1;

  onStart(): void {
    this.girl = this.owner?.scene?.find('Role', Node3D) ?? undefined;
    this.size = this.owner?.scale.x ?? 1;
  }

  onUpdate(): void {
    const { owner, girl } = this;
    const passed = owner && girl ? girl.position.z - owner.worldPosition.z : 0;
    if (!owner || passed < PASSED_METRES || passed > 2 * GONE_METRES) return;
    const size = this.size * (1 - MathUtils.smoothstep(passed, PASSED_METRES, GONE_METRES));
    owner.scale.set(size, size, size);
  }
}

/** The distance behind her at which an object begins to shrink. */
const PASSED_METRES = 2;
/** The distance behind her at which an object has vanished. */
const GONE_METRES = 9;
