import type { Picture } from '#engine';
import { battleClock } from '../battle/battleClock';
import type { CrosshairLayout } from '../layouts';

/** The crosshair's reaction to shots: its arms spread, and are red until they are back. */
export class CrosshairController {
  /** The recoil that is left. */
  scaleIntensity = 0;
  scaleDecay = 0.8;
  baseScale = 1;
  /** The distance that an arm moves for each unit of recoil. */
  baseMove = 10;

  private readonly greenArr: Picture[];
  private readonly redArr: Picture[];
  private isRed = false;

  constructor(private readonly crosshair: CrosshairLayout) {
    const { g1, g2, g3, g4, r1, r2, r3, r4 } = crosshair;
    this.greenArr = [g1, g2, g3, g4];
    this.redArr = [r1, r2, r3, r4];
    this.paint(false);
    battleClock.everyFrames(1, this, this.update);
  }

  triggerShot(recoilStrength = 1): void {
    this.scaleIntensity = recoilStrength;
    this.paint(true);
  }

  /** Places the arms of the current colour. */
  updateCrossHair(scale = 1): void {
    const spread = this.baseMove * (scale - 1);
    const [up, right, down, left] = this.isRed ? this.redArr : this.greenArr;
    up.y = REST_UNITS.up - spread;
    right.x = REST_UNITS.right + spread;
    down.y = REST_UNITS.down + spread;
    left.x = REST_UNITS.left - spread;
  }

  /** Called 60 times a second. */
  private update = (): void => {
    if (this.scaleIntensity > 0.01) {
      this.updateCrossHair(this.baseScale + this.scaleIntensity);
      this.scaleIntensity *= this.scaleDecay;
    } else {
      this.paint(false);
      this.updateCrossHair(this.baseScale);
    }
  };

  private paint(isRed: boolean): void {
    this.isRed = isRed;
    this.crosshair.c1.show(isRed ? 1 : 0);
  }
}

/** The positions of the four arms at rest: the x or y along which each moves. */
const REST_UNITS = { up: -12, right: 23, down: 15, left: -5 };
