import { clock, type Model, Script, stage } from '#engine';
import { placeOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';

/** A ring runs over the picture once. It hangs beside the effect root, whose children are played when the level is won. */
export function showSweep(): void {
  SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('radar_sweep', SceneWorld.mainCameraNodeEulerX));
}

/** Marks a person whom the radar has found, as long as his contour is shown: a red outline, and an arrow overhead. */
export class RadarContour extends Script<Model> {
  declare owner: Model;

  private found = 0;
  private isMarked = false;

  onEnable(): void {
    const { x = 0, y = 0 } = SceneWorld.levelManager?.scenePosToScreenPos(placeOf(this.owner)) ?? {};
    const distance = Math.hypot(x - stage.width / 2, y - stage.height / 2);
    this.found = clock.now + (SWEEP_MS * distance) / (SWEEP_REACH * stage.height);
    this.owner.ownMaterial.opacity = 0;
  }

  onUpdate(): void {
    const part = (clock.now - this.found) / FLARE_MS;
    if (part < 0) return;
    if (!this.isMarked) this.mark();
    const flare = Math.max(0, 1 - part);
    this.owner.ownMaterial.opacity = STEADY_OPACITY + (1 - STEADY_OPACITY) * flare;
  }

  private mark(): void {
    this.isMarked = true;
    const { highlight } = this.owner;
    if (highlight) {
      highlight.outlineColor = OUTLINE_COLOR;
      highlight.outline = OUTLINE_WIDTH;
    }
    SceneWorld.createFx('radar_marker', this.owner)?.position.set(0, ABOVE_HEAD, 0);
  }
}

const SWEEP_MS = 900;
/** Which part of the stage's height the ring reaches. */
const SWEEP_REACH = 0.67;
/** The contour flares up when the ring gets there, and then lets the figure's own colours through. */
const FLARE_MS = 600;
const STEADY_OPACITY = 0.12;
const OUTLINE_COLOR = '#ff2d4b';
const OUTLINE_WIDTH = 2.8;
const ABOVE_HEAD = 2.15;
