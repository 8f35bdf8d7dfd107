/*
 * Builds a band with a dark picture and a label, then runs four animations, each started by the
 * end of the one before. The last one destroys the band, so each call owns its band and toasts can
 * overlap.
 */
import { Box, Label, Picture, stage } from '#engine';
import { fadeOut, scale_Alpha } from './ani2D';

/** Shows a line of text in a band across the middle of the stage, above everything, for 1.55 seconds. */
export function showTips(content: string | number): void {
  const { width, height } = stage;
  const band = new Box().set({
    name: 'CommonTips',
    zOrder: 100,
    touchable: false,
    width,
    height: BAND_UNITS,
    pivotX: width / 2,
    pivotY: BAND_UNITS / 2,
    x: width / 2,
    y: height / 2,
  });
  // Only the picture is translucent; an alpha on the band would dim the text too.
  band.add(new Picture().set({ picture: Skin.blackBord, width, height: BAND_UNITS, alpha: 0.6 }));
  const text = band.add(new Label().set({ ...LETTERS, text: content, width, height: BAND_UNITS, alpha: 0 }));
  stage.add(band);

  // The steps take 200 + 150 + (800 + 200) + 200 = 1550 ms, where 800 is the wait before the text
  // fades.
  const open = () => scale_Alpha(band, 0, 1, 0, 1, 1, 1, 200, 0, appear);
  const appear = () => fadeOut(text, 0, 1, 150, 0, vanish);
  const vanish = () => fadeOut(text, 1, 0, 200, 800, close);
  const close = () => scale_Alpha(band, 1, 1, 1, 1, 0, 0, 200, 0, () => band.destroy());
  open();
}

const Skin = { blackBord: 'Vyn/UI/img_rectangle_mask_06.png' };
const BAND_UNITS = 100;
const LETTERS = { size: 35, bold: true, color: 0xffffff, align: 'center', valign: 'middle' } as const;
