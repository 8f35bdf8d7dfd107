import { VynGuide } from '../../../vyn/vyn';

/** The tutorial view. The runner has no tutorial steps, so it marks the tutorial as complete at once. */
export class Guide extends VynGuide.GuideBase {
  override vynOnAwake(): void {
    this.guideCompelet = true;
  }
}
