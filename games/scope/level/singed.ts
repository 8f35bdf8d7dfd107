import { type Animator, clock, Highlight, Model, type Node3D, Script } from '#engine';
import { MathTools } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { placeStars, showDazedFace } from './dazed';

const CLIP = 'singed';
/** When he sits, and when he gets up, in ms. */
const [SITTING, RISING] = [500, 2700];
const SOOT = '#4a4252';

/** Blown off his feet by an explosion, he sits there black and dazed, and gets up again. It counts for nothing. */
export class Singed extends Script<Node3D> {
  declare owner: Node3D;
  animator: Animator | null = null;
  /** What he does once he stands again. */
  recover: () => void = () => {};

  private skin: Node3D | null = null;
  private cleanLook: Model['material'] | null = null;
  private head: Node3D | null = null;
  private face: Node3D | null = null;
  private stars: Node3D | null = null;

  onEnable(): void {
    if (this.head) return;
    this.head = MathTools.getNodeByName(this.owner, 'headCheck');
    this.blacken();
    this.animator?.owner?.getScript(Highlight)?.flash('#ff9526', 220);
    this.animator?.crossFade(CLIP, 0.05);
    if (this.head) this.face = showDazedFace(this.head);
    clock.once(SITTING, this, () => (this.stars = SceneWorld.createFx('dizzy', null, this.head?.worldPosition)));
    clock.once(RISING, this, this.wash);
  }

  onUpdate(): void {
    if (this.head) placeStars(this.stars, this.head);
    if (this.animator?.state !== CLIP || this.animator.time < 1) return;
    this.recover();
    this.destroy();
  }

  onDestroy(): void {
    clock.stopAll(this);
    this.wash();
  }

  private blacken(): void {
    this.skin = MathTools.getNodeByName(this.owner, 'Stickman1');
    if (!(this.skin instanceof Model)) return;
    this.cleanLook = this.skin.material;
    this.skin.ownMaterial.color = SOOT;
  }

  /** He is himself again. */
  private wash(): void {
    if (this.cleanLook && this.skin instanceof Model) this.skin.material = this.cleanLook;
    this.cleanLook = null;
    this.face?.destroy();
    this.stars?.destroy();
    this.stars = null;
  }
}
