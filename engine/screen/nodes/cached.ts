import { Box } from '../box';
import { stage } from '../stage';

/**
 * A box that is drawn once, as one bitmap, and then costs as much as one picture, whatever is in it. What is drawn with
 * the blend 'erase' makes holes in it. Call `refresh` when something in it has changed.
 */
export class Cached extends Box {
  refresh(): void {
    this.view.updateCacheTexture();
  }

  protected override wake(): void {
    if (!this.view.isCachedAsTexture) {
      this.view.cacheAsTexture({ resolution: stage.view.scale.x, antialias: true });
    }
    super.wake();
  }
}
