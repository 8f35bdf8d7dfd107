import { VynGuide } from '../../../vyn/vyn';

/** The game explains itself: its tutorial is over as soon as it begins. */
export class Guide extends VynGuide.GuideBase {
  override vynOnAwake(): void {
    this.guideCompelet = true;
  }
}
