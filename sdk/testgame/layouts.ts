// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Label, LayoutPath, Picture, Shape } from '#engine';

export const layouts = {
  Gift: 'Views/Gift.json' as LayoutPath<GiftLayout>,
};

export interface GiftLayout extends Shape {
  showcase: Box;
  lbGifts: Label;
  btnVideo: Picture;
  btnClose: Label;
}
