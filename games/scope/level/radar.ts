import { clock, type Model, Script } from '#engine';
import { SceneWorld } from '../core/sceneWorld';

/** Shows a ring that runs over the screen once. It isn't added to the effect root, whose children name the effects of a win. */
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
      highlight.outline = OUTLINE_PX;
    }
    SceneWorld.createFx('radar_marker', this.owner)?.position.set(0, ABOVE_HEAD_METRES, 0);
  }

  /** Fades the contour, which flares up at first, until the figure's own colours are visible. */
  onUpdate(): void {
    const flare = Math.max(0, 1 - (clock.now - this.start) / FLARE_MS);
    this.owner.ownMaterial.opacity = STEADY_ALPHA + (1 - STEADY_ALPHA) * flare;
  }
}

const FLARE_MS = 1200;
const STEADY_ALPHA = 0.12;
const OUTLINE_COLOR = '#ff2d4b';
const OUTLINE_PX = 2.8;
const ABOVE_HEAD_METRES = 2.15;
