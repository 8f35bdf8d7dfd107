import { clock, type Model, Script } from '#engine';
import { SceneWorld } from '../core/sceneWorld';

/** Lets a ring run over the screen once. It isn't added to the effect root, whose children name the effects of a win. */
export function showSweep(): void {
  SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('radar_sweep', SceneWorld.mainCameraNodeEulerX));
}

/** Marks a person whom the radar has found, as long as his contour is shown: a red outline, and an arrow overhead. */
export class RadarContour extends Script<Model> {
  declare owner: Model;

  private readonly start = clock.now;

  onAwake(): void {
    const { highlight } = this.owner;
    if (highlight) {
      highlight.outlineColor = OUTLINE_COLOR;
      highlight.outline = OUTLINE_WIDTH;
    }
    SceneWorld.createFx('radar_marker', this.owner)?.position.set(0, ABOVE_HEAD_METRES, 0);
  }

  /** Lets the contour flare up, and fade until the figure's own colours are seen. */
  onUpdate(): void {
    const flare = Math.max(0, 1 - (clock.now - this.start) / FLARE_MS);
    this.owner.ownMaterial.opacity = STEADY_OPACITY + (1 - STEADY_OPACITY) * flare;
  }
}

const FLARE_MS = 1200;
const STEADY_OPACITY = 0.12;
const OUTLINE_COLOR = '#ff2d4b';
const OUTLINE_WIDTH = 2.8;
const ABOVE_HEAD_METRES = 2.15;
