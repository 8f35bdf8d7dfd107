import { type Node3D, Script } from '#engine';
import { frame } from '../core/frame';
import { SceneWorld } from '../core/sceneWorld';
import { placeStars, showDazedFace } from './dazed';

/** Shows that somebody is unconscious: a dazed face at once, and when he lies there, stars over his head and a shadow below. */
export class KnockedOut extends Script<Node3D> {
  declare owner: Node3D;

  /** How long ago the person was hit, in ticks. */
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

/** How long after a hit every kind of fall is over. */
const LANDED_TICKS = 100;
/** The height of the shadow: it lies over paving and rugs. */
const ABOVE_GROUND_METRES = 0.12;
