import { tweens } from '#engine';
import * as VynAni2D from './ani2D';
import { RuntimeImgBase } from './scene/runtime';
import { FlowLightSprite } from './shader2D';
import * as VynTimer from './timer';

/** A picture that breathes, so that the thumb finds it. It holds its breath while it is pressed. */
export class AnimationObj extends RuntimeImgBase {
  override vynOnAwake(): void {
    if (this.name === 'imgLogo') this.add(new FlowLightSprite().set({ picture: LOGO, zOrder: 1000 }));
    this.on('down', this, () => tweens.stopAll(this));
    for (const end of ['up', 'out'] as const) this.on(end, this, () => this.breatheBtnHint());
    this.breatheBtnHint();
  }

  breatheBtnHint(): void {
    tweens.stopAll(this);
    if (!this.live) return; // a finger may leave the button after its screen has closed
    VynAni2D.circulation_scale(this, 0.05, 200, 0, () => this.breatheBtnHint());
  }

  /** Swings every two seconds. */
  bombFlexLR(): void {
    VynTimer.loop(2000, this, () => VynAni2D.bomb_LeftRight(this, 1.22, 250), true);
  }
}

/** A light sweeps over it. */
const LOGO = 'Init/Preload/img_LOGO.png';
