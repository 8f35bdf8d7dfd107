/*
 * Redraws the ring from the game's reload progress, as short four-cornered pieces. Border, empty
 * track and filled part are painted over each other in that order.
 */
import type { Shape } from '#engine';
import { plugins } from '../framework/plimsyCenter';

/** A ring around the crosshair that fills while the gun is reloaded. */
export class ReloadRing {
  constructor(private readonly shape: Shape) {}

  /** Called in every frame. */
  update(): void {
    const { reloaded } = plugins.game;
    // Progress 0 still counts as reloading, so only undefined hides the ring.
    this.shape.visible = reloaded !== undefined;
    if (reloaded === undefined) return;
    this.shape.clear();
    // Radius 49 and width 15 put the inner edge at 34, the track's at 37: a rim of 3 on both
    // sides.
    this.ring(RADIUS_UNITS + BORDER_UNITS, WIDTH_UNITS + 2 * BORDER_UNITS, 1, BORDER_COLOR);
    this.ring(RADIUS_UNITS, WIDTH_UNITS, 1, EMPTY_COLOR);
    this.ring(RADIUS_UNITS, WIDTH_UNITS, reloaded, FULL_COLOR);
  }

  /** Draws a fraction of a ring, clockwise from the top. */
  private ring(outer: number, width: number, fraction: number, color: number): void {
    for (let from = 0; from < 360 * fraction; from += STEP_DEGREES) {
      // Cuts the last piece short: 0.51 ends at 183.6 degrees, not 186.
      const to = Math.min(from + STEP_DEGREES, 360 * fraction);
      const corners = [
        [outer, from],
        [outer, to],
        [outer - width, to],
        [outer - width, from],
      ];
      this.shape.path(corners.flatMap(pointAt), color);
    }
  }
}

function pointAt([radius, degrees]: number[]): number[] {
  // Turns 0 degrees to (0, -radius), the top.
  const angle = ((degrees - 90) * Math.PI) / 180;
  return [Math.cos(angle) * radius, Math.sin(angle) * radius];
}

const RADIUS_UNITS = 46;
const WIDTH_UNITS = 9;
const BORDER_UNITS = 3;
const BORDER_COLOR = 0x2c2358;
const EMPTY_COLOR = 0x6a5fa8;
const FULL_COLOR = 0xffc736;
const STEP_DEGREES = 6;
