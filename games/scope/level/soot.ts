import { type Mesh3D, Model, type Node3D, Script } from '#engine';
import { MathTools } from '../core/mathTools';
import { putOnHead } from './dazed';
import { scorch } from './looks/repaint';

/**
 * The soot of an explosion on somebody: smudges on his face, scorched clothes and hair, and a wisp of smoke over them. His skin
 * keeps its colour. He is clean again when this is destroyed.
 */
export class Soot extends Script<Node3D> {
  declare owner: Node3D;

  private skin: Model | null = null;
  private clean: Mesh3D | null = null;
  private smudges: Node3D | null = null;

  onEnable(): void {
    if (this.clean) return;
    const skin = MathTools.getNodeByName(this.owner, 'Stickman1');
    this.smudges = putOnHead(this.owner, 'soot');
    if (!(skin instanceof Model)) return;
    this.skin = skin;
    this.clean = skin.mesh;
    skin.mesh = scorched.get(skin.mesh) ?? scorch(skin.mesh);
    scorched.set(this.clean, skin.mesh);
  }

  onDestroy(): void {
    if (this.skin && this.clean) this.skin.mesh = this.clean;
    this.smudges?.destroy();
  }
}

/** By the clean mesh. */
const scorched = new WeakMap<Mesh3D, Mesh3D>();
