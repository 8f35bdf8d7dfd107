import * as VynAni2D from './ani2D';
import { RuntimeImgBase } from './scene/runtime';
import * as VynTimer from './timer';

/** A picture that breathes, so that the thumb finds it. */
export class AnimationObj extends RuntimeImgBase {
  override vynOnAwake(): void {
    this.breatheBtnHint();
  }

  breatheBtnHint(): void {
    VynAni2D.circulation_scale(this, 0.05, 200, 0, () => this.breatheBtnHint());
  }

  /** Swings every two seconds. */
  bombFlexLR(): void {
    VynTimer.loop(2000, this, () => VynAni2D.bomb_LeftRight(this, 1.22, 250), true);
  }
}
