import * as VynAni2D from './ani2D';
import { RuntimeImgBase } from './scene/runtime';
import { FlowLightSprite } from './shader2D';
import * as VynTimer from './timer';

/** A picture that breathes, so that the player notices it. */
export class AnimationObj extends RuntimeImgBase {
  override vynOnAwake(): void {
    if (this.name === 'imgLogo') this.add(new FlowLightSprite().set({ picture: LOGO, zOrder: 1000 }));
    this.breatheBtnHint();
  }

  breatheBtnHint(): void {
    VynAni2D.circulation_scale(this, 0.05, 200, 0, () => this.breatheBtnHint());
  }

  /** Swings the picture every two seconds. */
  bombFlexLR(): void {
    VynTimer.loop(2000, this, () => VynAni2D.bomb_LeftRight(this, 1.22, 250), true);
  }
}

/** The picture over which a light sweeps. */
const LOGO = 'Init/Preload/img_LOGO.png';
