import { type Animator, clock, eases, Highlight, type Node3D, Script, tweens } from '#engine';
import { MathTools, placeOf } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { placeStars, showDazedFace } from './dazed';
import { Soot } from './soot';
import { createProp } from './stunts/props';

const CLIP = 'singed';
/** When he sits, and when he has his wits again, in ms: long enough for another shot. */
const [SITTING, RISING] = [500, 5900];
/** How fast his clip goes while he sits: he is to get up as soon as he can. */
const DIZZY_SPEED = 0.4;
/** How he waves his white flag, in degrees and turns a second. */
const WAVING = { angle: 22, speed: 1.4 };
/** How far his hand holds it away from his head, to the right, up and forward, in metres. */
const RAISED = 0.2;
const THROW = { far: 2.2, up: 1.6, time: 500 };

/**
 * Knocked over by an explosion or a load of planks, he sits there dazed with a white flag. It counts for nothing: he has to be
 * shot. If nobody does, he throws the flag away and gets up again.
 */
export class Singed extends Script<Node3D> {
  declare owner: Node3D;
  animator: Animator | null = null;
  /** What he does once he stands again. */
  recover: () => void = () => {};
  isSooty = true;

  private head: Node3D | null = null;
  private face: Node3D | null = null;
  private stars: Node3D | null = null;
  private flag: Node3D | null = null;
  private hand: Node3D | null = null;

  /** The last bullet is on its way to him: he stays as he is until it is there. */
  hold(): void {
    clock.stopAll(this);
  }

  onEnable(): void {
    if (this.head) return;
    this.head = MathTools.getNodeByName(this.owner, 'headCheck');
    this.hand = MathTools.getNodeByName(this.owner, 'lHand');
    if (this.isSooty) this.owner.addScript(Soot);
    this.animator?.owner?.getScript(Highlight)?.flash('#ff9526', 220);
    this.animator?.crossFade(CLIP, 0.05);
    this.face = showDazedFace(this.owner);
    clock.once(SITTING, this, this.giveUp);
    clock.once(RISING, this, this.thinkBetter);
  }

  onUpdate(): void {
    if (this.head) placeStars(this.stars, this.head);
    if (this.flag && this.hand) this.wave(this.flag, this.hand);
    if (this.animator?.state !== CLIP || this.animator.time < 1) return;
    this.recover();
    this.destroy();
  }

  onDestroy(): void {
    clock.stopAll(this);
    if (this.animator) this.animator.speed = 1;
    this.flag?.destroy();
    this.clearHead();
  }

  private giveUp = (): void => {
    this.stars = SceneWorld.createFx('dizzy', null, this.head?.worldPosition);
    const flag = createProp('white_flag');
    if (flag) this.flag = this.owner.scene?.add(flag) ?? null;
    if (this.animator) this.animator.speed = DIZZY_SPEED;
    PanelManager.showWords('只是晕了，快补一枪！');
  };

  /** The flag lands behind him. */
  private thinkBetter = (): void => {
    this.clearHead();
    this.owner.getScript(Soot)?.destroy();
    if (this.animator) this.animator.speed = 1;
    const { flag } = this;
    this.flag = null;
    if (!flag) return;
    const { x, y } = flag.position;
    tweens.to(flag.position, { x: x + THROW.far }, THROW.time);
    tweens.to(flag.position, { y: y + THROW.up }, THROW.time, { ease: eases.quadOut });
    tweens.to(flag.angles, { z: -400 }, THROW.time, { done: () => flag.destroy() });
  };

  private wave(flag: Node3D, hand: Node3D): void {
    const { x, y, z } = placeOf(hand);
    flag.position.set(x + RAISED, y + RAISED, z + RAISED);
    flag.angles.z = WAVING.angle * Math.sin((clock.now / 1000) * WAVING.speed * 2 * Math.PI);
  }

  private clearHead(): void {
    this.face?.destroy();
    this.stars?.destroy();
    this.stars = null;
  }
}
