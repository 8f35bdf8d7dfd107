import { clock, type Node3D, Script } from '#engine';

const WOBBLE = { strength: 0.14, time: 550, swings: 3 };

/** Shakes a thing that has been hit: it is squeezed and springs back. */
export class Wobble extends Script<Node3D> {
  declare owner: Node3D;
  private begin = 0;
  private readonly size = { x: 1, y: 1, z: 1 };

  /** Begins anew, also while it still wobbles. */
  static start(node: Node3D): void {
    const wobble = node.getScript(Wobble) ?? node.addScript(Wobble);
    wobble.begin = clock.now;
  }

  onAwake(): void {
    const { x, y, z } = this.owner.scale;
    Object.assign(this.size, { x, y, z });
  }

  onUpdate(): void {
    const part = Math.min(1, (clock.now - this.begin) / WOBBLE.time);
    const swing = WOBBLE.strength * (1 - part) ** 2 * Math.cos(part * WOBBLE.swings * 2 * Math.PI);
    const { x, y, z } = this.size;
    this.owner.scale.set(x * (1 + swing / 2), y * (1 - swing), z * (1 + swing / 2));
    if (part === 1) this.destroy();
  }
}
