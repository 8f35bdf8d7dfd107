import { type Box, classes, onStageResize, Script, stage } from '#engine';

/**
 * Centres a box in the part of the screen that the host's banner leaves free, and shrinks it where that is too low for it:
 * `"script": { "class": "FitScreen", "top": 60 }`. The box has a fixed size.
 */
export class FitScreen extends Script<Box> {
  declare owner: Box;
  /** What stays free above and below, in stage units. */
  top = 30;
  bottom = BANNER_HEIGHT;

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

/** What the host's banner covers at most, and a little air. */
const BANNER_HEIGHT = 128;
