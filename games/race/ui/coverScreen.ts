import { classes, onStageResize, type Picture, Script, stage } from '#engine';

/** Enlarges a picture on phones that are longer than it, so that it still covers the screen. */
export class CoverScreen extends Script<Picture> {
  declare owner: Picture;

  onAwake(): void {
    const { owner } = this;
    onStageResize(owner, () => owner.scale(Math.max(1, stage.height / owner.height)));
  }
}
classes.register('CoverScreen', CoverScreen);
