import { type Node3D, Script } from '#engine';
import { frame } from '../core/frame';
import { SceneWorld } from '../core/sceneWorld';
import { placeStars, showDazedFace } from './dazed';

/** Shows that a person is unconscious, by a dazed face and, once he lies on the ground, by stars and a shadow. */
export class KnockedOut extends Script<Node3D> {
  declare owner: Node3D;

  /** The time since the hit, in ticks. */
  private time = 0;
  private stars: Node3D | null = null;
  private shade: Node3D | null = null;
  private head: Node3D | null = null;

  onEnable(): void {
    if (this.head) return;
    this.head = this.owner.search('headCheck');
    showDazedFace(this.owner);
  }

  onUpdate(): void {
    this.time += frame.ticks;
    if (this.time < LANDED_TICKS) return;
    if (!this.stars) this.begin();
    const feet = this.owner.worldPosition.toVector3();
    const head = (this.head ?? this.owner).worldPosition.toVector3();
    placeStars(this.stars, this.head ?? this.owner);
    this.shade?.position.copy(
      head
        .add(feet)
        .multiplyScalar(0.5)
        .setY(feet.y + ABOVE_GROUND_METRES),
    );
  }

  onDestroy(): void {
    this.stars?.destroy();
    this.shade?.destroy();
  }

  private begin(): void {
    this.stars = SceneWorld.createFx('dizzy', null, this.owner.worldPosition);
    this.shade = SceneWorld.createFx('shade', null, this.owner.worldPosition);
  }
}

/** The time after a hit at which every kind of fall is over. */
const LANDED_TICKS = 100;
/** The height of the shadow, which has to lie over paving and rugs. */
const ABOVE_GROUND_METRES = 0.12;
