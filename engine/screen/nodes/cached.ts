import { Box } from '../box';
import { stage } from '../stage';

/**
 * A box that is drawn once, as one bitmap, and then costs as much as one picture, whatever is in it. What is drawn with
 * the blend 'erase' makes holes in it. Call `refresh` when something in it has changed.
 */
export class Cached extends Box {
  private resolution = 0;

  refresh(): void {
    if (this.resolution === stage.view.scale.x) this.view.updateCacheTexture();
    else this.createCache();
  }

  protected override wake(): void {
    if (this.resolution !== stage.view.scale.x) this.createCache();
    else this.refresh(); // the graphics context may have been lost while it was off the stage
    super.wake();
  }

  private createCache(): void {
    this.resolution = stage.view.scale.x;
    this.view.cacheAsTexture(false);
    this.view.cacheAsTexture({ resolution: this.resolution, antialias: true });
  }
}
