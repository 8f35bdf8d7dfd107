import { type Box, classes, onStageResize, Script, stage } from '#engine';

/**
 * Centres a box in the part of the screen that the host's banner leaves free, and shrinks it where that is too low for it:
 * `"script": { "class": "FitScreen", "top": 60 }`. The box has a fixed size.
 */
export class FitScreen extends Script<Box> {
  declare owner: Box;
  /** The height that stays free above the box, in stage units. */
  top = 30;
  /** The height that stays free below the box, in stage units. */
  bottom = BANNER_HEIGHT_UNITS;

  onAwake(): void {
    this.owner.anchor = 0.5;
    onStageResize(this.owner, () => this.fit());
  }

  private fit(): void {
    const { owner, top, bottom } = this;
    const free = stage.height - top - bottom;
    owner.scale(Math.min(1, free / owner.height));
    owner.x = stage.width / 2;
    owner.y = top + free / 2;
  }
}
classes.register('FitScreen', FitScreen);

/** The height that the host's banner covers at most, and some space above it. */
const BANNER_HEIGHT_UNITS = 128;
