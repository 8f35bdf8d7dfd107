import { type Node3D, Script, Vector3 } from '#engine';
import { MathTools, placeOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { UserDataStore } from '../core/userDataStore';

/** When every way to fall has ended, in frame units. */
const LANDED = 100;
const ABOVE_HEAD = 0.42;
/** Clear of paving and rugs. */
const ABOVE_GROUND = 0.12;

/** Shows that somebody who lies there is out cold: stars circle over his head, and his shadow grounds him. */
export class KnockedOut extends Script<Node3D> {
  declare owner: Node3D;

  private time = 0;
  private stars: Node3D | null = null;
  private shade: Node3D | null = null;
  private head: Node3D | null = null;

  onUpdate(): void {
    this.time += UserDataStore.frameOffsetValue;
    if (this.time < LANDED) return;
    if (!this.stars) this.begin();
    const feet = placeOf(this.owner);
    const head = placeOf(this.head ?? this.owner);
    this.stars?.position.copy(new Vector3(head.x, head.y + ABOVE_HEAD, head.z));
    this.shade?.position.copy(
      head
        .add(feet)
        .multiplyScalar(0.5)
        .setY(feet.y + ABOVE_GROUND),
    );
  }

  onDestroy(): void {
    this.stars?.destroy();
    this.shade?.destroy();
  }

  private begin(): void {
    this.head = MathTools.getNodeByName(this.owner, 'headCheck');
    this.stars = SceneWorld.createFx('dizzy', null, this.owner.worldPosition);
    this.shade = SceneWorld.createFx('shade', null, this.owner.worldPosition);
  }
}
